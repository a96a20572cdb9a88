namespace Gallery;

/// The scenes for one part of the game, by name. A scene is named after the class that it shows: "RelicWindow" or "RelicWindow-locked". All
/// subclasses are found automatically.
public abstract class SceneSet : Dictionary<string, TestScene>
{
    /// False if the scenes contain no texts of the game, so that they look the same in all languages.
    protected internal virtual bool HasTexts => true;
}
