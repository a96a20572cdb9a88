namespace Api;

/// Who plays, from one start to the next.
public sealed partial class LogInManager : S.Manager<LogInManager>
{
    const string Id = "GPGSID", AccessToken = "GPGSToken", IdToken = "IdToken";

    public static bool HasValidLogInInfoAtDisk() => Disk.GetString(Id, "") != "" && (Disk.GetString(AccessToken, "") != "" || Disk.GetString(IdToken, "") != "");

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
        if (HasValidLogInInfoAtDisk()) (G.UserId, G.Token, G.IdToken) = (Disk.GetString(Id, ""), Disk.GetString(AccessToken, ""), Disk.GetString(IdToken, ""));
        else RemoveLogInInfoAtDisk();
    }
}
