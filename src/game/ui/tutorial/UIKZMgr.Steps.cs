using T.Lang.UI;
using T.Storage;

namespace KZ.UI;

// The functions that lessons consist of.
partial class UIKZMgr
{
    /// The parts of the battle that a lesson stops.
    [Flags]
    enum StoppedParts { Nothing, Enemy, Clock, All = Enemy | Clock }

    const float TargetTimeout = 12;

    StoppedParts _stoppedParts;

    /// Closes all windows and lists, so that the battle is visible.
    void ShowBattle(StoppedParts parts)
    {
        SetStoppedParts(parts);
        Api.Popup.CloseAll();
        Api.Events.AddEvent(E.MenuWindow.GetFromPool(-1, false));
    }

    void SetStoppedParts(StoppedParts parts)
    {
        _stoppedParts = parts;
        s_CanEnemyDamage = !parts.HasFlag(StoppedParts.Enemy);
        s_TimerStop = parts.HasFlag(StoppedParts.Clock);
    }

    /// Shows the next line, and waits until it is read. top moves it to the top, clear keeps the screen bright, and of is the element that
    /// it is about.
    Pause Read(bool top = false, bool clear = false, string of = "") => Start(ReadLine(top, clear, of));

    IEnumerator<Pause> ReadLine(bool top, bool clear, string of)
    {
        // An animation may cover the battle.
        while (!IsBattleIdle) yield return Pause.Frame;
        var group = TutoGroup!;
        if (of == "") group.UnshowFocusBGAndLaycastBgNoTransparent();
        group.ReadingTextOrDestoryTutorial(!top, clear);
        if (of != "") group.SetFocusFollowrAndLaycastBgTransparent(of, false);
        while (group.IsReadingText) yield return Pause.Frame;
    }

    /// Marks another element for the last line, until the next tap.
    Pause Highlight(string of) => Start(HighlightUntilTap(of));

    IEnumerator<Pause> HighlightUntilTap(string of)
    {
        TutoGroup!.SetFocusFollowrAndLaycastBgTransparent(of, false);
        do yield return Pause.Frame;
        while (!TutoGroup.IsTouchPanel());
    }

    /// Opens the list that contains the element, unless it is visible.
    static IEnumerator<Pause> Show(string what, MainUI.MenuType list)
    {
        if (IsVisible(what)) yield break;
        Api.Events.AddEvent(E.MenuWindow.GetFromPool((int)list, true));
        for (var i = 0; i < 3; i++) yield return Pause.Frame;
    }

    /// Points to an element until done returns true. If the element is not visible, the hand points to opener, which leads to it. With
    /// anyTap, everything else can be pressed, too.
    Pause Press(string what, Func<bool> done, string opener = "", bool anyTap = false) => Start(WaitForPress(what, opener, done, anyTap));

    IEnumerator<Pause> WaitForPress(string what, string opener, Func<bool> done, bool anyTap)
    {
        var group = TutoGroup!;
        group.ShowExplain(false);
        group.SetFocusFollowrAndLaycastBgTransparent(what, true, opener, anyTap);
        for (float lost = 0; !done(); lost = group.IsTargetVisible || group.IsSuspended ? 0 : IsBattleIdle ? lost + Clock.RealDelta : lost)
        {
            // The element cannot be found any more. Without this, the lesson would never end.
            if (lost > TargetTimeout)
            {
                EndTutorial();
                yield break;
            }
            yield return Pause.Frame;
        }
        group.UnshowFocusBGAndLaycastBgNoTransparent();
    }

    /// Shows the next line, gives the player enough gold, and waits for the purchase. If it was made before the game was closed, the line
    /// is skipped. The battle continues meanwhile, so that a player who spends the gold on something else can earn more.
    IEnumerator<Pause> Buy(string what, string opener, int gift, long price, Func<bool> done)
    {
        if (_isRepeated && done())
        {
            TutoGroup!.ReadingIndex++;
            yield break;
        }
        yield return Read(top: true);
        var stoppedParts = _stoppedParts;
        SetStoppedParts(StoppedParts.Nothing);
        var missing = price - UserData.StorageValue.Gold;
        var line = TutoGroup!.ReadingIndex;
        var gold = line > _lastGiftLine ? long.Max(gift, missing) : missing;
        if (gold > 0) Api.Query.Storage.GetGameData()?.ChangeGold(gold, ChangeGoldKind.SellItem);
        if (line > _lastGiftLine) SaveGift(line);
        yield return Press(what, done, opener);
        SetStoppedParts(stoppedParts);
    }

    /// Lets the player fight. Everything can be pressed.
    void StartFight(TutorialMessage message)
    {
        SetStoppedParts(StoppedParts.Nothing);
        TutoGroup!.ShowExplain(false);
        TutoGroup.ShowRaycastBG(false, false);
        PostTutorialMessage(message);
    }

    /// After a victory the screen stays bright.
    void EndFight(StoppedParts parts, bool isVictory = false)
    {
        SetStoppedParts(parts);
        TutoGroup!.ShowRaycastBG(true, isVictory);
        PostTutorialMessage(TutorialMessage.None);
    }

    /// Counts the events of this type in this frame.
    static int Count<TEvent>(Func<TEvent, bool>? filter = null) where TEvent : E.Event
    {
        var count = 0;
        foreach (var e in Api.Events.Instance.EventList)
            if (e is TEvent match && filter?.Invoke(match) != false) count++;
        return count;
    }

    static bool HasEvent<TEvent>(Func<TEvent, bool>? filter = null) where TEvent : E.Event => Count(filter) > 0;
    static bool IsOpen(E.WindowType window) => global::UI.G.TopWindow == window;
    static bool IsVisible(string what) => View.Find(what) is not null;
    static bool HasOpened(MainUI.MenuType list) => HasEvent<E.MenuWindow>(e => e.MenuPopup && e.Index == (int)list);
}
