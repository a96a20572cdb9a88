/*
 * Sends the player's requests for country, guides, mini-games and reprint seasons, and applies the
 * responses. ListenForRequests connects game events to the methods, each of which passes
 * Server.Request a packet factory and a response handler. The handlers stop when Response.Check
 * yields nothing; otherwise they update rubies or season data, refresh, and may open a window. For
 * mini-games, a key and an order number on disk let the next login report a result whose response
 * was lost.
 */
using T.Map.Stage;
using T.Server;
using T.Storage;
using Response = S.Response;

// Requests that belong to no other manager.
partial class GameManager
{
    T.GameObjectEvents ListenForRequests(T.GameObjectEvents events) => events
        .Registe((E.SelectCountry e) => CountryUpdate(e.Country))
        .Registe((E.GuideUpdate e) => GuideUpdate(e.Type, e.GuideIndx))
        .Registe((E.EndMiniGame e) => ResultMiniGame(e.GameType, e.Score, e.Hindrance))
        .Registe((E.RewardReprintMission e) => RewardReprintMission(e.Season, e.Level))
        .Registe((E.UpdateStageStatus e) =>
        {
            // Other stage updates, including unfinished reprints, are ignored.
            if (e is { IsFinish: true, RemakeStageKind: RemakeStageKind.ClearReprint }) ResultReprint();
        })
        .Registe((E.BeginSendPacket e) =>
        {
            if (e.Req is not P.ResultMiniGame.Req report) return;
            // The next login sends this number, so that a lost response does not cost the player another try.
            Api.Disk.SetInt($"{MiniGameInfo.Of(report.MiniGame)!.UnfinishedKey}Order", report.PacketOrder);
            // Flushed at once, so that the number is already stored if the game ends before the
            // response.
            Preferences.Flush();
        });

    static void CountryUpdate(T.Option.Country country) =>
        Server.Request(P.Packet.SelectCountry, country, () => P.SelectCountry.Req.GetFromPool(country), response =>
        {
            if (Response.Check<P.SelectCountry.Res>(response, Err.InvalidReqValue) is { } res) Response.Refresh(res.Packet);
        });

    /// Marks a guide as read, or claims its reward. If there is a forum, its article about the guide is opened.
    void GuideUpdate(P.GuideUpdate.UpdateType type, int guideIndex)
    {
        // A guide that was read before needs no request, so its article opens without the delay.
        if (type == P.GuideUpdate.UpdateType.Read && Dq.Ask.User.GetGuideRead(UserData.ServerValue, guideIndex))
        {
            GuideView(guideIndex);
            return;
        }
        Server.Request(P.Packet.GuideUpdate, (type, guideIndex), () => P.GuideUpdate.Req.GetFromPool(type, guideIndex), response =>
        {
            if (Response.Check<P.GuideUpdate.Res>(response, Err.InvalidReqValue) is not { } res) return;
            // A reward changes only free rubies here, so -1 stands in the place of the paid count.
            // Reading opens the article instead.
            if (type == P.GuideUpdate.UpdateType.Reward)
                Response.SetRubies(ChangeRubyKind.RewardGuide, res.AddRuby, res.CurrentFreeRuby, -1);
            else Start(GuideViewDelay(guideIndex));
            Response.Refresh(res.Packet);
        });
    }

    static IEnumerator<Pause> GuideViewDelay(int guideIndex)
    {
        yield return Pause.Seconds(.5);
        GuideView(guideIndex);
    }

    static void GuideView(int guideIndex)
    {
        // Chapters count from 1 to EndGuideChapter inclusive; other indexes open nothing.
        if (Device.Forum.Available && guideIndex is > 0 and <= C.Guide.EndGuideChapter)
            Links.OpenArticle(C.Guide.GetArticleNumber(guideIndex));
    }

