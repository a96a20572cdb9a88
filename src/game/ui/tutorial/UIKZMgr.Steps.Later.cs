/*
 * Holds the lessons about relics, rebirth, stones, servants, the crew, the party and account
 * linking, and the table that maps a lesson to its function. Lessons that begin with ShowBattle
 * close all windows and lead the player through the menus again; those that only call
 * SetStoppedParts leave the open window in place, because they talk about it. Between the lines,
 * Press waits for a condition that is either an event of the current frame, as in HasOpened, or a
 * lasting state, as in IsOpen, HasParty or HasCrew. A lasting state that is already reached lets
 * the step pass without a press.
 */
using MainUI;
using Lesson = KZ.Tutorial.Tutorial;

namespace KZ.UI;

using Window = E.WindowType;

// Lessons about relics, rebirth, stones, servants, the crew and the party.
partial class UIKZMgr
{
    static bool HasParty => Places().Any(static i => UserData.SkillStorageValue.GetPartyMember(i) != 0);
    /// <summary>
    /// True if at least one place holds a valid stone. The negation, used for taking stones off,
    /// therefore needs all places to be empty.
    /// </summary>
    static bool HasEquippedSkillStone() =>
        Places().Any(static i => Dq.Ask.Equip.IsValidEquipId(UserData.SkillStorageValue.GetEquipSkillStone(i)));
    /// <summary>
    /// Yields the indices 0 to MaxPartyMember - 1, which party members and skill stones share.
    /// </summary>
    static IEnumerable<int> Places() => Enumerable.Range(0, C.SkillStorage.MaxPartyMember);

    IEnumerator<Pause> Tutorial_Step_8()
    {
        ShowBattle(StoppedParts.All);
        yield return Read();
        yield return Press("Tuto_Menu3Btn", static () => HasOpened(MenuType.Relic));
        for (var line = 1; line < 5; line++) yield return Read(top: true, clear: true, of: line < 3 ? "Tuto_SOLText" : "Tuto_Relic_Summon");
    }

    IEnumerator<Pause> Tutorial_Step_8_1()
    {
        // Not ShowBattle, because that would close the relic window, which the player is asked to
        // close below.
        SetStoppedParts(StoppedParts.All);
        yield return Read();
        yield return Read();
        // If the window is not on top, the condition holds at once and the step passes without
        // waiting.
        yield return Press("Close", static () => !IsOpen(Window.RelicWindow));
        // If the relic came by mail, the list of relics is not open.
        yield return Start(Show("Tuto_Relic_LevelUp", MenuType.Relic));
        yield return Read(top: true, clear: true, of: "Tuto_Relic_LevelUp");
        yield return Read(top: true, clear: true, of: "Tuto_Relic_Info");
        yield return Read(top: true);
        yield return Read(top: true);
        yield return Press("Tuto_Relic_Info", static () => IsOpen(Window.RelicWindow), "Tuto_Menu3Btn");
        for (var line = 6; line < 9; line++) yield return Read(top: true, clear: true, of: "Tuto_RelicInfo_Sell");
    }

    /// Scrolls to the button at the end of the hero's list.
    IEnumerator<Pause> Tutorial_Step_9()
    {
        yield return Read();
        yield return Read();
        yield return Start(Show("Tuto_PirelMenuScroll", MenuType.Master));
        // Show has waited three frames after asking for the list, so that the element can be found
        // by now. If it is missing or not a Scroll, the position stays as it is and the lines
        // follow anyway.
        if (View.Find("Tuto_PirelMenuScroll") is Scroll list) list.Offset = list.MaxOffset;
        for (var line = 2; line < 6; line++) yield return Read(top: true, clear: true, of: "Tuto_PirelRebirth");
    }

