/*
 * Turns game events into music, effects and voices, mostly only while the lobby is closed. The
 * flag playBGM decides whether battle events may choose the music: Play sets it together with the
 * track, while a direct ChangePlay leaves it as it is. When a stage is cleared, HandleStageUpdate
 * fades to silence and clears the flag; either the finished update or the opening door sets it
 * again and brings music back. Volumes and fading are left to ChangePlay, PlaySFX and PlayVoice.
 */
using T.Map.Enemy;
using T.Map.Stage;
using T.Master;
using Produced = E.ProduceAnimState.Type;
using Result = E.PlayResult.Type;
using StageQuery = Api.Query.Stage;

namespace S;

// The events that play music, effects and voices.
public sealed partial class SoundManager
{
    /// True if the music changes with the battle.
    bool playBGM;

    /// <summary>
    /// The order matters. A special battle that starts with a boss wins over the region, and a
    /// reprint stage is judged only by its own boss region: outside it the result is Field,
    /// whatever IsBossRegion says. AwakenBoss counts only in a normal boss region.
    /// </summary>
    static BGMType BattleBGM =>
        StageQuery.Special.StartsWithBoss ? BGMType.ABoss
        : StageQuery.IsReprintStage ? StageQuery.IsReprintBossRegion ? BGMType.ABoss : BGMType.Field
        : !StageQuery.IsBossRegion ? BGMType.Field
        : StageQuery.AwakenBoss ? BGMType.ABoss : BGMType.Boss;

    protected override void Listen(T.GameObjectEvents events) => events
        .Registe((E.SetOption e) => SetVolume(e.Type, e.Value))
        .Registe((E.LogoOff _) => Play(BGMType.Lobby, followsBattle: false))
        .Registe((E.UpdateSceneStart e) => { if (e.IsUpdateType && Dq.Starter.IsPlaying) Begin(); })
        .Registe((E.UpdateAreaStatus _) =>
        {
            // The lobby ignores the door's events, so the music is enabled here. It starts when the lobby closes.
            if (G.IsLobbyOpen) playBGM = true;
            else if (playBGM) ChangePlay(BattleBGM);
        })
        .Registe((E.PlayBossThema _) =>
        {
            // Outside boss battles the event changes nothing, and the current track goes on.
            if (!G.IsLobbyOpen
                && playBGM
                && (StageQuery.Special.StartsWithBoss || StageQuery.IsReprintStage || StageQuery.IsBossRegion))
                ChangePlay(BattleBGM);
        })
        .Registe((E.ShowGameLobby e) =>
        {
            // The lobby's music leaves playBGM alone. On closing, the battle music returns only if
            // the flag was set before or meanwhile; otherwise the lobby's track stays.
            if (e.Show) ChangePlay(BGMType.room);
            else if (playBGM) ChangePlay(BattleBGM);
        })
        .Registe((E.PlayResult e) => { if (!G.IsLobbyOpen) PlayResultSound(e); })
        .Registe((E.UpdateStageStatus e) => { if (!G.IsLobbyOpen) HandleStageUpdate(e); })
        .Registe((E.EnemyDamagedEvent e) => PlayHitSound(e))
        .Registe((E.ButtonClick e) => { if (GetButtonSound(e.BtnClickType) is { } click) PlaySFX(click); })
        .Registe((E.PopupUIRequest e) =>
        {
            if (e.Type == E.WindowType.RaidResultWindow) PlaySFX(SFXType.RaidResult);
            if (e.Type == E.WindowType.MiniGameResultWindow) PlaySFX(SFXType.MiniGameResult);
        })
        .Registe((E.ProduceAnimState e) =>
        {
            // The item box can also be opened in the lobby, so its two states are heard there as
            // well. The door's states are not.
            if (!G.IsLobbyOpen || e.State is Produced.ItemBoxEffect or Produced.ItemBoxOpen) PlayAnimationSound(e.State);
        })
        .Registe((E.EnemyDead e) => { if (!G.IsLobbyOpen) PlaySFX(IsBoss(e.DeadEnemyKind) ? SFXType.BossDead : SFXType.EnemyDead); })
        .Registe((E.UpdateCash e) => { if (Dq.Starter.IsPlaying && e.Type == T.Cash.Type.Relic_Add) PlaySFX(SFXType.Rullet); })
        .Registe((E.ConfirmPopupRequest e) => { if (e.Type == E.ConfirmPopupType.FailedExploration) PlaySFX(SFXType.Failed); })
        .Registe((E.PlayCutIn e) => PlayCutInSound(e.Type))
        .Registe((E.PlaySkillStoneCutIn e) =>
        {
            if (!G.IsLobbyOpen) PlaySFX(SFXType.CutIn);
            // An empty place has no speaker. The number of the skill type serves as the index of
            // the voice line. In the lobby the line is not heard, because PlayVoice refuses
            // SkillStone there.
            if (UserData.SkillStorageValue.GetPartyMember(e.PartyIndex) is not 0 and var guardian)
                PlayVoice(VoiceType.SkillStone, T.Unit.Type.가디언, (int)guardian, (int)e.Type);
        })
        .Registe((E.PlayWarning _) =>
        {
            if (G.IsLobbyOpen) return;
            // Fades out without touching playBGM, so that PlayBossThema can start the boss music
            // after the warning.
            ChangePlay(BGMType.None);
            PlaySFX(SFXType.Warning);
        })
        .Registe((E.PlayVoice e) => PlayVoice(e.VoiceType, e.UnitType, e.UnitIndex, e.VoiceIndex))
        .Registe((E.StopVoice e) => StopVoice(e.VoiceType));

