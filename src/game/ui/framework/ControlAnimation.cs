using KZ.UI.Controls;

namespace KZ.UI.T;

/// How a control moves while its group comes, stands or goes.
public sealed class ControlAnimation
{
    public K.Animation AnimationKind { get; private set; }
    public Controller? AnimationControl { get; private set; }
    public IControl? Control { get; private set; }

    public void SetAnimationKind(K.Animation kind) => AnimationKind = kind;
    public void SetAnimationControl(Controller? controller) => AnimationControl = controller;
    public void SetControl(IControl? control) => Control = control;
}
