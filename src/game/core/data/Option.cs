using T.Option;

namespace T.Ld;

/// What the player has chosen in the options, kept on this device.
public sealed class Option
{
    public SupportLanguge SupportLanguge;
    public Optimization Optimization;
    public bool IsBgmOn = true, IsSfxOn = true, IsPushMsg = true, IsVibrate = true;
    public bool IsDamageClip = true, IsShootingStar = true, IsVoice = true;
    public float BgmVolume = 1, SfxVolume = 1, StarVolume = 1, VoiceVolume = 1;
}