    /// <summary>
    /// The flag is set even if ChangePlay ignores the request during a pause, so later battle
    /// events still follow the latest wish.
    /// </summary>
    void Play(BGMType type, bool followsBattle)
    {
        playBGM = followsBattle;
        ChangePlay(type);
    }

    /// <summary>
    /// The flag is true even with the room music, so that closing the lobby leads on to the battle
    /// music.
    /// </summary>
    void Begin()
    {
        Play(Dq.Game.F.IsTutorialLock() ? BGMType.Field : BGMType.room, followsBattle: true);
    }

    void PlayResultSound(E.PlayResult e)
    {
        // Anything but Clear counts as lost, including GiveUp.
        var won = e.PlayType == Result.Clear;
        if (!HasVoices) PlaySFX(won ? SFXType.StageClear : SFXType.TimeOver);
        else if (!e.Minigame) PlayMainUnitVoice(VoiceType.StageAndRaid, won ? e.VoiceIndex : 3);
        else if (e.PlayType != Result.GiveUp) PlaySFX(won ? SFXType.StageClear : SFXType.TimeOver);
    }

    /// Plays a line of the character that the player has chosen as the main character.
    void PlayMainUnitVoice(VoiceType type, int index)
    {
        // The id holds both the type of the unit and its index, which PlayVoice needs separately.
        var unit = UserData.MasterValue.MainUnit;
        PlayVoice(type, (T.Unit.Type)Api.Id.IdToSubTypeIndex(unit), Api.Id.IdToIndex(unit), index);
    }

    /// Stops the music while the next stage is built. In a new land it starts again when the door opens.
    void HandleStageUpdate(E.UpdateStageStatus e)
    {
        // The update comes twice, first with IsFinish false and then true. The first fades the
        // music out, and the second may start it again.
        var clears = e.RemakeStageKind == RemakeStageKind.Clear;
        if (e.IsFinish)
        {
            // The theme is checked for the stage before CurrentStage: with CurrentStage 101 it is
            // stage 100. If that one ended a theme, playBGM stays false and the music waits for
            // DoorOpen.
            if (clears && !Dq.Ask.Map.IsThemeEndStage(e.CurrentStage - 1)) Play(BGMType.Field, followsBattle: true);
        }
        else if (clears || e.RemakeStageKind is RemakeStageKind.Rebirth or RemakeStageKind.ForceDevMove or { Battle.StartsWithBoss: true })
            Play(BGMType.None, followsBattle: false);
    }

    /// <summary>
    /// Only the response to a tap or a servant raid hit is heard. The hits of skill stones are sent
    /// as requests with other kinds, and so make no sound here.
    /// </summary>
    void PlayHitSound(E.EnemyDamagedEvent e)
    {
        if (e is { EventType: E.EnemyDamagedEvent.Type.Response, EnemyDamageKind: E.EnemyDamageKind.Tap or E.EnemyDamageKind.ServantRaid })
            PlaySFX(e.IsCritical ? SFXType.HitEnemyCritical : SFXType.HitEnemy);
    }

    /// <summary>
    /// Null means that the button is silent; the caller then skips PlaySFX.
    /// </summary>
    static SFXType? GetButtonSound(ButtonClickType type) => type switch
    {
        ButtonClickType.EnableButton => SFXType.EnableBtn,
        ButtonClickType.DisableButton => SFXType.DisableBtn,
        ButtonClickType.AchievementButton => SFXType.AchComplete,
        ButtonClickType.SellButton => SFXType.SellItem,
        ButtonClickType.SpecialButton => SFXType.ShootingStar,
        _ => null,
    };

    /// <summary>
    /// States without a case are silent, and so is DoorOpen while the game is not being played.
    /// </summary>
    void PlayAnimationSound(Produced state)
    {
        switch (state)
        {
            case Produced.DoorMove: PlaySFX(SFXType.StageDoorMove); break;
            case Produced.DoorClose: PlaySFX(SFXType.StageDoorClose); break;
            case Produced.ItemBoxEffect: PlaySFX(SFXType.RulletIn); break;
            case Produced.ItemBoxOpen:
                // The sound may be longer than its animation.
                _effects[(int)SFXType.RulletIn].Stop();
                PlaySFX(SFXType.Rullet);
                break;
            // The door also opens after a logout. The title screen then keeps its music.
            case Produced.DoorOpen when Dq.Starter.IsPlaying:
                // Clearing a stage has set this to false. From here on, battle events may choose
                // the music again.
                playBGM = true;
                // If the battle starts with a boss, the music is left to PlayBossThema.
                if (!StageQuery.Special.StartsWithBoss) ChangePlay(BattleBGM);
                break;
        }
    }

    static bool IsBoss(EnemyType type) =>
        type is EnemyType.GBoss or EnemyType.AGBoss or EnemyType.SeasonChampion or EnemyType.Senagel or EnemyType.ServantChampion;

    /// <summary>
    /// Kinds from CriticalBuff upwards belong to the guardian crews: CriticalBuff asks for crew 0,
    /// the next kind for crew 1. If that crew has no guardian, or the kind is a lower one, the
    /// master speaks instead. CountinuousAttack is tested first and belongs to the main unit.
    /// </summary>
    void PlayCutInSound(SkillKind skill)
    {
        PlaySFX(SFXType.CutIn);
        if (skill == SkillKind.CountinuousAttack) PlayMainUnitVoice(VoiceType.PirelSkill, 1);
        else if (skill >= SkillKind.CriticalBuff
            && Api.Query.Master.GuardianCrews(skill - SkillKind.CriticalBuff) is not 0 and var guardian)
            PlayVoice(VoiceType.PirelSkill, T.Unit.Type.가디언, (int)guardian, 1);
        else PlayVoice(VoiceType.PirelSkill, T.Unit.Type.마스터, 1, 1);
    }
}
