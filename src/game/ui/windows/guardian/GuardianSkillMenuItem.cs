/*
 * Draws one row of the skill list, whose kind depends only on slot: an own skill, the skill of the
 * sealed stone, or a promotion. SetMenu finds the guardian and passes her to ShowOwnSkill,
 * ShowStone or ShowPromotion, which fill the same labels and button in different ways. Texts are
 * cached in fields and rebuilt only when their values change, so a new value that affects a text
 * must also be part of the comparison. Presses on own skills send an upgrade request as an event,
 * while promotions open a separate window.
 */
using MainUI;
using T.Guardian;
using T.Lang.UI;
using T.Master;
using T.SubId;
using Equip = Utl.Resource.Icon.Equip;

namespace ForemostUI;

/// A row for a skill of a guardian. The slots are her own skills, the skill of her sealed stone, and those of her promotions.
public sealed partial class GuardianSkillMenuItem(Func<Gd.Guardian.Guardian?> find, int slot) : MultiUpgradeMenuItem
{
    /// <summary>
    /// The slots follow each other without gaps. If EndHaveSkill were 5, slots 0 to 4 would be own
    /// skills, with RebirthSlot 3 and LastOwnSlot 4, slot 5 the stone, and slots 6 and 7 the
    /// promotions.
    /// </summary>
    const int StoneSlot = C.Guardian.EndHaveSkill, LastOwnSlot = StoneSlot - 1, RebirthSlot = LastOwnSlot - 1;

    Image _icon, _engrave;

    Gd.Guardian.Skill? _stoneSkill;
    bool _canUpgradeMore;

    /// The values that are shown now. The texts are built again only if one of them changes.
    (GuardianType Guardian, GuardianSkillType Skill, double Value, int Blessing) _info;
    /// <summary>
    /// They start at -1 so that a first value of 0 also counts as a change and gets drawn.
    /// </summary>
    int _level = -1, _limit = -1, _stone = -1;

    /// The caption of a skill that cannot be learned yet, with the level that it requires.
    Text _requiredLevelText;

    /// <summary>
    /// Without a guardian, no row is listed. The first promotion, StoneSlot + 1, falls through to
    /// the last case and is listed from the start, while the one after it appears only once she has
    /// reached Hero.
    /// </summary>
    public override bool IsListed => find() is { } guardian && slot switch
    {
        RebirthSlot => guardian.IsRebirthed || guardian.Rank >= Grade.Platinum,
        LastOwnSlot => guardian.Rank >= Grade.Platinum,
        StoneSlot => Dq.Ask.Equip.IsValidEquipId(guardian.SealedStoneId),
        > StoneSlot + 1 => guardian.Scale >= Scale.Hero && KZ.App.Act.Publisher != KZ.App.K.Publisher.Sarvo,
        _ => true,
    };

    protected override Element MainPicture() => _icon = Image().Square(Sizes.Portrait);
    protected override Element[] Marks() => [
        _levelText = Label().As(Styles.OnSlot).At(Spot.BottomRight, -Sizes.TinyGap, Sizes.TinyGap),
        _engrave = Image().Square(Sizes.Badge).At(Spot.BottomLeft).Untouchable(),
    ];

    protected override Element FighterLines() => Column(Sizes.TinyGap, [
        _nameText = Heading().ToLeft(),
        _infoText = Paragraph().As(Styles.Badge).ToLeft().Tall(Sizes.Explanation),
    ]);

    protected override void OnCreate()
    {
        base.OnCreate();
        // Only ShowStone passes this image on, to SetIcon, so it stays off in the other rows.
        _engrave.Enabled = false;
        if (slot > StoneSlot) _currency.Picture = Art.Ruby;
        if (slot == 0) _button.Named("Tuto_Guardian_SkillUp");
        if (slot == 1) Object.Name = "Tuto_Guardian_SkillUp2";
    }

    protected override void SetMenu()
    {
        if (find() is not { } guardian) return;
        // The distance from StoneSlot is the promotion itself: the slot right after the stone
        // gives Scale 1, the next one Scale 2.
        if (slot > StoneSlot) ShowPromotion(guardian, (Scale)(slot - StoneSlot));
        else if (slot == StoneSlot) ShowStone(guardian);
        else ShowOwnSkill(guardian, guardian.Skills[slot]);
        // Only ShowOwnSkill ever sets _canUpgradeMore, so the stone and promotion rows hide the
        // button for several levels.
        if (!CanUpgradeMore) HideMulBtn();
    }

