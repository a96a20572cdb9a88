namespace Api;

/// Who plays, from one start to the next.
public sealed partial class LogInManager : S.Manager<LogInManager>
{
    const string Id = "GPGSID", AccessToken = "GPGSToken", IdToken = "IdToken";

    public static bool HasValidLogInInfoAtDisk() =>
        Disk.GetString(Id, "") != "" && (Disk.GetString(AccessToken, "") != "" || Disk.GetString(IdToken, "") != "");

    /// Guests have no secret but their id, so it is kept like the tokens.
    public static void SetLogInInfoAtDisk(string id, string accessToken, string idToken)
    {
        (G.UserId, G.Token, G.IdToken) = (id, accessToken, idToken);
        Preferences.SetSecret(Id, id);
        Preferences.SetSecret(AccessToken, accessToken);
        Preferences.SetSecret(IdToken, idToken);
        Preferences.Flush();
    }

    public static void RemoveLogInInfoAtDisk() => SetLogInInfoAtDisk("", "", "");

    public static IEnumerator<Pause> Init()
    {
        yield return Pause.Frame;
        if (HasValidLogInInfoAtDisk())
        {
            G.UserId = Disk.GetString(Id, "");
            G.Token = Disk.GetString(AccessToken, "");
            G.IdToken = Disk.GetString(IdToken, "");
        }
        else if ((SavedGuest() ?? LastGuest()) is { } guest) SetLogInInfoAtDisk(guest, GuestManager.Token, "");
        else if (Disk.HasKey(Id) || Disk.HasKey(AccessToken) || Disk.HasKey(IdToken)) RemoveLogInInfoAtDisk();
    }

    /// Somebody else has a game here, too, and could never go on with it if a guest had to stay.
    public static bool HasOthers
    {
        get => Disk.GetBool(nameof(HasOthers), false);
        private set => Disk.SetBool(nameof(HasOthers), value);
    }

    /// The guest who has made room for him. Nobody else knows his name, and "Start" brings him back.
    public static string Guest
    {
        get => s_isRefused ? "" : Disk.GetString(nameof(Guest), "");
        private set => Preferences.SetSecret(nameof(Guest), value);
    }

    /// The server no longer lets him in, most likely because he has an account by now. "Start" would lead to that again and again.
    static bool s_isRefused;

    /// Whoever logs out leaves an empty name behind. Where nobody has played yet there is none at all.
    public static bool HasLoggedOut => Disk.GetString(Id, "lost") == "";

    /// Whoever loses all that the game has kept is still known to its own server.
    static string? LastGuest() => HasLoggedOut ? null : C.DQServer.LastGuest;

    /// Whoever loses the key of his secrets still has his save. It says whose it is, and a guest needs no more.
    static string? SavedGuest()
    {
        try
        {
            var save = Dq.Json.ToObject<T.Ud.Server>(Disk.GetString(Casting.TypeToDiskKey(typeof(T.Ud.Server)), "{}"));
            return save.UserId is { } id && Casting.GetCAFromUserId(id) == T.Server.CA.Guest ? id : null;
        }
        catch (System.Text.Json.JsonException)
        {
            return null;
        }
    }
}
