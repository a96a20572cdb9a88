namespace T.Ud;

partial class Post
{
    public int GetMsgArrayIndex(int index) => Parse(index).ArrayIndex;

    /// Whether the player's own mailbox has this many empty slots.
    public bool CanAddUserMsg(int count)
    {
        var free = 0;
        for (var i = 0; i < C.Storage.EndUserMsgBox; i++)
            if (IsEmpty(i)) free++;
        return free >= count;
    }
}
