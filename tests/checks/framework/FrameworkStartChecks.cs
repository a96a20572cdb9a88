/*
 * Starts the framework without a window and checks its managers, the debug key A and the phases of
 * a frame. The constructor calls Headless.Begin before each test. The tests then create
 * behaviours, let frames pass with Headless.Run and look at the scene or at GameKZMgr. Input is
 * pressed before the frames that have to react to it.
 */
using KZ.Client;
using KZ.Game;
using KZ.Game.K;
using Xunit;

namespace Checks;

public class FrameworkStartChecks
{
    public FrameworkStartChecks() => Headless.Begin();

    [Fact]
    public void GameStarter_creates_all_behaviours_of_the_framework()
    {
        Headless.Make(new KZ.GameStarter());
        Headless.Run(3);
        Assert.Empty(Headless.Errors);
        Assert.True(KZ.Act.ActKZMgr.IsInit && GameKZMgr.IsInit && KZ.SpriteAtlas.SpriteAtlasKZMgr.IsInit);
        // The names are sorted, so the order of creation does not matter, but a missing or
        // additional child of the root fails.
        Assert.Equal(
            ["FrameEnder", "FrameStarter", "NetworkKZMgr", "ProfileKZMgr"],
            Scenes.FindObject("SingletonRoot")!.Children.Select(child => child.Name).Order());

        Input.Press(Key.A);
        Headless.Run(2);
        Assert.NotNull(Scenes.FindObject("MessageBox"));
    }

    [Fact]
    public void Key_A_opens_no_message_box_in_the_game_itself()
    {
        // No GameStarter is made here. That is the difference from the test above, where the same
        // key opens the box.
        F.IncreareCurrentFrame();
        KZ.Interface.Form.MessageBox.CallWhenGameStart();
        Headless.Run();
        Input.Press(Key.A);
        Headless.Run(2);
        Assert.Null(Scenes.FindObject("MessageBox"));
    }

    /// Records the phase of the frame in each hook.
    sealed class Watcher : Behaviour
    {
        internal readonly HashSet<FrameState> Seen = [];
        void Look() => Seen.Add(GameKZMgr.Instance!.GlobalData.FrameState);
        protected override void OnFrame() => Look();
        protected override void OnLateFrame() => Look();
        protected override void OnPhysics() => Look();
    }

    [Fact]
    public void Registered_functions_are_called_in_their_order_at_the_end_of_a_frame()
    {
        // The value is discarded; only the access to the instance matters.
        _ = FrameStarter.Instance;
        var calls = "";
        // Registered as 5, 0, 3 but expected as 0, 3, 5, so one frame appends "035" and two frames
        // "035035". Each pass of the loop has its own variable, so each function appends its own
        // number.
        foreach (var order in new[] { 5, 0, 3 }) FrameEnder.AddLastUpdateFunctionInfoAndSort(order, () => calls += order);
        var watcher = Headless.Make(new Watcher());
        Headless.Run(2);
        Assert.StartsWith("035035", calls);
        // Superset requires these three phases and permits others.
        Assert.Superset(new HashSet<FrameState> { FrameState.BeforeUpdate, FrameState.Update, FrameState.LateUpdate }, watcher.Seen);
        // Read between frames, so this is the phase in which the last frame ended.
        Assert.Equal(FrameState.EndFrameCoroutine, GameKZMgr.Instance!.GlobalData.FrameState);
        Assert.True(GameKZMgr.Instance.GlobalData.CurrentFrame >= 3);
    }
}
