/*
 * Chooses the pictures and texts for stones, letters and shop entries, and puts most of them
 * straight into the images and labels that the caller passes in. An id, level or message type is
 * first turned into a sprite id by Id.ToId, and Show or SetFrame then puts the picture in place.
 * The stone helpers at the top serve both nested classes, so a stone in a letter gets its icon by
 * the same rule as one in the inventory. Nothing is remembered here: texts depend on the current
 * stage and the equipped stone, so they must be set again when those change.
 */
using Gd.Storage;
using T.Guardian;
using T.Server;
using T.SubId;
using Ask = Dq.Ask;
using Id = Api.Id;

namespace Utl;

public static partial class Resource
{
    public static partial class Icon
    {
        const int LevelsPerStone = 100;

        /// <summary>
        /// The picture changes after each full hundred levels: levels 1 to 100 give 1, 101 gives 2,
        /// and 250 gives 249 / 100 + 1 = 3. Level 0 also gives 1, because integer division rounds
        /// towards zero.
        /// </summary>
        static int Stone(int level) => Id.ToId(GetSpriteAtForemostUI.UIPanelList__IconItem, (level - 1) / LevelsPerStone + 1);
        /// <summary>
        /// The type index is raised by one here, while SkillStone below passes its index on
        /// unchanged. Keep this difference, or each icon shifts by one.
        /// </summary>
        static int SealedStone(int id) => Id.ToId(GetSpriteAtMainUI.UIPanelList__IconSeal, Ask.Equip.SealedStoneTypeIndex(id) + 1);
        static int SkillStone(int id) => Id.ToId(GetSpriteAtMainUI.UIPanelList__IconSkillStone, Ask.Equip.SkillStoneTypeIndex(id));

        /// The icons and texts of stones.
        public static class Equip
        {
            /// <summary>
            /// The colour is the same in Changed and Both, and marks a value that differs from the
            /// stone's own.
            /// </summary>
            const string Changed = "<color=#FFB3BDFF>{0}</color>";
            const string Both = "{0} (<color=#FFB3BDFF>{1}</color>)";
            const string Better = "{0} <color=#6DD0F7FF>▲</color>";
            const string Worse = "{0} <color=#D25934FF>▼</color>";
            const string Rate = "{0} [<color=#E0DD00FF>{1:F0}%</color>]";

            static bool IsEmpty(int equipId) => !Ask.Equip.IsValidEquipId(equipId);

            /// <summary>
            /// An empty slot gets the picture of grade 1 instead of being hidden.
            /// </summary>
            public static void SetGradeIcon(int equipId, Image? grade) =>
                Show(grade, IsEmpty(equipId) ? Id.ToId(GetSpriteAtMainUI.UIPanelList__ItemGrade, 1) : Dq.Game.F.ItemGradeSpriteId(equipId));

            /// Returns the stone's level. It is limited by the current stage, which is shown by another colour.
            public static string WpLevel(int equipId)
            {
                if (IsEmpty(equipId)) return "0";
                int level = Id.EquipIdToLevel(equipId), limited = Math.Min(level, Api.Query.Stage.CurrentStage);
                // At stage 180, a stone of level 250 gives a coloured 180, and one of level 150
                // gives a plain 150.
                return limited == level ? $"{level}" : string.Format(Changed, limited);
            }

            public static void SetIcon(InventoryType iType, int equipId, Image? equipIcon, Image? frame, Image? engraveS, Image? iconLock)
            {
                // The id is decoded before the check for an empty slot, so these calls also
                // receive empty ids. Only a magic stone has a frame and a lock that follow its
                // type; the other two kinds use the normal frame and lock picture 1. A lock value
                // of 0 means that no lock is shown.
                var (icon, grade, engrave, locked) = iType switch
                {
                    InventoryType.SkillStone =>
                        (SkillStone(equipId), T.Storage.Equip.일반마석, Id.SkillIdToLevel(equipId), Id.SkillIdToIsLock(equipId) ? 1 : 0),
                    InventoryType.SealedStone =>
                        (SealedStone(equipId), T.Storage.Equip.일반마석, Id.SealedIdToLevel(equipId), Id.SealedIdToIsLock(equipId) ? 1 : 0),
                    InventoryType.MagicStone => (
                        Stone(Id.EquipIdToLevel(equipId)),
                        Id.EquipIdToEquipType(equipId),
                        Id.EquipIdToEngrave(equipId),
                        Id.EquipIdToIsLock(equipId) ? (int)Id.EquipIdToEquipType(equipId) : 0),
                    _ => default,
                };
                // Other inventory types get the default tuple with icon 0, and all images stay as
                // they are.
                if (icon == 0) return;
                if (IsEmpty(equipId))
                {
                    // The images may still show an earlier stone, so they are hidden one by one,
                    // and the frame goes back to the normal one.
                    Hide(equipIcon);
                    Hide(engraveS);
                    Hide(iconLock);
                    SetFrame(T.Storage.Equip.일반마석, frame);
                    return;
                }
                Show(equipIcon, icon);
                SetFrame(grade, frame);
                ShowOrHide(engraveS, GetSpriteAtForemostUI.UIPanelList__IconEngrave, engrave);
                ShowOrHide(iconLock, GetSpriteAtForemostUI.UIPanelList__IconLock, locked);
            }

