/*
 * Turns game values such as grades, costumes, skills and relics into sprite ids, and puts the
 * sprites on UI images. Most ids come from Id.ToId with a sprite family and an index, so the
 * number of an enum value picks the picture within its family. The setters end in Show or Hide, so
 * a setter can be called again on a reused image to replace what the last call left there. No
 * state is kept here, but the raid icon also depends on which raid the UI has in focus.
 */
using T.Guardian;
using T.SubId;
using Id = Api.Id;

namespace Utl;

/// Sets the pictures of images for units and items, and the frames for their grades. Images that are null are ignored.
/// An image without a picture is disabled, but keeps its place in the layout.
public static partial class Resource
{
    public static partial class Icon
    {
        /// <summary>
        /// Enables the image together with the new picture, because an image that Hide has turned
        /// off would otherwise stay invisible.
        /// </summary>
        internal static void Show(Image? image, int spriteId)
        {
            if (image is not null) (image.Picture, image.Enabled) = (global::R.UI.Sprite(spriteId), true);
        }

        static void Hide(Image? image)
        {
            if (image is not null) image.Enabled = false;
        }

        /// <summary>
        /// Both overloads index the same frame family, so a Grade and an Equip with the same number
        /// share a frame.
        /// </summary>
        public static int GetFrameId(Grade type) => Id.ToId(GetSpriteAtMainUI.UIPanelList__ItemFrame, (int)type);
        public static int GetFrameId(T.Storage.Equip type) => Id.ToId(GetSpriteAtMainUI.UIPanelList__ItemFrame, (int)type);
        public static void SetFrame(Grade type, Image? frame) => Show(frame, GetFrameId(type));
        public static void SetFrame(T.Storage.Equip type, Image? frame) => Show(frame, GetFrameId(type));

        public static void SetGround(IconGround kind, Image? ground) =>
            Show(ground, Id.ToId(GetSpriteAtForemostUI.UIPanelList__IconBase, (int)kind));

        public static partial class Guardian
        {
            const int Steps = 10, LevelsPerStep = 100, PlatinumFrom = 1000;

            /// Shows a guardian of another player.
            public static void Set(GuardianType type, int costume, Grade rank, int rebirthLevel, Image? icon, Image? frame, Image? grade)
            {
                Show(icon, Id.ToId(GetSpriteAtMainUI.UIPanelList__IconGuardian, type, costume, silhouette: false));
                SetRank(rank, rebirthLevel, frame, grade);
            }

            static void SetRank(Grade rank, int rebirthLevel, Image? frame, Image? grade)
            {
                SetFrame(rank, frame);
                // Platinum levels are counted from 1000, so a Platinum guardian at 1250 has 250
                // levels within its grade, while other grades use the rebirth level as it is.
                var levels = rebirthLevel - (rank == Grade.Platinum ? PlatinumFrom : 0);
                // Subtracting 1 before the division keeps a full hundred in its step: 100 gives
                // mark 1, 101 gives 2, 250 gives 3, and from 901 on it stays at 10. Level 0 needs
                // the separate test, since the formula would give it mark 1.
                if (levels <= 0) Hide(grade);
                else Show(grade, Id.ToId(Mark(rank), Math.Min((levels - 1) / LevelsPerStep + 1, Steps)));
            }

            public static int GetSkillId(GuardianSkillType type) => Id.ToId(GetSpriteAtForemostUI.UIPanelList__IconGuardianSkill, type);
        }

        /// Shows that there is no unit, or that it is unknown.
        public static void SetUnknown(Image? icon, Image? frame, Image? grade)
        {
            // All three images are set, because a reused row may still show the icon, frame and
            // mark of another unit.
            Show(icon, Id.ToId(GetSpriteAtForemostUI.UIPanel__IconUnknown, 0));
            SetFrame(Grade.Normal, frame);
            Hide(grade);
        }

