/*
 * Holds the texts of one language as groups of string tables, which Lang fills and finds by
 * reflection. Lang.Read goes through the public fields of Data and of each group and copies the
 * table of the same name from the language file; one missing name makes the whole load fail.
 * Lang.Index then places each group by its entry in Id.MainType, and its tables in the order of
 * the enum with the group's name. A new group therefore needs an entry in the file, in Id.MainType
 * and an enum of its own.
 */
namespace R;

public static partial class Lang
{
    /// The texts of one language. Groups and tables are read by the names of these fields.
    public sealed class Data
    {
        /// <summary>
        /// Each group must exist before reading starts, since Read sets the tables on the object
        /// already in the field and creates none itself.
        /// </summary>
        public UIData LangUI = new();
        public MenuInfoData LangMenuInfo = new();
        public AchievementData LangAchievement = new();
        public MasterData LangMaster = new();
        public RelicData LangRelic = new();
        public EquipData LangEquip = new();
        public UnitData LangUnit = new();
        public ETCData LangETC = new();
        public GuardianData LangGuardian = new();
        public MBossData LangMBoss = new();
        public MBossHighData LangMBossHigh = new();
        public MonsterData LangMonster = new();
        public MimicData LangMimic = new();
        /// <summary>
        /// Lookups use the field name, LangChampion, so the different spelling of its type has no
        /// effect.
        /// </summary>
        public CampionData LangChampion = new();
        public DeathData LangDeath = new();
        public StoryData LangStory = new();
        public MessageData LangMessage = new();
        public MasterCostumeData LangMasterCostume = new();
        public GuardianCostumeData LangGuardianCostume = new();
        public SeasonCostumeData LangSeasonCostume = new();
        public StoreItemData LangStoreItem = new();
        public ExplorationData LangExploration = new();
        public GuideData LangGuide = new();
        public TutorialData LangTutorial = new();
        public BienesData LangBienes = new();
        public SkillStoneData LangSkillStone = new();

        public sealed class UIData
        {
            /// <summary>
            /// Lang.Text reads Common and Ranking straight from gData, without the index. For
            /// Common it takes the value modulo 1000, so 2005 gives row 5.
            /// </summary>
            public string[]? Common, Raid, Reprint, Ranking, CheckNickName, CheckCoupon, CostumeState, AlertMessage, ToastMessage;
            public string[]? ExpeditionExplain, BingoEvent, XMasEvent, Guide, GuideExplain, GameTip, TutorialMessage;
        }

        public sealed class MenuInfoData
        {
            public string[]? Guardian, Servant, Relic, SkillStone;
        }

        public sealed class AchievementData
        {
            public string[]? Achievement, Mission, EventAchievement, SeasonMission, ChallengeMission, CultivateMission;
        }

        public sealed class MasterData
        {
            public string[]? Name, Detail, SkillName, SkillDetail, BlessingName, BlessingDetail, MagicStickName, MagicStickDetail;
            public string[]? BuffName, BuffDetail, BuffActive;
        }

        public sealed class RelicData
        {
            /// <summary>
            /// The row is the number of the relic's type, except where GetRelicRow picks row 43 for
            /// Explain.
            /// </summary>
            public string[]? Name, Explain;
        }

        public sealed class EquipData
        {
            public string[]? Grade;
        }

        public sealed class UnitData
        {
            public string[]? Race, Property, Type;
        }

        public sealed class ETCData
        {
            public string[]? Content;
        }

        public sealed class GuardianData
        {
            public string[]? Name, SkillName, SkillDetail, Grade, Scale, ScaleSkillName, ScaleSkillDetail;
        }

        public sealed class MBossData
        {
            public string[]? Name, Detail, Script;
        }

        public sealed class MBossHighData
        {
            public string[]? Name, Detail, Script;
        }

        public sealed class MonsterData
        {
            public string[]? Name;
        }

        public sealed class MimicData
        {
            public string[]? Name;
        }

        public sealed class CampionData
        {
            public string[]? Name, ServantRaid;
        }

        public sealed class DeathData
        {
            public string[]? Name;
        }

        public sealed class StoryData
        {
            /// <summary>
            /// UnitVoice has three rows for each unit: unit 4 with voice 2 is row 4 * 3 + 2 - 1 =
            /// 13.
            /// </summary>
            public string[]? Name, Detail, UnitStory, UnitVoice, MainTitle, MainScript, SubTitle, SubScript, SubPlace;
        }

        public sealed class MessageData
        {
            public string[]? Name, Purpose;
        }

        public sealed class MasterCostumeData
        {
            /// <summary>
            /// Title has ten rows for each unit, one for each costume, so unit 2 with costume 1 is
            /// row 21. CostumeVoice has three rows for each of those: voice 3 is row 21 * 3 + 3 - 1
            /// = 65.
            /// </summary>
            public string[]? Title, Explain, CostumeStory, CostumeVoice;
        }

        public sealed class GuardianCostumeData
        {
            public string[]? Title, Explain, CostumeStory, CostumeVoice;
        }

        public sealed class SeasonCostumeData
        {
            public string[]? Detail;
        }

        public sealed class StoreItemData
        {
            public string[]? Title, Explain;
        }

        public sealed class ExplorationData
        {
            public string[]? Title, Alert;
        }

        public sealed class GuideData
        {
            public string[]? Title, Explain;
        }

        public sealed class TutorialData
        {
            /// <summary>
            /// One table is one step, and its length is the number of lines. The order here does
            /// not matter: the enum LangTutorial decides where Step08_1 stands in the index.
            /// </summary>
            public string[]? None, Step01, Step02, Step03, Step04, Step05, Step06, Step07, Step08, Step08_1, Step09;
            public string[]? Step10, Step11, Step12, Step13, Step14, Step15, Step16, Step17, Step18, Step19;
            public string[]? Step20, Step21, Step22, Step23, Step24, Step25, Step26, Step27, Step28;
        }

        public sealed class BienesData
        {
            public string[]? Title, Explain;
        }

        public sealed class SkillStoneData
        {
            public string[]? Title, Explain;
        }
    }
}
