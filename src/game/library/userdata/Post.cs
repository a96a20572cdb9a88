namespace T.Ud;

partial class Post
{
    public int GetMsgArrayIndex(int index) => Parse(index).ArrayIndex;

    /// Whether so many of the player's own places are empty.
    public bool CanAddUserMsg(int count)
    {
        var free = 0;
        for (var i = 0; i < C.Storage.EndUserMsgBox; i++)
            if (IsEmpty(i)) free++;
        return free >= count;
    }
}
