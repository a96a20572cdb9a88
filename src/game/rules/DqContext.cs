namespace T.DbContext;

/// Stands for the server's database where rules are shared with it. The client has none, so it answers with as little as it can.
public partial class DqContext
{
    public static readonly DqContext gFake = new();
}
