using T.Map.Stage;
using Type = T.Cash.Type;

namespace MainUI;

/// The five guardians of the party, above the hero's skills. While the player edits the party, its skill stones cover the skills.
public sealed class PartySetPanel(Behaviour skills) : Behaviour
{
    const int Lesson = 22, LessonOver = 0, Size = C.SkillStorage.MaxPartyMember;

    Element _party, _equipPanel;
    PartySetMember[] _members;
    bool _isOtherListOpen;

    /// True from the start of a servant raid until its result has been shown. IsServantRaidStage is false as soon as the raid ends.
    bool _inServantRaid;

    static bool SettingView;

    /// True if the party stays visible above this list.
    public static bool IsPartyList(MenuType list) => list is MenuType.SelectParty or MenuType.EquipSkillStone;

    protected override Element Layout() => Column(Sizes.TinyGap, [
        _party = Layers([
            Panel(Frames.Strip, [
                Row(Sizes.SmallGap, [
                    .. _members = Each(Size, static i => new PartySetMember(i)),
                    RoundButton(Art.Party, SettingViewClick).Named("Tuto_Companion_ExtendBtn"),
                ]),
            ]).At(Spot.TopLeft).Named("Tuto_Companion_Panel"),
        ]),
        Layers([
            skills,
            _equipPanel = Panel(Frames.Strip, [Row(Sizes.SmallGap, [.. Each(Size, static i => new PartySetEquip(i))])])
                .At(Spot.TopLeft)
                .Named("Tuto_SkillStone_Panel")
                .Hidden(),
        ]),
    ]);

    protected override void OnFirstFrame()
    {
        new T.GameObjectEvents(this, 0)
            .Registe((E.UpdateStageStatus e) => OnStage(e.RemakeStageKind))
            .Registe((E.MenuWindow e) =>
            {
                // Above other lists there is less room, and the party would cover a character.
                _isOtherListOpen = e.MenuPopup && e.Index >= 0 && !IsPartyList((MenuType)e.Index);
                UpdateVisibility();
            })
            .Registe((E.UpdateCash e) => { if (e.Type == Type.SkillStorage_Init) SetView(false); })
            .Registe((E.TutorialAction e) => { if (e.Index == LessonOver && SettingView) SetView(false); })
            .EndRegiste();
        SetView(false);
    }

    void OnStage(RemakeStageKind kind)
    {
        if (kind.Battle == SpecialBattle.ServantRaid) _inServantRaid = kind == RemakeStageKind.AcceptServantRaid;
        if (kind.EndedBattle == SpecialBattle.ServantRaid) SetView(false);
        else UpdateVisibility();
    }

    /// Hides the party as long as a new player has no guardians.
    void UpdateVisibility()
    {
        _party.Shown = !_inServantRaid && !_isOtherListOpen && (!Dq.Game.F.IsTutorialLock() || Api.Query.Guardian.HireCount > 0);
        _equipPanel.Shown = SettingView && _party.Shown;
    }

    void SettingViewClick()
    {
        Api.Popup.Click();
        SetView(!SettingView);
    }

    public void SetView(bool view)
    {
        SettingView = view;
        if (view) Api.Events.AddEvent(E.TutorialAction.GetFromPool(Lesson, 1));
        foreach (var member in _members) member.SetInteractable(view);
        UpdateVisibility();
        Api.Events.AddEvent(E.ViewPartyMenu.GetFromPool(view));
    }
}
