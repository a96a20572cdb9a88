/*
 * Turns records into combat numbers and writes them into cache objects that the caller passes and
 * can reuse. Cash first sets the enemy's HP, then runs ComputeGuardians, whose sums ComputeHero
 * reads, and then layers buffs, critical hits and skills on both results. The reaper comes last,
 * since it needs the guardians' buffed damage and multiplies the HP set at the start. A servant
 * raid leaves this path early through CashServants. GegDamageAndDps runs the same two Compute
 * steps on temporary caches. A percentage of 50 adds half, and integer divisions drop fractions.
 */
using T.Cash;
using T.Guardian;
using T.Map.Stage;
using T.Master;
using T.Relic;

namespace Dq;

/// Computes the values of the battle from the player's records, and resets records after a day, a week, a season or a rebirth.
public static partial class Updater
{
    /// <summary>
    /// Skills is the row width of the flat skill table in ComputeGuardians. LastGuardian is
    /// inclusive, so loops run from 1 to LastGuardian and arrays need one more entry.
    /// </summary>
    const int Skills = (int)GuardianSkillType.End, LastGuardian = (int)GuardianType.End - 1;

    static T.Global.Client Config => (T.Global.Client)T.DqData.Get(T.IDqData.Kind.Global_Client)!;

    /// The records that the values are computed from.
    internal readonly record struct Records(
        T.Ud.Map Map, T.Ud.Master Hero, T.Ud.Guardians Guardians, T.Ud.Relics Relics, T.Ud.CostumeState Costumes)
    {
        /// <summary>
        /// The cast drops any fraction of the relic's value, so relic bonuses enter the formulas as
        /// whole numbers.
        /// </summary>
        internal int Relic(RelicType type) => (int)Ask.Relic.GetValue(type, DataBase.Instance!.RelicsValue, Relics);
        internal double Blessing(BlessingKind kind) => Ask.Blessing.GetValue(Hero, kind);
        internal int MagicStick(MagicStickKind kind) => Ask.MagicStick.GetTotalValue(Hero, kind);
        internal float Skill(SkillKind kind) => Ask.Master.GetSkillValue(kind, Hero, DataBase.Instance!.MasterValue.Skills);
    }

    /// Computes the damage of a tap and the damage per second of all guardians, without skills, buffs and special battles.
    public static void GegDamageAndDps(out long tapDamage, out long totalDps, T.Ud.Map mapUd, T.Ud.Master masterUd,
        T.Ud.Guardians guardiansUd, T.Ud.Relics relicsUd, T.Ud.CostumeState costumestateUd)
    {
        var records = new Records(mapUd, masterUd, guardiansUd, relicsUd, costumestateUd);
        // Fresh caches keep this query from overwriting the values that the running battle reads.
        CashingAllGuardian guardians = new();
        CashMaster hero = new();
        // Must run before ComputeHero, which adds the guardians' bonuses for the hero that this
        // call sums up.
        var percent = ComputeGuardians(records, guardians);
        (_, tapDamage) = ComputeHero(records, guardians, hero);
        var pure = guardians.모든_가디언의_순수_데미지;
        // With pure 1000, a common bonus of 50 percent, a tap share of 10 percent and a tap of
        // 200, the result is 1000 + 500 + 20 = 1520.
        totalDps = pure + pure * percent / 100 + records.MagicStick(MagicStickKind.TapToDps) * tapDamage / 100;
    }

