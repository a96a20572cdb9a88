namespace KZ;

/// Something is wrong in a file from which code is written.
public class CodeGeneratorException(string message) : Exception(message)
{
    public string File { get; set; } = "";
}
