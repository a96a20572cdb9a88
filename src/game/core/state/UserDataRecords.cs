using T;
using static T.IDqData;

/// Keeps the save on the player's disk up to date: it hears what changes and writes the records that it touches a second after the last change.
/// While changes never pause, as in a battle, it writes every few seconds.
public sealed partial class UserDataRecords : S.Manager<UserDataRecords>
{
    const double QuietSeconds = 1, MostSeconds = 4;

    /// What the player has done; it replaces the one that was loaded.
    public static UserRecord gUserRecord = new();

    /// A bit a kind.
    int _userDataChanged, _userDataChangedForStageChange;
    bool _isAnyUserDataChanged, _isReadyToPlay;

    /// Real seconds since the last change and since the oldest one that is not written, added up frame by frame: the player's clock may stand still or be set back.
    double _quiet = double.MaxValue, _waited;

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        Start(RegisteGameObejctEvent());
    }

    IEnumerator<Pause> RegisteGameObejctEvent()
    {
        while (Dq.Starter.GetStartStep() < Dq.StartStep.Step11_CompleteAll) yield return Pause.Frame;
        gUserRecord.UserId = G.UserId;
        _isReadyToPlay = true;
        new GameObjectEvents(this, 0)
            .Registe((E.EnemyDead _) => gUserRecord.AccDestoryEnemy(1))
            .Registe<E.UpdateCash>(Hear)
            .Registe<E.UpdateInventory>(Hear)
            .Registe((E.UpdateStoreHaveItem e) => Touch(e.Kind == T.Storage.UpdateStoreHaveItemKind.Amount ? Storage : 0))
            .Registe<E.UpdateStorageStatus>(Hear)
            .EndRegiste();
    }

    /// A change that is not timed does not put off the others.
    public void UserDataChanged(Kind udKind, bool setChangedTime)
    {
        if (udKind is > Kind.Ud_Min and < Kind.Ud_End) Touch(1 << (int)udKind, setChangedTime);
    }

    public bool IsChangedForStageChange(Kind udKind) => udKind is > Kind.Ud_Min and < Kind.Ud_End && (_userDataChangedForStageChange & 1 << (int)udKind) != 0;
    public void ResetUserDataChangedForStageChange() => _userDataChangedForStageChange = 0;

    void Touch(int kinds, bool setChangedTime = true)
    {
        if (kinds == 0) return;
        if (!_isAnyUserDataChanged) _waited = 0;
        _userDataChanged |= kinds;
        _userDataChangedForStageChange |= kinds;
        _isAnyUserDataChanged = true;
        if (setChangedTime) _quiet = 0;
    }

    protected override void OnFrame()
    {
        if (_isReadyToPlay) gUserRecord.AccPlayTime((int)(Clock.Delta * 1000));
        _quiet += Clock.Passed;
        if (!_isAnyUserDataChanged && Written() == 0) return;
        _waited += Clock.Passed;
        if (_isAnyUserDataChanged && _quiet >= QuietSeconds || _waited >= MostSeconds) Save();
    }

    /// The records that code has written to, whether or not an event told of it.
    static int Written(bool forget = false)
    {
        var kinds = 0;
        for (var kind = Kind.Ud_Min + 1; kind < Kind.Ud_End; kind++)
        {
            if (T.DqData.Get(kind) is not Records.Record { IsUnsaved: true } record) continue;
            kinds |= 1 << (int)kind;
            if (forget) record.IsUnsaved = false;
        }
        return kinds;
    }

    /// What could not be written stays marked for the next try.
    void Save()
    {
        var written = 0;
        _userDataChanged |= Written(forget: true);
        for (var kind = Kind.Ud_Min + 1; kind < Kind.Ud_End; kind++)
            // Loading ends at the first record that is missing, so the first save writes all of them.
            if (!Api.Disk.HasKey(Casting.TypeToDiskKey(DqData.Get(kind)!.GetType()))) _userDataChanged |= 1 << (int)kind;
        for (var kind = Kind.Ud_Min + 1; kind < Kind.Ud_End; kind++)
            if ((_userDataChanged & 1 << (int)kind) != 0 && Utl.DqData.SaveUserDataAtDisk(kind)) written |= 1 << (int)kind;
        Utl.DqData.SaveUserRecord();
        if (Preferences.Flush(wait: false)) _userDataChanged &= ~written;
        _isAnyUserDataChanged = _userDataChanged != 0;
        _waited = 0;
        if (_isAnyUserDataChanged) _quiet = 0;
    }
}
