/*
 * Turns the kind in UI.G.FocusMakeType into a recipe with a message, material lines and a price in
 * rubies, and shows it when the window opens. Opening also decides whether the button is dimmed,
 * and OKBtn relies on that result. A confirmed press raises an event and closes the window, so no
 * materials are deducted here. The caller must set the kind, and for skill stones also the stone,
 * before it opens the window.
 */
using T.Lang.UI;
using T.SubId;
using Make = UI.AlchemyMakeType;
using Skills = C.SkillStorage;

namespace ForemostUI;

/// Shows the materials for a sealed stone or a skill stone, and makes or upgrades it.
public sealed partial class MakeAlchemyWindow : PopupWindow
{
    /// <summary>
    /// One material with what the player has and what the recipe takes. The amounts are read when
    /// the line is created and do not follow later changes.
    /// </summary>
    readonly record struct Line(Picture Material, int Owned, int Needed);

    Paragraph _message;
    Element[] _boards;
    Image[] _icons;
    Label[] _requireAmounts, _currentAmounts;
    Label _make, _price;
    Button _makeBtn;

    static T.Ud.Server Account => UserData.ServerValue;

    static Line Crystals(int needed) => new(Art.Crystal, Account.Reinforcement, needed);
    static Line Souls(int needed) => new(Art.Soul, Account.GuardianSoul, needed);
    static Line Runes(int needed) => new(Art.Rune, Account.Rune, needed);
    static Line SourcesOfLife(int needed) => new(Art.Spring, Dq.Ask.User.GetSourceOfLife(Account), needed);
    static Line Shards(int needed) => new(Art.Shard, Account.SealedCrystal, needed);

    /// Returns the materials for a skill stone. Higher levels need more kinds of them.
    static Line[] GetSkillStoneMaterials(int level) =>
    [
        Crystals(Skills.UsedMPCristal[level]), Souls(Skills.UsedGuardianSoul[level]),
        .. level >= 4 ? [Shards(Skills.UsedSealedCrystal[level])] : (Line[])[],
        .. level >= 7 ? [SourcesOfLife(Skills.UsedSOL[level])] : (Line[])[],
    ];

    static (Text Message, Line[] Lines, int Rubies) Recipe(Make kind)
    {
        // Index 0 of the storage tables holds the costs of a normal sealed stone and index 1 those
        // of a high-quality one. The skill stone tables are indexed by level instead.
        switch (kind)
        {
            case Make.NormalSealedStone:
                return (
                    TwoLines(Say(Common.MakeSealedStoneFromMaterials), Say(Common.GainNormalSealedStone)),
                    [Runes(C.Storage.UsedRune[0]), Souls(C.Storage.UsedGuardianSoul[0])],
                    C.Storage.UsedRuby[0]);
            case Make.HighQualitySealedStone:
                return (
                    TwoLines(Say(Common.MakeSealedStoneFromMaterials), Say(Common.GainHighGradeSealedStone)),
                    [Runes(C.Storage.UsedRune[1]), Souls(C.Storage.UsedGuardianSoul[1]), SourcesOfLife(C.Storage.UsedSOL[1])],
                    C.Storage.UsedRuby[1]);
            case Make.NormalSkillStone:
                // MakeSkillStoneItem puts the id of the stone into FocusEquipId before it opens
                // this window, and the level is derived from that id.
                var first = Api.Id.SkillIdToLevel(UI.G.FocusEquipId);
                return (
                    TwoLines(Say(Common.MakeSkillStoneFromMaterials), Say(Common.GainSkillStone).With(Name(UI.G.FocusEquipId))),
                    GetSkillStoneMaterials(first),
                    Skills.UsedRuby[first]);
            // Costs belong to the level that is reached: a stone of level 3 gives next = 4, which
            // adds shards to crystals and souls. If next exceeds the maximum, the case does not
            // match and the empty default recipe follows, which also keeps the tables from being
            // read at that level.
            case Make.UpgradeSkillStone when Api.Id.SkillIdToLevel(UI.G.PartySkillId) + 1 is var next and <= Skills.MaxSkillStoneLevel:
                var better = Say(Common.SkillStoneAfterUpgrade).With(Name(UI.G.PartySkillId), next);
                return (TwoLines(Say(Common.UpgradeSkillStoneWithMaterials), better), GetSkillStoneMaterials(next), Skills.UsedRuby[next]);
            default: return (default, [], 0);
        }

        static Text TwoLines(Text question, Text result) => Text.Verbatim("{0}\n{1}").With(question, result);
        static Text Name(int stone) => Say(LangSkillStone.Title, (int)Api.Id.SkillIdToSkillType(stone));
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        var (message, lines, rubies) = Recipe(UI.G.FocusMakeType);
        _message.Text = message;
        _make.Text = Say(UI.G.FocusMakeType == Make.UpgradeSkillStone ? Common.Enhance : Common.Make);
        _price.Text = Text.Number(rubies);
        for (var i = 0; i < _boards.Length; i++)
        {
            // Sets the visibility and skips unused boards in one step. A recipe with two lines
            // shows boards 0 and 1 and hides 2 and 3, which may still hold materials from an
            // earlier opening.
            if (!(_boards[i].Shown = i < lines.Length)) continue;
            var (material, owned, needed) = lines[i];
            _icons[i].Picture = material;
            _requireAmounts[i].Text = Text.Verbatim(C.Ui.PCSFormatSmall).With(needed);
            var held = Text.Verbatim(owned < needed ? C.Ui.PinkFormat : C.Ui.YellowFormat).With(Text.Number(owned));
            _currentAmounts[i].Text = Say(Common.MaterialsHeld).With(held);
        }
        // An empty recipe has to be tested by itself, because Any is false for no lines. The
        // rubies are passed as a negative change, and missing storage data counts as unable to
        // pay.
        _makeBtn.Dimmed = lines.Length == 0
            || lines.Any(static line => line.Owned < line.Needed)
            || Api.Query.Storage.GetGameData()?.CanChangeRuby(-rubies) != true;
    }

    protected override void OKBtn()
    {
        // Repeats no calculation: the state set on opening decides, so a recipe that could not be
        // paid raises no event.
        if (_makeBtn.Dimmed)
        {
            Api.Popup.Click(isEnabled: false);
            return;
        }
        var kind = UI.G.FocusMakeType;
        // An upgrade is requested by party index, while the recipe was taken from PartySkillId.
        // Both must refer to the same stone, or the price shown would belong to another one.
        Api.Events.AddEvent(kind == Make.UpgradeSkillStone
            ? E.RequestUpdateEquipSkill.GetFromPool(UI.G.FocusPartyIndex, E.RequestUpdateEquipSkill.Type.Upgrade)
            : E.MakeAlchemyEvent.GetFromPool(kind, 0));
        CloseBtn();
    }
}
