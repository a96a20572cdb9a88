namespace T.DbContext;

/// Placeholder for a server's database, in the signatures that client and server share.
public partial class DqContext
{
    public static readonly DqContext gFake = new();
}
