namespace Gallery;

/// Delivers the game's events and signals in scenes without a GameManager.
public sealed class EventBus : Behaviour
{
    public static SceneObject Make() => new("bus", new Api.Events(), new S.EventManager(), new EventBus());

    protected override void OnCreate() => Start(EndFrames());

    /// Delivers events and signals at the end of each frame, unless there is a GameManager that does it.
    static IEnumerator<Pause> EndFrames()
    {
        while (true)
        {
            yield return Pause.EndOfFrame;
            if (GameManager.InstanceOrNull is not null) continue;
            Api.Events.UpdateAtLastFrame();
            Api.Process.UpdateAtLastFrame();
        }
    }
}
