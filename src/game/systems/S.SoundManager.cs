/*
 * Owns one sound source for each track and effect and one for voices, all created in OnCreate.
 * ChangePlay only notes the old and the new track and sets isFade; the volumes then move in Fade,
 * which OnFrame calls until the new track is at full volume or there is silence. Effects start at
 * once and do not affect the music. SetVolume applies the player's options to the sources.
 */
namespace S;

/// Plays all music, effects and voices.
public sealed partial class SoundManager : Manager<SoundManager>
{
    /// <summary>
    /// The fade is a share of the chosen volume, like the maximum, so its length does not depend on
    /// the option: .15 / .35, or about 0.43 seconds down and the same up.
    /// </summary>
    const float MusicFactor = .15f, FadePerSecond = .35f, StarFactor = .66f;

    /// The volume of each effect, indexed by SFXType.
    static readonly float[] s_effectVolumes =
    [
        .33f, .33f, .33f, .33f, .22f, .46f, .66f, .66f, .33f, .33f, .33f, .66f, .33f, .33f,
        .33f, .33f, .33f, .22f, .66f, StarFactor, .46f,
    ];

    readonly SoundSource[] _music = new SoundSource[(int)BGMType.End], _effects = new SoundSource[(int)SFXType.End];
    readonly SoundSource _voice = new();

    float bgmVolume = 1, sfxVolume = 1, starVolume = 1, voiceVolume = 1;

    /// The music that fades out, and the music that follows.
    BGMType beforeBGM = BGMType.None, afterBGM = BGMType.None;
    /// <summary>
    /// True while Fade still has work to do.
    /// </summary>
    bool isFade;

    /// The music that was playing when all sound was paused. No other sound starts while this is set.
    BGMType tempPause = BGMType.None;

    /// <summary>
    /// These return 0 as long as there is no instance.
    /// </summary>
    public static float BGMVolume => InstanceOrNull?.bgmVolume ?? 0;
    public static float SFXVolume => InstanceOrNull?.sfxVolume ?? 0;
    public static float StarVolume => InstanceOrNull?.starVolume ?? 0;
    public static float VoiceVolume => InstanceOrNull?.voiceVolume ?? 0;

    float GetMaxBGMVolume => bgmVolume * MusicFactor;
    /// <summary>
    /// The table needs an entry for each SFXType before End; a new type without one would fail in
    /// OnCreate.
    /// </summary>
    float GetSFXVolume(SFXType type) => s_effectVolumes[(int)type] * (type == SFXType.ShootingStar ? starVolume : sfxVolume);

    protected override void OnCreate()
    {
        base.OnCreate();
        // Music starts silent and is raised by Fade. Lobby and EnableBtn must have the value 0,
        // because ChangePlay and SetVolume go through the arrays from 0 and expect a source in
        // each place.
        for (var type = BGMType.Lobby; type < BGMType.End; type++) _music[(int)type] = Add($"bgm_{type}", 0, repeats: true);
        for (var type = SFXType.EnableBtn; type < SFXType.End; type++)
            _effects[(int)type] = Add($"sfx_{type}", GetSFXVolume(type), repeats: false);
        Object!.Add(_voice);
    }

    SoundSource Add(string name, float volume, bool repeats) =>
        Object!.Add(new SoundSource { Sound = Resources.Get<Sound>($"Sounds/{name}"), Volume = volume, Repeats = repeats });

    protected override void OnFrame()
    {
        if (isFade) Fade();
        if (checkVoice) CheckBalloon();
    }

    /// Fades to other music, or to silence for None.
    public void ChangePlay(BGMType type)
    {
        if (tempPause != BGMType.None) return;
        // Asking for the current track again starts no new fade, but the loop below still starts
        // its source if it has stopped.
        if (type != afterBGM)
        {
            // A change in the middle of a fade drops the oldest track: if Field is fading out for
            // Boss and None is requested, Boss becomes the old track and the loop silences Field
            // at once.
            beforeBGM = afterBGM;
            afterBGM = type;
            isFade = true;
        }
        for (var i = 0; i < _music.Length; i++)
        {
            var source = _music[i];
            if (i == (int)beforeBGM || i == (int)afterBGM)
            {
                if (!source.IsPlaying) source.Play();
            }
            else if (source.IsPlaying) Silence(source);
        }
    }

    static void Silence(SoundSource source)
    {
        source.Volume = 0;
        source.Stop();
    }

    /// Called once a frame. The old music fades out completely before the new one starts.
    void Fade()
    {
        var change = bgmVolume * FadePerSecond * Clock.Delta;
        if (beforeBGM != BGMType.None && _music[(int)beforeBGM] is { Volume: > 0 } old)
        {
            // The cap matters if the option was lowered in the meantime. With the music turned off
            // it gives 0, and the old track stops in this frame.
            old.Volume = Math.Max(0, Math.Min(GetMaxBGMVolume, old.Volume) - change);
            if (old.Volume == 0) old.Stop();
            // Even in the frame in which the old track stops, the new one waits for the next call.
            return;
        }
        if (afterBGM == BGMType.None)
        {
            isFade = false;
            return;
        }
        var next = _music[(int)afterBGM];
        // ChangePlay has already started this source silently. Playing it again at volume 0 lets
        // the music be heard from its beginning.
        if (next.Volume == 0) next.Play();
        next.Volume = Math.Min(GetMaxBGMVolume, next.Volume + change);
        // With the option at 0, the maximum is 0 too, and the fade ends at once.
        isFade = next.Volume < GetMaxBGMVolume;
    }

    /// Plays the effect from its start, even if it is already playing.
    public void PlaySFX(SFXType type)
    {
        if (tempPause == BGMType.None) _effects[(int)type].Play();
    }

    void SetVolume(T.Option.OptionType type, float value)
    {
        switch (type)
        {
            case T.Option.OptionType.SFX:
                sfxVolume = value;
                // This includes the ShootingStar effect, whose volume stays the same because
                // GetSFXVolume takes starVolume for it.
                for (var i = 0; i < _effects.Length; i++) _effects[i].Volume = GetSFXVolume((SFXType)i);
                break;
            case T.Option.OptionType.BGM:
                bgmVolume = value;
                // During a fade the volume is not set here, since that would make it jump. Fade
                // reads the new maximum in its next call.
                if (afterBGM != BGMType.None && !isFade) _music[(int)afterBGM].Volume = GetMaxBGMVolume;
                break;
            case T.Option.OptionType.ShootingStar:
                starVolume = value;
                _effects[(int)SFXType.ShootingStar].Volume = GetSFXVolume(SFXType.ShootingStar);
                break;
            case T.Option.OptionType.Voice:
                _voice.Volume = voiceVolume = value;
                break;
        }
    }
}
