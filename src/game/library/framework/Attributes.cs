/*
 * Attributes that attach texts and call arguments to code, to be read by reflection. They only
 * store what their constructors get. None sets AttributeUsage, so they may stand on any target,
 * but only once on each.
 */
namespace KZ.KZAttribute.T
{
    /// The title and the comment of a member on web pages.
    public sealed class HtmlText(string title, string comment) : Attribute
    {
        public string Ttile = title, Comment = comment;
    }

    /// The arguments with which a group's function is called, one array for each call.
    public sealed class UIGroupExternCallAutoGen : Attribute
    {
        /// <summary>
        /// Null if the constructor without arguments was used, which differs from a list of calls,
        /// so readers must test for it. An attribute argument can't be an array of arrays, so this
        /// field can't be set by name where the attribute is used.
        /// </summary>
        public object[][]? Parameters;

        public UIGroupExternCallAutoGen() { }
        /// <summary>
        /// There is one constructor for each number of calls because C# allows one-dimensional
        /// arrays as attribute arguments but not object[][], which also rules out a params list of
        /// arrays. The order of the arguments is kept: with { 1 } and { 2 }, Parameters has two
        /// entries and Parameters[1][0] is 2.
        /// </summary>
        public UIGroupExternCallAutoGen(object[] p0) => Parameters = [p0];
        public UIGroupExternCallAutoGen(object[] p0, object[] p1) => Parameters = [p0, p1];
        public UIGroupExternCallAutoGen(object[] p0, object[] p1, object[] p2) => Parameters = [p0, p1, p2];
        public UIGroupExternCallAutoGen(object[] p0, object[] p1, object[] p2, object[] p3) => Parameters = [p0, p1, p2, p3];
        public UIGroupExternCallAutoGen(object[] p0, object[] p1, object[] p2, object[] p3, object[] p4) =>
            Parameters = [p0, p1, p2, p3, p4];
        public UIGroupExternCallAutoGen(object[] p0, object[] p1, object[] p2, object[] p3, object[] p4, object[] p5) =>
            Parameters = [p0, p1, p2, p3, p4, p5];
        public UIGroupExternCallAutoGen(object[] p0, object[] p1, object[] p2, object[] p3, object[] p4, object[] p5, object[] p6) =>
            Parameters = [p0, p1, p2, p3, p4, p5, p6];
        public UIGroupExternCallAutoGen(object[] p0, object[] p1, object[] p2, object[] p3, object[] p4, object[] p5, object[] p6,
            object[] p7) =>
            Parameters = [p0, p1, p2, p3, p4, p5, p6, p7];
        public UIGroupExternCallAutoGen(object[] p0, object[] p1, object[] p2, object[] p3, object[] p4, object[] p5, object[] p6,
            object[] p7, object[] p8) =>
            Parameters = [p0, p1, p2, p3, p4, p5, p6, p7, p8];

        /// <summary>
        /// Ten calls are the most that fit. As the attribute can't be repeated on a target, an
        /// eleventh needs another constructor.
        /// </summary>
        public UIGroupExternCallAutoGen(object[] p0, object[] p1, object[] p2, object[] p3, object[] p4, object[] p5, object[] p6,
            object[] p7, object[] p8, object[] p9) =>
            Parameters = [p0, p1, p2, p3, p4, p5, p6, p7, p8, p9];
    }
}

namespace KZAttr
{
    /// The name and the comment of a member in an editor.
    public sealed class MemberValue(bool canEditAtOrvoEditor, string name, string comment) : Attribute
    {
        public bool CanEditAtOrvoEditor = canEditAtOrvoEditor;
        public string Name = name, Comment = comment;
    }
}
