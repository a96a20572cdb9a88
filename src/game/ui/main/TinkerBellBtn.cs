/*
 * Moves a tappable bonus through a cycle of states: None leads to Hide, where Wait counts up, then
 * Fly brings the flyer in during Appear, and FlyAway takes it out during Disappear and back to
 * None. OnFrame picks the step from _mType; in End nothing happens until a scene start sets None.
 * The states share _time, which starts again at each phase, and _v, the start of the movement.
 * Taps count only while _click is set, from the start of a flight until ToDisappear.
 */
using System.Numerics;
using KZ.Tutorial;
using T.Dq;
using T.Storage;
using T.Timer;
using StageQuery = Api.Query.Stage;

namespace MainUI;

/// Every three minutes something flies across the battle: Angel Pig, with an advert for a reward, or a shooting star with gold.
public sealed partial class TinkerBellBtn : Behaviour
{
    const float Side = 150, StartHeight = 170, FlightDistance = 450;
    const float XDelta = 150, XDuration = 4, YDelta = 50, YDuration = XDuration / 2;
    /// <summary>
    /// Leaves five seconds of waiting after a raid has cut a flight short.
    /// </summary>
    const float TimeAfterRaid = C.Ui.TinkerBellHideTime - 5;
    const int FirstStarStage = 3, GoldDrops = 20;

    /// Above the upper edge of the screen, and in the middle of the battle.
    static readonly Vector3 s_defaultPos = new(0, StartHeight, 0), s_appearPos = new(0, StartHeight - FlightDistance, 0);

    Element _flyer, _pig, _star;

    /// The position where the current movement began.
    Vector3 _v;
    float _time;
    /// <summary>
    /// The high start value passes the stage test in Wait, so a player without a pending lesson is
    /// not held back. CheckLesson replaces it with the real stage.
    /// </summary>
    int _stage = int.MaxValue;
    bool _click, _tutoEvent;
    MoveType _mType = MoveType.End;
    StarType _sType = StarType.End;

    protected override Element Layout() => Layers([_flyer = Slot(ButtonClick, [
        _pig = Image(R.Named.Sprite("AngelPig")),
        _star = Image(Art.ShootingStar),
    ]).Square(Side).Named("Tuto_ShootingStar").Hidden()]).Square(Side).At(Spot.Top).Untouchable();

    protected override void OnFirstFrame() => new T.GameObjectEvents(this, 0)
        .Registe((E.UpdateSceneStart e) =>
        {
            if (e.IsUpdateType && Dq.Starter.IsPlaying) _mType = MoveType.None;
        })
        .Registe((E.LogoOff _) => Reset(MoveType.End))
        .Registe<E.UpdateStageStatus>(CheckLesson)
        .EndRegiste();

    void Reset(MoveType next)
    {
        _time = 0;
        _mType = next;
        _click = false;
        _flyer.Object.Position = s_defaultPos;
        _flyer.Shown = false;
    }

    /// The first shooting star appears as soon as the player reaches its stage, because a lesson explains it.
    void CheckLesson(E.UpdateStageStatus e)
    {
        if (!e.IsFinish || !Dq.Game.F.IsTutorialLock()) return;
        if (Dq.Ask.Server.GetIsDoneTutorial(UserData.ServerValue, (int)Tutorial.Step_7_슈팅스타)) return;
        _stage = e.CurrentStage;
        if (_stage != FirstStarStage) return;
        _tutoEvent = true;
        // Fills up the waiting time at once, so that Wait can start the flight as soon as its
        // other conditions hold.
        _time += C.Ui.TinkerBellHideTime;
    }

    protected override void OnFrame()
    {
        switch (_mType)
        {
            case MoveType.None: _mType = MoveType.Hide; break;
            case MoveType.Hide when StageQuery.CanOtherContents: Wait(); break;
            case MoveType.Appear: Fly(); break;
            case MoveType.Disappear: FlyAway(); break;
        }
    }

    static bool IsInRaid => StageQuery.IsRaidStage || StageQuery.IsServantRaidStage;

