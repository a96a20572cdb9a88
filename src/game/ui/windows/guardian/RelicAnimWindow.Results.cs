/*
 * Fills the window with the state before an upgrade and then with the state after it, choosing by
 * UI.G.FocusAnimationType. SetInfo runs first, when the window opens and again when a stone has
 * changed, and loads _gData and _equipId, which the later steps read. SetView calls ShowResult
 * once the result may be seen. For awakenings and skill stones the data already holds the new
 * state, so the old one is found by going one step back.
 */
using T.Guardian;
using T.Lang.UI;
using T.SubId;
using Anim = UI.AnimationType;
using Icon = Utl.Resource.Icon;
using Inventory = Gd.Storage.InventoryType;

namespace ForemostUI;

// The texts and pictures before and after the animation.
partial class RelicAnimWindow
{
    /// <summary>
    /// Keeps the last guardian that was found, so a search without a result does not clear it.
    /// RequestUpgrade sends nothing while it is null.
    /// </summary>
    Gd.Guardian.Guardian? _gData;

    /// The id of the stone, which changes with each upgrade.
    int _equipId = C.Storage.gNotHasEquipment.Id();

    static Gd.Relic.Relic? Relic => Api.Query.Relic.GetRelic(UI.G.FocusRelicType);
    static int Servant => UI.G.FocusUnitId;
    static Grade ServantGrade => UserData.GuardiansValue.GetServantGrade(Servant);

    void SetInfo()
    {
        // The cases below set only some of the fields, so whatever an earlier subject left is
        // cleared first.
        _name.Text = _detail.Text = default;
        _engrave.Enabled = false;
        Icon.SetGround(IconGround.Plain, _bg);
        switch (UI.G.FocusAnimationType)
        {
            case Anim.Enchant when Relic is { } relic:
                Icon.Relic.Set(relic.Type, _icon);
                Icon.SetFrame(Grade.Normal, _frame);
                break;
            case Anim.Engrave or Anim.SealedUpgrade:
                _gData = FocusedGuardian.Find() ?? _gData;
                var isMagic = UI.G.FocusAnimationType == Anim.Engrave;
                // Without a guardian the earlier id stays. After an upgrade this picks up the
                // stone's new id, from which ShowResult and the buttons read the level.
                _equipId = (isMagic ? _gData?.MagicStoneId : _gData?.SealedStoneId) ?? _equipId;
                Icon.Equip.SetIcon(isMagic ? Inventory.MagicStone : Inventory.SealedStone, _equipId, _icon, _frame, _engrave, null);
                break;
            case Anim.ServantAwake:
                Dq.Game.F.SetServantIcon(Servant, isAwake: ServantGrade >= Grade.Gold, _icon);
                Icon.SetFrame(GetPreviousGrade(ServantGrade), _frame);
                break;
            case Anim.GuardianAwake:
                _gData = FocusedGuardian.Find() ?? _gData;
                if (_gData is { } guardian) ShowGuardian(guardian, guardian.Rank > Grade.Silver, GetPreviousGrade(guardian.Rank));
                break;
            case Anim.SkillUpgrade:
                Api.Id.FromId(UI.G.PartySkillId, out T.SkillStorage.SkillType skill, out var level, out var isLock);
                // PartySkillId already names the upgraded stone: if it holds level 5, level 4 is
                // shown here, and ShowResult then shows the id unchanged.
                ShowSkillStone(Api.Id.ToId(skill, level - 1, isLock));
                break;
        }
    }

    /// <summary>
    /// Goes one grade down but stops at Normal, so Normal is its own previous grade.
    /// </summary>
    static Grade GetPreviousGrade(Grade grade) => (Grade)Math.Max((int)grade - 1, (int)Grade.Normal);

    void ShowGuardian(Gd.Guardian.Guardian guardian, bool isAwake, Grade frame)
    {
        _icon.Picture = Dq.Game.F.GetPortrait(guardian, isAwake);
        Icon.SetFrame(frame, _frame);
    }

    void ShowSkillStone(int stone)
    {
        _equipId = stone;
        Icon.Equip.SetIcon(Inventory.SkillStone, stone, _icon, _frame, _engrave, null);
    }