    void ShowOwnSkill(Gd.Guardian.Guardian guardian, Gd.Guardian.Skill skill)
    {
        var (level, isMax) = (skill.Level, skill.Level >= C.Guardian.MaxSkillLevel);
        ShowTexts(guardian, skill);
        _icon.Picture = R.UI.Sprite(Utl.Resource.Icon.Guardian.GetSkillId(GetDisplayedSkill(guardian, skill.SType)));
        // The last skill reaches its highest level at once when the guardian has level 1,000. That is shown as level 1.
        ShowLevel(slot == LastOwnSlot && isMax ? 1 : level);
        // A skill with a level counts as learnable without a query, so only level 0 depends on the
        // guardian's progress.
        var canLearn = level > 0 || Api.Query.Guardian.CanLearnSKill(guardian.Type, slot);
        // The caption is built only while the skill is locked and only when the limit differs from
        // the last one, so later refreshes reuse the stored text.
        if (!canLearn && SetIfChanged(ref _limit, guardian.Db.SkillDatas[slot].LimitLevel))
            _requiredLevelText = Say(Reprint.Level).With(_limit);
        var action = level > 0 ? Say(Common.LevelUp)
            : canLearn ? Say(Common.Learn)
            : _requiredLevelText;
        var canPay = canLearn && Api.Query.Guardian.CanUpgradeSKill(guardian.Type, slot, 1);
        SetButton(action, guardian.SkillPrice(slot, level, 1), canPay, isMax);
        // This must follow SetButton. It can only hide the price, for a skill that is still
        // locked, and never shows one that was hidden already.
        _price.Shown &= canLearn;
        // The price covers no more levels than are left: 3 below the maximum, a step of 10 is
        // priced as 3 levels.
        var levels = Math.Min(LevelsAtOnce, C.Guardian.MaxSkillLevel - level);
        var canPayMore = !isMax && Api.Query.Guardian.CanUpgradeSKill(guardian.Type, slot, LevelsAtOnce);
        SetMulPrice(guardian.SkillPrice(slot, level, levels), isMax, canPayMore);
        // The first level has to be learned alone, so several levels at once are offered only from
        // level 1.
        _canUpgradeMore = _interactable && level > 0;
    }

    void ShowStone(Gd.Guardian.Guardian guardian)
    {
        // One Skill object is made on first use and then kept. Because the row can show different
        // guardians over time, its GType is set again on each call, before the value and level are
        // read.
        var skill = _stoneSkill ??= new(guardian.Type, GuardianSkillType.None, StoneSlot);
        skill.GType = guardian.Type;
        ShowTexts(guardian, skill);
        if (SetIfChanged(ref _stone, guardian.SealedStoneId))
            Equip.SetIcon(Gd.Storage.InventoryType.SealedStone, _stone, _icon, null, _engrave, null);
        ShowLevel(skill.Level);
        // The skill comes from the stone and cannot be raised here, so the row is shown as being
        // at its maximum, without a price.
        SetButton(default, 0, false, isMax: true);
    }

