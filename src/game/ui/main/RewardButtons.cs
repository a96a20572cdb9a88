using System.Numerics;
using Target = E.SetNewIcon.TargetType;

namespace MainUI;

/// The round buttons at the left edge of the battle: rewards that the player can take, and signs, for example for a full inventory. Hidden
/// buttons leave no gap. Above an open list there is less room, so the buttons form several columns.
public sealed class RewardButtons : Behaviour
{
    static readonly (Target Type, Picture Picture)[] s_signs =
    [
        (Target.DeathCount, Art.Skull),
        (Target.InventoryCount, Art.FullBag),
        (Target.ExplorEx, Art.Compass),
        (Target.BuffEx, Art.Potion),
        (Target.SkillStoneDPS, Art.Swords),
    ];

    Columns _columns;

    protected override Element Layout()
    {
        _columns = new Columns().Holding([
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
            _columns.Add(sign);
            // Attached to the columns, because the sign receives no events while it is hidden.
            icon = new NewIcon(type, _columns, sign);
        }
        return _columns;
    }

    protected override void OnFirstFrame() => new T.GameObjectEvents(this, 0)
        .Registe((E.MenuWindow e) => _columns.Lines = !e.MenuPopup || e.Index < 0 ? Columns.MaxLines
            : PartySetPanel.IsPartyList((MenuType)e.Index) ? 2
            : 3)
        .EndRegiste();

    sealed class Columns : Element
    {
        internal const int MaxLines = 9;
        const float Step = Sizes.Round + Sizes.SmallGap;

        internal int Lines { get; set { if (field != value) { field = value; Invalidate(); } } } = MaxLines;

        protected override Vector2 MeasureContent(float room) => new(LayOut(apply: false), Math.Min(Flow.Count, Lines) * Step);

        protected override void ArrangeContent(Vector2 size) => LayOut(apply: true);

        /// Returns the total width of the columns, and places the buttons if apply is true. A column is as wide as a button, or as
        /// the widest number on its buttons.
        float LayOut(bool apply)
        {
            var (line, left, width) = (0, 0f, 0f);
            foreach (var button in Flow)
            {
                if (line == Lines) (line, left, width) = (0, left + width + Sizes.SmallGap, 0);
                if (apply) SetBox(button, new(left, line * Step, Sizes.Round, Sizes.Round));
                line++;
                width = Math.Max(width, Sizes.Round);
                foreach (var number in button.Elements)
                    if (number is Label) width = Math.Max(width, number.Measure(Screen.Width).X);
            }
            return left + width;
        }
    }
}
