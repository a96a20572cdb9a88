/*
 * Plays the boss warning and keeps the game's timer in PlayingWarningAnim until it is over. Play
 * sets the picture, the boss data and the animator's switches; the animator then goes from Rest to
 * Warning, and on to BossCutIn for a guardian boss. OnFrame compares its state with the last
 * frame's, and so starts the music and the voice, and ends the warning.
 */
using T.Map.Stage;
using T.SubId;
using Type = T.Unit.Type;

namespace MainUI;

/// The warning before a boss. Special bosses also appear in a large picture, and speak.
public sealed partial class Warning : Behaviour
{
    const int WarpBanner = 1, FirstVoice = 4;
    const float SecondsToMusic = 1.16f;

    Image _unitImage, _warningImage;
    Label _guardianName;
    Element _banner, _boss;
    Animator _animator;

    int _unitId = -1;
    /// <summary>
    /// _voice is true once the voice has been played, or if this boss gets none.
    /// </summary>
    bool _active, _guardianBoss, _voice, _isWarning, _isPlaying;

    protected override void OnFirstFrame() => new T.GameObjectEvents(this, 0)
        .Registe<E.PlayWarning>(Play)
        .Registe((E.UpdateStageStatus e) =>
        {
            if (!_active || !e.IsFinish || !e.RemakeStageKind.StartedBattle.KeepsStage) return;
            // Closes the way to BossCutIn before the trigger leads to Rest. _active stays set,
            // because OnFrame does the rest of the ending.
            _animator.Set("GuardianBoss", false);
            _animator.Fire("Exception");
        })
        .Registe((E.UpdateSceneStart _) => { if (Dq.Starter.IsPlaying) Object.PlaceLast(); })
        .EndRegiste();

    void Play(E.PlayWarning e)
    {
        _warningImage.Picture = R.UI.Sprite(GetSpriteAtMainUI.UIPanelList__Warning, e.IsWarp ? WarpBanner : 0);
        var enemy = DataBase.Map.Enemy(e.EnemyId)!;
        var (type, index, costume) = Api.Unit.EnemyDbToUnitInfo(enemy);
        _guardianBoss = type is Type.가디언 or Type.세나그엘 or Type.서번트_챔피언;
        _animator.Set("GuardianBoss", _guardianBoss);
        if (_guardianBoss)
        {
            _voice = type == Type.서번트_챔피언;
            _unitId = type == Type.세나그엘 ? Api.Id.ToId(Type.스토리, 1) : Api.Id.ToId(type, index);
            _guardianName.Text = Text.Verbatim(S.Map.GetEnemyName(enemy));
            Utl.Resource.UnitLoadResource.Load(
                Utl.Resource.UnitLoadResource.LoadType.MapUnit, type, index, costume, _unitImage, null, null, null);
        }
        // During a warning, a second event changes the picture and the boss, but does not restart
        // the animation.
        if (_active) return;
        // This trigger may be left over from the last warning.
        _animator.Clear("Exception");
        _animator.Set("Active");
        _active = true;
        _isWarning = false;
        _isPlaying = false;
        Dq.Timer.SetState(T.Timer.State.PlayingWarningAnim);
    }

    protected override void OnFrame()
    {
        if (!_active) return;
        var (warning, boss) = (_animator.IsInState("Warning"), _animator.IsInState("BossCutIn"));
        if (_isWarning && !warning) Start(BeginMusic());
        _isWarning = warning;
        if (_guardianBoss && boss && !_voice) PlayBossVoice();
        var playing = warning || _guardianBoss && boss;
        // Before the animator has entered Warning, both values are false, so a new warning is not
        // ended at once.
        if (playing == _isPlaying) return;
        _isPlaying = playing;
        // Otherwise Rest would lead straight to Warning again.
        if (playing) _animator.Set("Active", false);
        else
        {
            _active = false;
            Dq.Timer.SetState(T.Timer.State.Default);
            Api.Process.SendSignal("EndWarning");
        }
    }

    static IEnumerator<Pause> BeginMusic()
    {
        // Counted from the end of the banner, so the music begins during the boss's picture, whose
        // last key is at 1.5 s.
        yield return Wait.Seconds(SecondsToMusic);
        Api.Events.AddEvent(E.PlayBossThema.GetFromPool());
    }

    void PlayBossVoice()
    {
        // Set before the raid check, so that OnFrame does not call this again in each frame.
        _voice = true;
        if (Api.Query.Stage.IsServantRaidStage) return;
        var last = Api.Query.Stage.Special != SpecialBattle.None
            ? Dq.RandomNumbers.Source.Next(2) == 1
            : Dq.Ask.Map.IsThemeEndStage(Api.Query.Stage.CurrentStage);
        Api.Events.AddEvent(E.PlayVoice.GetFromPool(VoiceType.StageAndRaid, _unitId, last ? FirstVoice + 1 : FirstVoice));
    }
}
