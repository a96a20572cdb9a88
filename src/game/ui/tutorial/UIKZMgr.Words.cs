using T.Lang.UI;
using T.Storage;

namespace KZ.UI;

// The words in which lessons are written.
partial class UIKZMgr
{
    /// What a lesson holds still.
    [Flags]
    enum Still { Nothing, Enemy, Clock, All = Enemy | Clock }

    const float Patience = 12;

    Still _still;

    /// The field is free to be looked at.
    void Open(Still still)
    {
        Hold(still);
        Api.Popup.CloseAll();
        Api.Events.AddEvent(E.MenuWindow.GetFromPool(-1, false));
    }

    void Hold(Still still)
    {
        _still = still;
        s_CanEnemyDamage = !still.HasFlag(Still.Enemy);
        s_TimerStop = still.HasFlag(Still.Clock);
    }

    /// The next line, to its end. It stands at the bottom or the top, on a darker or a clear screen, and may speak of something.
    Pause Read(bool top = false, bool clear = false, string of = "") => Start(ReadLine(top, clear, of));

    IEnumerator<Pause> ReadLine(bool top, bool clear, string of)
    {
        // Nobody reads behind a closed door.
        while (!IsCalm) yield return Pause.Frame;
        var group = TutoGroup!;
        if (of == "") group.UnshowFocusBGAndLaycastBgNoTransparent();
        group.ReadingTextOrDestoryTutorial(!top, clear);
        if (of != "") group.SetFocusFollowrAndLaycastBgTransparent(of, false);
        while (group.IsReadingText) yield return Pause.Frame;
    }

    /// One more thing that the last line speaks of, until the next touch.
    Pause Look(string of) => Start(LookAt(of));

    IEnumerator<Pause> LookAt(string of)
    {
        TutoGroup!.SetFocusFollowrAndLaycastBgTransparent(of, false);
        do yield return Pause.Frame;
        while (!TutoGroup.IsTouchPanel());
    }

    /// Opens the list that has it, unless it can be seen.
    static IEnumerator<Pause> Show(string what, MainUI.MenuType list)
    {
        if (IsSeen(what)) yield break;
        Api.Events.AddEvent(E.MenuWindow.GetFromPool((int)list, true));
        for (var i = 0; i < 3; i++) yield return Pause.Frame;
    }

    /// The hand points there until it is done. If that is not on the screen, it shows the way to it.
    /// Who may fight meanwhile can press everything else, too.
    Pause Press(string what, Func<bool> done, string way = "", bool fights = false) => Start(WaitForPress(what, way, done, fights));

    IEnumerator<Pause> WaitForPress(string what, string way, Func<bool> done, bool fights)
    {
        var group = TutoGroup!;
        group.ShowExplain(false);
        group.SetFocusFollowrAndLaycastBgTransparent(what, true, way, fights);
        for (float lost = 0; !done(); lost = group.IsInSight || group.GivesWay ? 0 : IsCalm ? lost + Clock.RealDelta : lost)
        {
            // Nobody knows the way back: better no lesson than one without an end.
            if (lost > Patience)
            {
                EndTutorial();
                yield break;
            }
            yield return Pause.Frame;
        }
        group.UnshowFocusBGAndLaycastBgNoTransparent();
    }

    /// The next line asks for it, unless it was done before the game was closed, and a present pays for it.
    /// The fight goes on meanwhile, so that gold comes in whatever the player does with it.
    IEnumerator<Pause> Buy(string what, string way, int gift, long price, Func<bool> done)
    {
        if (_isAgain && done())
        {
            TutoGroup!.ReadingIndex++;
            yield break;
        }
        yield return Read(top: true);
        var still = _still;
        Hold(Still.Nothing);
        var missing = price - UserData.StorageValue.Gold;
        var line = TutoGroup!.ReadingIndex;
        var gold = line > _given ? long.Max(gift, missing) : missing;
        if (gold > 0) Api.Query.Storage.GetGameData()?.ChangeGold(gold, ChangeGoldKind.SellItem);
        if (line > _given) RememberGift(line);
        yield return Press(what, done, way);
        Hold(still);
    }

    /// The player fights, and everything can be pressed.
    void Fight(TutorialMessage message)
    {
        Hold(Still.Nothing);
        TutoGroup!.ShowExplain(false);
        TutoGroup.ShowRaycastBG(false, false);
        Tell(message);
    }

    /// What he has won is celebrated in full light.
    void EndFight(Still still, bool wins = false)
    {
        Hold(still);
        TutoGroup!.ShowRaycastBG(true, wins);
        Tell(TutorialMessage.None);
    }

    /// It is told in this very frame.
    static int Count<TEvent>(Func<TEvent, bool>? which = null) where TEvent : E.Event
    {
        var count = 0;
        foreach (var e in Api.Events.Instance.EventList)
            if (e is TEvent told && which?.Invoke(told) != false) count++;
        return count;
    }

    static bool Heard<TEvent>(Func<TEvent, bool>? which = null) where TEvent : E.Event => Count(which) > 0;
    static bool IsOpen(E.WindowType window) => global::UI.G.TopWindow == window;
    static bool IsSeen(string what) => View.Find(what) is not null;
    static bool HasOpened(MainUI.MenuType list) => Heard<E.MenuWindow>(e => e.MenuPopup && e.Index == (int)list);
}
