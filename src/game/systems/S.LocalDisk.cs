/*
 * Keeps the options in memory and mirrors them to the device as one JSON text under a single key.
 * OnCreate loads them or sets up defaults, and the first frame announces the volumes and switches
 * as SetOption events. Once listening has begun, Change takes such events from elsewhere, updates
 * OptionValue and saves it.
 */
using System.Text.Json;
using T.Option;

namespace S;

/// The player's options, stored on this device.
public sealed partial class LocalDisk : Manager<LocalDisk>
{
    static readonly string s_key = Casting.TypeToDiskKey(typeof(LocalDisk));

    public T.Ld.Option OptionValue { get; private set; } = new();

    /// <summary>
    /// The device's tag must equal a listed tag exactly; without a match the language is US.
    /// </summary>
    public static SupportLanguge DefaultSystemLanguage() =>
        Array.Find(Language.All, static language => language.Tag == Device.Language)?.Kind ?? SupportLanguge.US;

    /// <summary>
    /// Writes nothing while there is no instance, so OnCreate relies on being registered by the
    /// time it saves.
    /// </summary>
    public static void SaveOptionAtDisk()
    {
        if (InstanceOrNull is { } disk) Api.Disk.SetString(s_key, Dq.Json.ToJson(disk.OptionValue));
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        // Missing, empty and unreadable text all arrive here as null. The defaults are then saved
        // at once, which replaces text that could not be read.
        if (ReadStoredOption() is { } option) OptionValue = option;
        else
        {
            OptionValue.SupportLanguge = DefaultSystemLanguage();
            SaveOptionAtDisk();
        }
    }

    /// Returns the stored options, or null if there are none or they cannot be read.
    public static T.Ld.Option? ReadStoredOption()
    {
        var text = Api.Disk.GetString(s_key, "");
        if (text.Length == 0) return null;
        try
        {
            return Dq.Json.ToObject<T.Ld.Option>(text);
        }
        catch (JsonException failure)
        {
            Log.Error(s_key, failure);
            return null;
        }
    }

    protected override void OnFirstFrame() => Start(Begin());

    /// Posts all options. Listening starts two frames later, so that the manager does not receive these events itself.
    IEnumerator<Pause> Begin()
    {
        PostOption(OptionType.SFX, OptionValue.SfxVolume);
        PostOption(OptionType.BGM, OptionValue.BgmVolume);
        PostOption(OptionType.ShootingStar, OptionValue.StarVolume);
        PostOption(OptionType.Voice, OptionValue.VoiceVolume);
        foreach (var type in T.Ld.Option.Switches) Api.Events.AddEvent(E.SetOption.GetFromPool(type, OptionValue.IsOn(type)));
        yield return Pause.Frame;
        yield return Pause.Frame;
        base.OnFirstFrame();
    }

    static void PostOption(OptionType type, float value) => Api.Events.AddEvent(E.SetOption.GetFromPool(type, value));

    protected override void Listen(T.GameObjectEvents events) => events.Registe((E.SetOption e) => Change(e));

    void Change(E.SetOption e)
    {
        switch (e.Type)
        {
            case OptionType.SFX: OptionValue.SfxVolume = e.Value; break;
            case OptionType.BGM: OptionValue.BgmVolume = e.Value; break;
            case OptionType.ShootingStar: OptionValue.StarVolume = e.Value; break;
            case OptionType.Voice: OptionValue.VoiceVolume = e.Value; break;
            // Types other than the four volumes count as switches, and their state is in Enabled,
            // not in Value.
            default: OptionValue.SetSwitch(e.Type, e.Enabled); break;
        }
        SaveOptionAtDisk();
    }
}