    /// Recomputes all values, including the enemy's: whether the reaper appears depends on the guardians' damage.
    internal static void Cash(in Records records, in Battle battle, in GameInfo active, long skillStoneTAP, long skillStoneDPS,
        CashingAllGuardian guardians, CashMap map, CashMaster hero)
    {
        // Stores the HP without the reaper. The last steps below compare it with the guardians'
        // damage and may multiply it, so it has to be fresh on each call.
        CashMap사신적용안함(records, battle, active.IsActiveBuff_1, map);
        map.시작_구간 = Ask.Map.StartArea(records.Relics);
        if (battle.Special == SpecialBattle.ServantRaid)
        {
            // Servants replace both hero and guardians here, so buffs, skills, critical chance and
            // the reaper are not computed.
            CashServants(records, guardians, hero);
            return;
        }

        var percent = ComputeGuardians(records, guardians);
        var (raw, tap) = ComputeHero(records, guardians, hero);
        var stage = records.Map.CurrentStage;
        // Raids and reprints ignore the percentage buffs and the flat ones alike, because Buff
        // then returns 0. The hero's skills and the skill stones still count.
        var withBuffs = battle.Special is not (SpecialBattle.Raid or SpecialBattle.Reprint);
        int Buff(bool isActive, BuffKind kind) => isActive && withBuffs ? Ask.Buff.GetValue(kind, stage) : 0;

        var critical = Config.MaterCriticalPercent + guardians.마스터_크리티컬_발생확률_증가 + records.Relic(RelicType.CriticalRateUp);
        if (active.IsActiveMasterSkill_3) critical += (int)records.Skill(SkillKind.CriticalBuff);
        // The sources together can exceed 100, so the chance is limited to the range from 0 to
        // 100.
        hero.크리티컬_발생_확률 = Math.Clamp(critical, 0, 100);

        // The percentage works on raw, not on tap, so it does not multiply the relics' bonus. With
        // raw 1000, tap 1500 and a buff of 50 percent, the result is 1500 + 500 = 2000, plus the
        // flat buffs.
        var buffed = tap + raw * Buff(active.IsActiveBuff_4, BuffKind.TAPpercentUp) / 100
            + Buff(active.IsActiveBuff_5, BuffKind.TAPplus) + Buff(active.IsActiveBuff_8, BuffKind.NewbiTAPplus);
        hero.총_순수_데미지 = tap;
        hero.총_데미지_버프_스크롤_적용 = buffed;
        // The skill stone's percentage counts even while skill 5 is inactive; the skill and its
        // relic only add to it.
        var skillPercent = skillStoneTAP;
        if (active.IsActiveMasterSkill_5)
            skillPercent += (long)records.Skill(SkillKind.TapDamageUp) + records.Relic(RelicType.Skill5PercentUp);
        // Replaces the value from ComputeHero. The flat buffs are already inside buffed, so the
        // skill raises them too: 2000 with 50 percent becomes 3000.
        hero.총_데미지_크리티컬_미적용 = buffed + buffed * skillPercent / 100;
        // The critical bonus comes on top of the full tap: 3000 with a bonus of 200 percent
        // becomes 9000.
        hero.총_데미지_크리티컬_적용 = hero.총_데미지_크리티컬_미적용 + hero.총_데미지_크리티컬_미적용 * hero.크리티컬_퍼뎀 / 100;

        // The percentage buff is based on the guardians' own damage, without the common bonus and the share of the taps.
        long pure = guardians.모든_가디언의_순수_데미지, withBonus = pure + pure * percent / 100;
        var tapToDps = records.MagicStick(MagicStickKind.TapToDps);
        // Overwrites the sum that ComputeGuardians stored; the local pure keeps the old value for
        // the buff below. This field takes its share from the unbuffed tap, while total uses the
        // buffed one.
        guardians.모든_가디언의_순수_데미지 = withBonus + tapToDps * tap / 100;
        // With pure 1000, a common bonus of 20 percent, a tap share of 10 percent of 2000 and a
        // buff of 50 percent, total is 1200 + 200 + 500 = 1900, plus the flat buffs.
        var total = withBonus + tapToDps * buffed / 100 + pure * Buff(active.IsActiveBuff_2, BuffKind.TotalDPSpercentUp) / 100
            + Buff(active.IsActiveBuff_3, BuffKind.TotalDPSplus) + Buff(active.IsActiveBuff_7, BuffKind.NewbiTotalDPSplus);
        guardians.모든_가디언의_데미지_버프_스크롤_적용 = total;

        // As with taps, the stone's percentage applies without the skill, and skill 4 adds its own
        // value and its relic's.
        float power = skillStoneDPS;
        if (active.IsActiveMasterSkill_4)
            power += records.Skill(SkillKind.GuardanPowerUpBuff) + records.Relic(RelicType.Skill4PercentUp);
        // A total of 1900 with a power of 50 becomes 2850. Dividing by HitPerSecond below then
        // gives the damage of a single hit.
        guardians.모든_가디언의_데미지_마스터_버프_적용 = (long)(total + power * total * .01);
        guardians.모든_가디언의_DPS = guardians.모든_가디언의_데미지_마스터_버프_적용 / (double)C.Guardian.HitPerSecond;

        // Needs both the HP from the first step and the buffed total set above. The power of skill
        // 4 and its stone is not part of the damage that it compares.
        CashMap오직사신(records, battle, map, guardians);
        hero.미믹_아이템_최소_레벨 = 1 + guardians.미믹_아이템_최소_레벨_증가 + records.Relic(RelicType.MimicItemMinLevelUp);
    }

