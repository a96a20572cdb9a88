using Codegen;

// codegen OUTPUT LIST...         writes OUTPUT/LIST.cs for each list; the ending of a list's name says what kind it is.
// codegen --texts OUTPUT FILE... writes the texts of each language.
if (args.Length < 2)
{
    Console.Error.WriteLine("codegen OUTPUT LIST...");
    return 2;
}
try
{
    if (args[0] == "--texts")
    {
        Texts.Write(args[1], args[2..]);
        return 0;
    }
    Directory.CreateDirectory(args[0]);
    foreach (var path in args[1..])
    {
        var list = ListFile.Read(path);
        if (!Kinds.Writers.TryGetValue(Path.GetExtension(path), out var write)) throw new ListError(list, 1, $"no lists end in {Path.GetExtension(path)}");
        var code = Code.Begin(list);
        write(list, code);
        File.WriteAllText(Path.Combine(args[0], $"{Path.GetFileName(path)}.cs"), code.Buffer.ToString());
    }
    return 0;
}
catch (ListError error)
{
    // The form that the build shows as an error at its line.
    Console.Error.WriteLine(error.Message);
    return 1;
}
