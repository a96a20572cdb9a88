// Attributes for the code generator and other tools.

namespace KZ.KZAttribute.T;

/// Marks a manager's function that is also generated as a static function.
[AttributeUsage(AttributeTargets.Method)]
public sealed class StaticMethodAutoGenerateAttribute(string comment) : Attribute
{
    public string Comment = comment;
}

/// Marks a generated function of a UI group.
public sealed class GeneratedUIGroupExternCall : Attribute;
