// Gold, counts and what acts in battle are the game's own, so no later answer brings them again.
// Each question is marked until its answer has come; the next login tells of the rest.
public sealed partial class Server
{
    static readonly string[] s_marks = [.. Enumerable.Range(0, (int)P.Packet.End).Select(static kind => $"Unheard{(P.Packet)kind}")];

    /// Those of whoever left, until he comes back.
    static string Left => $"Unheard {G.UserId}";

    /// The numbers of these questions.
    internal static int[] Unheard =>
    [
        .. s_marks.Where(Api.Disk.HasKey).Select(static mark => Api.Disk.GetInt(mark, -1)),
        .. Api.Disk.GetString(Left, "").Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse),
    ];

    internal static void ForgetUnheard()
    {
        foreach (var mark in s_marks) Api.Disk.DeleteKey(mark);
        Api.Disk.DeleteKey(Left);
    }

    /// Others may play before he does.
    internal static void PutAwayUnheard()
    {
        var unheard = string.Join(' ', Unheard);
        ForgetUnheard();
        if (unheard != "") Api.Disk.SetString(Left, unheard);
    }
}