            static void ShowOrHide(Image? image, GetSpriteAtForemostUI kind, int index)
            {
                // Index 0 stands for "not engraved" or "not locked", so pictures are only looked
                // up from 1 upwards.
                if (index > 0) Show(image, Id.ToId(kind, index));
                else Hide(image);
            }

            /// <summary>
            /// Labels that a screen lacks can be null. The level labels, the grade image and the
            /// comparison are only used for magic stones; for the other kinds they are left
            /// untouched.
            /// </summary>
            public static void SetText(InventoryType iType, int equipId, Label? originalLevel, Label? rank, Label? originalPower,
                Image? grade, Label? level, Label? power, bool comparison)
            {
                switch (iType)
                {
                    case InventoryType.SkillStone when !IsEmpty(equipId):
                        var skill = Id.SkillIdToSkillType(equipId);
                        var title = Named(T.Lang.UI.Common.스킬석, Texts.Say(LangSkillStone.Title, (int)skill));
                        var explain = Texts.Say(LangSkillStone.Explain, (int)skill).With(Ask.Equip.SkillStoneValue(equipId));
                        // The rate is rounded to a whole percent, so 12.6 is shown as 13%.
                        Set(rank, string.Format(Rate, title, Ask.Equip.SkillStoneRate(equipId)));
                        Set(originalPower, explain);
                        Set(power, Text.Verbatim(C.Ui.BracketFormat).With(explain));
                        break;
                    case InventoryType.SealedStone when !IsEmpty(equipId):
                        var type = Id.SealedIdToSkillType(equipId);
                        // The value depends on the player's guardians, so DataBase.Instance must
                        // exist before a sealed stone is shown.
                        var detail = Texts.Say(LangGuardian.SkillDetail, (int)type)
                            .With(Ask.Equip.SealedStoneGetSkillValue(equipId, type, DataBase.Instance!.GuardiansValue));
                        Set(rank, $"{Named(T.Lang.UI.Common.봉인석, Texts.Say(LangGuardian.SkillName, (int)type))}");
                        Set(originalPower, detail);
                        Set(power, detail);
                        break;
                    // Only empty slots get here, because the guarded cases above take the valid
                    // ids. The texts of an earlier stone are cleared.
                    case InventoryType.SkillStone or InventoryType.SealedStone:
                        Set(originalPower, "");
                        Set(rank, "");
                        Set(power, "");
                        break;
                    case InventoryType.MagicStone:
                        SetGradeIcon(equipId, grade);
                        SetStoneText(equipId, originalLevel, rank, originalPower, level, power, comparison);
                        break;
                }
            }

            static Text Named(T.Lang.UI.Common kind, Text name) => Texts.Say(T.Lang.UI.Common.KindAndName).With(Texts.Say(kind), name);

            static void SetStoneText(int equipId, Label? originalLevel, Label? rank, Label? originalPower, Label? level, Label? power,
                bool comparison)
            {
                var empty = IsEmpty(equipId);
                var fullPower = empty ? 0 : Api.Query.Equip.PureMagicStone(equipId).Value;
                var currentPower = empty ? 0 : Api.Query.Equip.ChangedMagicStone(equipId).Value;
                // Without a comparison, or for an empty slot, this equals fullPower, so neither
                // arrow appears below.
                var equippedPower = comparison && !empty ? DataBase.Equipment.EquipmentData(global::UI.G.GuardianEquipId).Value : fullPower;
                Set(originalLevel, empty ? "" : $"{Id.EquipIdToLevel(equipId)}");
                // The empty case is handled here because WpLevel would return "0" instead of the
                // dash.
                Set(level, empty ? "-" : WpLevel(equipId));
                Set(rank, empty ? "" : global::R.Lang.Text(LangEquip.Grade, (int)Id.EquipIdToEquipType(equipId)));
                var colour = Id.EquipIdToEngrave(equipId) < 1 ? C.Ui.Yellow : C.Ui.Orange;
                if (rank is not null && rank.Style.Colour != colour) rank.Style = rank.Style with { Colour = colour };
                // The arrow compares the full powers, not the changed ones: 120 against an
                // equipped 100 gives 120 ▲, and 80 gives 80 ▼.
                Set(originalPower, empty ? "" : string.Format(
                    fullPower > equippedPower ? Better : fullPower < equippedPower ? Worse : "{0}", fullPower));
                // With a full power of 120 and a changed power of 90, the text is 120 (90), with
                // the 90 coloured. Equal values are shown once.
                Set(power, empty ? "" : fullPower == currentPower ? $"{fullPower}" : string.Format(Both, fullPower, currentPower));
            }

