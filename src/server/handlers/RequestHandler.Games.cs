using T.Achievement;

namespace LocalServer;

// Mini games, and explorations by servants.
partial class RequestHandler
{
    P.ResultMiniGame.Res ResultMiniGame(P.ResultMiniGame.Req ask)
    {
        if (SmallGame.Of(ask.MiniGame) is not { } game || ask.Score < 0) throw new Refusal(Err.InvalidReqValue);
        var plays = Ask.User.GetMiniGameCount(Profile, ask.MiniGame);
        Need(plays < C.Game.MaxMiniGameCount);
        var answer = new P.ResultMiniGame.Res();
        (answer.AddRuby, answer.CurrentFreeRuby, answer.CurrentPaidRuby) = Pay(C.MiniGame.MiniGameAccept[plays] * Settings.MiniGamePrice);
        Ask.User.SetMiniGameCount(Profile, ask.MiniGame, plays + 1);
        // If the game is closed before it receives this response, the next login reports the round again.
        account.LastGame = ask.PacketOrder;

        var score = Math.Min(ask.Score, game.MaxPoints);
        Profile.MiniGameMoney = Sum(Profile.MiniGameMoney, score);
        if (score > Ask.User.GetMiniGameHighScore(Profile, ask.MiniGame)) Ask.User.SetMiniGameHighScore(Profile, ask.MiniGame, score);

        var pairs = score / C.MiniGame.MineGameScore;
        if (ask.MiniGame == MiniGame.Mine && ask.Hindrance == 0) RaiseCount(ChallengeMissionType.젬스톤마인_나자르_조우_안하고_7개_짝맞추기, pairs);
        if (ask.MiniGame == MiniGame.Mine && ask.Hindrance == 2) RaiseCount(ChallengeMissionType.젬스톤마인_나자르_조우_2번_15개_짝맞추기, pairs);
        if (ask.MiniGame == MiniGame.Catch) RaiseCount(ChallengeMissionType.젬스톤_캐치_일레노아_77번_선택하기, ask.Hindrance);
        CountIf(ask.MiniGame == MiniGame.Runner && ask.Hindrance == C.MiniGame.MaxRunnerStage, ChallengeMissionType.디저트_러너_모든_단계_성공);
        CountIf(ask.MiniGame == MiniGame.Avoid && score >= 110, ChallengeMissionType.샤이닝스타_110점달성);
        return answer;
    }

    /// Raises a challenge to the best result of a single game or raid.
    void RaiseCount(ChallengeMissionType type, int count)
    {
        if (count > Goals.GetChallengeMissionCount(type)) SetCount(type, count);
    }

    P.Advanture.Res Advanture(P.Advanture.Req ask)
    {
        var kind = ask.AdventureKind;
        Need(Ask.Adventure.IsValidAdventureKind(kind));
        switch (ask.PacketKind)
        {
            case P.AdvantureKind.Act:
                int[] servants = [ask.ServantIndex0, ask.ServantIndex1, ask.ServantIndex2, ask.ServantIndex3, ask.ServantIndex4];
                int[] chosen = [.. servants.Where(static servant => servant != 0)];
                Need(chosen.Length > 0 && !Ask.Adventure.IsAdventuring(kind, Profile));
                Need(chosen.Distinct().Count() == chosen.Length, Err.InValudServant);
                Need(chosen.All(servant => Ask.Adventure.CanAdventure(Profile, Guardians, servant, kind)), Err.InValudServant);
                var hasLeft = Ask.Adventure.ActiveAdventure(kind, Profile, Guardians,
                    ask.ServantIndex0, ask.ServantIndex1, ask.ServantIndex2, ask.ServantIndex3, ask.ServantIndex4, 0);
                Need(hasLeft, Err.FailAdvanture);
                return new();
            case P.AdvantureKind.Cancel:
                Need(Ask.Adventure.IsAdventuring(kind, Profile));
                Ask.Adventure.CompleteAdventure(kind, Profile);
                return new();
            case P.AdvantureKind.GetItem:
                Need(Ask.Adventure.IsAdventuring(kind, Profile));
                Need(Ask.Adventure.CanTakeItem(kind, Profile), Err.TimeSetErr);
                return FinishAdventure(kind);
            default:
                throw new Refusal(Err.InvalidReqValue);
        }
    }

