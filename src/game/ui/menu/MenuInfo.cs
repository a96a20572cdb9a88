using T.Achievement;
using T.SubId;

namespace MainUI;

/// The last row of a list. Pirel, the hero, explains what is still missing and how to get it. Pressing the row opens the window for it, if
/// there is one.
public sealed class MenuInfo(MenuType type) : MenuWindowItem
{
    /// How many guardians and servants are counted here. Those with higher numbers are obtained in other ways.
    const int CountedUnits = 30;

    (LangMenuInfo Table, int Row, long Value, int Stage) _shown = (default, -1, 0, 0);

    static bool IsLocked => Dq.Game.F.IsTutorialLock();
    static int MissingRelics => Dq.Game.F.GetMaxRelicCount() - Dq.Ask.Relic.HasCount(UserData.RelicsValue, false);

    /// How often the player has to defeat a servant until the next one joins.
    static long MissingVictories => Api.Query.Achievement.GetAchievement(AchievementType.서번트_처치) is { } victories
        ? victories.Db.Value[Math.Min(victories.Step, victories.MaxStep)] - victories.Count
        : 0;

    public override bool IsListed => type switch
    {
        MenuType.Guardian => CountMissing(static i => UserData.GuardiansValue.GetIsOpen(i)) > 0,
        MenuType.Servant => CountMissing(static i => UserData.GuardiansValue.GetServantOpen(i)) > 0,
        MenuType.Relic => MissingRelics > 0,
        MenuType.SelectParty => Api.Query.Guardian.SelectPartyCount == 0,
        MenuType.Post => Dq.Ask.Msg.Count(UserData.PostValue) == 0,
        MenuType.EquipSkillStone => Dq.Ask.SkillStorage.GetInventoryCount(UserData.SkillStorageValue) == 0,
        _ => false,
    };

    protected override Element Layout() => CardOf([
        _image = Portrait().Square(Sizes.Portrait),
        Column(Sizes.TinyGap, [
            _nameText = Heading().ToLeft(),
            _infoText = Paragraph().As(Styles.Caption).ToLeft().Tall(Sizes.Explanation),
        ]).Grow(),
    ]);

    protected override void OnCreate()
    {
        _image.Picture = R.UI.Sprite(Utl.Resource.Icon.Master.GetId(0));
        _nameText.Text = Say(LangMaster.Name, 1);
    }

    protected override void SetEventRegiste(T.GameObjectEvents events) =>
        events.Registe((E.UpdateStageStatus _) => MarkStale()).Registe((E.UpdateAchievement _) => MarkStale());

    protected override void SetMenu()
    {
        switch (type)
        {
            case MenuType.Guardian or MenuType.SelectParty:
                if (Api.Query.Guardian.NextAppearance is var (id, stage)) ShowText(LangMenuInfo.Guardian, 0, (int)id, stage);
                else ShowText(LangMenuInfo.Guardian, 1, CountMissing(static i => UserData.GuardiansValue.GetIsOpen(i)));
                break;
            case MenuType.Relic:
                ShowText(LangMenuInfo.Relic, 0, MissingRelics);
                break;
            case MenuType.Servant:
                if (IsLocked) ShowText(LangMenuInfo.Servant, 2);
                else if (Api.Query.Achievement.CanReward(AchievementType.서번트_처치)) ShowText(LangMenuInfo.Servant, 1);
                else ShowText(LangMenuInfo.Servant, 0, MissingVictories);
                break;
            case MenuType.Post:
                _infoText.Text = Say(T.Lang.UI.Common.NoLetters);
                break;
            case MenuType.EquipSkillStone:
                ShowText(LangMenuInfo.SkillStone, IsLocked ? 1 : 0);
                break;
        }
    }

    static int CountMissing(Func<int, bool> isOwned)
    {
        var missing = CountedUnits;
        for (var i = 1; i <= CountedUnits; i++) missing -= isOwned(i) ? 1 : 0;
        return missing;
    }

    /// Shows a text with a number. With a stage, value is the number of a guardian, whose name is inserted.
    void ShowText(LangMenuInfo table, int row, long value = 0, int stage = 0)
    {
        if (!SetIfChanged(ref _shown, (table, row, value, stage))) return;
        _infoText.Text = stage > 0 ? Say(table, row).With(Say(LangGuardian.Name, (int)value), stage) : Say(table, row).With(value);
    }

    protected override bool CanClickRow => type is MenuType.Servant or MenuType.EquipSkillStone;

    protected override void MenuClick()
    {
        if (PlayClickSound(!IsLocked))
            Api.Popup.Open(type == MenuType.Servant ? E.WindowType.MissionsWindow : E.WindowType.AlchemyWindow, hideOthers: true);
    }
}
