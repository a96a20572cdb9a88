/*
 * Tracks the controls, animations and phase of one screen, while IUIKZMgr.Advance decides when the
 * phase changes. In its first frame a group registers with the manager, and each control calls
 * InitControl, which collects its animations and stores it under its key. On a phase change the
 * manager calls SetState before PlayBasicAnimation, because SetState clears the root's animator.
 * Button events arrive with an index, which the generic subclass turns into a key for
 * KZUI_OnControl.
 */
using KZ.OrvoShare;
using KZ.UI.Controls;
using AnimationKind = KZ.UI.K.Animation;
using Basic = KZ.UI.K.GroupBasicAnimation;

namespace KZ.UI.Group;

/// A part of the interface that fills the screen and has its own canvas. Its controls are found by keys. IUIKZMgr shows and hides it in
/// several phases.
public abstract partial class IUIGroup : Behaviour, IMakeEditorInitState
{
    const int StageDoorOrder = 10_010, ToastOrder = 10_020, HiddenOrder = -1;

    static Canvas? s_stageDoorCanvas, s_toastMessageCanvas;

    readonly List<T.ControlAnimation> _controlAnimations = [];

    public K.State State { get; set; }

    /// True if the current phase may end.
    public bool IsPreEnd { get; set; }

    public RData.T.UIGroupProperty Property { get; init; } = new();

    /// Indexed by key. Null until the control has been registered.
    public IControl?[] Controls => field ??= new IControl?[GroupKeyLength()];

    public Canvas? Canvas => Get<Canvas>();

    public abstract UI.K.Group GroupKind();
    public abstract int GroupIndex();
    public abstract int GroupKeyLength();
    public abstract string[] GroupKeysText();
    public abstract void MakeGroupKeysLength(ref int length);
    public abstract int TextToGroupKeysIndex(SceneObject control);
    public abstract Type GroupKeysType();
    public abstract void OnButtonClick_Inner(SIButtonControl button);
    public abstract void OnButtonPressInner_Inner(SIButtonControl button);
    protected abstract void KZUI_OnUpdate();
    public abstract void KZUI_OnDisplay(UI.K.OnDisplay display);
    protected abstract void KZUI_ControlInit_Inner(UI.K.ControlType type, IControl control);

    protected override void OnFirstFrame()
    {
        // Index 0 counts as no valid group: it is logged and not registered.
        if (GroupIndex() == 0) Dev.LogError($"{Object.Name}는 잘못된 UI Group 이름이다.{Client.Act.StackText}");
        else IUIKZMgr.GetMgr()?.RegisteGroup(GroupIndex(), this);
    }

    protected override void OnFrame() => KZUI_OnUpdate();

    /// Also removes the animation of the last phase.
    public void SetState(K.State state)
    {
        // Compares before State is overwritten. A group closed in PreShow may still have an
        // unfinished animation; clearing the controller keeps IUIKZMgr.IsOver from waiting for it
        // in the next phase, as a null controller counts as finished.
        if (state != State && GetRootGameObject()?.Get<Animator>() is { } animator) animator.Controller = null;
        State = state;
    }

    public void SetIsPreEnd(bool value) => IsPreEnd = value;

    /// <summary>
    /// Null unless the group has exactly one child; then SetState clears nothing and IsOver has no
    /// animation to wait for.
    /// </summary>
    public SceneObject? GetRootGameObject() => Object.Children is [var root] ? root : null;

    public void DisplayGameScreen(int sortingOrder)
    {
        if (Canvas is { } canvas)
        {
            canvas.IsHidden = false;
            // Lessons are above everything that they explain.
            var tutorialOrder = G.IsLobbyOpen ? C.Ui.Tutorial_UpOrder : C.Ui.Tutorial_DefaultOrder;
            SetOrder(canvas, GroupKind() == UI.K.Group.Tutorial ? tutorialOrder : sortingOrder);
        }
        SetOrder(Find(ref s_stageDoorCanvas, "StageDoorCanvas"), StageDoorOrder);
        SetOrder(Find(ref s_toastMessageCanvas, "ToastMessageCanvas"), ToastOrder);
    }

    public void UndisplayGameScreen(bool forceUndisplayForEditorMode)
    {
        if (Canvas is { } canvas) (canvas.IsHidden, canvas.Order) = (true, HiddenOrder);
    }

    /// <summary>
    /// Searches again when the cached canvas is missing or destroyed, and renews the static field
    /// through ref. A failed search leaves null and is repeated at the next display.
    /// </summary>
    static Canvas? Find(ref Canvas? canvas, string name) => canvas.Exists() ? canvas : canvas = Scenes.FindObject(name)?.Get<Canvas>();

