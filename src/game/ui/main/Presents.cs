using System.Numerics;
using Target = E.SetNewIcon.TargetType;

namespace MainUI;

/// What waits for the player, below each other at the left of the field, and signs of what goes on without him.
/// Whatever is not there leaves no gap.
/// Above an open list there is less room, so they stand in several columns.
public sealed class Presents : Behaviour
{
    static readonly (Target Type, Picture Picture)[] s_signs =
    [
        (Target.DeathCount, Art.Skull),
        (Target.InventoryCount, Art.FullBag),
        (Target.ExplorEx, Art.Compass),
        (Target.BuffEx, Art.Potion),
        (Target.SkillStoneDPS, Art.Swords),
    ];

    Pile _pile;

    protected override Element Layout()
    {
        _pile = new Pile().Holding([
            new RewardBtn(RewardBtn.Type.Post),
            new RewardBtn(RewardBtn.Type.Gold),
            new RewardBtn(RewardBtn.Type.DailyRuby1Month),
            new RewardBtn(RewardBtn.Type.Raid),
            new AdsRewardBtn(),
        ]);
        foreach (var (type, picture) in s_signs)
        {
            NewIcon? icon = null;
            var sign = RoundButton(picture, () => icon?.IconClick()).Hidden();
            _pile.Hold(sign);
            // On the pile, since what is hidden hears nothing.
            icon = new NewIcon(type, _pile, sign);
        }
        return _pile;
    }

    protected override void OnFirstFrame() => new T.GameObjectEvents(this, 0)
        .Registe((E.MenuWindow e) => _pile.Lines = !e.MenuPopup || e.Index < 0 ? Pile.Most : PartySetPanel.Joins((MenuType)e.Index) ? 2 : 3)
        .EndRegiste();

    sealed class Pile : Element
    {
        internal const int Most = 9;
        const float Step = Sizes.Round + Sizes.Near;

        internal int Lines { get; set { if (field != value) { field = value; Invalidate(); } } } = Most;

        protected override Vector2 MeasureContent(float room) =>
            new((Flow.Count + Lines - 1) / Lines * Step, Math.Min(Flow.Count, Lines) * Step);

        protected override void ArrangeContent(Vector2 size)
        {
            var at = 0;
            foreach (var element in Flow)
            {
                var (column, line) = Math.DivRem(at++, Lines);
                Put(element, new(column * Step, line * Step, Sizes.Round, Sizes.Round));
            }
        }
    }
}
