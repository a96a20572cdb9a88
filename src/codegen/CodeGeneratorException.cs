namespace KZ;

/// Thrown if a file from which code is generated is invalid.
public class CodeGeneratorException(string message) : Exception(message)
{
    public string File { get; set; } = "";
}
