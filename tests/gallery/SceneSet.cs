namespace Gallery;

/// The scenes of one folder, by name: a scene is called like the class that it shows, "RelicWindow", or "RelicWindow-locked".
/// Whatever is of this kind is found by itself.
public abstract class SceneSet : Dictionary<string, TestScene>
{
    /// What speaks no language of the game looks the same in all of them.
    protected internal virtual bool Speaks => true;
}
