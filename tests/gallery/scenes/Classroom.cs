namespace Gallery;

/// The battle and its windows for somebody who has played for weeks: all that lessons speak of.
public static class Classroom
{
    public static TestScene Make() =>
        new(Account.Weeks, static () => new Fight(), Foreground.Starting(Dq.StartStep.Step9_WaitSceneLoadComplete, 1));
}