    /// In the servant raid, a tap of the hero deals the damage of all servants. Guardians deal none.
    static void CashServants(in Records records, CashingAllGuardian guardians, CashMaster hero)
    {
        guardians.모든_가디언의_순수_데미지 = guardians.모든_가디언의_데미지_마스터_버프_적용 = guardians.서번트레이드_데미지 = 0;
        guardians.모든_가디언의_DPS = 0;
        // At least 1, so that a tap still does damage when the servants' sum is zero.
        var damage = Math.Max(1, Ask.Servant.AllDamage(records.Guardians, records.Hero, DataBase.Instance!.GuardiansValue));
        hero.총_순수_데미지 = hero.총_데미지_크리티컬_미적용 = hero.총_데미지_서번트레이드 = damage;
        // A critical hit adds 30 percent plus the blessing: with damage 1000 and a blessing of 20,
        // the result is 1000 + 500 = 1500.
        hero.총_데미지_크리티컬_적용 = damage + (long)(damage * (records.Blessing(BlessingKind.ServantCriticalDamageUp) * .01 + .3));
    }

    /// Computes each guardian's damage and its bonuses for others. Returns the bonus for the damage of all guardians, in percent.
    static int ComputeGuardians(in Records records, CashingAllGuardian all)
    {
        var table = DataBase.Instance!.GuardiansValue;
        var ud = records.Guardians;

        // skills is indexed by guardian and skill. linker[g] is the guardian whose link skill targets g, or 0.
        Span<double> skills = stackalloc double[(LastGuardian + 1) * Skills];
        // Entry 0 may be written by ReadSkills but is never read, because guardians are numbered
        // from 1.
        Span<int> linker = stackalloc int[LastGuardian + 1];
        // The language does not promise zeroed stack memory, and zero is what marks a missing
        // skill or link.
        skills.Clear();
        linker.Clear();
        // The whole table has to be filled before the loop, since a guardian's percentage also
        // depends on the skills of others.
        var coin = ReadSkills(ud, table, skills, linker);

        var assault = skills[(int)GuardianType.Eckart * Skills + (int)GuardianSkillType.어설트_커맨드];
        var butler = skills[(int)GuardianType.Edward * Skills + (int)GuardianSkillType.버틀러_서비스];
        // An active butler skill raises the coin bonus, which every open guardian receives. The
        // skill's own value goes only to the race 사신 below.
        if (butler > 0) coin += C.Guardian.EdwardPercent;

        // These fields are sums that the loop adds to. The caches are reused, so without the reset
        // each computation would pile onto the last one.
        all.마스터의_공격력_증가 = all.모든_가디언의_순수_데미지 = 0;
        all.마스터의_퍼뎀_증가 = all.마스터_크리티컬_발생확률_증가 = all.미믹_아이템_최소_레벨_증가 = all.전투로_얻는_무기_등급_증가 = 0;
        all.마스터_크리티컬_퍼뎀_증가 = 0;
        all.골드_보괌함_크기가_퍼센트_증가 = 0;

        var flat = records.Relic(RelicType.GuardianDamageUp);
        var forAll = records.Relic(RelicType.GuardiansPercentDamageUp);
        var forReborn = records.Relic(RelicType.GuardianCrewTotalDPSUp);
        var forAwakened = records.Relic(RelicType.AwakenGuardianTotalDPSUp);
        var forPlatinum = (int)records.Blessing(BlessingKind.PlatinumDPSUp);
        var reaperBlessing = Ask.Blessing.GetLevel(records.Hero, BlessingKind.ReaperTimeDecrease);
        // Grows while the loop runs, so Arcane uses only what has been added up to its own turn.
        // The order of GuardianType therefore matters.
        double darkness = 0;
        for (var g = 1; g <= LastGuardian; g++)
        {
            var type = (GuardianType)g;
            var cash = all.CashingGuardians[g];
            if (!ud.GetIsOpen(g) || ud.GetLevel(g) <= 0)
            {
                // Zero damage also keeps a closed guardian out of the fairy bonus after the loop.
                // It gives no bonuses through AddBonuses either.
                cash.최종_데미지 = cash.총_DPS = 0;
                continue;
            }

            var skill = skills.Slice(g * Skills, Skills);
            var race = table.GuardianInfo[g].Race;
            var rank = ud.GetRank(g);
            double GetSealedStone(GuardianSkillType kind) => GetSealedStoneValue(ud, table, g, kind);

            cash.마석공격력 = (int)Ask.Equip.ChangedMagicStone(ud.GetMagicStoneId(g), records.Map).Value;
            cash.코스튬공격력 = Ask.CostumeState.GetAllCostumeValue(type, ud, records.Costumes, table);
            cash.추가장비공격력 = C.Guardian.PromotionATKValue[(int)ud.GetScale(g)]
                + (int)skill[(int)GuardianSkillType.마력_증폭] + (int)GetSealedStone(GuardianSkillType.마력_증폭);

            // The sum is a double, because coin and the soul stone keep their fractions, while
            // most terms are cut to whole numbers one by one.
            var percent = (int)skill[(int)GuardianSkillType.가디언_실버링]
                + (int)skill[(int)GuardianSkillType.가디언_골드링] + (int)GetSealedStone(GuardianSkillType.가디언_골드링)
                + (rank >= Grade.Platinum ? (int)skill[(int)GuardianSkillType.여신의_가호] : 0)
                + (int)skill[(int)GuardianSkillType.천계의_빛]
                + coin
                + (race == T.Unit.Race.사신 ? butler : 0)
                + (race == T.Unit.Race.악마 ? assault : 0)
                + skill[(int)GuardianSkillType.소울_스톤] + GetSealedStone(GuardianSkillType.소울_스톤);
            // source is the guardian that links to g.
            if (linker[g] is > 0 and var source)
            {
                var link = skills[source * Skills + (int)GuardianSkillType.링크];
                // The target also gets two thirds of the source's 천계의_빛: a value of 30 adds 20.
                percent += (int)link + (int)(2 * skills[source * Skills + (int)GuardianSkillType.천계의_빛] / 3);
                if ((GuardianType)source is GuardianType.Selion or GuardianType.Ellaim or GuardianType.Gaia or GuardianType.Sylpheed)
                    darkness += link;
            }
            // Takes a share of the collected links: darkness 50 with a skill value of 40 adds 20
            // percent.
            if (type == GuardianType.Arcane) percent += (int)(darkness * .01 * skill[(int)GuardianSkillType.다크니스_링크]);
            cash.일반_퍼뎀 = percent;

            cash.크루_가디언_퍼뎀 = 0;
            cash.레벨_퍼뎀 = ud.GetLevel(g) + ud.GetRebirthLevel(g);
            cash.유물_데미지 = flat;
            cash.유물_퍼뎀 = forAll + RaceBonus(records, race)
                + (ud.GetRebirthLevel(g) >= 1 ? forReborn : 0)
                + (rank >= Grade.Silver ? forAwakened : 0)
                + (rank >= Grade.Platinum ? forPlatinum : 0);
            cash.각성_퍼뎀 = C.Guardian.RankPercentDamageUp[(int)rank];
            cash.레벨_증가_수치 = (int)skill[(int)GuardianSkillType.드래곤_하트];
            // The skill raises the level count by a percentage: 200 levels with a value of 10
            // count as 220.
            var levels = cash.레벨_퍼뎀 + (cash.레벨_증가_수치 >= 1 ? (int)(cash.레벨_증가_수치 * cash.레벨_퍼뎀 * .01) : 0);

            var stone = cash.마석공격력;
            // Without a magic stone, neither of the two stone skills has an effect. Otherwise the
            // first adds a flat amount and a percentage, and the second then multiplies that
            // larger stone.
            if (stone >= 1)
            {
                if ((int)skill[(int)GuardianSkillType.오버드라이브] is >= 1 and var drive)
                    stone = stone + drive + (int)((stone + drive) * C.Guardian.IrenePercent * .01);
                if (skill[(int)GuardianSkillType.사안] is > 0 and var eye) stone += (int)(stone * (eye + reaperBlessing) * .01);
            }

            // Levels count twice, here as flat damage and in the next step as percent.
            var damage = cash.추가장비공격력 + cash.유물_데미지 + cash.코스튬공격력 + levels + stone;
            // Relics, skills and levels share one sum and do not multiply each other: 1000 with 50
            // + 100 + 50 percent becomes 3000.
            damage += (int)((cash.유물_퍼뎀 + (percent + levels)) * .01 * damage);
            // Awakening multiplies the result of the previous step: 3000 with 50 percent becomes
            // 4500. The cast to long keeps the product from overflowing an int.
            cash.최종_데미지 = damage + (int)((long)(cash.각성_퍼뎀 + cash.크루_가디언_퍼뎀) * damage * .01);
            cash.총_DPS = cash.최종_데미지 / C.Guardian.HitPerSecond;

            AddBonuses(all, cash.최종_데미지, skill, ud, table, g);
            all.모든_가디언의_순수_데미지 += cash.최종_데미지;
        }

        // Runs after the loop, because it needs the final damage of all fairies. A value of 5
        // turns a fairy's 2000 damage into 100 attack for the hero.
        if (skills[(int)GuardianType.Titania * Skills + (int)GuardianSkillType.한여름_밤의_꿈] is > 0 and var dream)
            for (var g = 1; g <= LastGuardian; g++)
                if (table.GuardianInfo[g].Race == T.Unit.Race.요정) all.마스터의_공격력_증가 += (long)(dream * all.CashingGuardians[g].최종_데미지 * .01);

        // Only returned, not applied to the stored sum; the callers add it to the guardians'
        // total.
        var bonus = Ask.Relic.RelicBonus(records.Relics, false)
            + Ask.Guardian.AddDpsByHaveGuardian(ud)
            + Ask.Guardian.AddDpsByHaveCostumeGuardian(ud, records.Hero, table)
            + Ask.Guardian.AddDpsByHaveAwakenServant(ud)
            + Ask.Guardian.GuardiansEquipEngrave(ud)
            + (int)records.Blessing(BlessingKind.TotalDpsIncrease);
        if (skills[(int)GuardianType.Claire * Skills + (int)GuardianSkillType.희망의_노래] is > 0 and var song)
        {
            var levels = ud.GetLevel(GuardianType.Claire) + ud.GetRebirthLevel(GuardianType.Claire);
            bonus += (int)(song + levels * C.Guardian.ClairePercent / 100);
        }
        return bonus;
    }

