namespace Gallery;

/// The game's events and signals for scenes without the whole game.
public sealed class Bus : Behaviour
{
    public static SceneObject Make() => new("bus", new Api.Events(), new S.EventManager(), new Bus());

    protected override void OnCreate() => Start(EndFrames());

    /// As GameManager does it, if he is there.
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
