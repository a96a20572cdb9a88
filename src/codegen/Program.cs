using System.Globalization;
using System.Text.RegularExpressions;
using Codegen;

// codegen OUTPUT LIST...           writes OUTPUT/LIST.cs for each list; the ending of a list's name says what kind it is.
// codegen --texts OUTPUT FILE...   writes the texts of each language.
// codegen --modules OUTPUT FILE... writes the code of configure files, as far as it is out of date.
if (args.Length < 2)
{
    Console.Error.WriteLine("codegen OUTPUT LIST...");
    return 2;
}
// The same files everywhere.
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
try
{
    switch (args[0])
    {
        case "--texts": Texts.Write(args[1], args[2..]); break;
        case "--modules": Modules.Write(args[1], args[2..]); break;
        default: Kinds.Write(args[0], args[1..]); break;
    }
    return 0;
}
catch (KZ.CodeGeneratorException error)
{
    // The form that the build shows as an error at its line. It has colours of its own.
    var plain = Regex.Replace(error.Message.TrimEnd(), @"\x1b\[\d+m", "").Replace("\n", "; ");
    Console.Error.WriteLine(error.File == "" ? plain : $"{error.File}: error CONFIGURE: {plain}");
    return 1;
}
