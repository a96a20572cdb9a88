using T.Guardian;
using T.Storage;

namespace Gallery;

/// Three accounts that scenes, tests and benchmarks share: from the first day, after some weeks, and with everything.
public static class Accounts
{
    /// A player who has beaten the first bosses, and has just unlocked the shop.
    public static LocalServer.Account FirstDay(string id = "GU_firstday")
    {
        var account = Make(id, "Ada", 12, GuardianType.Lucifer, 3);
        account.Storage.Gold = 1_840;
        account.Storage.Ruby = 60;
        account.Hero.Level = 24;
        return account;
    }

    /// A player who has some of everything after weeks.
    public static LocalServer.Account AfterSomeWeeks(string id = "GU_weeks")
    {
        var account = Make(id, "Bertram", 148, (GuardianType)16, 15);
        var (hero, storage, profile) = (account.Hero, account.Storage, account.Profile);
        storage.Gold = 2_640_000;
        storage.GoldStorageLevel = 64;
        storage.Ruby = 6_750;
        storage.Venus = 1_320;
        storage.Fruit = 214;
        hero.Level = 412;
        hero.MagicStickLevel = 20_034;
        hero.MagicStickSkill = 0b1110;
        hero.GuardianCrew1 = (GuardianType)3;
        profile.RebirthCount = 7;
        profile.StarDust = 860;
        profile.ServantPotion = 12;
        profile.CostumePiece = 5;
        profile.AwakenGage = 6_000;
        profile.Wealth = 18;
        profile.HighestClearStage = 160;
        for (var skill = 1; skill <= 4; skill++) hero.SetSkillLevel(skill, 14 - 3 * skill);
        for (var blessing = 1; blessing <= 5; blessing++) hero.SetBlessingLevel(blessing, 9 - blessing);
        for (var relic = 1; relic <= 14; relic++) account.Relics.SetLevel(relic, 3 + relic % 3);
        account.Relics.SetLevel(3, 110_005);
        for (var servant = 1; servant <= 9; servant++)
            SetServant(account, servant, 40 - 4 * servant, servant < 3 ? Grade.Gold : servant < 5 ? Grade.Silver : Grade.Normal);
        SampleMails.Add(account.Post);
        return account;
    }

    public static LocalServer.Account WithEverything(string id = "GU_everything")
    {
        var account = Make(id, "Carolina", 5400, (GuardianType)12, 40);
        var (profile, guardians, hero) = (account.Profile, account.Guardians, account.Hero);
        profile.RebirthCount = 320;
        profile.HighestClearStage = 5399;
        hero.Level = C.Master.MaxLevel;
        account.Storage.Gold = 90_000_000;
        for (var skill = 1; skill <= 5; skill++) hero.SetSkillLevel(skill, 25);
        for (var slot = 0; slot < C.Master.EndGuardianCrews; slot++) hero.SetGuardianCrew(slot, (GuardianType)(slot + 4));
        for (var relic = 1; relic <= 42; relic++)
            account.Relics.SetLevel(relic, relic == 41 ? 1 : Dq.Ask.Relic.MaxLevel(relic, false) + 10_000);
        for (var g = 1; g <= 40; g++)
        {
            guardians.SetLevel(g, 1000);
            guardians.SetRank(g, g % 3 == 0 ? Grade.Platinum : Grade.Gold);
            guardians.SetRebirthLevel(g, g % 3 == 0 ? 1100 : 1000);
            guardians.SetTranscendenceGrade(g, g % 3 == 0 ? 1 : 0);
            guardians.SetHaveCostume_1(g, 111);
            guardians.SetMagicStoneId(g, Api.Id.ToId(Equip.전설마석, 3000 + g, true, g % 10));
            guardians.SetSealedStoneId((GuardianType)g, Api.Id.ToId(C.Storage.SealedStoneType[g % 9], 5, false));
            for (var skill = 0; skill < C.Guardian.EndHaveSkill; skill++) guardians.SetSkillLevel(g, skill, 60);
        }
        for (var servant = 1; servant <= C.Adventure.MaxServant; servant++)
            SetServant(account, servant, 90, servant % 4 == 0 ? Grade.Platinum : servant % 4 == 1 ? Grade.Gold : Grade.Silver);
        for (var blessing = 1; blessing < (int)T.Master.BlessingKind.End; blessing++) hero.SetBlessingLevel(blessing, 10);
        for (var step = 1; step <= 8; step++) Dq.Ask.MagicStick.SetMagicStickStep(hero, step, true);
        Dq.Ask.MagicStick.SetMagicStickLevel(hero, 95);
        for (var season = 1; season <= C.ReprintDungeon.MaxSeason; season++) account.Seasons.SetReprintSeasonInfo(season, 10_360);
        for (var i = 0; i < 5; i++)
        {
            account.Party.SetPartyMember(i, (GuardianType)(i + 1));
            account.Party.SetEquipSkillStone(i, Api.Id.ToId((T.SkillStorage.SkillType)(i + 5), 4, false));
        }
        Fill(account);
        for (var mail = 0; mail < 6; mail++)
            Dq.Ask.Msg.Add(
                account.Post, (T.Server.Msg)(8 + mail), T.Server.MsgPurpose.이벤트_보상, T.Server.MsgExprirationKind.Year1, 1 + mail);
        return account;
    }

