using System.Globalization;
using System.Text.RegularExpressions;
using Codegen;

// codegen OUTPUT LIST...           writes OUTPUT/LIST.cs for each list. The extension decides what is written.
// codegen --texts OUTPUT FILE...   writes the texts of each language.
// codegen --modules OUTPUT FILE... writes the code of configure files that have changed.
if (args.Length < 2)
{
    Console.Error.WriteLine("codegen OUTPUT LIST...");
    return 2;
}
// The output must not depend on the language of the machine.
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
try
{
    switch (args[0])
    {
        case "--texts": Texts.Write(args[1], args[2..]); break;
        case "--modules": Modules.Write(args[1], args[2..]); break;
        default: ListWriters.Write(args[0], args[1..]); break;
    }
    return 0;
}
catch (KZ.CodeGeneratorException error)
{
    // MSBuild shows lines of this format as errors. The messages contain colour codes, which it does not support.
    var plain = Regex.Replace(error.Message.TrimEnd(), @"\x1b\[\d+m", "").Replace("\n", "; ");
    Console.Error.WriteLine(error.File == "" ? plain : $"{error.File}: error CONFIGURE: {plain}");
    return 1;
}
