using static E.SetNewIcon;

namespace Api;

/// What waits behind a button and was not looked at yet: NewIcon shows it by a dot and keeps it for the next start.
public static class News
{
    public static void Tell(TargetType where, bool waits = true, SetType how = SetType.Set) => Events.AddEvent(E.SetNewIcon.GetFromPool(where, waits, how));
}
