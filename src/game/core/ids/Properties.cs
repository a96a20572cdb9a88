/// The pattern of a picture's name (see R.Inner.TypeToResourcePath).
public abstract class ResourcePathType;

namespace T
{
    /// The types of packed ids (see ids.enums), and the meaning of their indices (see ids.links).
    public static partial class Id
    {
        /// Stands for indices without a special meaning.
        public sealed class NoneProperty;
        public sealed class NoneType;

        public static class Properties
        {
            /// Indexed by main type.
            public static readonly Property?[] PropertyList = new Property?[(int)MainType.End];
        }

        public static class SubProperties
        {
            /// Indexed by main type, then by sub type.
            public static readonly SubProperty?[]?[] PropertyList = new SubProperty?[]?[(int)MainType.End];
        }

        /// Must be called after Api.Id.StatcInit.
        public static void StaticInit() => DescribeAll();

        /// The purpose of a main type. LinkType is the enumeration of its indices, or SubProperty if each sub type has its own.
        public sealed record Property(MainType MainType, Category Category, Type LinkType)
        {
            public static Property Create(MainType mainType, Category category, Type linkType)
            {
                if (linkType == typeof(SubProperty))
                    SubProperties.PropertyList[(int)mainType] = new SubProperty?[Utl.Common.EndEnum(Api.Id.MainTypeToSubType(mainType)!)];
                return Properties.PropertyList[(int)mainType] = new(mainType, category, linkType);
            }

            public SubProperty SetSubProperty(Enum subIdType, Type linkType) => SetSubProperty(new SubProperty(subIdType, linkType));
            public SubProperty SetSubProperty(Enum subIdType, int begin, int end) =>
                SetSubProperty(new SubProperty(subIdType, null, null, begin, end));
            public SubProperty SetSubProperty<TPattern>(Enum subIdType, Type linkType) where TPattern : ResourcePathType =>
                SetSubProperty(new SubProperty(subIdType, linkType, typeof(TPattern)));
            public SubProperty SetSubProperty<TPattern>(Enum subIdType, int begin, int end) where TPattern : ResourcePathType =>
                SetSubProperty(new SubProperty(subIdType, null, typeof(TPattern), begin, end));

            public SubProperty SetSubProperty(SubProperty rhs) =>
                SubProperties.PropertyList[(int)MainType]![Api.Id.SubTypeIndex(rhs.SubIdType)] = rhs;

            public SubProperty? GetSubProperty(int index) => Api.Id.GetSubProperty(MainType, index);
        }

        /// The indices of a sub type, which are the values of an enumeration or the numbers from Begin up to End, and the pattern of its
        /// picture names.
        public sealed record SubProperty(Enum SubIdType, Type? LinkType, Type? ResourcePathType = null, int Begin = -1, int End = -1);
    }
}
