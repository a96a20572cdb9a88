namespace Dq;

/// The progress of the game's start.
public static class Starter
{
    static StartStep Step;
    static float CurrentPercent;
    static string LoadText = "";

    /// percent fills the loading bar, from 0 to 1. Without a text, the name of the step is shown.
    public static void SetStartStep(StartStep step, float percent, string? text)
    {
        Api.Events.AddEvent(E.UpdateSceneStart.GetFromPool(step != Step));
        (Step, CurrentPercent, LoadText) = (step, percent, string.IsNullOrEmpty(text) ? $"{step}" : text);
    }

    public static void SetPercent(float percent) => CurrentPercent = percent;
    public static float GetCurrentPercent() => CurrentPercent;
    public static string GetText() => LoadText;
    public static StartStep GetStartStep() => Step;

    /// True if the start is over and no new login is running.
    public static bool IsPlaying => Step == StartStep.Step11_CompleteAll;
}
