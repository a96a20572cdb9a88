using System.Text.Json;
using System.Text.Json.Nodes;
using Engine.Services;
using T.Server;

namespace Api;

/// The common part of all ways to sign in. The platform identifies the player, and its token proves this to the game server.
static class SignIn
{
    /// Milliseconds.
    const int SignInTimeout = 20_000;

    /// Returns null if the type has no way to sign in.
    internal static IEnumerator<Pause>? CreateRoutine(Game.LogInType type, Action<string, string, string> setDiskCallBack) => type switch
    {
        Game.LogInType.FaceBook => FaceBookManager.LoginV2(setDiskCallBack),
        Game.LogInType.Google => GPGSManager.LoginV2(setDiskCallBack),
        Game.LogInType.Guest => GuestManager.LoginV2(setDiskCallBack),
        Game.LogInType.GameCenter => GameCenterManager.LoginV2(setDiskCallBack),
        Game.LogInType.Twitter => TwitterManager.LoginV2(setDiskCallBack),
        _ => null,
    };

    /// Signs out of the platform, so that the player can choose another account.
    internal static void SignOut(Game.LogInType type) =>
        (type is Game.LogInType.FaceBook or Game.LogInType.Twitter ? Device.SocialAccount : Device.Account).SignOut();

    /// Signs in, and calls the callback with the user's id, which begins with a prefix for its origin, and the token. Shows a message if
    /// that fails.
    internal static IEnumerator<Pause> With(Account account, CA origin, Action<string, string, string> setDiskCallBack)
    {
        // A player who links an account during the game must be able to choose it.
        if (Dq.Starter.GetStartStep() > Dq.StartStep.Step9_WaitSceneLoadComplete && account.SignedIn) account.SignOut();
        yield return WaitForSignIn(account);
        var token = account.Token;
        if (token != "")
        {
            var check = account.Check(token);
            yield return Pause.Until(check);
            if (ReadUserId(check) is { Length: > 0 } user)
            {
                var isGoogle = origin == CA.Google;
                setDiskCallBack(C.Game.IdPrefixes[(int)origin] + user, isGoogle ? "" : token, isGoogle ? token : "");
                yield break;
            }
        }
        Popup.ShowDialog(E.ConfirmPopupType.GoogleLoginInit);
    }

    static Pause WaitForSignIn(Account account)
    {
        var (isDone, startTime) = (account.SignedIn, Clock.UtcNow);
        if (!isDone) account.SignIn(_ => isDone = true);
        return Pause.While(() => !isDone && (Clock.UtcNow - startTime).TotalMilliseconds < SignInTimeout);
    }

    static string? ReadUserId(Request check)
    {
        if (check.State != RequestState.Finished || check.Status is < 200 or > 299) return null;
        try
        {
            if (JsonNode.Parse(check.Body) is not JsonObject response || response["sub"] is not JsonValue value) return null;
            return value.TryGetValue(out string? id) ? id : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    internal static IEnumerator<Pause> FindEmail(Account account, string endSignal)
    {
        yield return WaitForSignIn(account);
        G.EMail = account.Email;
        Disk.SetString("Email", account.Email);
        Preferences.Flush();
        Process.SendSignal(endSignal);
    }
}

public sealed partial class GPGSManager : S.Manager<GPGSManager>
{
    public static IEnumerator<Pause> LoginV2(Action<string, string, string> setDiskCallBack) =>
        SignIn.With(Device.Account, CA.Google, setDiskCallBack);
    public static IEnumerator<Pause> GetEmail(string endSignal) => SignIn.FindEmail(Device.Account, endSignal);
    public static void LogOutWhenLogIn() => Device.Account.SignOut();
}

public sealed class FaceBookManager : S.Manager<FaceBookManager>
{
    public static IEnumerator<Pause> LoginV2(Action<string, string, string> setDiskCallBack) =>
        SignIn.With(Device.SocialAccount, CA.FaceBook, setDiskCallBack);
    public static IEnumerator<Pause> GetEmail(string endSignal) => SignIn.FindEmail(Device.SocialAccount, endSignal);
    public static void LogOutWhenLogIn() => Device.SocialAccount.SignOut();
}

public sealed class GameCenterManager : S.Manager<GameCenterManager>
{
    public static IEnumerator<Pause> LoginV2(Action<string, string, string> setDiskCallBack) =>
        SignIn.With(Device.Account, CA.Apple, setDiskCallBack);
    public static void LogOutWhenLogIn() => Device.Account.SignOut();
}

public sealed class TwitterManager : S.Manager<TwitterManager>
{
    public static IEnumerator<Pause> LoginV2(Action<string, string, string> setDiskCallBack) =>
        SignIn.With(Device.SocialAccount, CA.Twitter, setDiskCallBack);
    public static void LogOutWhenLogIn() => Device.SocialAccount.SignOut();
}

public sealed class GuestManager : S.Manager<GuestManager>
{
    /// Another server may require another token than the game's own server.
    internal static readonly string Token = Environment.GetEnvironmentVariable("WANDLIGHT_GUEST_TOKEN") ?? C.Game.GuestToken;

    /// Logs in the guest who has logged out, or creates a new one from the device's id and a random number. No password is needed: the id
    /// alone is enough to log in.
    public static IEnumerator<Pause> LoginV2(Action<string, string, string> setDiskCallBack)
    {
        yield return Pause.Frame;
        if (LogInManager.Guest is { Length: > 0 } known)
        {
            setDiskCallBack(known, Token, "");
            yield break;
        }
        var number = System.Security.Cryptography.RandomNumberGenerator.GetInt32(int.MaxValue - 1);
        var width = System.Security.Cryptography.RandomNumberGenerator.GetInt32($"{number}".Length - 1, 10);
        setDiskCallBack(C.Game.IdPrefixes[(int)CA.Guest] + Device.Id + number.ToString($"D{width}"), Token, "");
    }
}
