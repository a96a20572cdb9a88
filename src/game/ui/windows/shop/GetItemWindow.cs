/*
 * Fills the window from the shared state in UI.G, which must be set before the window opens.
 * FocusInventory decides the path: None shows goods from GachaItem and GachaCount through
 * ShowGoods, and other values show the stone FocusEquipId through ShowStone. OpenWinodw chooses
 * the box and fills in the prize, then calls Reveal itself for a skill stone made by the player.
 */
using T.Lang.UI;
using T.Server;
using T.Storage;
using T.SubId;
using Draw = T.PlayLog.OpenGacha.OpenType;
using Icon = Utl.Resource.Icon;
using Inventory = Gd.Storage.InventoryType;
using Made = T.SkillStorage.AddInventoryItemKind;

namespace ForemostUI;

/// Shows a single prize or stone, which appears when the player taps the box.
public sealed partial class GetItemWindow : BoxWindow
{
    Image _frame, _icon, _engrave;
    Label _rank;
    Paragraph _info;

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        if (BoxPicture is { } box) _box.Picture = R.UI.Sprite(GetSpriteAtForemostUI.UIPanelList__ItemEffect, box);
        SetInfo();
        // A skill stone made by the player is shown at once, without a box.
        if (UI.G.FocusInventory != Inventory.SkillStone || UI.G.FocusAddSkillEquipKind != Made.MakeNormalSkillStone) return;
        Api.Events.AddEvent(E.ProduceAnimState.GetFromPool(E.ProduceAnimState.Type.ItemBoxOpen));
        Reveal();
    }

    protected override void Reveal()
    {
        base.Reveal();
        // The event carries the drawn prize, not GachaConvertItem, which merely tells that there
        // was a conversion. Stones never get here, because their FocusInventory is not None.
        if (UI.G.FocusInventory == Inventory.None && UI.G.GachaConvertItem != Msg.None && Prizes.IsGuardianOrCostume(UI.G.GachaItem))
            Api.Events.AddEvent(E.ConvertGacha.GetFromPool(UI.G.GachaItem, UI.G.GachaCount));
    }

    /// The number of the box picture, which depends on the content. Null keeps the previous one.
    static int? BoxPicture => UI.G.FocusInventory switch
    {
        Inventory.None => 3,
        Inventory.MagicStone => GetMagicStoneBox(UI.G.FocusAddEquipKind),
        Inventory.SealedStone => GetStoneBox((int)UI.G.FocusAddSealedEquipKind),
        _ => GetStoneBox((int)UI.G.FocusAddSkillEquipKind),
    };

    static int? GetMagicStoneBox(AddInventoryItemKind kind) => kind switch
    {
        AddInventoryItemKind.GetMagicStoneByEquipBox_Grade2 => 3,
        AddInventoryItemKind.GetMagicStoneByEquipBox_Grade3 => 5,
        _ => null,
    };

    /// <summary>
    /// Takes the kind of a sealed stone or a skill stone as a plain number, so renumbering either
    /// enum changes the boxes. Kind 3 gives picture 6, kind 4 gives 7, and kind 5 gives null.
    /// </summary>
    static int? GetStoneBox(int kind) => kind switch { 1 or 3 => 6, 2 or 4 => 7, _ => null };

    void SetInfo()
    {
        if (UI.G.FocusInventory == Inventory.None) ShowGoods(UI.G.GachaItem, UI.G.GachaCount);
        else ShowStone(UI.G.FocusInventory, UI.G.FocusEquipId);
    }

    /// <summary>
    /// For a guardian or a costume, count identifies the prize and is not an amount. Their text
    /// therefore says grade 1 or count 1, and the other goods print count itself.
    /// </summary>
    void ShowGoods(Msg item, int count)
    {
        // A stone shown earlier may have left its engraving here, and the calls below do not
        // receive this image.
        _engrave.Enabled = false;
        Icon.Storage.SetMessageIcon(item, count, _icon, _frame);
        // Works on the same two images as SetMessageIcon, so it has to come second to have the
        // last word.
        if (UI.G.FocusGacha is >= Draw.시즌_코스튬_가챠 and <= Draw.이벤트_가챠) Dq.Game.F.SetGachaResultFrame(item, count, _icon, _frame);
        (_rank.Text, _info.Text) = item switch
        {
            Msg.가디언_레벨 => (Say(LangGuardian.Name, (int)Dq.Ask.Msg.MsgTypeAndMsgCountToGuardianLevelResult(item, count).GuardianType),
                Say(Common.AwakeningGrade).With(Say(LangGuardian.Grade, 1))),
            Msg.가디언_코스튬 => (MainUI.MailText.Of(item, count), Say(Common.Count).With(1)),
            _ => (Say(LangMessage.Name, (int)item), Say(Common.Count).With(count)),
        };
    }

    void ShowStone(Inventory kind, int stone)
    {
        Icon.Equip.SetIcon(kind, stone, _icon, _frame, _engrave, null);
        switch (kind)
        {
            case Inventory.MagicStone:
                // The distance from the first magic stone is added to the first message of that
                // group below, so both enums must list the grades in the same order.
                var grade = Api.Id.EquipIdToEquipType(stone) - T.Storage.Equip.일반마석;
                var row = Api.Query.Equip.PureMagicStone(stone);
                _rank.Text = Say(LangMessage.Name, (int)(Msg.마석_일반 + grade));
                _info.Text = Text.Verbatim("[ {0} {1} / {2} {3} ]").With(Say(Common.레벨), row.Level, Say(Common.MagicPower), row.Value);
                break;
            case Inventory.SealedStone:
                var skill = Api.Id.SealedIdToSkillType(stone);
                // A skill without info counts as 0, so the text still appears. The value is a
                // tenth of the maximum per level: a maximum of 50 at level 3 gives 50 * .1 * 3 =
                // 15.
                var maxValue = DataBase.Instance!.GuardiansValue.GetSkillInfo(skill)?.GetMaxValue() ?? 0;
                _rank.Text = Pair(Common.봉인석, Say(LangGuardian.SkillName, (int)skill));
                _info.Text = InBrackets(Say(LangGuardian.SkillDetail, (int)skill).With(maxValue * .1 * Api.Id.SealedIdToLevel(stone)));
                break;
            // Takes skill stones and would also take an inventory type that has no case above.
            default:
                var power = Api.Id.SkillIdToSkillType(stone);
                _rank.Text = Pair(Common.스킬석, Say(LangSkillStone.Title, (int)power));
                _info.Text = InBrackets(Say(LangSkillStone.Explain, (int)power).With((long)Dq.Ask.Equip.SkillStoneValue(stone)));
                break;
        }

        static Text Pair(Common kind, Text name) => Say(Common.KindAndName).With(Say(kind), name);
    }
}
