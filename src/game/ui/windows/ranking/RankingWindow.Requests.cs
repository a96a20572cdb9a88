using T.Dq;
using T.Ranking;
using T.Server;

namespace ForemostUI;

// Boards are cached for five minutes, or until the player has a new result.
partial class RankingWindow
{
    const int Views = 2;
    static readonly TimeSpan s_cacheDuration = TimeSpan.FromMinutes(5);

    readonly (List<RankingDataCommon>? Rows, DateTime Since)[] _boards =
        new (List<RankingDataCommon>?, DateTime)[(int)RankingType.End * Views];
    MyRankingInfo? _myData;

    /// The id of the player for whom the boards were requested.
    string? _cachedUserId;

    /// Clears the cache if another player has signed in.
    void ClearCacheIfPlayerChanged()
    {
        if (_cachedUserId == UserData.ServerValue.UserId) return;
        _cachedUserId = UserData.ServerValue.UserId;
        _myData = null;
        Array.Clear(_boards);
    }

    void GetRanking(RankingType type, RankingViewType view)
    {
        var slot = (int)type * Views + (int)view;
        var (rows, since) = _boards[slot];
        _panel.Show(type, view, rows);
        if (rows is not null && !global::UI.G.RankChanged[(int)type][(int)view] && Dq.UtcClock.Since(since) < s_cacheDuration) return;
        Server.Request(
            P.Packet.GetRanking, (type, view), () => P.GetRanking.Req.GetFromPool(type, view),
            response => OnResponse(response as P.GetRanking.Res, type, view));
    }

    internal void OnResponse(P.GetRanking.Res? response, RankingType type, RankingViewType view)
    {
        if (response is not { Result: Err.Success })
        {
            if (Object.Active) Api.Popup.ShowDialog(E.ConfirmPopupType.CantGetRankingInfo);
            return;
        }
        var (rows, me) = type switch
        {
            RankingType.Stage => (response.SData?.Ranks, response.SData?.Me),
            RankingType.MissionPoint => (response.MData?.Ranks, response.MData?.Me),
            _ => (response.RData?.Ranks, response.RData?.Me),
        };
        ClearCacheIfPlayerChanged();
        // The response is reused, but its list of rows is not, so it can be kept.
        _boards[(int)type * Views + (int)view] = (rows ?? [], Dq.UtcClock.Now);
        _myData = me;
        global::UI.G.RankChanged[(int)type][(int)view] = false;
        if (!Object.Active) return;
        Api.Events.AddEvent(E.ShowTutorial.GetFromPool(E.TutorialType.RaidRanking, E.ShowTutorial.ShowType.fromEvent));
        SetMyRecordInfo();
        if (type == Board.Type && view == _viewType) _panel.Show(type, view, rows ?? []);
    }
}