            static void Set(Label? label, string text) => Set(label, Text.Verbatim(text));

            static void Set(Label? label, Text text)
            {
                if (label is not null) label.Text = text;
            }
        }

        public static class Storage
        {
            /// Shows the contents of a letter. For some kinds, the count is the id of the item.
            public static void SetMessageIcon(Msg type, int count, Image? icon, Image? frame)
            {
                switch (type)
                {
                    case Msg.스킬석:
                        var skill = Ask.Msg.MsgTypeAndMsgCountToSkillStoneResult(type, count).SkillType;
                        // SkillStone expects the id of a stone, but the letter only gives a type,
                        // so an id is built just to find the icon. Sealed stones below work the
                        // same way.
                        Both(SkillStone(Id.ToId(skill, 1, false)), Grade.Normal);
                        break;
                    case Msg.봉인석:
                        var seal = Ask.Msg.MsgTypeAndMsgCountToSealedStoneResult(type, count).SkillType;
                        Both(SealedStone(Id.ToId(seal, 1, false)), Grade.Normal);
                        break;
                    case >= Msg.마석_일반 and <= Msg.마석_전설:
                        // For magic stones the count is the level. The grade is the distance from
                        // the first kind plus one, so the first gives grade 1 and the third grade
                        // 3. This needs the Msg values to be consecutive and in the order of
                        // Grade.
                        Both(Stone(count), (Grade)(type - Msg.마석_일반 + 1));
                        break;
                    case Msg.가디언_등급:
                        var graded = Ask.Msg.MsgTypeAndMsgCountToGuardianGradeResult(type, count);
                        Both(Portrait(graded.GuardianType), graded.Grade);
                        break;
                    case Msg.가디언_레벨:
                        Both(Portrait(Ask.Msg.MsgTypeAndMsgCountToGuardianLevelResult(type, count).GuardianType), Grade.Normal);
                        break;
                    case Msg.가디언_환생_레벨:
                        Both(Portrait(Ask.Msg.MsgTypeAndMsgCountToGuardianRebirthLevelResult(type, count).GuardianType), Grade.Normal);
                        break;
                    case Msg.가디언_코스튬:
                        var costume = Ask.Msg.MsgTypeAndMsgCountToGuardianCostumeResult(type, count);
                        // A master's costume is found by the costume index alone; for other units,
                        // the unit index is read as a guardian type.
                        Both(costume.UnitType == T.Unit.Type.마스터
                            ? Master.GetId(costume.CostumeIndex)
                            : Portrait((GuardianType)costume.UnitIndex, costume.CostumeIndex), Grade.Normal);
                        break;
                    case Msg.성물_레벨:
                        Both(Relic.Get(Ask.Msg.MsgTypeAndMsgCountToRelicLevelResult(type, count).RelicType), Grade.Normal);
                        break;
                    default:
                        // The image may still show a stone from another letter.
                        if (icon is not null) icon.Picture = null;
                        // These kinds have no separate item icon: the frame image shows the
                        // picture, whose index is the number of the message type.
                        Show(frame, Id.ToId(GetSpriteAtMainUI.UIPanelList__IconPost, (int)type));
                        break;
                }

                void Both(int spriteId, Grade grade)
                {
                    Show(icon, spriteId);
                    SetFrame(grade, frame);
                }
            }

            static int Portrait(GuardianType type, int costume = 0) =>
                Id.ToId(GetSpriteAtMainUI.UIPanelList__IconGuardian, type, costume, silhouette: false);

            /// <summary>
            /// The four gacha types have fixed banners in another group of sprites. Any other type
            /// uses its own number as the index, so a new type needs a store icon with that number
            /// or a case here.
            /// </summary>
            public static Sprite? GetIconStore(T.Storage.StoreItemType type) => global::R.UI.Sprite(type switch
            {
                T.Storage.StoreItemType.시즌_코스튬_가챠 => Id.ToId(GetSpriteAtExtend.UIPanelList__BannerGacha, 1),
                T.Storage.StoreItemType.스페셜_가디언_가챠 => Id.ToId(GetSpriteAtExtend.UIPanelList__BannerGacha, 2),
                T.Storage.StoreItemType.리턴_코스튬_가챠 => Id.ToId(GetSpriteAtExtend.UIPanelList__BannerGacha, 3),
                T.Storage.StoreItemType.이벤트_가챠 => Id.ToId(GetSpriteAtExtend.UIPanelList__BannerGacha, 4),
                _ => Id.ToId(GetSpriteAtMainUI.UIPanelList__IconStore, (int)type),
            });
        }
    }
}
