using T.Lang.UI;
using T.SubId;

namespace KZ.UI.Group.Tutorial;

// Types a line letter by letter, and continues with the next tap. Two quick taps show the whole line at once.
partial class Tutorial
{
    const float SecondsPerLetter = .031f, LinePause = .6f, FirstTapDelay = .5f;
    const int LettersBeforeSkip = 4;

    static readonly TimeSpan s_doubleTapTime = TimeSpan.FromMilliseconds(499);

    DateTime _lastPressTime;
    int _tapFrame = -1, _doubleTapFrame = -1;
    bool _canCheckDouleClick;

    /// True while a line is being typed or waits for a tap.
    public bool IsReadingText { get; private set; }

    /// True if the player has tapped in this frame.
    public bool IsTouchPanel() => _canCheckDouleClick && _tapFrame == Clock.Frame;

    void Tap()
    {
        _tapFrame = Clock.Frame;
        if (!_canCheckDouleClick) return;
        if (Clock.UtcNow - _lastPressTime <= s_doubleTapTime) _doubleTapFrame = Clock.Frame;
        _lastPressTime = Clock.UtcNow;
    }

    public void ReadingTextOrDestoryTutorial(bool isBottom, bool isRaycastBgTransparent)
    {
        if (IsReadingText || Lesson == LangTutorial.None) return;
        if (ReadingIndex == global::R.Lang.TextLength(Lesson))
        {
            Show(false);
            return;
        }
        // The first taps may still be meant for the battle.
        var tapDelay = _explainTextBG.Shown ? 0 : FirstTapDelay;
        ShowExplain(true);
        ShowRaycastBG(true, isRaycastBgTransparent);
        _prefersBottom = isBottom;
        IsReadingText = true;
        PlaceText();
        Start(ReadText(Lesson, tapDelay));
    }

    IEnumerator<Pause> ReadText(LangTutorial lesson, float tapDelay)
    {
        _canCheckDouleClick = false;
        _lastPressTime = default;
        _more.Enabled = false;
        // The text about accounts is different if the server runs on this machine.
        var isLocalAccount = (lesson, ReadingIndex) == (LangTutorial.Step28, 1) && !C.DQServer.IsRemote;
        _explainText.Text = isLocalAccount ? Say(Common.AccountHere) : Say(lesson, ReadingIndex);
        _explainText.VisibleLetters = 0;
        // Uses the elapsed time, because a frame can be longer than a letter takes.
        for (float typed = 0; _explainText.VisibleLetters < _explainText.LetterCount;)
        {
            yield return Pause.Frame;
            if (Lesson != lesson) yield break;
            typed = _doubleTapFrame == Clock.Frame ? _explainText.LetterCount : typed + Clock.RealDelta / SecondsPerLetter;
            _explainText.VisibleLetters = int.Min((int)typed, _explainText.LetterCount);
            tapDelay -= Clock.RealDelta;
            _canCheckDouleClick |= typed >= LettersBeforeSkip && tapDelay <= 0;
        }
        for (var rest = LinePause; rest > 0; rest -= Clock.RealDelta) yield return Pause.Frame;
        _more.Enabled = true;
        do yield return Pause.Frame;
        while (Lesson == lesson && _tapFrame != Clock.Frame);
        if (Lesson != lesson) yield break;
        ReadingIndex++;
        IsReadingText = false;
    }
}
