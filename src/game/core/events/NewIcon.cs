using static E.SetNewIcon;

namespace Api;

/// Sets the red dots of buttons. MainUI.NewIcon shows them, and stores them for the next start.
public static class NewIcon
{
    public static void Set(TargetType where, bool waits = true, SetType how = SetType.Set) =>
        Events.AddEvent(E.SetNewIcon.GetFromPool(where, waits, how));
}
