using T.Server;

namespace T;

/// A mail that all players get between two hours of the day.
public sealed class MsgPush
{
    public const int BeginPush = 1, EndPush = 7;

    public int BeginHour, EndHour;
    public bool IsActive { get; set; }
    public Msg MsgType { get; set; }
    public MsgPurpose MsgPurpose { get; set; }
    public MsgExprirationKind MsgExprirationKind { get; set; }
    public int Count { get; set; }
}
