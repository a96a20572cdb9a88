using T.SubId;
using Race = T.Unit.Race;

namespace MainUI;

/// The name of a character's race, in the colour of the race.
public sealed class RaceTag : Behaviour
{
    static readonly string[] s_colours =
        ["#221B4B", "#B07A10", "#B3263E", "#4A6580", "#9A5A1E", "#15857A", "#6A3BC2", "#2F6FD0", "#C2408A", "#4B3A66"];

    static readonly Frame[] s_plates = [.. s_colours.Select(static colour => Frames.Tag(Colours.Hex(colour)))];

    Tag _tag;

    protected override Element Layout() => _tag = Tag();

    public void Show(Race race) => _tag.Show(Say(LangUnit.Race, (int)race), s_plates[(int)race]);
}
