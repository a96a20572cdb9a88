namespace Dq;

/// How far the start has come.
public static class Starter
{
    static StartStep Step;
    static float CurrentPercent;
    static string LoadText = "";

    /// The fraction fills the loading bar; 1 is full. A step without a text shows its name.
    public static void SetStartStep(StartStep step, float percent, string? text)
    {
        Api.Events.AddEvent(E.UpdateSceneStart.GetFromPool(step != Step));
        (Step, CurrentPercent, LoadText) = (step, percent, string.IsNullOrEmpty(text) ? $"{step}" : text);
    }

    public static void SetPercent(float percent) => CurrentPercent = percent;
    public static float GetCurrentPercent() => CurrentPercent;
    public static string GetText() => LoadText;
    public static StartStep GetStartStep() => Step;

    /// The start is over, and nobody is signing in again.
    public static bool IsPlaying => Step == StartStep.Step11_CompleteAll;
}
