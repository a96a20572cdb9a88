/*
 * Shows one mission entry and passes presses on to it. Show can be called again for the same row,
 * with the same or another entry: it remembers the entry for the button and writes the pieces each
 * time, except that the bar and its text change only when the entry or its progress differs from
 * _displayed.
 */
namespace ForemostUI;

/// A row in a list of missions, with title, progress and reward.
public sealed class AchievementItem : Behaviour
{
    static readonly Text s_progress = Text.Verbatim("{0} / {1}");

    Image _frame, _bg, _icon, _priceIcon;
    Paragraph _title;
    Label _action, _rewardAmount;
    Gauge _progressBar;
    Element _reward;
    Button _button;

    MissionEntry? _entry;
    (MissionEntry?, long, long) _displayed;

    protected override Element Layout() => RowCard([[
        Pieces.FramedIcon(Sizes.Portrait, _frame = Image(), _bg = Image(), _icon = Image()),
        Column(Sizes.TinyGap, [
            _title = Paragraph().As(Styles.Caption).ToLeft().Tall(Sizes.Explanation),
            _progressBar = Gauge(Bars.Progress),
        ]).Grow(),
        _button = Button(ButtonClick, [
            _action = Small(),
            _reward = Price(_priceIcon = Image(), _rewardAmount = Small().As(Styles.Badge)),
        ]).Wide(Sizes.Amount).Tall(Sizes.Portrait).Named("Tuto_Mission_Bottom3"),
    ]]).Named("Tuto_Mission_Bottom1");

    protected override void OnCreate() => _reward.Named("Tuto_Mission_Bottom2");

    public void Show(MissionEntry entry)
    {
        _entry = entry;
        entry.SetIcon(_frame, _bg, _icon);
        _title.Text = entry.Title;
        var (current, goal) = entry.Progress;
        if (_displayed != (entry, current, goal)) ShowProgress(entry, current, goal);
        var isPoint = entry is PointEntry;
        // A point entry keeps its reward visible when it is done; other entries then show only the
        // action.
        _reward.Shown = isPoint || !entry.IsDone;
        _priceIcon.Picture = entry.RewardIcon;
        _rewardAmount.Text = entry.Reward;
        _action.Shown = entry.HasDetails || !isPoint;
        _action.Text = Say(entry.Action);
        _button.IsSelected = entry.IsDone && !entry.HasDetails;
        _button.IsInert = isPoint && !entry.HasDetails;
        // Only an entry that is neither done nor claimable and has no details is dimmed.
        _button.Dimmed = !entry.IsDone && !entry.CanClaim && !entry.HasDetails;
    }

    void ShowProgress(MissionEntry entry, long current, long goal)
    {
        _displayed = (entry, current, goal);
        // The cast avoids a whole-number division, in which 3 / 10 would be 0.
        _progressBar.JumpTo(current / (float)goal);
        // Caps the number in the text: 12 of 10 is shown as 10 of 10.
        _progressBar.Text = s_progress.With(Short(Math.Min(current, goal)), Short(goal));
    }

    void ButtonClick() => _entry?.Press();
}
