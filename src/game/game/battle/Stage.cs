/// The picture of the stage, its row in the table, and the gold that its enemies drop.
public sealed class Stage : Behaviour
{
    /// Chance in 100,000.
    const int MimicChance = 1000;

    SpriteRenderer _renderer = null!;
    /// <summary>
    /// The id of the picture last requested; -1 before the first one.
    /// </summary>
    int _resId = -1;

    public T.Db.Map.Stage? StageDb { get; private set; }
    public T.Db.Map.Region? RegionDb { get; private set; }

    public static bool IsBossRegion(T.Ud.Map map) => map.CurrentArea > C.Map.BossAreaFlag;

    protected override void OnCreate() =>
        _renderer = Object.Children.Last(static child => child.Tag == nameof(T.Orvo.Tags.StageSpriteRenderer)).Get<SpriteRenderer>()!;

    /// <summary>
    /// Has to run before SetRegionDb and DropGold, which read StageDb without a check for null.
    /// </summary>
    public void ResetStage(T.Ud.Map map) => StageDb = DataBase.Map.Stage(map.CurrentStage);
    public void SetRegionDb(T.Ud.Map map) => RegionDb = StageDb!.Get(Casting.AreaToRegion(map.CurrentArea));

    public IEnumerator<Pause> ResetArea(T.Ud.Map map) => Show(Api.Id.StageResourceId(map.GuardianBoss));
    public IEnumerator<Pause> RaidArea(T.Db.Map.RaidBoss boss) => Show(Api.Id.StageResourceId(boss.cType));

    IEnumerator<Pause> Show(int id)
    {
        // The id is stored before loading begins, so areas with the same picture skip the load and
        // only wait one frame.
        if (id != _resId) yield return Start(AssetBundleManager.SetStageSpriteToRenderer(_resId = id, _renderer));
        yield return Pause.Frame;
    }

    public int DropGold(T.Ud.Map map) => DropGold(StageDb!, IsBossRegion(map));

    /// <summary>
    /// The upper bound of Next is exclusive, so the 1 that is added makes the highest amount of
    /// gold possible.
    /// </summary>
    public static int DropGold(T.Db.Map.Stage row, bool isBoss) =>
        isBoss
            ? Dq.RandomNumbers.Source.Next(row.MinBossDropGold, row.MaxBossDropGold + 1)
            : Dq.RandomNumbers.Source.Next(row.MinDropGold, row.MaxDropGold + 1);

    /// <summary>
    /// Bonuses raise the base chance in proportion. With 50 percent and a multiplier of 1, 1000
    /// becomes 1500; a sum of zero or less leaves 1000.
    /// </summary>
    public static int MimicValue()
    {
        var percent = Dq.Ask.Blessing.GetValue(UserData.MasterValue, T.Master.BlessingKind.MimicAppearUp)
            + Api.Query.SkillStorage.GetSkillValue(T.SkillStorage.SkillType.행운);
        return percent > 0 ? MimicChance + (int)(percent * .01 * MimicChance * G.MultipleMimicAppearence) : MimicChance;
    }

    /// <summary>
    /// Each call draws a new number, so the result must be kept if it is needed twice. The base
    /// value of 1000 succeeds in about one percent of the draws.
    /// </summary>
    public static bool IsMimicArea() => Dq.RandomNumbers.Source.Next(100_000) <= MimicValue();
}
