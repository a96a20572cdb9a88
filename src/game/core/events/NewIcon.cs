using static E.SetNewIcon;

namespace Api;

/// What waits behind a button and was not looked at yet: MainUI.NewIcon shows it by a dot and keeps it for the next start.
public static class NewIcon
{
    public static void Set(TargetType where, bool waits = true, SetType how = SetType.Set) =>
        Events.AddEvent(E.SetNewIcon.GetFromPool(where, waits, how));
}
