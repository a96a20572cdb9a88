using T.Dq;
using static T.IDqData;

/// The player's current records, and copies with the values that the server has. The differences are sent with the next backup.
/// A save has twelve records with flat, named values. Each has a short list in game/userdata, from which src/codegen generates its class:
///
///     T.Ud.Storage Ud_Storage
///         client long Gold
///         server int Inventory{1..100} = NoEquipment from 0
///
/// "client" and "server" tell which of them changes a value. Braces stand for several values, here Inventory1 to Inventory100, with
/// GetInventory(index) and SetInventory(index, value). Records.Record copies, compares, merges, reads and writes the values of all records.
/// Code for a single record is in a file with its name, beside its list.
/// T.DqData.Get(kind) returns the current record. Loading changes its values and never replaces it. Dq.Json writes and reads the JSON of
/// records, packets and tables. The local server uses all of this, too. So nothing in game/userdata may use the engine or the running game,
/// the time comes from Dq.UtcClock and random numbers from Dq.RandomNumbers.
/// Screens and rules get the state of the running game from Api.Query, which returns neutral values as long as a manager does not exist.
public sealed partial class UserData : S.Manager<UserData>
{
    static bool _isPaused;

    /// Whether the game is paused while an advert covers it.
    public bool usePauseOverride = true;

    public readonly T.Ud.Master OldMasterValue = new();
    public readonly T.Ud.Map OldMapValue = new();
    public readonly T.Ud.Storage OldStorageValue = new();
    public readonly T.Ud.Guardians OldGuardiansValue = new();
    public readonly T.Ud.Achievements OldAchievementsValue = new();
    public readonly T.Ud.Relics OldRelicsValue = new();
    public readonly T.Ud.SkillStorage OldSkillStorageValue = new();
    public readonly T.Ud.CostumeState OldCostumeStateValue = new();
    public readonly T.Ud.Reprint OldReprintValue = new();

    /// Sends the whole save to the server and waits for the response, because the game may end right after.
    public static Action? BackUpNow { get; set; }

    public static T.Ud.Master MasterValue => GetCurrent<T.Ud.Master>(Kind.Ud_Master);
    public static T.Ud.Map MapValue => GetCurrent<T.Ud.Map>(Kind.Ud_Map);
    public static T.Ud.Storage StorageValue => GetCurrent<T.Ud.Storage>(Kind.Ud_Storage);
    public static T.Ud.Server ServerValue => GetCurrent<T.Ud.Server>(Kind.Ud_Server);
    public static T.Ud.Guardians GuardiansValue => GetCurrent<T.Ud.Guardians>(Kind.Ud_Guardian);
    public static T.Ud.Achievements AchievementsValue => GetCurrent<T.Ud.Achievements>(Kind.Ud_Achievement);
    public static T.Ud.Relics RelicsValue => GetCurrent<T.Ud.Relics>(Kind.Ud_Relic);
    public static T.Ud.SkillStorage SkillStorageValue => GetCurrent<T.Ud.SkillStorage>(Kind.Ud_SkillStorage);
    public static T.Ud.CostumeState CostumeStateValue => GetCurrent<T.Ud.CostumeState>(Kind.Ud_CostumeState);
    public static T.Ud.Reprint ReprintValue => GetCurrent<T.Ud.Reprint>(Kind.Ud_Reprint);
    public static T.Ud.Post PostValue => GetCurrent<T.Ud.Post>(Kind.Ud_Post);

    static TRecord GetCurrent<TRecord>(Kind kind) where TRecord : T.IDqData => (TRecord)T.DqData.Get(kind)!;

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        Start(Begin());
    }

    static IEnumerator<Pause> Begin()
    {
        yield return Pause.Frame;
        Api.Events.AddEvent(E.LoadUserData.GetFromPool());
    }

    /// Updates the copies, because the server now has all changes.
    public static void OldAssign(bool useSave)
    {
        if (InstanceOrNull is { } userData)
        {
            T.IDqData[] copies =
            [
                userData.OldMasterValue, userData.OldMapValue, userData.OldStorageValue, userData.OldGuardiansValue,
                userData.OldAchievementsValue, userData.OldRelicsValue, userData.OldSkillStorageValue, userData.OldCostumeStateValue,
                userData.OldReprintValue,
            ];
            foreach (var copy in copies) copy.Assign(T.DqData.Get(copy.GetKind())!, AssignPolicy.Full);
        }
        if (!useSave) return;
        Utl.DqData.SaveAllUserDataAtDisk();
        Preferences.Flush();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Loop.Platform.Paused += OnPaused;
    }

    protected override void OnDestroy() => Loop.Platform.Paused -= OnPaused;

    /// Called when the game is hidden or resumed. A hidden game may be ended, so everything is saved.
    void OnPaused(bool pause)
    {
        if (UI.G.ViewAds)
        {
            if (!usePauseOverride || pause == _isPaused) return;
            Dev.Log(pause ? "App was paused." : "App was resumed.");
            PauseOverride(pause);
        }
        else if (pause && !G.IsRebirth) SaveEverything();
    }

    /// Saves everything on this device and the server. Before the player has entered the game, only the preferences are written.
    internal static void SaveEverything()
    {
        Preferences.Flush();
        if (!G.IsLoginSuccess || !Dq.Starter.IsPlaying) return;
        Api.Game.OnApplicationQuite();
        BackUpNow?.Invoke();
        Preferences.Flush();
    }

    public static void PauseOverride(bool pause)
    {
        Dev.Log(pause ? "Pause game while ad is shown." : "Resume game after ad is closed.");
        SoundOutput.Volume = Clock.Scale = pause ? 0 : 1;
        _isPaused = pause;
    }
}
