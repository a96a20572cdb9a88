using KZ.App;

namespace Api;

// The platform's achievements, for players who are signed in to the platform.
public sealed partial class GPGSManager
{
    /// The goals of the achievements: a stage, a level of the hero, and a number of guardians.
    static readonly int[] s_stages = [300, 600, 900, 1200, 1500, 1800, 2100, 2400, 2700, 3000];
    static readonly int[] s_levels = [100, 200, 400, 600, 800, 1000, 1250, 1500, 1750, 2000];
    static readonly int[] s_guardians = [1, 5, 10, 20, 30];

    static readonly string[] StageIds = Ids("stage", s_stages);
    static readonly string[] PirelLevelIds = Ids("tap", s_levels);
    static readonly string[] GuardianOpenIds = Ids("guardian", s_guardians);

    static string[] Ids(string goal, int[] counts) => Array.ConvertAll(counts, count => $"achievement_{goal}_{count}");

    public static bool IsPlayServicesAvailable() => Device.Achievements.Available;
    public static bool CanUserGooglePlayAchievementOrRanking() =>
        Act.IsUseService(KZ.App.K.UseService.GooglePlay)
        && C.PurchaseStore == T.Server.PurchaseStore.GooglePlay
        && IsPlayServicesAvailable();

    /// Signs the player in when play begins.
    protected override void Listen(T.GameObjectEvents events) => events.Registe((E.ReadyToPlay _) => GPGSauthenticate());

    public static void GPGSauthenticate()
    {
        if (CanUserGooglePlayAchievementOrRanking() && !Device.Account.SignedIn)
            Device.Account.SignIn(static done => Dev.LogFormat("Signed in to the platform: {0}", done));
    }
}