        /// <summary>
        /// Picks the sprite family of the mark; the caller adds the index. Any grade not listed,
        /// Normal included, uses the normal family.
        /// </summary>
        static GetSpriteAtMainUI Mark(Grade grade) => grade switch
        {
            Grade.Silver => GetSpriteAtMainUI.UIPanelList__GradeSilver,
            Grade.Gold => GetSpriteAtMainUI.UIPanelList__GradeGold,
            Grade.Platinum => GetSpriteAtMainUI.UIPanelList__GradePlatinum,
            _ => GetSpriteAtMainUI.UIPanelList__GradeNormal,
        };

        public static class Master
        {
            /// <summary>
            /// Index of the hero's mark in the families that Mark returns. Guardians use 1 to 10
            /// there, so 11 does not collide with their steps.
            /// </summary>
            const int HeroMark = 11;

            public static int GetId(int costume) =>
                Id.ToId(GetSpriteAtMainUI.UIPanelList__IconMaster, T.Master.Type.Pirel, costume, silhouette: false);
            public static int GetSkillId(T.Master.SkillKind kind) => Id.ToId(GetSpriteAtMainUI.UIPanelList__IconSkill, (int)kind);
            public static int GetBlessingId(T.Master.BlessingKind kind) => Id.ToId(GetSpriteAtMainUI.UIPanelList__IconBless, (int)kind);
            public static int GetBuffId(T.Master.BuffKind kind) => Id.ToId(GetSpriteAtMainUI.UIPanelList__IconBuff, (int)kind);

            public static void Set(Image? icon, Image? frame, Image? grade, int costume, int rebirthCount)
            {
                var rank = Dq.Game.F.GetMasterGrade(rebirthCount);
                Show(icon, GetId(costume));
                SetFrame(rank, frame);
                // A hero without a rebirth has no mark, but still gets the frame of the rank.
                if (rebirthCount < 1) Hide(grade);
                else Show(grade, Id.ToId(Mark(rank), HeroMark));
            }
        }

        public static partial class Country
        {
            /// <summary>
            /// Any other UICountry gives 0 instead of an id built from a sprite family.
            /// </summary>
            public static int GetId(UICountry uiCountry, T.Option.Country country) => uiCountry switch
            {
                UICountry.Flag => Id.ToId(GetSpriteAtForemostUI.UICountry__Flag, country),
                UICountry.IconName => Id.ToId(GetSpriteAtForemostUI.UICountry__IconName, country),
                _ => 0,
            };

            public static void Set(UICountry uiCountry, T.Option.Country country, Image? icon) => Show(icon, GetId(uiCountry, country));
        }

        public static class Raid
        {
            const int ServantSeason = 3;

            public static void Set(T.Map.RaidRewardType type, Image? icon)
            {
                // Only the season reward has a picture of its own for the servant raid; other
                // reward types look the same in both. The raid type is read from the UI's focus,
                // so that must be set before this call.
                var isOfServants = type == T.Map.RaidRewardType.Season && global::UI.G.FocusRaidType == T.Server.RaidType.ServantRaid;
                Show(icon, Id.ToId(GetSpriteAtForemostUI.UIPanelList__IconRaidMission, isOfServants ? ServantSeason : (int)type));
            }
        }

        public static class Story
        {
            /// Returns the icon of a story. Main stories are numbered from 0, short ones from 1. IconStory belongs to the guides.
            public static Sprite Get(T.Story.Type type, int index) => global::R.Named.Sprite($"Icon{type}Tale_{index:D5}");
        }

        public static class Relic
        {
            public static int Get(T.Relic.RelicType type) => Id.ToId(GetSpriteAtMainUI.UIPanelList__IconRelic, (int)type);

            public static void Set(T.Relic.RelicType type, Image? image)
            {
                // Type 0 means that there is no relic, so the image is hidden. Get makes no such
                // check and builds an id for 0 too.
                if (type == 0) Hide(image);
                else Show(image, Get(type));
            }
        }
    }
}
