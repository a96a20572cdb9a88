using System.Collections;
using PirelKettricCodeGenerator;
using T;
using T.Option;
using T.SubId;

namespace R;

/// The texts of the game in the selected language.
/// Screens select a text by name: Say(Common.Voice), Say(LangGuardian.Name, 7), or Say(Raid.RaidAccept).With(3, 10) to insert values. Such
/// a text changes with the language, and so does Text.Verbatim(C.Ui.SpaceFormat).With(...) with texts in it. The methods called Text return
/// plain strings, which do not change. Text.Number(1350) shows 1,350, and can be called in every frame.
/// Colours in texts (<color=#F8E9A0>, C.Ui.Yellow) are made for dark windows. On paper they are darkened automatically.
public static partial class Lang
{
    internal const int Costumes = 10;
    const int VoicesPerCostume = 3;

    public static Data? gData;

    /// Indexed by the main type and the sub type of a text's id.
    public static string[]?[]?[] SubTypeWithIndexToLangData = [];

    static SupportLanguge _supportLanguge;

    /// The selected language.
    public static SupportLanguge Current => _supportLanguge;

    public static void StaticInit()
    {
        // English is used if the texts of the language cannot be read.
        if (!Reset(Api.Query.Language, true)) Reset(SupportLanguge.US, true);
    }

    /// Reads the texts of another language. If that fails, the old ones stay and false is returned.
    public static bool Reset(SupportLanguge supportLang, bool forceReset)
    {
        if (!forceReset && supportLang == _supportLanguge) return false;
        try
        {
            var data = Read(SJSON.Load(Shipped.Bytes($"Language/{supportLang}/Lang.txt")));
            (gData, SubTypeWithIndexToLangData, _supportLanguge) = (data, Index(data), supportLang);
            var language = Language.Of(supportLang);
            Font.Use(language);
            global::Engine.Text.LanguageChanged(language?.DecimalComma == true);
            return true;
        }
        catch (Exception failure)
        {
            Dev.LogErrorFormat("The texts of {0} cannot be read: {1}", supportLang, failure.Message);
            return false;
        }
    }

    static Data Read(Dictionary<string, object?> file)
    {
        var data = new Data();
        foreach (var group in typeof(Data).GetFields())
        {
            var tables = (IDictionary)(file.GetValueOrDefault(group.Name) ?? throw new FormatException($"{group.Name} is missing"));
            foreach (var table in group.FieldType.GetFields())
            {
                var texts = (IList)(tables[table.Name] ?? throw new FormatException($"{group.Name}.{table.Name} is missing"));
                table.SetValue(group.GetValue(data), texts.Cast<string>().ToArray());
            }
        }
        return data;
    }

    static string[]?[]?[] Index(Data data)
    {
        var index = new string[]?[]?[(int)Id.MainType.End];
        foreach (var group in typeof(Data).GetFields())
        {
            var tables = typeof(LangUI).Assembly.GetType($"{typeof(LangUI).Namespace}.{group.Name}")!;
            index[(int)Enum.Parse<Id.MainType>(group.Name)] = Array.ConvertAll(Enum.GetNames(tables), name =>
                (string[]?)group.FieldType.GetField(name)?.GetValue(group.GetValue(data)));
        }
        return index;
    }

    // These return a message in place of a missing text.

    public static string Text(string[]? container, int index) =>
        container is null ? "Lang 초기화 안됨" : (uint)index < container.Length ? container[index] : "Lang의 index가 경계 범위를 넘었다.";

    public static string Text(string[]?[]? containerRoot, int containerIndex, int index) =>
        containerRoot is null ? "containerRoot가 없다"
        : (uint)containerIndex < containerRoot.Length ? Text(containerRoot[containerIndex], index)
        : "containerIndex가 경계 범위를 없다";

    public static int TextLength(string[]? container) => container?.Length ?? 0;
    public static int TextLength(string[]?[]? containerRoot, int containerIndex) =>
        containerRoot is not null && (uint)containerIndex < containerRoot.Length ? TextLength(containerRoot[containerIndex]) : 0;

    internal static string[]?[]? Group(Id.MainType type) =>
        (uint)type < SubTypeWithIndexToLangData.Length ? SubTypeWithIndexToLangData[(int)type] : null;

    public static string Text(T.Lang.UI.Common value) => Text(gData?.LangUI.Common, (int)value % 1000);
    public static string Text(T.Lang.UI.Ranking value) => Text(gData?.LangUI.Ranking, (int)value);
    public static string Text(LangMaster value, int index) => Text(Group(Id.MainType.LangMaster), (int)value, index);
    public static string Text(LangEquip value, int index) => Text(Group(Id.MainType.LangEquip), (int)value, index);
    public static string Text(LangGuardian value, int index) => Text(Group(Id.MainType.LangGuardian), (int)value, index);
    public static string Text(LangMBoss value, int index) => Text(Group(Id.MainType.LangMBoss), (int)value, index);
    public static string Text(LangMBossHigh value, int index) => Text(Group(Id.MainType.LangMBossHigh), (int)value, index);
    public static string Text(LangMonster value, int index) => Text(Group(Id.MainType.LangMonster), (int)value, index);
    public static string Text(LangMimic value, int index) => Text(Group(Id.MainType.LangMimic), (int)value, index);
    public static string Text(LangChampion value, int index) => Text(Group(Id.MainType.LangChampion), (int)value, index);
    public static string Text(LangStory value, int index) => Text(Group(Id.MainType.LangStory), (int)value, index);
    public static string Text(LangSeasonCostume value, int index) => Text(Group(Id.MainType.LangSeasonCostume), (int)value, index);
    public static string Text(LangStoreItem value, int index) => Text(Group(Id.MainType.LangStoreItem), (int)value, index);

    public static string Text(LangMasterCostume value, int index, int costumeIndex) =>
        Text(Group(Id.MainType.LangMasterCostume), (int)value, index * Costumes + costumeIndex);
    public static string Text(LangGuardianCostume value, int index, int costumeIndex) =>
        Text(Group(Id.MainType.LangGuardianCostume), (int)value, index * Costumes + costumeIndex);

    /// Returns the number of lines in a step of the tutorial.
    public static int TextLength(LangTutorial value) => TextLength(Group(Id.MainType.LangTutorial), (int)value);

    /// Returns what a character says. "voiceIndex" starts at 1.
    public static string CostumeVoiceText(T.Unit.Type unitType, int unitIndex, int costumeIndex, int voiceIndex)
    {
        var place = (unitIndex * Costumes + costumeIndex) * VoicesPerCostume + voiceIndex - 1;
        return unitType switch
        {
            T.Unit.Type.스토리 => Text(LangStory.UnitVoice, unitIndex * VoicesPerCostume + voiceIndex - 1),
            T.Unit.Type.마스터 => Text(Group(Id.MainType.LangMasterCostume), (int)LangMasterCostume.CostumeVoice, place),
            T.Unit.Type.가디언 => Text(Group(Id.MainType.LangGuardianCostume), (int)LangGuardianCostume.CostumeVoice, place),
            _ => "",
        };
    }
}