    void ShowPromotion(Gd.Guardian.Guardian guardian, Scale promotion)
    {
        var (now, isDone) = (guardian.Scale, guardian.Scale >= promotion);
        _icon.Picture = R.UI.Sprite(GetSpriteAtMainUI.UIPanelList__IconHeroSkill, isDone ? (int)promotion : 0);
        // The promotion of a row is fixed by its slot, so the guardian's current Scale is the only
        // value that can change these texts.
        if (SetIfChanged(ref _level, (int)now))
        {
            // Counts the promotions from this one up to the current one: 0 before it is reached, 1
            // when it is reached, and 2 when she is one further.
            _levelText.Text = Text.Number(Math.Max(0, now - promotion + 1));
            if (isDone)
            {
                // The value is looked up by her current Scale, not by the promotion of this row,
                // so an earlier promotion can show a new value after a later one.
                var values = promotion == Scale.Myth ? C.Guardian.PromotionATKValue : C.Guardian.PromotionDCValue;
                _nameText.Text = Say(LangGuardian.ScaleSkillName, (int)promotion);
                _infoText.Text = Say(LangGuardian.ScaleSkillDetail, (int)promotion).With(values[(int)now]);
            }
            else
            {
                // The number of levels that the limit would rise by, counted from her current
                // Scale: limits of 100 now and 150 then would give 50.
                var levels = C.Guardian.MaxGuardianLevel[(int)promotion] - C.Guardian.MaxGuardianLevel[(int)now];
                _nameText.Text = Say(LangGuardian.ScaleSkillName, 0).With(Say(LangGuardian.Scale, (int)promotion));
                _infoText.Text = Say(LangGuardian.ScaleSkillDetail, 0).With(levels);
            }
        }
        // Promotions must be taken in order. At Scale 0, promotion 1 has a difference of 1 and is
        // allowed, while promotion 2 has to wait.
        var canPromote = !isDone && promotion - now < 2 && CanPayRubies(C.Guardian.PromotionPrice);
        SetButton(Say(Common.Promote), C.Guardian.PromotionPrice, canPromote, isDone);
    }

    void ShowLevel(int level) => _levelText.Text = Text.Number(level);

    /// Returns the skill whose name and icon are shown. Reapers have another name and icon for 여신의_가호, which are those of None.
    static GuardianSkillType GetDisplayedSkill(Gd.Guardian.Guardian guardian, GuardianSkillType skill) =>
        skill == GuardianSkillType.여신의_가호 && guardian.UnitRace() == T.Unit.Race.사신 ? GuardianSkillType.None : skill;

    void ShowTexts(Gd.Guardian.Guardian guardian, Gd.Guardian.Skill skill)
    {
        // The blessing is read only for the skill whose text uses it. For the others it stays 0,
        // so a change of the blessing does not rebuild their texts.
        var blessing = skill.SType == GuardianSkillType.사안
            ? Dq.Ask.Blessing.GetLevel(UserData.MasterValue, BlessingKind.ReaperTimeDecrease)
            : 0;
        if (!SetIfChanged(ref _info, (guardian.Type, skill.SType, skill.Value, blessing))) return;
        _nameText.Text = Say(LangGuardian.SkillName, (int)GetDisplayedSkill(guardian, skill.SType));
        var (value, target) = (_info.Value, Say(LangGuardian.Name, (int)guardian.Db.TargetType));
        // Fixed bonuses are shown as 0 until the skill has a value, so that an unlearned skill
        // does not seem to grant them.
        double IfLearned(double amount) => value > 0 ? amount : 0;
        // The order of the values has to match the placeholders of each skill's text, which is why
        // some put the value second. For 천계의_빛, a value of 30 also gives 20 as its third number.
        _infoText.Text = Say(LangGuardian.SkillDetail, (int)skill.SType).With(skill.SType switch
        {
            GuardianSkillType.링크 => [target, value],
            GuardianSkillType.천계의_빛 => [target, value, value * 2 / 3],
            GuardianSkillType.오버드라이브 => [value, IfLearned(C.Guardian.IrenePercent)],
            GuardianSkillType.희망의_노래 => [IfLearned(C.Guardian.ClairePercent), value],
            GuardianSkillType.사안 => [value, IfLearned(blessing)],
            GuardianSkillType.버틀러_서비스 => [IfLearned(C.Guardian.EdwardPercent), value],
            _ => [value],
        });
    }

    protected override bool CanUpgradeMore => _canUpgradeMore;

    protected override void Upgrade()
    {
        // Own skills are raised by one level directly through the event. A promotion is only
        // prepared here: UI.G tells TranscendenceWindow what to handle, so it is set before the
        // window opens.
        if (slot < StoneSlot)
        {
            RequestUpgrade(1);
            return;
        }
        UI.G.FocusUnitUpgradeType = UI.UnitUpgradeType.GuardianPromo;
        Api.Popup.Open(E.WindowType.TranscendenceWindow);
    }

    protected override void UpgradeMore() => RequestUpgrade(LevelsAtOnce);

    /// <summary>
    /// Relies on find returning a guardian, so it may be called only while the row shows one.
    /// </summary>
    void RequestUpgrade(int levels) => Api.Events.AddEvent(E.GuardianUpgradeRequest.GetFromPool(find()!.Type, levels, true, slot));
}
