namespace T.Global;

/// How this client behaves: its frame rate, its touches, the look of its numbers.
public sealed partial class Client() : IDqData(Kind.Global_Client);
