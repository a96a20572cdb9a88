using T.Guardian;
using T.SubId;
using Kind = T.IdIndexType.UnitLoadResource;
using Picture = T.SubId.UnitLoadResource;
using Type = T.Unit.Type;

namespace Utl;

public static partial class Resource
{
    /// Loads the pictures of a unit and sets its name. Units that the player does not own are silhouettes, except on the battle field.
    public sealed partial class UnitLoadResource : Behaviour
    {
        static UnitLoadResource Instance => field.Exists() ? field : field = Create();

        static UnitLoadResource Create()
        {
            var loader = SceneObject.Create(nameof(UnitLoadResource)).Add(new UnitLoadResource());
            Scenes.Keep(loader.Object);
            return loader;
        }

        /// The faces that LoadStorySprite has loaded last, indexed by kind.
        public static Sprite?[] StorySprite { get; private set; } = [];

        /// What is needed to find the pictures of a unit. All sizes use the same picture.
        readonly record struct Unit(Picture Picture, int Index, string Name, bool Owned = true)
        {
            /// The id of a champion contains no costume, because it depends on the season.
            internal int Id(int costume, Kind kind) => Picture == Picture.MapChampion
                ? Api.Id.UnitLoadResourceId(Picture, (T.Champion.Type)Index, kind)
                : Api.Id.UnitLoadResourceId(Picture, Index, costume, kind);
        }

        static Unit? Find(Type type, int index, int costume)
        {
            var guardians = UserData.GuardiansValue;
            return type switch
            {
                Type.마스터 => new(Picture.UILargeMaster, index, global::R.Lang.Text(LangMaster.Name, index),
                    Api.Query.Master.HasCostume(costume)),
                Type.미믹 => new(Picture.MapMimic, index, global::R.Lang.Text(LangMimic.Name, index)),
                Type.몬스터 => new(Picture.MapMonster, index, global::R.Lang.Text(LangMonster.Name, index)),
                Type.중간_보스 => new(Picture.MapMBoss, index, global::R.Lang.Text(LangMBoss.Name, index),
                    costume > 0 ? guardians.GetServantGrade(index) > Grade.Normal : guardians.GetServantOpen(index)),
                Type.중간_보스_하이 => new(Picture.MapMBossHigh, index, global::R.Lang.Text(LangMBossHigh.Name, index),
                    guardians.GetServantGrade(index) > Grade.Normal),
                Type.가디언 => new(Picture.MapGuardian, index, global::R.Lang.Text(LangGuardian.Name, index),
                    Api.Query.Guardian.Has((GuardianType)index, costume)),
                Type.시즌_챔피언 => new(Picture.MapChampion, index, global::R.Lang.Text(LangChampion.Name, index)),
                Type.서번트_챔피언 => new(Picture.MapServantRaid, 0, global::R.Lang.Text(LangChampion.ServantRaid, 1)),
                Type.세나그엘 => Story(T.Story.UnitType.세나그엘),
                Type.사신 => Story(T.Story.UnitType.나자르),
                Type.스토리 => Story((T.Story.UnitType)index) with { Owned = IsStoryRead(index) },
                _ => null,
            };
        }

        static Unit Story(T.Story.UnitType unit) => new(Picture.UILargeStory, (int)unit, global::R.Lang.Text(LangStory.Name, (int)unit));

        static bool IsStoryRead(int storyUnit) =>
            Dq.Ask.Master.IsRewardStory(UserData.MasterValue, DataBase.Instance!.StoryValue.StoryUnitInfo[storyUnit].RewardIndex);

        /// Returns the ids of the normal picture and of the one for a hit. Both are 0 if the unit is unknown.
        static (int Normal, int Hit) LoadCommon(LoadType type, Type unitType, int unitIndex, int costume, Label? name)
        {
            var found = Find(unitType, unitIndex, costume);
            if (name is not null) name.Text = Text.Verbatim(found?.Name ?? "");
            if (found is not { } unit)
            {
                Dev.LogError("정의 하지 않은 타입");
                return default;
            }
            // Characters of stories are silhouettes even on the battle field.
            var isHidden = !unit.Owned && (type != LoadType.MapUnit || unitType == Type.스토리);
            var silhouette = unit.Id(costume, Kind.Silhouette);
            return isHidden ? (silhouette, silhouette) : (unit.Id(costume, Kind.Normal), unit.Id(costume, Kind.NormalHit));
        }

        static Sprite? Get(int id) => id == 0 ? null : global::R.LoadResource.UnitSpriteRequest(id);

        /// Sets the picture of an Image or a SpriteRenderer, unless it has been destroyed.
        static void Show(Component? place, int id, bool shown = true)
        {
            if (!place.Exists()) return;
            place.Enabled = shown;
            if (place is Image image) image.Picture = Get(id);
            if (place is SpriteRenderer renderer) renderer.Sprite = Get(id);
        }

        /// Loads a unit for a screen. The routine ends when the pictures are set. The picture for a hit stays hidden.
        public static Routine Load(LoadType type, Type unitType, int unitIndex, int costume, Image? normal, Image? hit, Image? shadow,
            Label? name)
        {
            if (hit is not null) hit.Enabled = false;
            return Instance.Start(ShowPictures(LoadCommon(type, unitType, unitIndex, costume, name), normal, hit, shadow));
        }

        /// Loads a unit for the battle field.
        public static Routine Load(LoadType type, Type unitType, int unitIndex, int costume, SpriteRenderer normal, SpriteRenderer? hit,
            Label? name)
        {
            normal.Enabled = false;
            if (hit is not null) hit.Enabled = false;
            return Instance.Start(ShowPictures(LoadCommon(type, unitType, unitIndex, costume, name), normal, hit, null));
        }

        static IEnumerator<Pause> ShowPictures((int Normal, int Hit) ids, Component? normal, Component? hit, Component? shadow)
        {
            Get(ids.Normal)?.Prepare();
            if (hit is not null) Get(ids.Hit)?.Prepare();
            yield return Pause.Frame;
            yield return Instance.Start(WaitUntilReady(Get(ids.Normal)));
            yield return Pause.Frame;
            // No pause follows, so that a window can animate the unit from the first frame in which it is visible.
            Show(normal, ids.Normal);
            Show(shadow, ids.Normal);
            Show(hit, ids.Hit, shown: false);
        }

        /// Waits until a large picture has been drawn in the background, but only for a few frames, so that the player soon sees something.
        public static IEnumerator<Pause> WaitUntilReady(Sprite? picture)
        {
            const int maxFrames = 10;
            for (var frame = 0; frame < maxFrames && picture is { IsReady: false }; frame++) yield return Pause.Frame;
        }

        /// Loads the faces for a story. StorySprite contains them when the routine has ended.
        public static Routine LoadStorySprite(Type unitType, int unitIndex, int costume)
        {
            StorySprite = new Sprite?[(int)Kind.Special2 + 1];
            return Instance.Start(LoadFaces(StorySprite, Find(unitType, unitIndex, costume), costume));
        }

        static IEnumerator<Pause> LoadFaces(Sprite?[] faces, Unit? unit, int costume)
        {
            yield return Pause.Frame;
            foreach (var kind in (Kind[])[Kind.Normal, Kind.Pleasure, Kind.Laugh, Kind.Sadness, Kind.Surprised, Kind.Aggro])
                faces[(int)kind] = Get(unit?.Id(costume, kind) ?? 0);
        }
    }
}
