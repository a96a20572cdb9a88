/*
 * Searches loaded scenes for objects by name or for components by type, with the all-scenes
 * methods built on the single-scene ones.
 */
namespace KZ.Orvo.Hierarchy;

public static class F
{
    /// <summary>
    /// Only root objects are compared, so a child with this name is not found.
    /// </summary>
    public static SceneObject? FindGameObjectByName(Engine.Scene scene, string name) =>
        scene.Loaded ? scene.RootObjects.FirstOrDefault(o => o.Name == name) : null;

    public static SceneObject? FindGameObjectByNameAtLoadedScenes(string name) =>
        Scenes.All.Select(scene => FindGameObjectByName(scene, name)).FirstOrDefault(o => o is not null);

    /// <summary>
    /// Components that GetAll counts as hidden are left out.
    /// </summary>
    public static List<TComponent> GetComponentsInChildren<TComponent>(Engine.Scene scene) where TComponent : Component =>
        [.. scene.RootObjects.SelectMany(root => root.GetAll<TComponent>(includeHidden: false))];

    public static List<TComponent> GetComponentsAtLoadedScene<TComponent>() where TComponent : Component =>
        [.. Scenes.All.Where(scene => scene.Loaded).SelectMany(GetComponentsInChildren<TComponent>)];
}