    IEnumerator<Pause> Tutorial_Step_10()
    {
        ShowBattle(StoppedParts.All);
        yield return Read();
        yield return Read();
        yield return Press("Tuto_Menu1Btn", static () => HasOpened(MenuType.Guardian));
        yield return Press("Tuto_Guardian_Info", static () => IsOpen(Window.GuardianInfoWindow), "Tuto_Menu1Btn");
        // The inventory counts as open once its unequip button can be found.
        yield return Press("Tuto_MagicStone_Inven", static () => IsVisible("Tuto_MagicStone_Unequip"), "Tuto_Guardian_Info");
        yield return Read(top: true, clear: true, of: "Tuto_MagicStone_Equip");
        yield return Read(top: true, clear: true, of: "Tuto_MagicStone_Sell");
        yield return Read(top: true, clear: true, of: "Tuto_MagicStone_Sell");
        yield return Read(top: true, clear: true, of: "Tuto_MagicStone_Lock");
        // The first stone in display order, or 0 if there is no storage data. The check below
        // rejects an invalid id.
        var first = Api.Query.Storage.GetGameData()?.GetInventoryByDisplayIndex(0) ?? 0;
        // Counted after the explanation, so a stone put on while the lines were read is part of
        // the starting number and does not complete the step below.
        var worn = CountWornStones();
        // The practice needs an unlocked guardian without a stone and a valid, unlocked stone in
        // the first place. If the guardian wore one already, a swap would leave the count at the
        // same number, for example 2, and the wait for more than 2 would not end. In these cases
        // the lesson is over after the explanation.
        if (Focused is not { Level: > 0 } guardian
            || Dq.Ask.Equip.IsValidEquipId(guardian.MagicStoneId)
            || !Dq.Ask.Equip.IsValidEquipId(first)
            || Api.Id.EquipIdToIsLock(first))
            yield break;
        yield return Read(top: true, clear: true, of: "Tuto_MagicStone_Equip");
        // The player may have closed the window, and can give the stone to another guardian.
        yield return Press("Tuto_MagicStone_Equip", () => CountWornStones() > worn, "Tuto_Guardian_Info");
        yield return Read(top: true);
        yield return Read(top: true);
        yield return Read(top: true, clear: true, of: "Tuto_MagicStone_Unequip");

        // Checks the guardian ids 1 to 40, as the second argument of Range is a count. Looking at
        // all of them lets a stone given to any guardian complete the step.
        static int CountWornStones() =>
            Enumerable.Range(1, 40)
                .Count(static guardian => Dq.Ask.Equip.IsValidEquipId(UserData.GuardiansValue.GetMagicStoneId(guardian)));
    }

    IEnumerator<Pause> Tutorial_Step_12()
    {
        ShowBattle(StoppedParts.All);
        yield return Read(top: true);
        yield return Press("Tuto_Menu6Btn", static () => HasOpened(MenuType.Servant));
        yield return Read(top: true);
        yield return Read(top: true, clear: true, of: "Tuto_Servant_Info");
        // Two lines about the same element. The player only reads here and does not have to awaken
        // a servant.
        yield return Read(top: true, clear: true, of: "Tuto_Servant_Awake");
        yield return Read(top: true, clear: true, of: "Tuto_Servant_Awake");
    }

    IEnumerator<Pause> Tutorial_Step_19()
    {
        ShowBattle(StoppedParts.All);
        for (var line = 0; line < 3; line++) yield return Read();
        yield return Read(clear: true, of: "Tuto_ChallengeBtn");
        yield return Read(clear: true, of: "Tuto_Nazar_TopBtns");
    }

    /// If the player has a crew already, or no guardian for it, the lesson ends after the explanation.
    IEnumerator<Pause> Tutorial_Step_20()
    {
        SetStoppedParts(StoppedParts.All);
        yield return Read();
        yield return Read();
        // Checked after two lines, so everyone reads those. With a crew the selection below would
        // pass at once, and without a selectable guardian it could not be completed.
        if (HasCrew() || Api.Query.Guardian.SelectCrewCount < 1) yield break;
        yield return Read(top: true);
        yield return Press("Tuto_Crew_Btn", static () => IsVisible("Tuto_Crew_Select"));
        for (var line = 3; line < 7; line++) yield return Read(top: true);
        // HasCrew is passed as a function and evaluated again in each frame. If the selection is
        // closed, the hand points to the button that opens it.
        yield return Press("Tuto_Crew_Select", HasCrew, "Tuto_Crew_Btn");
        yield return Read(top: true);
        yield return Read(top: true, clear: true, of: "Tuto_Crew_Btn");
        for (var line = 9; line < 13; line++) yield return Read(top: true);

        // Looks at the crew places 0 to 2, where 0 as content means empty.
        static bool HasCrew() => Enumerable.Range(0, 3).Any(static i => Api.Query.Master.GuardianCrews(i) != 0);
    }

    IEnumerator<Pause> Tutorial_Step_21()
    {
        ShowBattle(StoppedParts.All);
        yield return Read();
        yield return Read(clear: true, of: "Tuto_HideBtn");
        yield return Read(clear: true, of: "Tuto_Menu4Btn");
    }

