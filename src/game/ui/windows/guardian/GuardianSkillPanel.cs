namespace ForemostUI;

/// What a guardian has learned on the way, and what she can still learn.
public sealed class GuardianSkillPanel(Func<Gd.Guardian.Guardian?> who) : ListPanel
{
    /// Her own, the one of the sealed stone, and one for each promotion.
    const int Slots = C.Guardian.EndHaveSkill + 3;

    protected override Element Layout() =>
        List([ new GuardianRebirthItem(who), .. Each(Slots, slot => new GuardianSkillMenuItem(who, slot)) ]);
}