    void ShowResult()
    {
        // Set anew each time, because a relic or an engraved stone turns the name orange and the
        // other cases rely on green.
        _name.Tint(C.Ui.Green);
        switch (UI.G.FocusAnimationType)
        {
            case Anim.Enchant when Relic is { } relic:
                _name.Tint(C.Ui.Orange);
                _name.Text = Say(LangRelic.Name, (int)relic.Type);
                _detail.Text = RelicTexts.Bonus(relic);
                Icon.SetGround(IconGround.Shining, _bg);
                Icon.SetFrame(Grade.Silver, _frame);
                break;
            case Anim.ServantAwake:
                Dq.Game.F.SetServantIcon(Servant, isAwake: true, _icon);
                Icon.SetFrame(ServantGrade, _frame);
                ShowAwake(Say(LangMBoss.Name, Servant), ServantGrade);
                break;
            case Anim.GuardianAwake when _gData is { } guardian:
                ShowGuardian(guardian, guardian.Rank != Grade.Normal, guardian.Rank);
                ShowAwake(Say(LangGuardian.Name, (int)guardian.Type), guardian.Rank);
                break;
            case Anim.SkillUpgrade:
                ShowSkillStone(UI.G.PartySkillId);
                Icon.Equip.SetText(Inventory.SkillStone, _equipId, null, _name, null, null, null, _detail, comparison: false);
                break;
            case Anim.Engrave: ShowEngraving(); break;
            case Anim.SealedUpgrade: ShowSealed(); break;
        }
    }

    void ShowAwake(Text name, Grade grade)
    {
        _name.Text = name;
        _detail.Text = Say(Common.AwakeningGrade).With(Say(LangGuardian.Grade, (int)grade));
    }

    void ShowEngraving()
    {
        // AnimStart turned this off. Turning it on here lets the player upgrade the same stone
        // again as soon as the result is shown.
        _inited = true;
        Api.Id.FromId(_equipId, out T.Storage.Equip kind, out _, out _, out var engraved);
        _name.Tint(engraved < 1 ? C.Ui.Green : C.Ui.Orange);
        // The names of the magic stones follow each other in Msg, starting with kind 1: kind 1
        // gives 마석_일반 itself, and kind 3 the entry two places later.
        _name.Text = Say(LangMessage.Name, (int)T.Server.Msg.마석_일반 + (int)kind - 1);
        _detail.Text = engraved < 1 ? Say(Common.EngravingGrantsTotalDPS) : Say(Common.EngravingEffect).With(engraved);
        Icon.SetGround(engraved < 1 ? IconGround.Plain : IconGround.Shining, _bg);
        int runes = UserData.ServerValue.Rune, ancient = Dq.Ask.User.GetAncientRuneCount(UserData.ServerValue);
        _runes.Text = Text.Number(runes);
        _ancientRunes.Text = Text.Number(ancient);
        // Each of the two buttons needs one piece of its own material, and both stop at
        // MaxEngrave.
        _engraveBtn.Dimmed = runes < 1 || engraved >= C.Item.MaxEngrave;
        _engraveUpBtn.Dimmed = ancient < 1 || engraved >= C.Item.MaxEngrave;
    }

    void ShowSealed()
    {
        _inited = _sealedTexts.Shown = true;
        _detail.Text = default;
        var (level, skill) = (Api.Id.SealedIdToLevel(_equipId), Api.Id.SealedIdToSkillType(_equipId));
        var owned = UserData.ServerValue.SealedCrystal;
        // The index is capped at MaxEngrave, so a stone at the limit still finds a price. The
        // table therefore needs an entry at that index.
        var price = C.Storage.SealedStoneUpgradePrice[Math.Min(level, C.Item.MaxEngrave)];
        // One level is worth a tenth of the skill's greatest value. With a greatest value of 50
        // the step is 5, so a stone of level 3 shows 15 before and 20 after. If the skill has no
        // information, the step is 0 and both texts show 0.
        var step = (DataBase.Instance!.GuardiansValue.GetSkillInfo(skill)?.GetMaxValue() ?? 0) * .1;
        _sealedBefore.Text = Effect(level);
        _sealedAfter.Text = Effect(level + 1);
        _sealedPrice.Text = Text.Number(price);
        _crystals.Text = Text.Number(owned);
        _sealedUpBtn.Dimmed = owned < price || level >= C.Item.MaxEngrave;

        Text Effect(int at) => InBrackets(Say(LangGuardian.SkillDetail, (int)skill).With(at * step));
    }
}