    IEnumerator<Pause> Tutorial_Step_22()
    {
        ShowBattle(StoppedParts.All);
        yield return Read(top: true);
        yield return Read(top: true);
        yield return Read(top: true, clear: true, of: "Tuto_Companion_Panel");
        yield return Read(top: true);
        yield return Read(top: true, clear: true, of: "Tuto_Companion_ExtendBtn");
        // The button is done when the panel it reveals can be found, so an extended panel passes
        // at once.
        yield return Press("Tuto_Companion_ExtendBtn", static () => IsVisible("Tuto_SkillStone_Panel"));
        yield return Read(top: true, clear: true, of: "Tuto_Companion_SelectBtn");
        yield return Press("Tuto_Companion_SelectBtn", static () => HasOpened(MenuType.SelectParty));
        yield return Read(top: true, clear: true, of: "Tuto_Companion_PlusBtn");
        // One member in any place is enough, so a player who already has a party goes on without
        // adding anyone.
        yield return Press("Tuto_Companion_PlusBtn", static () => HasParty, "Tuto_Companion_SelectBtn");
        yield return Read(top: true);
        yield return Read(top: true, clear: true, of: "Tuto_Companion_CloseBtn");
        // Here the target's own disappearance is the goal. Press tests the condition before it
        // looks at the timeout, so the vanished button counts as success and not as a lost
        // element.
        yield return Press("Tuto_Companion_CloseBtn", static () => !IsVisible("Tuto_Companion_CloseBtn"));
        for (var line = 9; line < 12; line++) yield return Read(top: true);
        yield return Read(top: true, clear: true, of: "Tuto_SkillStone_Panel");
        yield return Read(top: true, clear: true, of: "Tuto_SkillStone_Panel");
    }

    IEnumerator<Pause> Tutorial_Step_23()
    {
        // Keeps the open window, since its button is explained next. Without an opener for that
        // button, Press ends the lesson if it stays out of sight for more than TargetTimeout
        // seconds.
        SetStoppedParts(StoppedParts.All);
        yield return Read(top: true);
        yield return Read(top: true);
        yield return Read(top: true, clear: true, of: "Tuto_SkillStone_MakeBtn");
        yield return Press("Tuto_SkillStone_MakeBtn", static () => IsOpen(Window.MakeAlchemyWindow));
        yield return Read(top: true, clear: true, of: "Tuto_SkillStone_UpgradeBtn");
        yield return Read(top: true, clear: true, of: "Tuto_SkillStone_UpgradeBtn");
    }

    IEnumerator<Pause> Tutorial_Step_24()
    {
        ShowBattle(StoppedParts.All);
        yield return Read(top: true);
        yield return Read(top: true, clear: true, of: "Tuto_Companion_ExtendBtn");
        yield return Press("Tuto_Companion_ExtendBtn", static () => IsVisible("Tuto_SkillStone_Panel"));
        yield return Read(top: true, clear: true, of: "Tuto_SkillStone_SelectBtn");
        yield return Press("Tuto_SkillStone_SelectBtn", static () => HasOpened(MenuType.EquipSkillStone));
        yield return Read(top: true, clear: true, of: "Tuto_SkillStone_EquipBtn");
        // Equip, unequip and equip again follow each other with opposite conditions, so the order
        // matters. A stone that is worn already completes the first step without a press.
        yield return Press("Tuto_SkillStone_EquipBtn", HasEquippedSkillStone, "Tuto_SkillStone_SelectBtn");
        yield return Read(top: true, clear: true, of: "Tuto_SkillStone_UnEquipBtn");
        // Waits until no place holds a stone. With stones in two places, for example, both have to
        // come off.
        yield return Press("Tuto_SkillStone_UnEquipBtn", static () => !HasEquippedSkillStone(), "Tuto_SkillStone_SelectBtn");
        yield return Read(top: true, clear: true, of: "Tuto_SkillStone_Lock");
        yield return Read(top: true, clear: true, of: "Tuto_SkillStone_SellBtn");
        yield return Read(top: true, clear: true, of: "Tuto_SkillStone_EquipBtn");
        yield return Press("Tuto_SkillStone_EquipBtn", HasEquippedSkillStone, "Tuto_SkillStone_SelectBtn");
        yield return Read(top: true);
        yield return Read(top: true, clear: true, of: "Tuto_SkillStone_Explain");
        yield return Press("Tuto_SkillStone_Explain", static () => IsOpen(Window.RelicUpgradeWindow), "Tuto_SkillStone_SelectBtn");
        yield return Read(top: true);
        yield return Read(top: true, clear: true, of: "Close");
        // IsOpen compares with the top window only, so the step also ends when another window
        // covers this one.
        yield return Press("Close", static () => !IsOpen(Window.RelicUpgradeWindow));
        yield return Read(top: true, clear: true, of: "Tuto_SkillStone_UpgradeBtn");
        yield return Press("Tuto_SkillStone_UpgradeBtn", static () => IsOpen(Window.MakeAlchemyWindow), "Tuto_SkillStone_SelectBtn");
        // The same element name as before the press, although MakeAlchemyWindow is open now.
        // Renaming the element in one place affects both steps.
        yield return Read(top: true, clear: true, of: "Tuto_SkillStone_UpgradeBtn");
        yield return Read(top: true);
        yield return Read(top: true);
    }