    /// Fills skills and linker. Returns the bonus of all coin skills for every guardian, in percent.
    static double ReadSkills(T.Ud.Guardians ud, T.Db.Guardian.Guardians table, Span<double> skills, Span<int> linker)
    {
        double coin = 0;
        for (var g = 1; g <= LastGuardian; g++)
        {
            var row = table.GuardianInfo[g];
            // Backwards, so that the first of two equal skills counts.
            for (var slot = C.Guardian.EndHaveSkill - 1; slot >= 0; slot--)
            {
                var kind = row.SkillDatas[slot].SkillType;
                if (ud.GetSkillLevel(g, slot) is > 0 and var level)
                    skills[g * Skills + (int)kind] = DataBase.Guardian.SkillValue(kind, slot, level);
            }
            // If two guardians have the same target, the one with the higher number stays.
            linker[(int)row.TargetType] = g;
            // Read after the slots are filled, since it needs this guardian's own coin skill.
            coin += skills[g * Skills + (int)GuardianSkillType.가디언_코인] + GetSealedStoneValue(ud, table, g, GuardianSkillType.가디언_코인);
        }
        return coin;
    }

    /// Adds a guardian's bonuses for the hero, found items and the gold storage.
    static void AddBonuses(CashingAllGuardian all, int damage, ReadOnlySpan<double> skill, T.Ud.Guardians ud, T.Db.Guardian.Guardians table,
        int g)
    {
        double GetSealedStone(GuardianSkillType kind) => GetSealedStoneValue(ud, table, g, kind);

        // Depends on the guardian's final damage: 10 from the skill and 5 from the sealed stone
        // turn 2000 damage into 300 attack. The other bonuses here do not use damage.
        all.마스터의_공격력_증가 += (long)((skill[(int)GuardianSkillType.마력_변환] + GetSealedStone(GuardianSkillType.마력_변환)) * damage * .01);
        all.마스터의_퍼뎀_증가 += (float)skill[(int)GuardianSkillType.피렐_마법봉];
        all.마스터의_퍼뎀_증가 += (float)GetSealedStone(GuardianSkillType.피렐_마법봉);
        all.마스터의_퍼뎀_증가 += (float)skill[(int)GuardianSkillType.소울_스톤];
        all.마스터의_퍼뎀_증가 += (float)GetSealedStone(GuardianSkillType.소울_스톤);
        all.마스터_크리티컬_발생확률_증가 += (float)skill[(int)GuardianSkillType.딸기맛_사탕];
        all.마스터_크리티컬_퍼뎀_증가 += (int)skill[(int)GuardianSkillType.오렌지맛_사탕];
        all.미믹_아이템_최소_레벨_증가 += (int)skill[(int)GuardianSkillType.행운의_목걸이] + (int)GetSealedStone(GuardianSkillType.행운의_목걸이);
        all.골드_보괌함_크기가_퍼센트_증가 += skill[(int)GuardianSkillType.휴대용_가방] + GetSealedStone(GuardianSkillType.휴대용_가방);
        all.전투로_얻는_무기_등급_증가 += (float)skill[(int)GuardianSkillType.아이템_감정];
        all.전투로_얻는_무기_등급_증가 += (float)GetSealedStone(GuardianSkillType.아이템_감정);
    }