    /// Creates an account with as many guardians as the lands before this stage contain.
    static LocalServer.Account Make(string id, string name, int stage, GuardianType boss, int guardianCount)
    {
        var account = LocalServer.Account.Create(id, T.Option.Country.Global);
        account.Profile.NickName = name;
        account.Map.CurrentStage = stage;
        account.Map.GuardianBoss = boss;
        for (var g = 1; g <= guardianCount; g++)
        {
            account.Guardians.SetIsOpen(g, true);
            account.Guardians.SetLevel(g, Math.Max(0, 40 * guardianCount - 43 * g + 12));
            account.Guardians.SetSkillLevel(g, 0, 1);
            account.Guardians.SetRank(g, g < guardianCount / 4 ? Grade.Gold : g < guardianCount / 2 ? Grade.Silver : Grade.Normal);
        }
        return account;
    }

    static void SetServant(LocalServer.Account account, int servant, int level, Grade grade)
    {
        account.Guardians.SetServantLevel(servant, level);
        account.Guardians.SetServantGrade(servant, grade);
    }

    /// Adds stones, items from the shop, and large amounts of all currencies.
    static void Fill(LocalServer.Account account)
    {
        const int stones = 25, goods = 20, amount = 1_000_000;
        var (profile, storage) = (account.Profile, account.Storage);
        for (var i = 0; i < stones; i++)
        {
            storage.SetInventory(i, Api.Id.ToId((Equip)(i % 3 + 1), 10 + 17 * i, i % 5 == 4, 0));
            storage.SetSealedInventory(i, Api.Id.ToId(C.Storage.SealedStoneType[i % 9], i % 6 + 1, i % 5 == 4));
            account.Party.SetInventory(i, Api.Id.ToId((T.SkillStorage.SkillType)(i % 10 + 1), i % 6 + 1, i % 5 == 4));
        }
        StoreItemType[] items =
        [
            StoreItemType.누르기, StoreItemType.자동_사냥, StoreItemType.쿨타임_초기화, StoreItemType.닉네임_변경권,
            StoreItemType.각성_랜덤_뽑기권, StoreItemType.각성_물약_10_퍼센트, StoreItemType.소환_물약_1_퍼센트, StoreItemType.소환_물약_10_퍼센트,
            StoreItemType.고급_장비_상자, StoreItemType.전설_장비_상자, StoreItemType.고급_봉인석_상자, StoreItemType.선택_5레벨_봉인석_상자,
            StoreItemType.고급_스킬석_상자, StoreItemType.선택_7레벨_스킬석_상자, StoreItemType.일반_아이템_상자, StoreItemType.고급_아이템_상자,
            StoreItemType.특수_재료_상자, StoreItemType.강화_재료_상자,
            StoreItemType.시즌_코스튬_가챠, StoreItemType.스페셜_가디언_가챠,
        ];
        foreach (var item in items) Dq.Ask.Storage.ChangeStoreHaveItem(storage, item, goods, out _, out _);

        storage.Ruby = storage.Venus = storage.Fruit = amount;
        profile.MiniGameMoney = profile.MemoryPiece = profile.Sapphire = profile.Reinforcement = profile.Rune = amount;
        profile.StarDust = amount;
        profile.TranscendenceStone = profile.SealedCrystal = profile.GuardianSoul = profile.AnotherMomentum = amount;
        profile.CostumePiece = profile.ServantPotion = amount;
        profile.AwakenGage = C.Game.MaxAwakenGage * 4 / 5;
        profile.SummonGage = C.Game.MaxSummonGage * 4 / 5;
        Dq.Ask.User.SetAncientRuneCount(profile, 500);
        Dq.Ask.User.SetBaldrPotion(profile, 50);
        Dq.Ask.User.SetSourceOfLife(profile, 500);
        account.Seasons.ReprintMoney = amount;
    }
}
