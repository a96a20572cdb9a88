using System.Globalization;

/// Web pages and the mail address of the game, which the publisher sets as environment variables. Buttons without an address are hidden.
public static class Links
{
    public static string Store { get; set; } = Setting("WANDLIGHT_STORE");
    public static string Community { get; set; } = Setting("WANDLIGHT_COMMUNITY", C.Guide.GuideURL);
    public static string SupportMail { get; set; } = Setting("WANDLIGHT_SUPPORT");

    /// Returns the address of an article on the community's site.
    public static string GetArticleUrl(long number) => string.Create(CultureInfo.InvariantCulture, $"{Community.TrimEnd('/')}/{number}");

    public static bool HasArticles => Device.Forum.Available || Community != "";

    /// Opens an article in the forum if there is one, otherwise in the browser.
    public static void OpenArticle(long article)
    {
        if (Device.Forum.Available) KZ.ThirdPary.NaverCafe.Act.ExecuteArticle(article);
        else if (Community != "") Device.Browser.Open(GetArticleUrl(article));
    }

    static string Setting(string name, string defaultValue = "") => Environment.GetEnvironmentVariable(name) ?? defaultValue;
}