    /// <summary>
    /// Negative results become 0, so callers can add the value without checking it.
    /// </summary>
    static double GetSealedStoneValue(T.Ud.Guardians ud, T.Db.Guardian.Guardians table, int g, GuardianSkillType kind) =>
        Math.Max(0, Ask.Equip.SealedStoneGetSkillValue(ud.GetSealedStoneId((GuardianType)g), kind, table));

    /// <summary>
    /// The offset from 천사 selects the relic, so RelicType must list these relics in the same order
    /// as Race lists the races up to 요정.
    /// </summary>
    static int RaceBonus(in Records records, T.Unit.Race race) => race switch
    {
        >= T.Unit.Race.천사 and <= T.Unit.Race.요정 => records.Relic(RelicType.천사TotalDPSUp + (race - T.Unit.Race.천사)),
        T.Unit.Race.사신 => records.Relic(RelicType.사신TotalDPSUp),
        _ => 0,
    };

    /// Computes the hero's damage. Returns the damage of a tap without the bonus of relics (the base of the percentage buff) and with it.
    static (long Raw, long Pure) ComputeHero(in Records records, CashingAllGuardian guardians, CashMaster cash)
    {
        var hero = records.Hero;
        var basic = (int)DataBase.Master.Damage.Value(hero.Level) + records.Relic(RelicType.MasterRelic);
        // Half a percent for each level of the blessings and one percent for each level of the wand, but at least 1.
        var grown = basic * (Ask.Blessing.GetAllLevel(hero) + 2 * Ask.MagicStick.GetMagicStickLevel(hero));
        // With basic 1000, 50 blessing levels and 25 wand levels, grown is 100,000, which adds
        // 500.
        cash.기본_데미지 = basic + Math.Max(1, grown / 200);

        cash.일반_퍼뎀 = guardians.마스터의_퍼뎀_증가;
        cash.유물_퍼뎀 = records.Relic(RelicType.MasterPercentDamageUp)
            + records.MagicStick(MagicStickKind.TapDamageUp)
            + (int)records.Blessing(BlessingKind.TapPercentUp);
        // The cast comes before the multiplication, so a high level cannot overflow an int.
        cash.추가_데미지 = guardians.마스터의_공격력_증가 + (long)records.Relic(RelicType.MasterDamageUp) * hero.Level;
        cash.크리티컬_퍼뎀 = C.Master.DefaultCreticalPercentDamage
            + guardians.마스터_크리티컬_퍼뎀_증가
            + records.Relic(RelicType.CriticalDamageUp)
            + (int)records.Blessing(BlessingKind.TapCriticalDamageUp)
            + records.MagicStick(MagicStickKind.CriticalDamageUp);
        cash.스킬_CountinuousAttack_HitPerSecond = records.Skill(SkillKind.CountinuousAttack);

        // The guardians' percentage raises only the basic damage: 500 extra and 1500 basic with 20
        // percent give 500 + 1500 + 300 = 2300.
        var raw = cash.추가_데미지 + cash.기본_데미지 + (long)(cash.일반_퍼뎀 * cash.기본_데미지) / 100;
        // Relics, wand and blessing raise everything so far: 2300 with 50 percent becomes 3450.
        var pure = raw + raw * cash.유물_퍼뎀 / 100;
        // Values without buffs or skills. Cash replaces them with its own.
        cash.총_순수_데미지 = cash.총_데미지_크리티컬_미적용 = pure;
        cash.총_데미지_크리티컬_적용 = pure + pure * cash.크리티컬_퍼뎀 / 100;
        return (raw, pure);
    }
}
