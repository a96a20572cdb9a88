namespace KZ.ThirdPary.NaverCafe;

/// Opens the players' forum. When the player returns to the game, its pause window does not open.
public static partial class Act
{
    static Engine.Services.Forum Forum
    {
        get
        {
            Api.Game.PostponePauseWindow(Api.Game.VisitSeconds);
            return Device.Forum;
        }
    }

    public static void ExecuteHome() => Forum.ShowHome();
    public static void ExecuteArticle(long pageNumber) => Forum.ShowArticle(pageNumber);
    public static void ExecuteArticlePostWithImage(string path) => Forum.Post(path);

    public static void ExecuteArticlePostWithImage(Engine.Pixels picture)
    {
        const string name = "ShareImage.png";
        Engine.Persistent.Write(name, Engine.Pictures.ToPng(picture));
        ExecuteArticlePostWithImage(Path.Combine(Engine.Folders.Persistent, name));
    }
}
