using LocalServer;
using T.Guardian;
using T.Storage;

namespace Gallery;

/// Three players whom scenes, checks and figures share: one of the first day, one of some weeks, and one who has everything.
public static class Accounts
{
    public static Account FirstDay(string id = "GU_firstday") => Make(id, "Ada", 24, 35, guardians: 3, level: 20);

    public static Account SomeWeeks(string id = "GU_someweeks")
    {
        var account = Make(id, "Bertram", 640, 260, guardians: 22, level: 180);
        account.Profile.RebirthCount = 12;
        for (var relic = 1; relic <= 15; relic++) account.Relics.SetLevel(relic, 3);
        for (var g = 1; g <= 6; g++) account.Guardians.SetRank(g, Grade.Silver);
        for (var servant = 1; servant <= 8; servant++) Servant(account, servant, 12, Grade.Normal);
        Fill(account, stones: 12, goods: 3, amount: 300);
        return account;
    }

    public static Account Everything(string id = "GU_everything")
    {
        var account = Make(id, "Carolina", 5400, C.Master.MaxLevel, guardians: 40, level: 1000);
        var (profile, guardians, hero) = (account.Profile, account.Guardians, account.Hero);
        profile.RebirthCount = 320;
        for (var relic = 1; relic <= 42; relic++) account.Relics.SetLevel(relic, relic == 41 ? 1 : Dq.Ask.Relic.MaxLevel(relic, false) + 10_000);
        for (var g = 1; g <= 40; g++)
        {
            guardians.SetRank(g, g % 3 == 0 ? Grade.Platinum : Grade.Gold);
            guardians.SetRebirthLevel(g, g % 3 == 0 ? 1100 : 1000);
            guardians.SetTranscendenceGrade(g, g % 3 == 0 ? 1 : 0);
            guardians.SetHaveCostume_1(g, 111);
            guardians.SetMagicStoneId(g, Api.Id.ToId(Equip.전설마석, 3000 + g, true, g % 10));
            guardians.SetSealedStoneId((GuardianType)g, Api.Id.ToId(C.Storage.SealedStoneType[g % 9], 5, false));
            for (var skill = 0; skill < C.Guardian.EndHaveSkill; skill++) guardians.SetSkillLevel(g, skill, 60);
        }
        for (var servant = 1; servant <= C.Adventure.MaxServant; servant++) Servant(account, servant, 90, servant % 4 == 0 ? Grade.Platinum : servant % 4 == 1 ? Grade.Gold : Grade.Silver);
        for (var blessing = 1; blessing < (int)T.Master.BlessingKind.End; blessing++) hero.SetBlessingLevel(blessing, 10);
        for (var step = 1; step <= 8; step++) Dq.Ask.MagicStick.SetMagicStickStep(hero, step, true);
        Dq.Ask.MagicStick.SetMagicStickLevel(hero, 95);
        for (var season = 1; season <= C.ReprintDungeon.MaxSeason; season++) account.Seasons.SetReprintSeasonInfo(season, 10_360);
        for (var i = 0; i < 5; i++)
        {
            account.Party.SetPartyMember(i, (GuardianType)(i + 1));
            account.Party.SetEquipSkillStone(i, Api.Id.ToId((T.SkillStorage.SkillType)(i + 5), 4, false));
        }
        Fill(account, stones: 25, goods: 20, amount: 1_000_000);
        for (var letter = 0; letter < 6; letter++) Dq.Ask.Msg.Add(account.Mail, (T.Server.Msg)(8 + letter), T.Server.MsgPurpose.이벤트_보상, T.Server.MsgExprirationKind.Year1, 1 + letter);
        return account;
    }

