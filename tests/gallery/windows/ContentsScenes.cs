/*
 * Builds the scenes of a single window in four states of play. The constructor pairs a function
 * that makes the account with an action that changes UserData or UI.G. Add joins the two into a
 * scene that runs this action just before the window opens, so the action's values win over those
 * of the account.
 */
using Window = E.WindowType;

namespace Gallery;

/// The adventure board: on the first day, after some weeks with a free season, and with all gauges full.
sealed class ContentsScenes : SceneSet
{
    public ContentsScenes()
    {
        Add("SubContentsWindow", Account.AfterSomeWeeks, static () =>
        {
            UserData.ServerValue.AwakenGage = 32_150;
            UserData.ServerValue.SummonGage = 4_100;
            UI.G.PakageType = T.Map.RegularType.Free;
        });
        Add("SubContentsWindow-first", Account.FirstDay, static () => UI.G.PakageType = T.Map.RegularType.Regular);
        Add("SubContentsWindow-full", Account.WithEverything, static () => UI.G.PakageType = T.Map.RegularType.Free);
        Add("SubContentsWindow-summon", Account.WithEverything, AwakenSummonedGuardian, (490, 272));
    }

    static void AwakenSummonedGuardian() => UserData.GuardiansValue.SetRank(34, T.Guardian.Grade.Silver);

    /// <summary>
    /// Preparing and opening share one lambda, so a repeated call of Foreground.Open prepares the
    /// state again before it opens the window.
    /// </summary>
    void Add(string name, Func<Behaviour> account, Action prepare, params (float, float)[] taps) => this[name] =
        new(Backdrop.Make, account, Foreground.Playing(() =>
        {
            prepare();
            Api.Popup.Open(Window.SubContentsWindow);
        }))
        {
            Frames = 60, Taps = taps, TapsFrom = 30,
        };
}
