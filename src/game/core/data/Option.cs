/*
 * Holds each option as a public field with a default, and reads or sets it by its OptionType.
 * LowMode has no field of its own: both methods map it to Optimization.
 */
using T.Option;

namespace T.Ld;

/// The player's options, which are stored on the device.
public sealed class Option
{
    public SupportLanguge SupportLanguge;
    public Optimization Optimization;
    public bool IsBgmOn = true, IsSfxOn = true, IsPushMsg = true, IsVibrate = true;
    public bool IsDamageClip = true, IsShootingStar = true, IsVoice = true;
    public float BgmVolume = 1, SfxVolume = 1, StarVolume = 1, VoiceVolume = 1;

    /// Options without a volume, in the order in which their events are posted at the start.
    public static readonly OptionType[] Switches = [OptionType.PushMsg, OptionType.Vibrate, OptionType.LowMode, OptionType.DamageClip];

    /// <summary>
    /// Volumes do not count: BGM with BgmVolume 0 is still on.
    /// </summary>
    public bool IsOn(OptionType type) => type switch
    {
        OptionType.SFX => IsSfxOn,
        OptionType.BGM => IsBgmOn,
        OptionType.PushMsg => IsPushMsg,
        OptionType.Vibrate => IsVibrate,
        OptionType.LowMode => Optimization == Optimization.Low,
        OptionType.DamageClip => IsDamageClip,
        OptionType.ShootingStar => IsShootingStar,
        OptionType.Voice => IsVoice,
        _ => false,
    };

    /// <summary>
    /// Handles the types in Switches; SFX, BGM, ShootingStar and Voice change nothing here.
    /// </summary>
    public void SetSwitch(OptionType type, bool on)
    {
        switch (type)
        {
            case OptionType.PushMsg: IsPushMsg = on; break;
            case OptionType.Vibrate: IsVibrate = on; break;
            // Off overwrites whatever Optimization held with Default, even if it was not Low.
            case OptionType.LowMode: Optimization = on ? Optimization.Low : Optimization.Default; break;
            case OptionType.DamageClip: IsDamageClip = on; break;
        }
    }
}
