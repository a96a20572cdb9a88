namespace KZ.SpriteAtlas.K
{
    public enum LoadState { None, Loading, Complete, UnLoading }
}

namespace KZ.SpriteAtlas.T
{
    /// A group of sprites that are found by the numbers in their names.
    public abstract class ISpriteAtlas(int kindIndex)
    {
        public int KindIndex => kindIndex;
        public R.K.LoadPolicy LoadPolicy;
        public K.LoadState LoadState;
        public Engine.Sprite[] Sprites = [];
        public void Load() { }
        public void UnLoad() { }
    }

    public sealed class Common() : ISpriteAtlas((int)R.K.SpriteGroups.Common);
    public sealed class Crew() : ISpriteAtlas((int)R.K.SpriteGroups.Crew);

    /// The atlases of a project.
    public abstract class IProjectInfo
    {
        public static IProjectInfo Instance { get; set; } = new ProjectInfo();
        public abstract int MaxSpriteAtlas();
        public abstract ISpriteAtlas? CreateInstance(int kindTypeIndex);
    }

    public sealed class ProjectInfo : IProjectInfo
    {
        public override int MaxSpriteAtlas() => 6;
        public override ISpriteAtlas? CreateInstance(int kindTypeIndex) =>
            kindTypeIndex switch { 1 => new Common(), 2 => new Crew(), _ => null };
    }

    /// Describes the names of a family of sprites: their prefix, and the position of the number. The sprites that were found are cached.
    public sealed class GetSpriteFromAtlasInfo(string prefix, int maxIndexBuffer, int index0StartOffset, int index0Length)
    {
        public string Prefix => prefix;
        public int MaxIndexBuffer => maxIndexBuffer;
        public int Index0StartOffset => index0StartOffset;
        public int Index0Length => index0Length;
        public int[] IndexBuffer => field ??= [.. Enumerable.Repeat(-1, maxIndexBuffer)];
    }

    /// A sprite that waits for its atlas.
    public sealed class SetSpriteData
    {
        public bool IsUsing;
        public Engine.Sprite? Sprite;
        public int Index0;
        public GetSpriteFromAtlasInfo? Info;
        public ISpriteAtlas? SpriteAtlas;
    }
}

namespace KZ.SpriteAtlas
{
    public static class F
    {
        /// Returns an atlas by its index, or by the value of its group.
        public static T.ISpriteAtlas? GetByIndex(int kindTypeIndex) => SpriteAtlasKZMgr.Instance?.GetSpriteAtlasByIndex(kindTypeIndex switch
        {
            (int)R.K.SpriteGroups.Common => 1,
            (int)R.K.SpriteGroups.Crew => 2,
            _ => kindTypeIndex,
        });

        /// Returns the sprite of the family with this number, or `lhs` if there is none.
        public static Engine.Sprite? SetSprite(T.ISpriteAtlas? atlas, Engine.Sprite? lhs, int index0, T.GetSpriteFromAtlasInfo info)
        {
            if (atlas is null || index0 < 0 || index0 >= info.MaxIndexBuffer) return lhs;
            ref var spriteIndex = ref info.IndexBuffer[index0];
            if (spriteIndex < 0) spriteIndex = Array.FindLastIndex(atlas.Sprites, sprite => IsWanted(sprite.Name));
            return spriteIndex < 0 ? lhs : atlas.Sprites[spriteIndex];

            bool IsWanted(string name) =>
                name.StartsWith(info.Prefix, StringComparison.Ordinal)
                && GetIndex(name, info.Index0StartOffset, info.Index0Length) == index0;
        }

        public static int GetIndex(string ori, int startIndex, int length)
        {
            var index = 0;
            for (var at = startIndex; at < System.Math.Min(startIndex + length, ori.Length); at++) index = index * 10 + CharToInt(ori[at]);
            return index;
        }

        public static int CharToInt(char c) => char.IsAsciiDigit(c) ? c - '0' : 0;
    }

    public sealed class SpriteAtlasKZMgr : OrvoShare.IIKZMgrBehaviourTemplete<SpriteAtlasKZMgr>
    {
        public const int kDefaultSetSpriteData = 12;

        public List<T.ISpriteAtlas?> SpriteAtlasList => field ??= [.. new T.ISpriteAtlas?[T.IProjectInfo.Instance.MaxSpriteAtlas()]];
        public List<T.SetSpriteData> SetSpriteDataList { get; } = new(kDefaultSetSpriteData);

        public T.ISpriteAtlas? GetSpriteAtlasByIndex(int kindTypeIndex) =>
            kindTypeIndex < 0 || kindTypeIndex >= SpriteAtlasList.Count
                ? null
                : SpriteAtlasList[kindTypeIndex] ??= T.IProjectInfo.Instance.CreateInstance(kindTypeIndex);

        /// Releases the entries whose atlas is loaded. When all are released, the list shrinks to its usual length.
        protected override void KZ_Update()
        {
            var isIdle = true;
            foreach (var data in SetSpriteDataList)
            {
                isIdle &= !data.IsUsing;
                if (data.SpriteAtlas?.LoadState == K.LoadState.Complete) data.IsUsing = false;
            }
            if (isIdle && SetSpriteDataList.Count > kDefaultSetSpriteData)
                SetSpriteDataList.RemoveRange(kDefaultSetSpriteData, SetSpriteDataList.Count - kDefaultSetSpriteData);
        }

        protected override void KZ_OnEventRegiste() { }
        protected override void KZ_MakeEditorInitState() { }
        protected override void KZ_Awake() { }
        protected override void KZ_Start() { }
        protected override void KZ_Validate() { }
    }
}
