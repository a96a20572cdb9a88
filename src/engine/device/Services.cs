using System.Text.Json;

namespace Engine.Services;

/// An account of the player. This one is simulated: every login succeeds in the next frame.
public class Account(string? user = null)
{
    string User => user ?? Device.Id;

    public virtual bool SignedIn { get; protected set; }

    /// Empty if the player is not signed in.
    public virtual string Token => SignedIn ? User : "";
    public virtual string Email => SignedIn ? "player@example.com" : "";

    /// Calls back with true if the login was successful.
    public virtual void SignIn(Action<bool> done) => Loop.PostToNextFrame(() => done(SignedIn = true));
    public virtual void SignOut() => SignedIn = false;

    /// Requests the owner of a token. The response is a JSON object with the user as "sub" and "id".
    public virtual Request Check(string token)
    {
        var request = new Request("", null, Timeout.Infinite);
        request.Complete(RequestState.Finished, 200, JsonSerializer.SerializeToUtf8Bytes(new { sub = token, id = token, name = token }));
        return request;
    }
}

/// The achievements and leaderboards of the platform. This one has none, and accepts every report.
public class Achievements
{
    public virtual bool Available => false;

    /// Calls back with all achievements, and whether the player has them.
    public virtual void Load(Action<IReadOnlyDictionary<string, bool>> done) =>
        Loop.PostToNextFrame(() => done(new Dictionary<string, bool>()));

    public virtual void Report(string achievement, double percent, Action<bool> done) => Loop.PostToNextFrame(() => done(true));
    public virtual void ReportScore(string ranking, long score, Action<bool> done) => Loop.PostToNextFrame(() => done(true));
    public virtual void Show() { }
    public virtual void ShowRankings() { }
}

public enum AdResult { Failed, Skipped, Finished }

/// Advertising videos that give the player a reward. Here each of them ends at once.
public class Ads
{
    public virtual bool IsReady(string placement) => true;
    public virtual void Show(string placement, Action<AdResult> done) => Loop.PostToNextFrame(() => done(AdResult.Finished));
}

/// The forum of the players. Here it only writes to the log.
public class Forum
{
    public virtual bool Available => false;
    public virtual void UseLanguage(string language) => Log.Note($"The forum would use the language {language}");
    public virtual void ShowHome() => Log.Note("The forum would open");
    public virtual void ShowArticle(long number) => Log.Note($"The forum would open article {number}");
    public virtual void Post(string picture) => Log.Note($"The forum would post a new article with {picture}");
}