    IEnumerator<Pause> Tutorial_Step_25()
    {
        SetStoppedParts(StoppedParts.All);
        for (var line = 0; line < 4; line++) yield return Read(top: true);
        yield return Read(top: true, clear: true, of: "Tuto_Seal_MakeBtn");
        yield return Press("Tuto_Seal_MakeBtn", static () => IsOpen(Window.MakeAlchemyWindow));
        // The skill stone name is intended to be found here as well: the lesson about making skill
        // stones uses it after opening the same window.
        yield return Read(top: true, clear: true, of: "Tuto_SkillStone_UpgradeBtn");
        yield return Read(top: true);
    }

    IEnumerator<Pause> Tutorial_Step_26()
    {
        ShowBattle(StoppedParts.All);
        yield return Read();
        yield return Read();
        yield return Press("Tuto_Menu1Btn", static () => HasOpened(MenuType.Guardian));
        yield return Press("Tuto_Guardian_Info", static () => IsOpen(Window.GuardianInfoWindow), "Tuto_Menu1Btn");
        // As with magic stones, the unequip button shows that the inventory is open. After this
        // the player only reads, so the lesson works without a seal to put on.
        yield return Press("Tuto_Seal_Inven", static () => IsVisible("Tuto_Seal_Unequip"), "Tuto_Guardian_Info");
        yield return Read(top: true, clear: true, of: "Tuto_Seal_Equip");
        yield return Read(top: true, clear: true, of: "Tuto_Seal_Unequip");
        yield return Read(top: true, clear: true, of: "Tuto_Seal_Lock");
        yield return Read(top: true);
        yield return Read(top: true, clear: true, of: "Tuto_Seal_Upgrade");
        for (var line = 7; line < 10; line++) yield return Read(top: true);
    }

    IEnumerator<Pause> Tutorial_Step_28()
    {
        SetStoppedParts(StoppedParts.All);
        // Here line counts the lines that are left and is not an index. One publisher has a text
        // of three lines, the others have two.
        for (var line = KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo ? 3 : 2; line > 0; line--)
            yield return Read(clear: true, of: "Tuto_Link_LinkBtn");
    }

    /// <summary>
    /// Returns the function itself and does not call it, so each start can create a fresh iterator
    /// that begins at the first line. A lesson without an entry gives null, which the caller has to
    /// expect. A new lesson needs an entry here, and the two kinds of stories share one function.
    /// </summary>
    Func<IEnumerator<Pause>>? Script(Lesson lesson) => lesson switch
    {
        Lesson.Step_1_게임_방법_안내 => Tutorial_Step_1,
        Lesson.Step_2_골드_및_골드_보관함_안내 => Tutorial_Step_2,
        Lesson.Step_3_피렐_육성_안내 => Tutorial_Step_3,
        Lesson.Step_4_보스안내 => Tutorial_Step_4,
        Lesson.Step_5_가디언_획득_및_안내 => Tutorial_Step_5,
        Lesson.Step_6_가디언_육성안내 => Tutorial_Step_6,
        Lesson.Step_7_슈팅스타 => Tutorial_Step_7,
        Lesson.Step_8_성물_뽑기 => Tutorial_Step_8,
        Lesson.Step_8_1_성물_획득 => Tutorial_Step_8_1,
        Lesson.Step_9_환생 => Tutorial_Step_9,
        Lesson.Step_10_마석 => Tutorial_Step_10,
        Lesson.Step_11_업적 => Tutorial_Step_11,
        Lesson.Step_12_서번트 => Tutorial_Step_12,
        Lesson.Step_13_컨텐츠 => Tutorial_Step_13,
        Lesson.Step_14_레이드 => Tutorial_Step_14,
        Lesson.Step_15_탐험 => Tutorial_Step_15,
        Lesson.Step_16_미니게임 => Tutorial_Step_16,
        Lesson.Step_17_스토리 or Lesson.Step_27_코믹_스토리 => Tutorial_Step_17,
        Lesson.Step_18_서번트_레이드 => Tutorial_Step_18,
        Lesson.Step_19_나자르 => Tutorial_Step_19,
        Lesson.Step_20_크루 => Tutorial_Step_20,
        Lesson.Step_21_컨텐츠_개방_안내 => Tutorial_Step_21,
        Lesson.Step_22_컴페니언_안내 => Tutorial_Step_22,
        Lesson.Step_23_스킬석_생성 => Tutorial_Step_23,
        Lesson.Step_24_스킬석_장착 => Tutorial_Step_24,
        Lesson.Step_25_봉인석_생성 => Tutorial_Step_25,
        Lesson.Step_26_봉인석_장착 => Tutorial_Step_26,
        Lesson.Step_28_계정_연동 => Tutorial_Step_28,
        _ => null,
    };
}
