/*
 * Shuts the door when the rebuilding of a land starts, and opens it when that has finished. Begin
 * waits for the start step before it registers the events, whose handlers call SetIsOpenDoor to
 * set the animator's flag. OnFrame then watches the animator and posts the states it reaches, so
 * listeners follow the visible door and not the request.
 */
using T.Map.Stage;
using Anim = E.ProduceAnimState.Type;
using Step = Dq.StartStep;

namespace ForemostUI;

/// A door that covers the battle while a new land is built. The battle's clock stops meanwhile.
public sealed partial class StageDoor : Behaviour
{
    const string Open = "DoorOpenWait", Closed = "DoorCloseWait", IsOpen = "IsOpenDoor";

    Element _left, _right;
    Animator _animator;
    /// <summary>
    /// _check is true from a request to close until the door is seen open again. _isShut is the
    /// closed state as last seen by OnFrame.
    /// </summary>
    bool _isOpenDoor = true, _check, _isShut, _tutoEvent;

    protected override void OnCreate() => _animator = Object.Add(new Animator(CreateController()));

    protected override void OnFirstFrame() => Start(Begin());

    IEnumerator<Pause> Begin()
    {
        while (Dq.Starter.GetStartStep() < Step.Step2_GameSystemComplete) yield return Pause.Frame;
        new T.GameObjectEvents(this, 0)
            .Registe((E.UpdateStorageStatus e) => _tutoEvent |= e.Kind == T.Storage.UpdateStorageKind.ChangeVenus
                && e.ChangeKind == (int)T.Storage.ChangeVenusKind.BossClear)
            .Registe<E.UpdateStageStatus>(OnStage)
            // After a logout, no event reports that the land is ready.
            .Registe((E.LogoOff _) => SetIsOpenDoor(true))
            .EndRegiste();
    }

    void OnStage(E.UpdateStageStatus e)
    {
        if (e.RemakeStageKind == RemakeStageKind.None) return;
        // The stage just cleared is CurrentStage - 1. After a clear, the door moves only if that
        // stage ended a theme.
        if (e.RemakeStageKind == RemakeStageKind.Clear && !Dq.Ask.Map.IsThemeEndStage(e.CurrentStage - 1)) return;
        SetIsOpenDoor(e.IsFinish);
    }

    public void SetIsOpenDoor(bool open)
    {
        // A repeated request must end here, or it would post DoorMove again and reset _isShut.
        if (open == _isOpenDoor) return;
        _isOpenDoor = open;
        _animator.Set(IsOpen, open);
        // When opening, the timer stays stopped until OnFrame sees the animator in its open state.
        if (open) return;
        _check = true;
        _isShut = false;
        Dq.Timer.SetState(T.Timer.State.PlayingStageDoorAnim);
        PostDoorState(Anim.DoorMove);
    }

    static void PostDoorState(Anim state) => Api.Events.AddEvent(E.ProduceAnimState.GetFromPool(state));

    protected override void OnFrame()
    {
        if (!_check) return;
        // Also true if SetIsOpenDoor(true) was called before the door began to close.
        if (_isOpenDoor && _animator.IsInState(Open))
        {
            _check = false;
            Dq.Timer.SetState(T.Timer.State.Default);
            PostDoorState(Anim.DoorOpen);
        }
        // Goes on only when the closed state was just entered or left: DoorClose is posted on
        // entering, and DoorMove on leaving.
        if (_animator.IsInState(Closed) == _isShut) return;
        _isShut = !_isShut;
        // The tutorial waits for the moment when the door starts to open, and clearing the flag
        // shows it once for each boss event.
        if (!_isShut && _tutoEvent)
        {
            _tutoEvent = false;
            Api.Events.AddEvent(E.ShowTutorial.GetFromPool(KZ.Tutorial.Tutorial.Step_8_성물_뽑기));
        }
        PostDoorState(_isShut ? Anim.DoorClose : Anim.DoorMove);
    }
}
