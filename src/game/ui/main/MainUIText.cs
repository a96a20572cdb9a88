/*
 * Keeps a label in step with one number, which TextType selects. OnFirstFrame registers the
 * events, some of them only for certain types, and most handlers end in Refresh. Refresh reads the
 * current number and calls SetValueText only if it differs from _value, so a handler that needs a
 * redraw at the same number sets _value to -1 first. The stage is different: ShowStage writes the
 * label itself, because a word may take the place of the number.
 */
using T.Map.Stage;
using T.Storage;

namespace MainUI;

/// A number such as gold or damage, on the main screen or in a window. It is updated when the value changes.
public sealed class MainUIText : Behaviour
{
    const string Raid = "RAID", Warp = "WARP", Reprint = "R {0}";

    readonly TextType _type;
    /// <summary>
    /// Without a second label both fields refer to the same one.
    /// </summary>
    readonly Label _t, _gold;
    /// <summary>
    /// The number last shown. It starts at -1 so that a first value of 0 still counts as a change
    /// and gets its format and colour.
    /// </summary>
    long _value = -1;

    /// The vault has two labels: label shows how much fits into it, and gold how much is in it.
    public MainUIText(TextType type, Label label, Label? gold = null)
    {
        (_type, _t, _gold) = (type, label, gold ?? label);
        _t.Text = Text.Number(0);
        label.Object.Add(this);
    }

    protected override void OnFirstFrame()
    {
        var events = new T.GameObjectEvents(this, 0)
            .Registe<E.UpdateStorageStatus>(OnStorage)
            .Registe((E.Rebirth e) => { if (e.EventType == E.Rebirth.Type.Response) Refresh(); })
            .Registe((E.UpdateCash e) => OnDamageChange(e));
        if (_type == TextType.Stage) events.Registe<E.UpdateStageStatus>(ShowStage);
        // These numbers are read from the account data, so they are refreshed when play is ready
        // and after each packet from step 10 on.
        var isOfAccount = _type is TextType.ServantPotion or TextType.StarPiece or TextType.SourceOfLife or TextType.CostumePiece;
        if (isOfAccount) events.Registe((E.ReadyToPlay _) => Refresh());
        if (isOfAccount || _type is TextType.Post or TextType.SkillInventory)
            events.Registe((E.EndSendPacket _) =>
            {
                if (Dq.Starter.GetStartStep() >= Dq.StartStep.Step10_WaitLoadingPanelToInGame) Refresh();
            });
        if (_type == TextType.SkillInventory) events.Registe((E.UpdateSkillInventory _) => Refresh());
        events.EndRegiste();
        // The number may be in a list or a window that was created while the game runs.
        if (Dq.Starter.GetStartStep() >= Dq.StartStep.Step10_WaitLoadingPanelToInGame) Refresh();
    }

    void OnStorage(E.UpdateStorageStatus e)
    {
        if (_type is not (TextType.Gold or TextType.Star or TextType.Ruby or TextType.Post or TextType.GoldStorage)) return;
        // An upgrade changes how much fits into the vault but not the gold in it. Without the
        // reset Refresh would find the same number and leave the old capacity on the label.
        if (_type == TextType.GoldStorage
            && e.Kind == UpdateStorageKind.ChangeRuby
            && e.ChangeKind == (int)ChangeRubyKind.SecretGoldBoxUpgrade)
            _value = -1;
        Refresh();
    }

    /// <summary>
    /// The colour of a damage label is set here and not in SetValueText, since a skill can start or
    /// end while the number stays the same. Green means that the matching skill is active and no
    /// servant raid is running. The vault is redrawn in full, and other types ignore the event.
    /// </summary>
    void OnDamageChange(E.UpdateCash e)
    {
        var raid = Api.Query.Stage.IsServantRaidStage;
        if (_type == TextType.TapDamage) _t.Tint(GetColour(T.Master.SkillKind.TapDamageUp));
        else if (_type == TextType.DPS) _t.Tint(GetColour(T.Master.SkillKind.GuardanPowerUpBuff));
        else if (_type != TextType.GoldStorage) return;
        else _value = -1;
        Refresh();

        Colour GetColour(T.Master.SkillKind kind) =>
            !raid && Api.Query.Master.GetMasterSkill(kind) is { IsActive: true } ? C.Ui.DPSGreen : C.Ui.White;
    }

