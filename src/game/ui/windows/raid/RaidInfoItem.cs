/*
 * Turns the time left in the season into days and hours:minutes. SetMenu fetches the season and
 * decides on the row, title and button. SetProgress, called from there and on each frame, writes
 * the numbers only when the whole minutes have changed.
 */
using T.Lang.UI;
using T.Map;

namespace ForemostUI;

/// The first row of the raid rewards: shows how long the season lasts, and links to its article.
public sealed class RaidInfoItem() : RaidRewardItem(RaidRewardType.None)
{
    const int MaxDays = 99;

    static readonly string[] s_digits = Utl.Number.TimeInts;

    Label _minutes;
    RaidInfo? _data;
    /// <summary>
    /// No real count of minutes is -1, so the first SetProgress writes the labels even when nothing
    /// is left.
    /// </summary>
    int _left = -1;

    protected override Element Layout() => RowCard([[
        _icon = Image(Art.Clock).Square(Sizes.Icon),
        _title = Label().ToLeft().Grow(),
        Row(Sizes.SmallGap, [
            Row(Sizes.TinyGap, [_current = Heading(), Small(Say(Common.Days))]),
            Row(0, [_goal = Heading(), Label(Text.Verbatim(":")), _minutes = Heading()]),
        ]),
        _button = SoftButton(Say(Common.Details), ButtonClick),
    ]]);

    protected override void SetMenu()
    {
        _data = Api.Query.Raid.GetSeasonInfo();
        Shown = _data is not null;
        _title.Text = _data?.RegularType switch
        {
            RegularType.Regular => Say(Raid.레이드_정규_시즌_기간),
            RegularType.Free => Say(Raid.레이드_프리_시즌_기간),
            _ => default,
        };
        // Most seasons have no article.
        _button.Shown = _data is { RaidNoticeNumber: > 0 } && Links.HasArticles;
        SetProgress();
    }

    protected override void OnFrame() => SetProgress();

    protected override void SetProgress()
    {
        // No season, a time already past and less than a full minute all become zero, so s_digits
        // gets no negative index.
        var left = _data is { } season && season.LimitTime - Dq.UtcClock.Now is { TotalMinutes: >= 1 } time ? time : TimeSpan.Zero;
        if (_left == (int)left.TotalMinutes) return;
        _left = (int)left.TotalMinutes;
        // Hours stay below 24 and minutes below 60, but days have no limit: 120 days are shown as
        // 99.
        _current.Text = Text.Verbatim(s_digits[Math.Min(left.Days, MaxDays)]);
        _goal.Text = Text.Verbatim(s_digits[left.Hours]);
        _minutes.Text = Text.Verbatim(s_digits[left.Minutes]);
    }

    protected override void ButtonClick()
    {
        Api.Popup.Click();
        Links.OpenArticle(_data!.RaidNoticeNumber);
    }
}
