namespace ForemostUI;

/// Lists the rebirth level and the skills of a guardian.
public sealed class GuardianSkillPanel(Func<Gd.Guardian.Guardian?> find) : ListPanel
{
    /// The guardian's own skills, that of her sealed stone, and one for each promotion.
    const int Slots = C.Guardian.EndHaveSkill + 3;

    protected override Element Layout() =>
        List([new GuardianRebirthItem(find), .. Each(Slots, slot => new GuardianSkillMenuItem(find, slot))]);
}
