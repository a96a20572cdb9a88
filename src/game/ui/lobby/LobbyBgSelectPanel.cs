/*
 * Lists the background ids of one kind in rows of slots. Events drive it: the start of the scene
 * and a change in the owned backgrounds rebuild the list, a new lobby background only refreshes
 * the slots, and a logout empties them. SetDataList collects the ids from Lands or Costumes and
 * sorts them, and Show keeps the result in _bgIds and passes it to the slots.
 */
using KZ.App.K;
using T.Guardian;
using Unit = T.Unit.Type;

namespace GameLobby;

/// The backgrounds of one kind. Those that the player owns come first.
public sealed class LobbyBgSelectPanel : Behaviour
{
    const int Default = 0, Guardians = 40, Columns = 3;
    const float Lines = 3.3f;

    /// The places of event costumes in the list, which are between two seasons.
    static readonly Dictionary<(int Unit, int Costume), float> s_seasons =
        new() { [(20, 4)] = 34.4f, [(17, 4)] = 34.5f, [(39, 2)] = 42.5f };

    readonly BgSelectType _selectType;
    RowList<LobbyBgSlot> _slots;
    int[] _bgIds = [];

    public LobbyBgSelectPanel(BgSelectType type) => _selectType = type;

    protected override Element Layout() => _slots = Rows<LobbyBgSlot>(Columns, Lines);

    public IReadOnlyList<int> Ids => _bgIds;

    static Publisher Edition => KZ.App.Act.Publisher;
    static bool IsOwned(int id) => Dq.Game.F.GetHaveCostumeBg(UserData.CostumeStateValue, id);
    static int IdOf(int guardian, int costume) => Api.Id.AlbumGuardianBgResourceId((GuardianType)guardian, costume, true);

    protected override void OnFirstFrame() => new T.GameObjectEvents(this, 0)
        .Registe((E.UpdateSceneStart e) =>
        {
            if (e.IsUpdateType && Dq.Starter.GetStartStep() == Dq.StartStep.Step10_WaitLoadingPanelToInGame) SetDataList();
        })
        .Registe((E.ChangeLobbyBg e) => { if (!e.Send) _slots.Refresh(); })
        .Registe((E.ChangedHaveBg e) => { if (e.SType == _selectType) SetDataList(); })
        .Registe((E.LogOut _) => Show([]))
        .EndRegiste();

    public void InitUI()
    {
        _slots.Offset = 0;
        _slots.Refresh();
    }

    void SetDataList()
    {
        var all = _selectType == BgSelectType.Guardian ? Lands() : Costumes();
        // False sorts before true, so the default comes first, then the owned ids, then the
        // others; season and id decide within each group.
        Show([.. all.Distinct()
            .OrderBy(static id => id != Default)
            .ThenBy(static id => !IsOwned(id))
            .ThenBy(SeasonOf)
            .ThenBy(static id => id)]);
    }

    void Show(int[] ids)
    {
        _bgIds = ids;
        _slots.Show(_bgIds, static (slot, id) => slot.Show(id, IsOwned(id)));
    }

    /// <summary>
    /// Yields 41 values: the default, then costume 0 of the guardians 1 to 40.
    /// </summary>
    static IEnumerable<int> Lands() => Enumerable.Range(1, Guardians).Select(static guardian => IdOf(guardian, 0)).Prepend(Default);

    static IEnumerable<int> Costumes() =>
        from costume in DataBase.Instance!.GuardiansValue.SpecialCostume.Skip(1)
        where costume.UnitType == Unit.가디언 && AlbumBg.HasOwn(costume)
        select IdOf(costume.UnitIndex, costume.CostumeIndex);

    /// <summary>
    /// Costumes 0 and 1 get season 0 and so precede the rest. For one publisher the table wins over
    /// the data: costume 4 of guardian 20 gets 34.4, which puts it after season 34 and before 34.5.
    /// A costume without data goes last.
    /// </summary>
    static float SeasonOf(int id)
    {
        Api.Id.FromId(id, out _, out GuardianType guardian, out var costume);
        if (costume < 2) return 0;
        return Edition == Publisher.QuorvulGames && s_seasons.TryGetValue(((int)guardian, costume), out var season) ? season
            : DataBase.Instance!.GuardiansValue.GetSpecialCostume(Unit.가디언, (int)guardian, costume)?.Season ?? float.MaxValue;
    }
}
