using static E.SetNewIcon;

namespace Api;

/// Sets the red dots of buttons. MainUI.NewIcon shows them, and stores them for the next start.
public static class NewIcon
{
    public static void Set(TargetType target, bool isOn = true, SetType mode = SetType.Set) =>
        Events.AddEvent(E.SetNewIcon.GetFromPool(target, isOn, mode));
}