    static void SetOrder(Canvas? canvas, int order)
    {
        if (canvas is not null && canvas.Order != order) canvas.Order = order;
    }

    public void PlayBasicAnimation(Basic animation)
    {
        // Unshowing plays the records of kind PreUnshow. Other values give None, which can match
        // records, but InnerPlayAnimation skips those, so nothing plays.
        var kind = animation switch
        {
            Basic.PreShow => AnimationKind.PreShow,
            Basic.Show => AnimationKind.Show,
            Basic.Unshowing => AnimationKind.PreUnshow,
            _ => AnimationKind.None,
        };
        foreach (var record in _controlAnimations)
            if (record.AnimationKind == kind) InnerPlayAnimation(record);
    }

    public void InnerPlayAnimation(T.ControlAnimation? record)
    {
        // A record without a kind, controller or control is ignored. IsOver looks only at the
        // root's animator, so animations on other objects do not hold up a phase.
        if (record is { AnimationKind: not AnimationKind.None, AnimationControl: { } controller, Control: { } control })
            (control.Get<Animator>() ?? control.Object.Add(new Animator())).Controller = controller;
    }

    /// Called by each control in its first frame.
    public void InitControl(UI.K.ControlType type, IControl control)
    {
        foreach (var record in control.ControlAnimations)
        {
            // The record needs its control before it can play. Controls in list rows add their
            // records too, since they are filtered out only in KZUI_ControlInit_Inner.
            record.SetControl(control);
            _controlAnimations.Add(record);
        }
        KZUI_ControlInit_Inner(type, control);
    }

    /// True for a control in a row of a list. It belongs to the row, not to the group.
    public static bool IsScrollChild(SceneObject control) =>
        control.Get<ScrollControl>() is null && control.GetInParents<ScrollControl>() is not null;

    /// <summary>
    /// Names are checked first because Parse throws on unknown text and also accepts numbers: an
    /// object named "2" gives 0, not 2.
    /// </summary>
    public static int InnerTextToKeysIndex(Type keys, string name) =>
        System.Enum.GetNames(keys).Contains(name) ? Convert.ToInt32(System.Enum.Parse(keys, name)) : 0;
}

/// TGroupKeys begins with None = 0 and ends with End. Each control has the name of its key.
public abstract partial class IUIGroup<TGroupKeys> : IUIGroup where TGroupKeys : struct, System.Enum
{
    /// <summary>
    /// GetValues sorts by value, so with keys numbered from 0 without gaps, a key's position equals
    /// its number. None, A, B and End give a length of 3 and the indices 0 to 2.
    /// </summary>
    static readonly TGroupKeys[] s_groupKeyEnums = [.. System.Enum.GetValues<TGroupKeys>().Where(static key => $"{key}" != "End")];
    static readonly string[] s_groupKeyTexts = [.. s_groupKeyEnums.Select(static key => $"{key}")];

    public override int GroupKeyLength() => s_groupKeyEnums.Length;
    public override string[] GroupKeysText() => s_groupKeyTexts;
    public override Type GroupKeysType() => typeof(TGroupKeys);
    public override int TextToGroupKeysIndex(SceneObject control) => InnerTextToKeysIndex(typeof(TGroupKeys), control.Name);

    public override void MakeGroupKeysLength(ref int length)
    {
        if (System.Enum.TryParse<TGroupKeys>("End", out var end)) length = Convert.ToInt32(end);
    }

    protected abstract void KZUI_OnControl(TGroupKeys key, UI.K.OnControl what);

    /// Called when there is a control for each key.
    protected abstract void KZUI_AfterAllControlInitForAutoGen();

    protected override void KZUI_ControlInit_Inner(UI.K.ControlType type, IControl control)
    {
        // Rows can repeat the same control names, and would overwrite each other's slots here.
        if (IsScrollChild(control.Object)) return;
        Controls[control.MyIndexAtKeys] = control;
        // The search starts at 1, as None needs no control. With None, A, B and End, registering A
        // leaves slot 2 null; registering B then gives -1 and triggers the call.
        if (Array.IndexOf(Controls, null, 1) < 0) KZUI_AfterAllControlInitForAutoGen();
    }

    public override void OnButtonClick_Inner(SIButtonControl button) =>
        KZUI_OnControl(s_groupKeyEnums[button.MyIndexAtKeys], UI.K.OnControl.ClickButton);
    public override void OnButtonPressInner_Inner(SIButtonControl button) =>
        KZUI_OnControl(s_groupKeyEnums[button.MyIndexAtKeys], UI.K.OnControl.PressBttton);
}