    /// <summary>
    /// The number sent is that of the try being reported: after 3 counted games it is 4.
    /// </summary>
    static P.IReq CreateReport(MiniGame game, int score, int hindrance) =>
        P.ResultMiniGame.Req.GetFromPool(game, score, hindrance, Dq.Ask.User.GetMiniGameCount(UserData.ServerValue, game) + 1);

    static void ResultMiniGame(MiniGame game, int score, int hindrance) => Server.Request(
        P.Packet.ResultMiniGame, game, () => CreateReport(game, score, hindrance), response =>
    {
        // Cleared before the check, so a rejected result also ends the unfinished state and the
        // next login does not report it again.
        DeleteMiniGameCountDisk(game);
        if (Response.Check<P.ResultMiniGame.Res>(response, Err.InvalidReqValue) is not { } res) return;
        // The type and score are set before the result window is opened below.
        UI.G.MiniGameType = game;
        UI.G.MiniGameScore = score;
        Response.SetRubies(ChangeRubyKind.UseRubyAcceptMiniGame, res.AddRuby, res.CurrentFreeRuby, res.CurrentPaidRuby);
        Response.Refresh(res.Packet);
        Api.Popup.Open(E.WindowType.MiniGameResultWindow);
    });

    static void DeleteMiniGameCountDisk(MiniGame game)
    {
        // A game without an entry in MiniGameInfo has no key to clear.
        if (MiniGameInfo.Of(game) is not { UnfinishedKey: var key }) return;
        ClearUnfinishedGame(key);
        Preferences.Flush();
    }

    /// <summary>
    /// Removes both the flag and its order number, so that an old number cannot be sent for a later
    /// game. Callers flush afterwards; Login does so once after clearing all games.
    /// </summary>
    internal static void ClearUnfinishedGame(string key)
    {
        Api.Disk.SetBool(key, false);
        Api.Disk.DeleteKey($"{key}Order");
    }

    static void ResultReprint()
    {
        // The key is read once, so the request's identity and its packet name the same dungeon.
        var key = G.ReprintDungeon.Key;
        Server.Request(P.Packet.ResultReprint, key, () => P.ResultReprint.Req.GetFromPool(key), response =>
        {
            if (Response.Check<P.ResultReprint.Res>(response, Err.InvalidReqValue) is not { } res) return;
            // The season data is stored before the refresh and before ShowReprint opens the
            // window.
            SetSeason(res.Index, res.ReprintInfo, res.ReprintReward);
            Response.SetRubies(ChangeRubyKind.UseRubyAcceptMiniGame, res.AddRuby, res.CurrentFreeRuby, res.CurrentPaidRuby);
            Response.Refresh(res.Packet);
            ShowReprint();
        });
    }

    /// Shows the season that was played, even if the player has selected another one since.
    static void ShowReprint()
    {
        UI.G.FocusReprintSeason = G.ReprintDungeon.Season;
        Api.Popup.Open(E.WindowType.ReprintWindow);
    }

    static void RewardReprintMission(int season, int level) =>
        Server.Request(P.Packet.RewardReprintLevel, (season, level), () => P.RewardReprintLevel.Req.GetFromPool(season, level), response =>
        {
            if (Response.Check<P.RewardReprintLevel.Res>(response, Err.InvalidReqValue) is not { } res) return;
            // The mailbox warning is limited to levels above 0.
            if (level > 0) Response.WarnIfMailboxFull(res);
            SetSeason(res.Index, res.ReprintInfo, res.ReprintReward);
            Response.Refresh(res.Packet);
        });

    /// -1 means unchanged.
    static void SetSeason(int index, int info, int reward)
    {
        // An index of -1 skips both values. With index 3, info -1 and reward 5, only the reward of
        // season entry 3 is written.
        if (index == -1) return;
        if (info != -1) UserData.ReprintValue.SetReprintSeasonInfo(index, info);
        if (reward != -1) UserData.ReprintValue.SetReprintSeasonReward(index, reward);
    }
}
