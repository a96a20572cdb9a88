/*
 * Chooses a voice line, builds the name of its sound and plays it on the single voice source.
 * Lines in the lobby also show a balloon, which appears even if there is no sound. OnFrame then
 * calls CheckBalloon until the balloon is hidden, and no other lobby line is chosen before that.
 * StopVoice ends a line early, but only for the type that was started last.
 */
using Type = T.Unit.Type;

namespace S;

// Only one voice plays at a time. Others are ignored until it ends.
public sealed partial class SoundManager
{
    const float SilentBalloonSeconds = 2;

    /// Number of lines that a character has in the lobby for each costume. A balloon shows the text.
    const int CostumeLines = 5;

    /// <summary>
    /// The type of the voice started last. It is not cleared when the voice ends by itself, so it
    /// does not tell whether one is playing.
    /// </summary>
    VoiceType voiceType = VoiceType.None;

    /// The last line in the lobby, which is not repeated directly.
    int voiceIndex = -1;
    /// <summary>
    /// checkVoice is true while a balloon is shown; haveVoice tells whether the last accepted line
    /// had sound.
    /// </summary>
    bool checkVoice, haveVoice;
    float checkTime;

    /// <summary>
    /// If false, PlayVoice starts no sound, but lobby lines still show their balloon.
    /// </summary>
    static bool HasVoices => KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo;

    public void PlayVoice(VoiceType vType, Type unitType, int unitIndex, int index)
    {
        if (_voice.IsPlaying) return;
        voiceType = VoiceType.None;
        // For guardians, an index of 0 or 1 names the costume. It must be read here, because the
        // switch may replace the index.
        var costume = HasVoices && unitType == Type.가디언 && index < 2 ? index : 0;
        switch (vType)
        {
            case VoiceType.Start:
                index = Clock.UtcNow.ToLocalTime().Hour is >= 5 and < 20 ? Dq.RandomNumbers.Source.Next(1, 5) : 5;
                break;
            case VoiceType.Costume when G.IsLobbyOpen && !checkVoice && unitType is Type.마스터 or Type.가디언:
                index = ChooseLobbyLine() + 10 * costume;
                break;
            case VoiceType.Profile:
                index = 1;
                break;
            case VoiceType.StageAndRaid or VoiceType.SkillStone when !G.IsLobbyOpen && !G.StoryView:
            case VoiceType.PirelSkill or VoiceType.Emotion when !G.IsLobbyOpen:
                break;
            default:
                return;
        }
        var speaker = unitType switch
        {
            Type.가디언 => "guardian",
            Type.스토리 => "story",
            _ => "master",
        };
        // Unit 3, a type with the number 2 and index 13 give 302013, padded to seven digits:
        // 0302013. An index of 1000 or more would run into the digits of the type.
        haveVoice = HasVoices && StartVoice($"{speaker}_{unitIndex * 100_000 + (int)vType * 1000 + index:D7}");
        if (haveVoice) voiceType = vType;
        if (vType != VoiceType.Costume) return;
        // The balloon gets the plain line from 1 to 5 and the costume separately, not the combined
        // index.
        Api.Events.AddEvent(E.BalloonMessage.GetFromPool(unitType, unitIndex, costume, voiceIndex, haveVoice));
        checkVoice = true;
        checkTime = 0;
    }

    int ChooseLobbyLine()
    {
        var line = Dq.RandomNumbers.Source.Next(1, voiceIndex > 0 ? CostumeLines : CostumeLines + 1);
        return voiceIndex = voiceIndex > 0 && line >= voiceIndex ? line + 1 : line;
    }

    bool StartVoice(string name)
    {
        // An unknown name or a missing sound returns false and leaves the source as it was.
        if (KZ.K.Voice.GetByName(name) is not (not KZ.K.Voice.E.None and var key) || KZ.R.Voice.Get(key) is not { } line) return false;
        _voice.Sound = line;
        _voice.Play();
        return true;
    }

    public void StopVoice(VoiceType vType)
    {
        if (vType != voiceType || vType == VoiceType.None) return;
        _voice.Stop();
        // Forgets the last line, so the next draw is again from all five.
        voiceIndex = -1;
        voiceType = VoiceType.None;
        if (vType == VoiceType.Costume && checkVoice) HideBalloon();
    }

    /// Hides the balloon when the voice ends, or after SilentBalloonSeconds if there is no voice.
    void CheckBalloon()
    {
        // Another voice may have started on the same source since, so a playing source alone does
        // not prove that the lobby line is still being spoken.
        var isOver = haveVoice
            ? !_voice.IsPlaying || voiceType != VoiceType.Costume
            : (checkTime += Clock.Delta) >= SilentBalloonSeconds;
        if (isOver) HideBalloon();
    }

    void HideBalloon()
    {
        checkVoice = false;
        Api.Events.AddEvent(E.BalloonMessage.GetFromPool());
    }
}
