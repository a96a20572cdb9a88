namespace Wandlight;

/// What the program shows as long as there is nothing behind it: the land and the name of the game.
public static class TitleScene
{
    public static void Define() => Scenes.Define("Logo", static () => [((Element)new ForemostUI.TitleLand()).OnCanvas()!]);
}
