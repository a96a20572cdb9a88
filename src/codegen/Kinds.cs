using KZ.Gen.T;

namespace Codegen;

/// What is written from which lists.
static class Kinds
{
    internal static readonly Dictionary<string, Action<ListFile, Scoup>> Writers = new()
    {
        [".classes"] = Classes.Write,
        [".counters"] = Counters.Write,
        [".enums"] = Enumerations.Write,
        [".events"] = Events.Write,
        [".keys"] = Keys.Write,
        [".links"] = Links.Write,
        [".logs"] = PlayLogs.Write,
        [".packets"] = Packets.Write,
        [".record"] = Records.Write,
        [".tsv"] = Captions.Write,
    };
}
