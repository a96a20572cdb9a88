/*
 * Settles finished rounds of the mini-games and runs explorations from their start to their
 * reward. ResultMiniGame takes the price of a round, adds the score to the profile and passes the
 * result to the challenge counts, which all end in SetCount. Advanture needs a started exploration
 * of the same kind before it accepts Cancel or GetItem. GetItem leads to FinishAdventure, which
 * draws the loot and gives each servant its experience through AddServantExp.
 */
using T.Achievement;

namespace LocalServer;

// Mini-games, and explorations by servants.
partial class RequestHandler
{
    P.ResultMiniGame.Res ResultMiniGame(P.ResultMiniGame.Req request)
    {
        // A negative score is refused here because the code below limits the score only at the
        // top.
        if (MiniGameInfo.Of(request.MiniGame) is not { } game || request.Score < 0) throw new RefusalException(Err.InvalidReqValue);
        // The rounds counted so far serve both as the limit and as the index of the price. The
        // first round finds 0 and pays entry 0 of MiniGameAccept, and the count is raised only
        // after the payment.
        var plays = Ask.User.GetMiniGameCount(Profile, request.MiniGame);
        Require(plays < C.Game.MaxMiniGameCount);
        var response = new P.ResultMiniGame.Res();
        (response.AddRuby, response.CurrentFreeRuby, response.CurrentPaidRuby) =
            Pay(C.MiniGame.MiniGameAccept[plays] * Settings.MiniGamePrice);
        Ask.User.SetMiniGameCount(Profile, request.MiniGame, plays + 1);
        // If the game is closed before it receives this response, the next login reports the round again.
        account.LastGame = request.PacketOrder;

        // With a maximum of 500, a reported 900 counts as 500. Money, high score, pairs and the
        // 110 points below all use this limited value, so request.Score must not be used after
        // this line.
        var score = Math.Min(request.Score, game.MaxScore);
        Profile.MiniGameMoney = Sum(Profile.MiniGameMoney, score);
        if (score > Ask.User.GetMiniGameHighScore(Profile, request.MiniGame))
            Ask.User.SetMiniGameHighScore(Profile, request.MiniGame, score);

        // Integer division drops the rest, so points short of a full MineGameScore add no pair.
        var pairs = score / C.MiniGame.MineGameScore;
        // Hindrance is read differently for each game. For Mine it must be exactly 0 or 2, for
        // Catch it is an amount to add, and for Runner it is compared with the last stage.
        if (request.MiniGame == MiniGame.Mine && request.Hindrance == 0) RaiseCount(ChallengeMissionType.젬스톤마인_나자르_조우_안하고_7개_짝맞추기, pairs);
        if (request.MiniGame == MiniGame.Mine && request.Hindrance == 2) RaiseCount(ChallengeMissionType.젬스톤마인_나자르_조우_2번_15개_짝맞추기, pairs);
        // Counted over several rounds, because in a single one hardly anybody is fast enough.
        if (request.MiniGame == MiniGame.Catch && request.Hindrance > 0)
            Count(ChallengeMissionType.젬스톤_캐치_일레노아_77번_선택하기, request.Hindrance);
        CountIf(request.MiniGame == MiniGame.Runner && request.Hindrance == C.MiniGame.MaxRunnerStage,
            ChallengeMissionType.디저트_러너_모든_단계_성공);
        CountIf(request.MiniGame == MiniGame.Avoid && score >= 110, ChallengeMissionType.샤이닝스타_110점달성);
        return response;
    }

    /// Raises a challenge to the best result of a single game or raid.
    void RaiseCount(ChallengeMissionType type, int count)
    {
        // A stored 5 stays after a round with 4, and is replaced after a round with 6. The results
        // of several rounds are never added up here.
        if (count > Goals.GetChallengeMissionCount(type)) SetCount(type, count);
    }

    P.Advanture.Res Advanture(P.Advanture.Req request)
    {
        var kind = request.AdventureKind;
        Require(Ask.Adventure.IsValidAdventureKind(kind));
        switch (request.PacketKind)
        {
            case P.AdvantureKind.Act:
                // A slot with 0 is empty, so the slots 3, 0, 7, 0, 0 give the chosen servants 3
                // and 7. The shorter list is only for the checks. ActiveAdventure gets the slots
                // as they were sent.
                int[] servants = [
                    request.ServantIndex0, request.ServantIndex1, request.ServantIndex2, request.ServantIndex3, request.ServantIndex4,
                ];
                int[] chosen = [.. servants.Where(static servant => servant != 0)];
                Require(chosen.Length > 0 && !Ask.Adventure.IsAdventuring(kind, Profile));
                // The slots 3, 3 have two entries but one distinct value, so a servant cannot fill
                // two places.
                Require(chosen.Distinct().Count() == chosen.Length, Err.InValudServant);
                Require(chosen.All(servant => Ask.Adventure.CanAdventure(Profile, Guardians, servant, kind)), Err.InValudServant);
                var hasLeft = Ask.Adventure.ActiveAdventure(kind, Profile, Guardians,
                    request.ServantIndex0, request.ServantIndex1, request.ServantIndex2, request.ServantIndex3, request.ServantIndex4, 0);
                Require(hasLeft, Err.FailAdvanture);
                return new();
            case P.AdvantureKind.Cancel:
                Require(Ask.Adventure.IsAdventuring(kind, Profile));
                // Cancelling does not go through FinishAdventure, so it brings neither loot nor
                // experience.
                Ask.Adventure.CompleteAdventure(kind, Profile);
                return new();
            case P.AdvantureKind.GetItem:
                Require(Ask.Adventure.IsAdventuring(kind, Profile));
                Require(Ask.Adventure.CanTakeItem(kind, Profile), Err.TimeSetErr);
                return FinishAdventure(kind);
            default:
                throw new RefusalException(Err.InvalidReqValue);
        }
    }

