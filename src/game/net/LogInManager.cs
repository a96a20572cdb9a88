namespace Api;

/// Stores the player's login, so that the next start can use it again.
public sealed partial class LogInManager : S.Manager<LogInManager>
{
    const string Id = "GPGSID", AccessToken = "GPGSToken", IdToken = "IdToken";

    public static bool HasValidLogInInfoAtDisk() =>
        Disk.GetString(Id, "") != "" && (Disk.GetString(AccessToken, "") != "" || Disk.GetString(IdToken, "") != "");

    /// The id is stored as a secret like the tokens, because a guest needs nothing else to log in.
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

    /// True if the player also has an account: a guest could not be linked to it because it already has a save, or the player has logged
    /// out of it. LogOut then stores the id of a guest, so that the player can switch between the two.
    public static bool HasOthers
    {
        get => Disk.GetBool(nameof(HasOthers), false);
        private set => Disk.SetBool(nameof(HasOthers), value);
    }

    /// The id of the guest who has logged out. It is stored nowhere else, and the button "Start" logs in with it again.
    public static string Guest
    {
        get => s_isRefused ? "" : Disk.GetString(nameof(Guest), "");
        private set => Preferences.SetSecret(nameof(Guest), value);
    }

    /// True if the server has refused this guest, probably because it was linked to an account. "Start" must not try the same id again.
    static bool s_isRefused;

    /// True after a logout, which stores an empty id. Before the first login there is none.
    public static bool HasLoggedOut => Disk.GetString(Id, "lost") == "";

    /// Returns the guest that the game's own server remembers, for the case that the client has lost its data.
    static string? LastGuest() => HasLoggedOut ? null : C.DQServer.LastGuest;

    /// Returns the guest's id from the save, for the case that the secrets cannot be read. Other accounts need their token, too.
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
