using KZ.Gen.T;

namespace Codegen;

/// The method that writes the code, for each extension of a list.
static class ListWriters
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
        [".subject"] = Subjects.Write,
        [".tales"] = Tales.WritePictures,
        [".tsv"] = TextKeys.Write,
    };

    internal static void Write(string output, string[] paths)
    {
        Directory.CreateDirectory(output);
        foreach (var path in paths)
        {
            var list = ListFile.Read(path);
            if (!Writers.TryGetValue(Path.GetExtension(path), out var write))
                throw new ListException(list, 1, $"unknown kind of list: {Path.GetExtension(path)}");
            var code = Code.Begin(list);
            write(list, code);
            File.WriteAllText(Path.Combine(output, $"{Path.GetFileName(path)}.cs"), code.Buffer.ToString());
        }
    }
}
