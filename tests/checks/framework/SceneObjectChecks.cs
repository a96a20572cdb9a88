/*
 * Checks three helpers on small object trees: finding root objects by name, collecting components
 * below an object, and comparing the components of an object with a required list. Tree builds the
 * hierarchies from the inside out, since its children are created before their parent. Scenes are
 * defined first, then loaded, and a frame runs before they are searched.
 */
using KZ.Utl.Orvo;
using Xunit;

namespace Checks;

public class SceneObjectChecks
{
    public SceneObjectChecks() => Headless.Begin();

    class Plain : Behaviour;
    /// <summary>
    /// Derives from Plain, so a search for Plain also finds it.
    /// </summary>
    sealed class Group : Plain;

    static SceneObject Tree(string name, Component? part, params SceneObject[] children)
    {
        var top = new SceneObject(name);
        // Null gives an object without a behaviour of its own.
        if (part is not null) top.Add(part);
        foreach (var child in children) child.SetParent(top);
        return top;
    }

    [Fact]
    public void Only_root_objects_are_found_by_name_and_the_first_scene_wins()
    {
        // Both scenes get a root and a child of the same names, so only the order of loading can
        // decide which root is found.
        foreach (var scene in new[] { "first", "second" }) Scenes.Define(scene, () => [Tree("root", null, new SceneObject("child"))]);
        Scenes.Load("first");
        Headless.Run();
        Scenes.LoadAdditive("second");
        Headless.Run();
        Assert.Equal("first", KZ.Orvo.Hierarchy.F.FindGameObjectByNameAtLoadedScenes("root")?.Scene?.Name);
        Assert.Null(KZ.Orvo.Hierarchy.F.FindGameObjectByNameAtLoadedScenes("child"));
    }

    [Fact]
    public void The_search_for_components_skips_the_children_of_groups()
    {
        var top = Tree("top", new Plain(),
            Tree("A", new Group(), Tree("hidden", new Plain())),
            Tree("B", new Plain(), Tree("C", new Plain())));
        // The top object itself is not in the result. A is, because a Group is also a Plain, but
        // the search does not go below it, so "hidden" is missing. B is no Group, so C is found.
        var found = KZ.Orvo.F.GetComponentInChildrenExceptBaseTypeChild<Plain>(top, typeof(Group));
        Assert.Equal(["A", "B", "C"], found.Select(part => part.Object.Name));
    }

    [Fact]
    public void Missing_and_extra_components_are_reported_and_corrected()
    {
        var holder = SceneObject.Create("holder");
        holder.Add<Group>();
        List<Type> required = [typeof(Plain), typeof(Camera)];
        var report = F.ComponentCheck(required, holder, isFix: true);
        Assert.Equal(4, report.Count(letter => letter == '\n'));
        // The first line of the report says that 2 components are required but 1 is there.
        Assert.StartsWith("요구되는 컴포넌트의 수가 잘못 되었다. 2개 여야 하지만 실제로는 1개 이다\n", report);
        // An empty report without isFix proves that the call above changed the holder and did not
        // merely describe it.
        Assert.Equal("", F.ComponentCheck(required, holder, isFix: false));
    }
}
