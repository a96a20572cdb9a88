/*
 * Checks how the singleton base classes create, adopt, keep and replace their instance. Plain is
 * created when Instance is read, Single is added to objects by hand, and UIKZMgr has to come from
 * a loaded scene. Instances are static, so the constructor calls Headless.Begin before each test.
 */
using KZ.OrvoShare;
using Xunit;

namespace Checks;

public class SingletonChecks
{
    public SingletonChecks() => Headless.Begin();

    sealed class Plain : KZBehaviour_U<Plain>
    {
        internal string Seen = "";
        protected override void KZ_OnEventRegiste() { }
        /// <summary>
        /// Stores the stack text while the update is running, because it is empty again afterwards.
        /// </summary>
        protected override void KZ_Update() => Seen = KZ.Client.Act.StackText;
    }

    sealed class Single : KZBehaviour_None<Single>
    {
        protected override void KZ_OnEventRegiste() { }
    }

    [Fact]
    public void An_instance_is_created_on_access_and_again_after_it_was_destroyed()
    {
        var first = Plain.Instance;
        Assert.Equal(("Plain", "SingletonRoot"), (first.Object.Name, first.Object.Parent?.Name));
        Headless.Run();
        Assert.Equal("\n--Plain(Orvo_Update)", first.Seen);
        Assert.Equal("", KZ.Client.Act.StackText);
        // Destroys at once, without a frame, so the next access already has to create a new
        // instance.
        first.Object.DestroyNow();
        Assert.NotSame(first, Plain.Instance);
    }

    [Fact]
    public void An_existing_object_of_the_same_name_gets_the_component()
    {
        // The name must equal that of the type, since that is how Instance finds the object. It is
        // then moved below SingletonRoot.
        var found = SceneObject.Create("Plain");
        Assert.Same(found, Plain.Instance.Object);
        Assert.Equal("SingletonRoot", found.Parent?.Name);
    }

    [Fact]
    public void A_second_instance_is_destroyed_and_the_first_survives_its_scene()
    {
        Scenes.Define("empty", () => []);
        var first = SceneObject.Create("Single").Add<Single>();
        var second = SceneObject.Create("Other").Add<Single>();
        // No frame has run since Add, so the duplicate was destroyed while it was being added.
        Assert.False(second.Exists());
        // Replaces the scene in which the first object was created, which would normally destroy
        // it.
        Scenes.Load("empty");
        Headless.Run();
        Assert.Same(first, Single.Instance);
    }

    [Fact]
    public void A_manager_with_an_abstract_type_is_found_in_its_scene()
    {
        // Unlike Plain, reading Instance creates nothing here and gives null until the scene is
        // loaded.
        Assert.Null(KZ.UI.UIKZMgr.Instance);
        Scenes.Define("Scene_UI", () => [new SceneObject("UIKZMgr", new KZ.UI.UIKZMgr())]);
        // Defining a scene does not load it; that takes AppendScene and a frame.
        Assert.False(KZ.App.Act.FindScene(KZ.Scene.K.MainScene.UI).Loaded);
        KZ.App.Act.AppendScene(KZ.Scene.K.MainScene.UI);
        Headless.Run();
        Assert.True(KZ.App.Act.FindScene(KZ.Scene.K.MainScene.UI).Loaded);
        Assert.IsType<KZ.UI.UIKZMgr>(KZ.UI.UIKZMgr.Instance);
    }
}