    P.Advanture.Res FinishAdventure(AdventureKind kind)
    {
        // This must be read before CompleteAdventure ends the exploration in the same profile. The
        // chances, the loot and the list of servants below all come from this copy of the details.
        var info = Ask.Adventure.MakeAdventureInfoFromServerUd(kind, Profile);
        Ask.Adventure.CompleteAdventure(kind, Profile);
        // Next(100) gives 0 to 99. So 30 percent wins with 0 to 29, 0 percent never wins, and 100
        // or more always wins.
        static bool IsLucky(int percent) => RandomNumbers.Source.Next(100) < percent;

        var response = new P.Advanture.Res();
        var isSuccess = IsLucky(Ask.Adventure.SuccessPercent(info, Ask.Servant.HaveCount(Guardians)) + Settings.AdventureAddPercent);
        if (isSuccess)
        {
            // Reinforcement is certain after a success, while stone, box and rune each have their
            // own draw, so one exploration can bring all three or none.
            response.AddReinforcement = Ask.Adventure.GetReinforcementCount(info);
            response.AddSummonStone = IsLucky(Ask.Adventure.GetSummonStonePercent(info)) ? 1 : 0;
            response.AddRareBox = IsLucky(Ask.Adventure.GetRareBoxPercent(info)) ? 1 : 0;
            response.AddRune = IsLucky(Ask.Adventure.GetRunePercent(info)) ? 1 : 0;
            if (kind == AdventureKind.Level7) response.AddStarDust = C.Adventure.RewardStarDust;
            if (kind == AdventureKind.Level8) response.AddWealth = C.Adventure.RewardWealth;
            Profile.Reinforcement = Sum(Profile.Reinforcement, response.AddReinforcement);
            Profile.Rune = Sum(Profile.Rune, response.AddRune);
            Profile.StarDust = Sum(Profile.StarDust, response.AddStarDust);
            Ask.User.SetSourceOfLife(Profile, Ask.User.GetSourceOfLife(Profile) + response.AddWealth);
            // Stones and boxes go out through SendReward, unlike the loot above, which is added to
            // the profile directly.
            if (response.AddSummonStone > 0) SendReward(Msg.소환_물약_1_퍼센트, response.AddSummonStone, MsgPurpose.탐험);
            if (response.AddRareBox > 0) SendReward(Msg.고급_장비_상자, response.AddRareBox, MsgPurpose.탐험);
        }
        if (kind == AdventureKind.Level1)
        {
            // The two conditions are opposites, so each exploration of this level continues one
            // series and ends the other. A failed one has no stone and counts for the first
            // series.
            CountStreak(response.AddSummonStone == 0, ChallengeMissionType.탐험_1단계_소환포션_10회_연속_미획득);
            CountStreak(response.AddSummonStone > 0, ChallengeMissionType.탐험_1단계_소환포션_3회_연속_획득);
        }

        // Cut to the servants that really went, so that place i means the same servant in all
        // three arrays.
        response.servantIndexs = info.ServantIndexes[..info.Count];
        response.servantLevels = new int[info.Count];
        response.servantExps = new int[info.Count];
        // A failure gives experience too, from its own table. The blessing adds a percentage
        // without its fraction: 50 with a blessing of 5 percent gives 2 more, so 52.
        var exp = (isSuccess ? C.Adventure.AdventureSuccessExp : C.Adventure.AdventureFailedExp)[(int)kind];
        exp += (int)(exp * Ask.Blessing.GetValue(Hero, T.Master.BlessingKind.ServantExpUp) * .01);
        for (var i = 0; i < info.Count; i++)
            (response.servantLevels[i], response.servantExps[i]) = AddServantExp(info.ServantIndexes[i], exp);
        return response;
    }

    (int Level, int Exp) AddServantExp(int servant, int more)
    {
        // Experience counts from the start of the current level, and needs[level] is what leads to
        // the next one. If levels 1 and 2 need 100 and 150, a servant at level 1 with 80 who gets
        // 200 has 280, keeps 180 after the first step and 30 after the second, and ends at level
        // 3.
        var needs = DataBase.Instance!.GuardiansValue.servantExp;
        var maxLevel = Ask.Servant.MaxLevel(Guardians.GetServantGrade(servant));
        var before = Guardians.GetServantLevel(servant);
        var exp = Guardians.GetServantExp(servant) + more;
        var level = before;
        while (level < maxLevel && exp >= needs[level]) exp -= needs[level++];
        // At the highest level of the grade the rest is dropped, not saved for a later grade.
        if (level >= maxLevel) exp = 0;
        Guardians.SetServantLevel(servant, level);
        Guardians.SetServantExp(servant, exp);
        // Comparing the levels before and after counts the challenge only when the limit is
        // crossed, even if several levels are gained at once.
        CountIf(before < C.Adventure.BaseMaxServantLevel && level >= C.Adventure.BaseMaxServantLevel, ChallengeMissionType.서번트_100레벨_달성);
        return (level, exp);
    }
}
