using System.Numerics;
using ForemostUI;
using Step = Dq.StartStep;

namespace Playthrough;

/// Plays by touches: fights, buys what he can pay for, and answers what he is asked.
sealed class Player(Action<string> shoot)
{
    const int Finger = 1;
    const double TapsASecond = 5;

    static readonly Vector2 s_enemy = new(Screen.Width / 2, 720);

    readonly HashSet<string> _seen = [];
    double _nextTap, _nextPress;

    static double Now => Clock.UtcNow.Ticks / (double)TimeSpan.TicksPerSecond;

    internal void Act()
    {
        if (Now >= _nextPress)
        {
            _nextPress = Now + .5;
            if (Scenes.GetAll<PopupWindow>().LastOrDefault(static window => window.Object.Element!.Shown) is { } window) Answer(window);
            else if (Dq.Starter.GetStartStep() == Step.Step10_WaitLoadingPanelToInGame) Tap(s_enemy);
            else if (Dq.Starter.GetStartStep() == Step.Step11_CompleteAll) Shop();
        }
        else if (Dq.Starter.GetStartStep() == Step.Step11_CompleteAll && Now >= _nextTap)
        {
            _nextTap = Now + 1 / TapsASecond;
            Tap(s_enemy);
        }
    }

    static void Tap(Vector2 at)
    {
        Input.Press(at, Finger);
        Input.Release(at, Finger);
    }

    void Answer(PopupWindow window)
    {
        See(window.Object.Name);
        if (window.Object.GetAll<TextField>() is [{ Typed: "" } field, ..]) field.Typed = $"Player{Random.Shared.Next(100_000)}";
        Button[] buttons = [.. window.Object.GetAll<Button>().Where(CanPress)];
        if (buttons.Length > 0) Tap((window switch
        {
            SelectLoginWindow => buttons[0],
            YesNoWindow => buttons[^1],
            _ => buttons[Dq.Luck.Source.Next(buttons.Length)],
        }).Middle);
    }



    void Shop()
    {
        See("battle");
        Button[] buttons = [.. Scenes.GetAll<Button>().Where(static button => !button.Dimmed && !button.Chosen && CanPress(button))];
        if (buttons.Length > 0) Tap(buttons[Dq.Luck.Source.Next(buttons.Length)].Middle);
    }

    static bool CanPress(Button button) => button.Interactable && View.TouchedAt(button.Middle) is { } hit && button.Object.GetAll<Element>().Contains(hit);

    void See(string what)
    {
        if (_seen.Add(what)) shoot(what);
    }
}
