/*
 * Compares the present effect of one subject with that of its next level. UI.G.FocusUpgradeType
 * selects the subject, and a second focus value names the relic, blessing or stone. OpenWinodw
 * passes it to one of three Show methods, which fill the same controls. OKBtn closes the window
 * and, for a relic or a blessing, checks the conditions again before it adds the request as an
 * event.
 */
using T.Master;
using T.SubId;
using Equip = Utl.Resource.Icon.Equip;
using Inventory = Gd.Storage.InventoryType;
using Subject = UI.UpgradeType;

namespace ForemostUI;

/// Shows the effect of the next level of a relic, a blessing or a skill stone. Relics and blessings can be upgraded here.
public sealed partial class RelicUpgradeWindow : PopupWindow
{
    const int MaxSkillStoneLevel = 10;

    Image _frame, _icon, _bg, _engrave;
    Label _name, _price;
    Paragraph _before, _after;
    Button ButtonObj;

    static T.Ud.Master Hero => UserData.MasterValue;
    /// <summary>
    /// Looked up at each use, so OKBtn judges the relic as it is at the click and not as it was
    /// when the window opened.
    /// </summary>
    static Gd.Relic.Relic? Relic => Api.Query.Relic.GetRelic(UI.G.FocusRelicType);

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        switch (UI.G.FocusUpgradeType)
        {
            case Subject.Relic when Relic is { } relic: ShowRelic(relic); break;
            case Subject.Blessing or Subject.BlessingDetail: ShowBlessing(UI.G.FocusBlessing); break;
            case Subject.SkillStone: ShowSkillStone(UI.G.FocusEquipId); break;
        }
        // BlessingDetail shows the same content as Blessing but offers no upgrade. Skill stones
        // have no button either, so ShowSkillStone sets no price.
        ButtonObj.Shown = UI.G.FocusUpgradeType is not (Subject.BlessingDetail or Subject.SkillStone);
    }

    void ShowRelic(Gd.Relic.Relic relic)
    {
        // The engraving belongs to skill stones; relics and blessings share the image and must
        // hide it.
        _engrave.Enabled = false;
        RelicPicture.Show(relic, _icon, _bg, _frame);
        _name.Text = Say(LangRelic.Name, (int)relic.Type);
        _before.Text = RelicTexts.Effect(relic, relic.Value);
        // At the highest level the index stays at the last entry, so both texts show the same
        // effect.
        _after.Text = RelicTexts.Effect(relic, relic.Db.Values[Math.Min(relic.Level + 1, relic.Db.Values.Count - 1)]);
        _price.Text = Text.Number(Dq.Ask.Relic.UpgradeVenus(UserData.RelicsValue, (int)relic.Type));
    }

    void ShowBlessing(BlessingKind kind)
    {
        _engrave.Enabled = false;
        _icon.Picture = R.UI.Sprite(Utl.Resource.Icon.Master.GetBlessingId(kind));
        Utl.Resource.Icon.SetGround(IconGround.Blessing, _bg);
        Utl.Resource.Icon.SetFrame(T.Guardian.Grade.Normal, _frame);
        _name.Text = Say(LangMaster.BlessingName, (int)kind);
        var values = DataBase.Master.Blessing.Get(kind)!.Values;
        var level = Dq.Ask.Blessing.GetLevel(Hero, kind);
        _before.Text = Effect(level);
        // With 51 values the highest level is 50: level 49 is compared with 50, and level 50 with
        // itself.
        _after.Text = Effect(Math.Min(level + 1, values.Count - 1));
        _price.Text = Text.Number(Dq.Ask.Blessing.UpgradePrice(Hero, kind));

        // One of the texts also contains the level.
        Text Effect(int at) => InBrackets(Say(LangMaster.BlessingDetail, (int)kind).With(values[at], at));
    }

    void ShowSkillStone(int stone)
    {
        var level = Api.Id.SkillIdToLevel(stone);
        // The id of the next level is composed of the same type and lock state with the level
        // raised by one, up to 10. A stone of level 10 is therefore compared with itself.
        var next = Api.Id.ToId(Api.Id.SkillIdToSkillType(stone), Math.Min(level + 1, MaxSkillStoneLevel), Api.Id.SkillIdToIsLock(stone));
        Utl.Resource.Icon.SetGround(IconGround.Plain, _bg);
        Equip.SetIcon(Inventory.SkillStone, stone, _icon, _frame, _engrave, null);
        // The first call writes the name and the present effect, the second only the next effect;
        // null is passed for the texts that this window does not show.
        Equip.SetText(Inventory.SkillStone, stone, null, _name, null, null, null, _before, comparison: false);
        Equip.SetText(Inventory.SkillStone, next, null, null, null, null, null, _after, comparison: false);
    }

    protected override void OKBtn()
    {
        Api.Popup.Close();
        if (UI.G.FocusUpgradeType == Subject.Relic)
        {
            var type = UI.G.FocusRelicType;
            // A missing relic counts as one that cannot be upgraded.
            var can = Relic is { CanUpgrade: true };
            Api.Popup.Click(can);
            if (can) Api.Events.AddEvent(E.RelicUpgradeRequest.GetFromPool(type, P.UpdateRelic.UpdateKind.Upgrade));
        }
        else if (UI.G.FocusUpgradeType == Subject.Blessing)
        {
            var kind = UI.G.FocusBlessing;
            // The price is negated because it is a change of the balance. Without game data the
            // comparison with true gives false, so nothing is requested.
            var canPay = Api.Query.Storage.GetGameData()?.CanChangeVenus(-Dq.Ask.Blessing.UpgradePrice(Hero, kind)) == true;
            // Being able to pay is not enough: a blessing at its highest level is refused as well.
            var can = canPay && !Dq.Ask.Blessing.IsMaxLevel(kind, Dq.Ask.Blessing.GetLevel(Hero, kind));
            Api.Popup.Click(can);
            if (can) Api.Events.AddEvent(E.UpgradeBlessingRequest.GetFromPool(kind));
        }
    }
}
