namespace Gallery;

/// The battle and its windows after some weeks, with everything that lessons refer to.
public static class TutorialScene
{
    public static TestScene Make() =>
        new(Account.AfterSomeWeeks, static () => new Fight(), Foreground.Starting(Dq.StartStep.Step9_WaitSceneLoadComplete, 1));
}
