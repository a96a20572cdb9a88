using KZ.OrvoShare;
using KZ.UI.Group;

namespace KZ.UI.Controls;

/// Attached to an element of a group, and registered there under the name of its object.
public abstract class IControl : Behaviour, IMakeEditorInitState
{
    int _myIndexAtKeys;

    /// The animations that run when the group appears and disappears.
    public List<T.ControlAnimation> ControlAnimations { get; init; } = [];

    public IUIGroup? UIGroup => field ??= Object.GetInParents<IUIGroup>();
    public K.ControlType ControlType => InnerGetControlType();
    public IScrollItem? ScrollItem { get; private set; }
    public bool IsScrollItem => ScrollItem is not null;

    /// The index of the control's key; 0 if the name of the object is not a key.
    public int MyIndexAtKeys
    {
        get
        {
            if (_myIndexAtKeys == 0 && UIGroup is { } group)
                _myIndexAtKeys = ScrollItem?.TextToGroupKeysIndex(Object.Name) ?? group.TextToGroupKeysIndex(Object);
            return _myIndexAtKeys;
        }
    }

    public void SetScrollItem(IScrollItem item) => ScrollItem = item;

    public TComponent GetOrAddComponent<TComponent>() where TComponent : Component, new() => Get<TComponent>() ?? Object.Add<TComponent>();

    /// Returns the first element of this type on the object or below it. The label of a button, for example, is below the button.
    protected TElement? Find<TElement>() where TElement : Element => Object.GetAll<TElement>() is [var first, ..] ? first : null;

    protected abstract void Init_Inner();
    protected abstract K.ControlType InnerGetControlType();

    protected override void OnFirstFrame()
    {
        if (UIGroup is { } group) group.InitControl(ControlType, this);
        else Log.Warn($"{this} is not in a group");
        Init_Inner();
    }
}