    P.Advanture.Res FinishAdventure(AdventureKind kind)
    {
        var info = Ask.Adventure.MakeAdventureInfoFromServerUd(kind, Profile);
        Ask.Adventure.CompleteAdventure(kind, Profile);
        static bool Lucky(int percent) => Luck.Source.Next(100) < percent;

        var answer = new P.Advanture.Res();
        var isSuccess = Lucky(Ask.Adventure.SuccessPercent(info, Ask.Servant.HaveCount(Guardians)) + Settings.AdventureAddPercent);
        if (isSuccess)
        {
            answer.AddReinforcement = Ask.Adventure.GetReinforcementCount(info);
            answer.AddSummonStone = Lucky(Ask.Adventure.GetSummonStonePercent(info)) ? 1 : 0;
            answer.AddRareBox = Lucky(Ask.Adventure.GetRareBoxPercent(info)) ? 1 : 0;
            answer.AddRune = Lucky(Ask.Adventure.GetRunePercent(info)) ? 1 : 0;
            if (kind == AdventureKind.Level7) answer.AddStarDust = C.Adventure.RewardStarDust;
            if (kind == AdventureKind.Level8) answer.AddWealth = C.Adventure.RewardWealth;
            Profile.Reinforcement = Sum(Profile.Reinforcement, answer.AddReinforcement);
            Profile.Rune = Sum(Profile.Rune, answer.AddRune);
            Profile.StarDust = Sum(Profile.StarDust, answer.AddStarDust);
            Ask.User.SetSourceOfLife(Profile, Ask.User.GetSourceOfLife(Profile) + answer.AddWealth);
            if (answer.AddSummonStone > 0) SendReward(Msg.소환_물약_1_퍼센트, answer.AddSummonStone, MsgPurpose.탐험);
            if (answer.AddRareBox > 0) SendReward(Msg.고급_장비_상자, answer.AddRareBox, MsgPurpose.탐험);
        }
        if (kind == AdventureKind.Level1)
        {
            CountStreak(answer.AddSummonStone == 0, ChallengeMissionType.탐험_1단계_소환포션_10회_연속_미획득);
            CountStreak(answer.AddSummonStone > 0, ChallengeMissionType.탐험_1단계_소환포션_3회_연속_획득);
        }

        answer.servantIndexs = info.ServantIndexes[..info.Count];
        answer.servantLevels = new int[info.Count];
        answer.servantExps = new int[info.Count];
        var exp = (isSuccess ? C.Adventure.AdventureSuccessExp : C.Adventure.AdventureFailedExp)[(int)kind];
        exp += (int)(exp * Ask.Blessing.GetValue(Hero, T.Master.BlessingKind.ServantExpUp) * .01);
        for (var i = 0; i < info.Count; i++) (answer.servantLevels[i], answer.servantExps[i]) = AddServantExp(info.ServantIndexes[i], exp);
        return answer;
    }

    (int Level, int Exp) AddServantExp(int servant, int more)
    {
        var needs = DataBase.Instance!.GuardiansValue.servantExp;
        var maxLevel = Ask.Servant.MaxLevel(Guardians.GetServantGrade(servant));
        var before = Guardians.GetServantLevel(servant);
        var exp = Guardians.GetServantExp(servant) + more;
        var level = before;
        while (level < maxLevel && exp >= needs[level]) exp -= needs[level++];
        if (level >= maxLevel) exp = 0;
        Guardians.SetServantLevel(servant, level);
        Guardians.SetServantExp(servant, exp);
        CountIf(before < C.Adventure.BaseMaxServantLevel && level >= C.Adventure.BaseMaxServantLevel, ChallengeMissionType.서번트_100레벨_달성);
        return (level, exp);
    }
}
