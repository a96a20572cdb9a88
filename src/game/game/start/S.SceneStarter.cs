using Special = T.Orvo.SpecialGameObject;
using Step = Dq.StartStep;

namespace S;

/// Starts the game. S.SceneStarter.Steps.cs contains the steps, on whose order other code relies.
public sealed partial class SceneStarter : Behaviour
{
    static SceneStarter? instance;

    readonly SceneObject[] _specials = new SceneObject[(int)Special.End];

    /// The controller of the first scene, which is disabled until the basic objects exist.
    readonly List<BaseScene> _scenes = [];
    bool _isCreatedMainLevel;

    public static SceneStarter Instance => instance ?? throw new InvalidOperationException("The game has not started yet.");

    public SceneObject GetSpecialGameobject(Special type) => _specials[(int)type];
    public BaseScene? GetScene(T.Scene scene) => _scenes.Find(controller => controller.Scene == scene);

    protected override void OnCreate()
    {
        if (instance.Exists()) return;
        instance = this;
        _isCreatedMainLevel = true;
        if (Object.Get<BaseScene>() is not { } controller) return;
        controller.Enabled = false;
        _scenes.Add(controller);
    }

    protected override void OnFirstFrame()
    {
        if (_isCreatedMainLevel) Start(Begin());
        else DestroyNow();
    }

    /// The start-up mostly waits for frames, so their rate is not limited, unless a window is open.
    protected override void OnFrame()
    {
        if (Dq.Starter.GetStartStep() is > Step.None and < Step.Step10_WaitLoadingPanelToInGame)
            Clock.TargetFrameRate = UI.G.TopWindow != E.WindowType.None && GameManager.InstanceOrNull is { } game ? game.FrameRate : -1;
    }

    /// Waits two frames, so that the loading bar shows the step.
    static IEnumerator<Pause> Show(Step step, float percent, string? text = null)
    {
        Dq.Starter.SetStartStep(step, percent, text);
        yield return Pause.Frame;
        yield return Pause.Frame;
    }

    /// Adds a manager, and waits until it is ready. The wait must begin first, so that the signal is not missed.
    IEnumerator<Pause> InitSingleton<TScript>(Special special) where TScript : Behaviour, new()
    {
        if (Scenes.FindObject(typeof(TScript).FullName!) is null)
        {
            var ready = Wait.Signal<TScript>();
            InitApiScript<TScript>(special);
            yield return ready;
        }
        yield return Pause.Frame;
    }

    void InitApiScript<TScript>(Special special) where TScript : Behaviour, new()
    {
        var sceneObject = GetSpecialGameobject(special);
        if (sceneObject.Get<TScript>() is null) sceneObject.Add<TScript>();
    }
}
