// Marks on members, for the code generator and for tools.

namespace KZ.KZAttribute.T
{
    /// A manager's function that its static facade passes on.
    [AttributeUsage(AttributeTargets.Method)]
    public sealed class StaticMethodAutoGenerateAttribute(string comment) : Attribute
    {
        public string Comment = comment;
    }

    /// A group's function that was written by the generator.
    public sealed class GeneratedUIGroupExternCall : Attribute;
}