    static Account Make(string id, string name, int stage, int heroLevel, int guardians, int level)
    {
        var account = Account.Create(id, T.Option.Country.Global);
        (account.Profile.NickName, account.Profile.HighestClearStage) = (name, stage - 1);
        (account.Map.CurrentStage, account.Map.GuardianBoss) = (stage, Bosses.Of(account.Profile, stage));
        account.Hero.Level = heroLevel;
        for (var skill = 1; skill <= 5; skill++) account.Hero.SetSkillLevel(skill, Math.Min(25, heroLevel / 8));
        for (var g = 1; g <= guardians; g++)
        {
            account.Guardians.SetIsOpen(g, true);
            account.Guardians.SetLevel(g, level);
            account.Guardians.SetSkillLevel(g, 0, 1 + level / 50);
            if (g <= C.Master.EndGuardianCrews) account.Hero.SetGuardianCrew(g - 1, (GuardianType)g);
        }
        (account.Storage.Gold, account.Storage.Ruby, account.Storage.Venus) = (500 * stage, 100 + stage, stage);
        return account;
    }

    static void Servant(Account account, int servant, int level, Grade grade)
    {
        account.Guardians.SetServantLevel(servant, level);
        account.Guardians.SetServantGrade(servant, grade);
    }

    static void Fill(Account account, int stones, int goods, int amount)
    {
        var (profile, storage) = (account.Profile, account.Storage);
        for (var i = 0; i < stones; i++)
        {
            storage.SetInventory(i, Api.Id.ToId((Equip)(i % 3 + 1), 10 + 17 * i, i % 5 == 4, 0));
            storage.SetSealedInventory(i, Api.Id.ToId(C.Storage.SealedStoneType[i % 9], i % 6 + 1, i % 5 == 4));
            account.Party.SetInventory(i, Api.Id.ToId((T.SkillStorage.SkillType)(i % 10 + 1), i % 6 + 1, i % 5 == 4));
        }
        StoreItemType[] held =
        [
            .. (ReadOnlySpan<StoreItemType>)[StoreItemType.누르기, StoreItemType.자동_사냥, StoreItemType.쿨타임_초기화, StoreItemType.고급_장비_상자, StoreItemType.전설_장비_상자, StoreItemType.각성_랜덤_뽑기권,
                StoreItemType.닉네임_변경권, StoreItemType.각성_물약_10_퍼센트, StoreItemType.선택_5레벨_봉인석_상자, StoreItemType.고급_봉인석_상자, StoreItemType.소환_물약_1_퍼센트, StoreItemType.소환_물약_10_퍼센트,
                StoreItemType.선택_7레벨_스킬석_상자, StoreItemType.고급_스킬석_상자, StoreItemType.고급_아이템_상자, StoreItemType.일반_아이템_상자, StoreItemType.특수_재료_상자, StoreItemType.강화_재료_상자,
                StoreItemType.시즌_코스튬_가챠, StoreItemType.스페셜_가디언_가챠],
        ];
        foreach (var item in held.Take(goods)) Dq.Ask.Storage.ChangeStoreHaveItem(storage, item, goods, out _, out _);

        (storage.Ruby, storage.Venus, storage.Fruit) = (amount, amount, amount);
        (profile.MiniGameMoney, profile.MemoryPiece, profile.Sapphire, profile.Reinforcement, profile.Rune, profile.StarDust) = (amount, amount, amount, amount, amount, amount);
        (profile.TranscendenceStone, profile.SealedCrystal, profile.GuardianSoul, profile.AnotherMomentum, profile.CostumePiece, profile.ServantPotion) = (amount, amount, amount, amount, amount, amount);
        (profile.AwakenGage, profile.SummonGage) = (C.Game.MaxAwakenGage * 4 / 5, C.Game.MaxSummonGage * 4 / 5);
        Dq.Ask.User.SetAncientRuneCount(profile, Math.Min(amount, 500));
        Dq.Ask.User.SetBaldrPotion(profile, Math.Min(amount, 50));
        Dq.Ask.User.SetSourceOfLife(profile, Math.Min(amount, 500));
        account.Seasons.ReprintMoney = amount;
    }
}