    void ShowStage(E.UpdateStageStatus e)
    {
        // The stage is stored even when a word such as RAID is shown. A later Refresh then finds
        // no change and does not overwrite the word.
        _value = e.CurrentStage;
        _t.Text = e.RemakeStageKind switch
        {
            RemakeStageKind.AcceptRaid or RemakeStageKind.AcceptServantRaid => Text.Verbatim(Raid),
            RemakeStageKind.Warp => Text.Verbatim(Warp),
            RemakeStageKind.AcceptReprint => Text.Verbatim(string.Format(Reprint, G.ReprintDungeon.Level)),
            _ => Text.Verbatim($"{_value}"),
        };
    }

    /// Updates gold and rubies. Windows call this when they open.
    public void SetGoods()
    {
        if (_type is TextType.Gold or TextType.Ruby) Refresh();
    }

    void Refresh()
    {
        var account = UserData.ServerValue;
        // The stage is queried only while _value is negative, and later comes from ShowStage. The
        // last case returns _value itself, so nothing is redrawn.
        var value = _type switch
        {
            TextType.Gold or TextType.GoldStorage => UserData.StorageValue.Gold,
            TextType.Star => UserData.StorageValue.Venus,
            TextType.Ruby => UserData.StorageValue.GetAllRuby(),
            TextType.TapDamage => Api.Cash.Master.총_데미지_크리티컬_미적용,
            TextType.DPS => Api.Cash.Guardians.모든_가디언의_데미지_마스터_버프_적용,
            TextType.Post => UserData.Server.TotalMessageCount,
            TextType.ServantPotion => account.ServantPotion,
            TextType.StarPiece => account.StarDust,
            TextType.SourceOfLife => Dq.Ask.User.GetSourceOfLife(account),
            TextType.CostumePiece => account.CostumePiece,
            TextType.Stage when _value < 0 => Api.Query.Stage.CurrentStage,
            TextType.SkillInventory => Dq.Ask.SkillStorage.GetInventoryCount(UserData.SkillStorageValue),
            _ => _value,
        };
        if (value == _value) return;
        _value = value;
        SetValueText();
    }

    public void SetValueText()
    {
        if (_type is TextType.Post or TextType.SkillInventory)
        {
            var max = _type == TextType.Post ? C.Storage.EndUserMsgBox : C.SkillStorage.InventorySize;
            _t.Text = Text.Verbatim($"{_value} / {max}");
            // The label turns pink as soon as the limit is reached, not only when it is exceeded.
            _t.Tint(_value < max ? C.Ui.White : C.Ui.Pink);
        }
        else if (_type == TextType.GoldStorage)
        {
            // Without game data the room is 0, so even an empty vault counts as full.
            var room = Api.Query.Storage.GetGameData()?.MaxGold(UserData.StorageValue.GoldStorageLevel) ?? 0;
            _t.Text = Text.Number(room);
            _gold.Text = Text.Number(_value);
            var isBlessed = Api.Query.Master.GetBlessingLevel(T.Master.BlessingKind.SecretBoxUp) > 0;
            // A full vault is pink even under a blessing; green appears only while there is room.
            // With room for 500, a blessed vault is green at 499 and pink at 500.
            _t.Tint(_value >= room ? C.Ui.Pink : isBlessed ? C.Ui.Green : C.Ui.White);
            _gold.Tint(_value < room ? C.Ui.White : C.Ui.Pink);
        }
        else if (_type == TextType.Stage) _t.Text = Text.Verbatim($"{_value}");
        else _t.Text = _type switch
        {
            TextType.TapDamage or TextType.DPS => Short(_value),
            // There is little room between the title and the sort buttons.
            TextType.ServantPotion => Brief(_value),
            _ => Text.Number(_value),
        };
    }
}
