/*
 * Turns every UpdateAreaStatus event into one call of Show, which displays either a number or the
 * flag. Both lie in the same centre, and _viewBoss remembers which of them is visible.
 */
using T.Map.Stage;

namespace MainUI;

/// Shows the number of the enemy on the way to the boss, or a flag at the boss.
public sealed class Round : Behaviour
{
    Label _text;
    Image _bossIcon;
    bool _viewBoss;

    protected override Element Layout() => Layers([
        _text = Label().As(Styles.OnBar).At(Spot.Centre),
        _bossIcon = Icon(Art.Flag).Square(Sizes.Badge).At(Spot.Centre).Hidden(),
    ]).Wide(Sizes.Mark).Named("Tuto_Round");

    protected override void OnFirstFrame() => new T.GameObjectEvents(this, 0).Registe((E.UpdateAreaStatus e) =>
    {
        if (e.MoveAreaKind.NextBattle.StartsWithBoss) Show(0, true);
        else if (e.MoveAreaKind.NextBattle == SpecialBattle.Reprint)
            Show(Casting.AreaToIconCount(Api.Query.Stage.ReprintArea), Api.Query.Stage.IsReprintBossRegion);
        else Show(Casting.AreaToIconCount(e.CurrentArea), Api.Query.Stage.IsBossRegion);
    }).EndRegiste();

    public void Show(int count, bool boss)
    {
        if (_viewBoss != boss) (_viewBoss, _bossIcon.Shown, _text.Shown) = (boss, boss, !boss);
        // Outside reprint stages the count is taken relative to 시작_구간: a count of 7 with a start
        // of 5 shows 3. Results below 1 become 1, and at a boss the hidden text is left alone.
        if (!boss) _text.Text = Text.Number(Math.Max(1, Api.Query.Stage.IsReprintStage ? count : count + 1 - Api.Cash.Map.시작_구간));
    }
}
