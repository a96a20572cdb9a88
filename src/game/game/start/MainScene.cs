/*
 * Appends the scenes in the order of s_scenes, each after the one before has loaded, while the
 * loading bar moves on.
 */
using Step = Dq.StartStep;

/// Loads the scenes of the running game one after the other.
public sealed class MainScene : BaseScene
{
    static readonly (T.Scene Scene, float Percent)[] s_scenes = [
        (T.Scene.MainUI, .64f), (T.Scene.EffectMaker, .67f), (T.Scene.GameMain, .69f), (T.Scene.GameLobby, .71f),
    ];

    protected override void OnFirstFrame() => BaseStart(T.Scene.Main);

    protected override IEnumerator<Pause> Init()
    {
        foreach (var (scene, percent) in s_scenes)
        {
            // Set before the load, so the bar stands at .64 while MainUI loads.
            Dq.Starter.SetStartStep(Step.Step3_LoadScene, percent, null);
            yield return Wait.LoadSceneAdditive($"{scene}");
        }
        Dq.Starter.SetStartStep(Step.Step3_LoadScene, .73f, null);
    }
}
