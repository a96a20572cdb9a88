namespace Gallery;

/// Delivers the game's events and signals in scenes without a GameManager.
public sealed class Bus : Behaviour
{
    public static SceneObject Make() => new("bus", new Api.Events(), new S.EventManager(), new Bus());

    protected override void OnCreate() => Start(EndFrames());

    /// Does the same as GameManager, unless there is one.
    static IEnumerator<Pause> EndFrames()
    {
        while (true)
        {
            yield return Pause.EndOfFrame;
            if (GameManager.OrNull is not null) continue;
            Api.Events.UpdateAtLastFrame();
            Api.Process.UpdateAtLastFrame();
        }
    }
}
