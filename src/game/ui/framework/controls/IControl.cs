using KZ.OrvoShare;
using KZ.UI.Group;

namespace KZ.UI.Controls;

/// Stands on an element of a group and makes it known there under the name of its object.
public abstract class IControl : Behaviour, IMakeEditorInitState
{
    int _myIndexAtKeys;

    /// How it moves when its group comes and goes.
    public List<T.ControlAnimation> ControlAnimations { get; init; } = [];

    public IUIGroup? UIGroup => field ??= Object.GetAbove<IUIGroup>();
    public K.ControlType ControlType => InnerGetControlType();
    public IScrollItem? ScrollItem { get; private set; }
    public bool IsScrollItem => ScrollItem is not null;

    /// 0 for a name that is no key.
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

    /// Its own element, or the first of that kind in it: what is on a button lies below the button.
    protected TElement? Find<TElement>() where TElement : Element => Object.GetAll<TElement>() is [var first, ..] ? first : null;

    protected abstract void Init_Inner();
    protected abstract K.ControlType InnerGetControlType();

    protected override void OnFirstFrame()
    {
        if (UIGroup is { } group) group.InitControl(ControlType, this);
        else Log.Warn($"{this} stands in no group");
        Init_Inner();
    }
}
