using System.Globalization;

/// Pages outside the game and the address of its mail, as its publisher has set them. A button that would lead nowhere is not shown.
public static class Links
{
    public static string Store { get; set; } = Setting("WANDLIGHT_STORE");
    public static string Community { get; set; } = Setting("WANDLIGHT_COMMUNITY", C.Guide.GuideURL);
    public static string SupportMail { get; set; } = Setting("WANDLIGHT_SUPPORT");

    /// What the community's pages say about something.
    public static string Article(long number) => string.Create(CultureInfo.InvariantCulture, $"{Community.TrimEnd('/')}/{number}");

    public static bool HasArticles => Device.Forum.Available || Community != "";

    /// In the forum where there is one, or else in the browser.
    public static void Read(long article)
    {
        if (Device.Forum.Available) KZ.ThirdPary.NaverCafe.Act.ExecuteArticle(article);
        else if (Community != "") Device.Browser.Open(Article(article));
    }

    static string Setting(string name, string otherwise = "") => Environment.GetEnvironmentVariable(name) ?? otherwise;
}
