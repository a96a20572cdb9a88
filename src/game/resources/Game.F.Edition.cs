using KZ.App;
using Publisher = KZ.App.K.Publisher;

namespace Dq.Game;

// Differences between editions and countries.
public static partial class F
{
    public enum RightBtnKind { GoogleBtn, NaverCafe, FreeAdsBtn, GameCenter, ZenDesk, FaceBook, EventBtn, GachaBtn }

    /// The vertical positions of the buttons at the right of the main screen, from its upper edge.
    /// The first one is far outside the screen, for buttons that an edition does not have.
    static readonly float[] MainUiRightBtnYLocalPos = [100_000, -168.5f, -255.5f, -342.5f, -429.5f, -516.5f, -603.5f];

    static readonly TimeSpan s_betweenCollections = TimeSpan.FromSeconds(60);
    static DateTime _executeGcTime = C.Time.BeginTime;

    static Publisher Edition => Act.Publisher;

    public static bool IsKOR() => UserData.ServerValue.Country == T.Option.Country.KOR || R.Lang.Current == T.Option.SupportLanguge.KR;

    public static float MainUiRightBtnYPos(RightBtnKind kind)
    {
        var (hasForum, hasHelp) = (Act.IsUseService(KZ.App.K.UseService.NaverCafe), Act.IsUseService(KZ.App.K.UseService.ZenDesk));
        return MainUiRightBtnYLocalPos[kind switch
        {
            RightBtnKind.NaverCafe when hasForum => Edition == Publisher.Venko ? 5 : Edition == Publisher.Sarvo || IsKOR() ? 2 : 0,
            RightBtnKind.FreeAdsBtn => 5,
            RightBtnKind.ZenDesk => hasHelp ? 2 : Edition == Publisher.Sarvo ? 3 : 0,
            RightBtnKind.EventBtn when hasForum => Edition is Publisher.Venko or Publisher.Sarvo ? 5 : IsKOR() ? 3 : 2,
            RightBtnKind.EventBtn => hasHelp ? 3 : 2,
            RightBtnKind.GachaBtn when Edition == Publisher.Sarvo => 4,
            _ => 0,
        }];
    }

    static readonly Api.Game.LogInType[] s_logIns =
        [Api.Game.LogInType.Google, Edition == Publisher.Sarvo ? Api.Game.LogInType.Twitter : Api.Game.LogInType.FaceBook];

    /// The ways to sign in that this edition offers besides guests.
    public static Api.Game.LogInType[] GetLogInTypes() => s_logIns;

    /// Called after a window has closed, when a short delay is not noticeable.
    public static void ExecuteGCcollect()
    {
        if (UtcClock.Since(_executeGcTime) <= s_betweenCollections) return;
        _executeGcTime = UtcClock.Now;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Optimized, blocking: false);
    }
}
