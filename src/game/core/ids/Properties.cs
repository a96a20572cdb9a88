/// The pattern of a picture's name, see R.Inner.TypeToResourcePath.
public abstract class ResourcePathType;

namespace T
{
    /// The vocabulary of packed ids, see ids.enums, and what their indices count, see ids.links.
    public static partial class Id
    {
        /// Says that an index counts nothing in particular.
        public sealed class NoneProperty;
        public sealed class NoneType;

        public static class Properties
        {
            /// By main type.
            public static readonly Property?[] PropertyList = new Property?[(int)MainType.End];
        }

        public static class SubProperties
        {
            /// By main type, then by sub type.
            public static readonly SubProperty?[]?[] PropertyList = new SubProperty?[]?[(int)MainType.End];
        }

        /// After Api.Id.StatcInit.
        public static void StaticInit() => DescribeAll();

        /// What ids of a main type are for. Their indices count in one enumeration, or each sub type has its own.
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

        /// What the index of a sub type counts: the values of an enumeration, or from Begin up to End; and how its pictures are named.
        public sealed record SubProperty(Enum SubIdType, Type? LinkType, Type? ResourcePathType = null, int Begin = -1, int End = -1);
    }
}
