using T.Guardian;
using static T.IDqData;

namespace Gallery;

/// Somebody's save and the managers that play it; nobody stands on the field. It goes below the screens of a scene: new(Account.Weeks, ...).
sealed class Account : Behaviour
{
    /// Behind the first bosses, with the shop just open.
    internal static Account FirstDay() => Make(static () =>
    {
        Road(12, GuardianType.Lucifer, 3);
        (UserData.StorageValue.Gold, UserData.StorageValue.Ruby, UserData.MasterValue.Level) = (1_840, 60, 24);
    });

    /// Has played for weeks and owns some of everything.
    internal static Account Weeks() => Make(static () =>
    {
        Road(148, (GuardianType)16, 15);
        var (hero, purse, account, relics, guardians) = (UserData.MasterValue, UserData.StorageValue, UserData.ServerValue, UserData.RelicsValue, UserData.GuardiansValue);
        (purse.Gold, purse.GoldStorageLevel, purse.Ruby, purse.Venus, purse.Fruit) = (2_640_000, 64, 6_750, 1_320, 214);
        (hero.Level, hero.MagicStickLevel, hero.MagicStickSkill, hero.GuardianCrew1) = (412, 20_034, 0b1110, (GuardianType)3);
        (account.RebirthCount, account.StarDust, account.ServantPotion, account.CostumePiece, account.AwakenGage, account.Wealth, account.HighestClearStage) = (7, 860, 12, 5, 6_000, 18, 160);
        for (var skill = 1; skill <= 4; skill++) hero.SetSkillLevel(skill, 14 - 3 * skill);
        for (var blessing = 1; blessing <= 5; blessing++) hero.SetBlessingLevel(blessing, 9 - blessing);
        for (var relic = 1; relic <= 14; relic++) relics.SetLevel(relic, 3 + relic % 3);
        relics.SetLevel(3, 110_005);
        for (var servant = 1; servant <= 9; servant++)
        {
            guardians.SetServantGrade(servant, servant < 3 ? Grade.Gold : servant < 5 ? Grade.Silver : Grade.Normal);
            guardians.SetServantLevel(servant, 40 - 4 * servant);
        }
    });

    /// As many guardians as the lands before this stage have brought.
    static void Road(int stage, GuardianType boss, int friends)
    {
        var (map, guardians) = (UserData.MapValue, UserData.GuardiansValue);
        (map.CurrentStage, map.GuardianBoss) = (stage, boss);
        for (var g = 1; g <= friends; g++)
        {
            guardians.SetIsOpen(g, true);
            guardians.SetLevel(g, Math.Max(0, 40 * friends - 43 * g + 12));
            guardians.SetSkillLevel(g, 0, 1);
            guardians.SetRank(g, g < friends / 4 ? Grade.Gold : g < friends / 2 ? Grade.Silver : Grade.Normal);
        }
    }

    static Account Make(Action save)
    {
        for (var kind = Kind.Ud_Min + 1; kind < Kind.Ud_End; kind++) T.DqData.Get(kind)!.Assign(T.DqData.GetInfo(T.DqData.Get(kind))!.New(), T.Dq.AssignPolicy.Full);
        save();
        var account = new Account();
        _ = new SceneObject(nameof(Account), account, new S.LocalDisk(), new UserData(), new Api.Cash(), new S.Storage(), new S.Achievement(), new S.SkillStorage(), new S.CostumeState(), new S.RelicSystem(), new S.Master(), new S.GameSystem.Guardian());
        return account;
    }

    protected override void OnCreate()
    {
        Dq.Starter.SetStartStep(Dq.StartStep.Step11_CompleteAll, 1, null);
        Dq.Timer.SetState(T.Timer.State.Default);
    }

    protected override void OnFirstFrame() => Start(Play());

    /// Once all of them hear.
    static IEnumerator<Pause> Play()
    {
        yield return Pause.Frame;
        Api.Events.AddEvent(E.ReadyToPlay.GetFromPool());
    }
}