    void Wait()
    {
        // Once the time is full it stays full, and the conditions are tested again in each frame
        // until all of them hold.
        if (_time < C.Ui.TinkerBellHideTime) _time += Clock.Delta;
        else if (!KZ.UI.UIKZMgr.IsProgressTutorial
            && _stage >= FirstStarStage
            && !UI.G.DoingOtherContents
            && Dq.Timer.GetState() is not (State.PlayingWarningAnim or State.PlayingStageDoorAnim))
        {
            _time = 0;
            _mType = MoveType.Appear;
            _v = s_defaultPos;
            _click = true;
            // _tutoEvent is still set here if a lesson is due, which forces the gold star. Fly
            // clears it one second into the flight.
            SetStarType();
            _flyer.Shown = true;
            Api.Popup.Click(ButtonClickType.SpecialButton);
        }
    }

    void Fly()
    {
        var bob = new Vector3(Dq.Game.F.Bounce(_time, XDuration, XDelta), Dq.Game.F.Bounce(_time, YDuration, YDelta), 0);
        // The height goes from 170 to -280 in the first second. After that the factor stays at 1
        // and only the bob moves the flyer.
        _flyer.Object.Position = Vector3.Lerp(_v, s_appearPos, Math.Min(1, _time)) + bob;
        if (_time >= 1 && _tutoEvent)
        {
            _tutoEvent = false;
            Api.Events.AddEvent(E.ShowTutorial.GetFromPool(Tutorial.Step_7_슈팅스타));
        }
        // The star stays in place while a lesson explains it.
        if (_time >= 1 && KZ.UI.UIKZMgr.s_StopStar) return;
        // The clock stands still while a tutorial is open, so the lesson does not use up the time
        // of the flight.
        if (Dq.Timer.GetState() != State.OpenTutorial) _time += Clock.Delta;
        if (_time > C.Ui.TinkerBellAppearTime || IsInRaid) ToDisappear();
    }

    void FlyAway()
    {
        if (IsInRaid)
        {
            Reset(MoveType.Hide);
            // Must follow Reset, which sets the time to 0.
            _time = TimeAfterRaid;
        }
        else if (_time >= 1) Reset(MoveType.None);
        else
        {
            _flyer.Object.Position = Vector3.Lerp(_v, s_defaultPos, _time);
            if (Dq.Timer.GetState() != State.OpenTutorial) _time += Clock.Delta;
        }
    }

    void ToDisappear()
    {
        _time = 0;
        _mType = MoveType.Disappear;
        // Starts from the place reached, bob included, so that the way back begins without a jump.
        _v = _flyer.Object.Position;
        _click = false;
    }

    void SetStarType()
    {
        var canShow = S.OrvoAdsManager.GetOrvoAdsValidPlacementId() is not null
            || Dq.Ask.User.IsBuyWeekGoods(UserData.ServerValue, WeekGoods.Goods3);
        _sType = canShow && !_tutoEvent && UserData.Server.GetAdsCount(AdsType.TinkerBell) < C.Game.MaxTinkerBellAdsCount
            ? StarType.Ads
            : StarType.Gold;
        _pig.Shown = _sType == StarType.Ads;
        _star.Shown = _sType == StarType.Gold;
    }

    void ButtonClick()
    {
        if (!_click) return;
        if (_sType == StarType.Gold) TakeGold();
        else
        {
            UI.G.FocusAdsType = AdsType.TinkerBell;
            Api.Popup.ShowDialog(E.ConfirmPopupType.ViewOrvoAds);
        }
        // Also clears _click, so a second tap on the leaving flyer has no effect.
        ToDisappear();
        Api.Popup.Click();
    }

    /// Gives as much gold as twenty monsters of this stage, if the vault has room for it.
    static void TakeGold()
    {
        if (Api.Query.Storage.GetGameData() is not { } storage) return;
        var stage = DataBase.Map.Stage(StageQuery.CurrentStage);
        var room = storage.MaxGold(UserData.StorageValue.GoldStorageLevel) - UserData.StorageValue.Gold;
        // With drops from 10 to 20, the average of 15 times 20 gives 300; if only 120 fit, 120 are
        // given, and a full vault gets nothing. The sum is made in double, so it cannot overflow
        // as an integer.
        var gold = Math.Min(room, (long)(((double)stage.MinDropGold + stage.MaxDropGold) * .5 * GoldDrops));
        if (gold > 0) storage.ChangeGold(gold, ChangeGoldKind.ShootingStarReward);
    }
}
