namespace T.Cash;

/// Computed values of all guardians together. They are cached, because the battle reads them in every frame.
public sealed class CashingAllGuardian
{
    /// Indexed by GuardianType. Entry 0 is unused.
    public readonly CashGuardian[] CashingGuardians =
        [.. Enumerable.Range(0, (int)Guardian.GuardianType.End).Select(_ => new CashGuardian())];

    /// Damage of one hit of all guardians together. They hit ten times a second.
    public double 모든_가디언의_DPS;
    public long 모든_가디언의_데미지_마스터_버프_적용, 모든_가디언의_데미지_버프_스크롤_적용, 모든_가디언의_순수_데미지, 서번트레이드_데미지;

    /// Bonuses for the hero from the guardians' skills.
    public long 마스터의_공격력_증가;
    public float 마스터의_퍼뎀_증가, 마스터_크리티컬_발생확률_증가;
    public int 마스터_크리티컬_퍼뎀_증가;

    /// Bonuses for found items and the gold storage from the guardians' skills.
    public float 미믹_아이템_최소_레벨_증가, 전투로_얻는_무기_등급_증가;
    public double 골드_보괌함_크기가_퍼센트_증가;
}

public sealed class CashGuardian
{
    public int 총_DPS, 최종_데미지, 마석공격력, 코스튬공격력, 추가장비공격력, 크루_가디언_퍼뎀, 레벨_퍼뎀, 유물_데미지, 유물_퍼뎀, 각성_퍼뎀, 레벨_증가_수치;
    public double 일반_퍼뎀;
}

public sealed class CashMaster
{
    public float 스킬_CountinuousAttack_HitPerSecond, 일반_퍼뎀, 크리티컬_발생_확률, 미믹_아이템_최소_레벨;
    public long 총_순수_데미지, 총_데미지_버프_스크롤_적용, 총_데미지_크리티컬_적용, 총_데미지_크리티컬_미적용, 총_데미지_서번트레이드, 추가_데미지;
    public int 기본_데미지, 유물_퍼뎀, 크리티컬_퍼뎀, 환생_경험치;
}

public sealed class CashMap
{
    public long 적_최대_HP;
    public int 시작_구간;

    /// In seconds.
    public float 보스_클리어_시간;
    public bool 사신_적용;
}

/// The hero's skills and the buffs that are active.
public struct GameInfo
{
    public bool IsActiveMasterSkill_1, IsActiveMasterSkill_2, IsActiveMasterSkill_3, IsActiveMasterSkill_4, IsActiveMasterSkill_5,
        IsActiveBuff_1, IsActiveBuff_2, IsActiveBuff_3, IsActiveBuff_4, IsActiveBuff_5, IsActiveBuff_7, IsActiveBuff_8;
}
