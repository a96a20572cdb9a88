using System.Numerics;

namespace KZ.UI.Group.Tutorial;

// Marks the element that a lesson is about. The element may scroll, appear later or be replaced, so it is searched for in each frame.
partial class Tutorial
{
    /// Seconds until the hand points to the opener if the target is not visible. A list that was just opened needs less time to show its
    /// rows.
    const float FallbackDelay = .5f;

    const float FocusMargin = 5, UpperLineLift = 2.5f, LetterDrop = 1.6f, Bob = 9, BobSeconds = .8f;

    string _fallbackTarget = "";
    float _hiddenTime;
    bool _viewArrow, _blocksOthers, _prefersBottom = true;
    Clip _hint;

    /// The name of the object that the text is about, or that the player has to press.
    public string Target { get; private set; } = "";

    /// True if the target is visible, or the object that leads to it.
    public bool IsTargetVisible { get; private set; }

    public void UnshowFocusBGAndLaycastBgNoTransparent()
    {
        Target = "";
        _fallbackTarget = "";
        _viewArrow = false;
        _blocksOthers = false;
        ShowRaycastBG(true, false);
        FocusTarget();
    }

    /// Marks an object. With viewArrow the player has to press it, and can press nothing else unless isOpen is set. Without viewArrow, taps
    /// continue the text. If the target is not visible, opener is marked instead: the object that leads to it.
    public void SetFocusFollowrAndLaycastBgTransparent(string target, bool viewArrow, string opener = "", bool isOpen = false)
    {
        if (ViewState != ViewState.Visible) return;
        Target = target;
        _fallbackTarget = opener;
        _viewArrow = viewArrow;
        _blocksOthers = viewArrow && !isOpen;
        _hiddenTime = 0;
        ShowRaycastBG(!viewArrow, true);
        FocusTarget();
    }

    protected override void KZUI_OnUpdate()
    {
        if (ViewState == ViewState.Visible && Target != "") FocusTarget();
    }

    /// Ignores objects under an open window, because they cannot be pressed.
    static Element? Find(string name) => View.Find(name) is { } found && !Api.Query.IsUnderWindow(found) ? found : null;

    void FocusTarget()
    {
        var target = Target == "" ? null : Find(Target);
        _hiddenTime = target is null ? _hiddenTime + Clock.RealDelta : 0;
        if (_hiddenTime > FallbackDelay && _fallbackTarget != "") target = Find(_fallbackTarget);
        IsTargetVisible = target is not null;
        _rectFocus.Shown = IsTargetVisible;
        _arrowPosition.Shown = IsTargetVisible && _viewArrow;
        foreach (var side in _touchBlockers) side.Shown = IsTargetVisible && _blocksOthers;
        if (target is not null)
        {
            // The frame around a line of text is tight, so that it does not cover the next line. It is shifted, because letters are low in
            // their line.
            var isLine = target.Size.Y < Sizes.Sign;
            // The name of a bar is directly above it, so there is no room for a margin.
            var isBar = !isLine && target.Size.Y < Sizes.Step;
            var size = target.Size + new Vector2(2 * FocusMargin, isLine ? 2 : isBar ? 0 : 2 * FocusMargin);
            var isUpperLine = target.Parent is { } lines && target.Middle.Y > lines.Middle.Y;
            var lift = !isLine ? 0 : isUpperLine ? UpperLineLift - LetterDrop : -LetterDrop;
            var box = Rect.Around(new(target.Middle.X, Screen.Height - target.Middle.Y - lift), size.X, size.Y);
            var (left, right) = (MathF.Max(box.Left, FocusMargin), MathF.Min(box.Right, Screen.Width - FocusMargin));
            SetBox(_rectFocus, Rect.Between(left, box.Top, right, box.Bottom));
            if (_viewArrow) PointAt(box);
        }
        PlaceText(target);
    }

    /// Places the hand between the target and the middle of the screen, and blocks the screen around the target.
    void PointAt(Rect box)
    {
        var isHigh = box.MidY < Screen.Height / 2;
        var bob = Bob * MathF.Sin((float)(Clock.UtcNow.TimeOfDay.TotalSeconds % BobSeconds) / BobSeconds * MathF.Tau);
        var middle = isHigh ? box.Bottom + Sizes.Portrait / 2 : box.Top - Sizes.Portrait / 2;
        SetBox(_arrowPosition, Rect.Around(new(box.MidX, middle), Sizes.Portrait, Sizes.Portrait));
        _arrowPosition.Object.Position = new(0, isHigh ? bob - Bob : Bob - bob, 0);
        _arrowPosition.Object.SetAngles(0, 0, isHigh ? 0 : 180);
        SetBox(_touchBlockers[0], Rect.Between(0, 0, Screen.Width, box.Top));
        SetBox(_touchBlockers[1], Rect.Between(0, box.Bottom, Screen.Width, Screen.Height));
        SetBox(_touchBlockers[2], Rect.Between(0, box.Top, box.Left, box.Bottom));
        SetBox(_touchBlockers[3], Rect.Between(box.Right, box.Top, Screen.Width, box.Bottom));
    }

    static void SetBox(Element element, Rect box)
    {
        element.Width = MathF.Max(0, box.Width);
        element.Height = MathF.Max(0, box.Height);
        element.Place = new(Spot.TopLeft, box.Left, box.Top);
    }

    /// Places the text at the bottom or the top, as _prefersBottom is set, or at the other end if it would cover the target.
    void PlaceText(Element? target = null)
    {
        var isBottom = _prefersBottom;
        if (target is not null)
        {
            var room = _explain.Size.Y + 2 * Edge;
            var half = target.Size.Y / 2 + (_viewArrow ? Sizes.Portrait : 0);
            bool low = target.Middle.Y - half < room, high = target.Middle.Y + half > Screen.Height - room;
            if (isBottom ? low && !high : high && !low) isBottom = !isBottom;
        }
        var place = isBottom ? _bottom : _up;
        if (_explain.Parent != place) place.Add(_explain);
        _skip.Place = _explainTextBG.Shown ? s_skipBesideWords : isBottom ? s_skipBelow : s_skipAbove;
    }
}
