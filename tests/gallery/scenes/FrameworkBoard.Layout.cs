/*
 * Puts a text and three buttons into a window; the text's label is kept in `_words`, which
 * OnLateFrame rewrites with the current figures.
 */
namespace Gallery;

partial class FrameworkBoard
{
    Label _words = null!;

    protected override Element Layout() => Window(Say("Framework"), static () => { }, [
        Card([_words = Small()]),
        Card([Grid(3, [
            Button(Say("Post"), Post),
            Button(Say("Close"), Close),
            Button(Say("Press A"), static () => Input.Press(Key.A)),
        ])]),
    ]);

    static Text Say(string words) => Engine.Text.Verbatim(words);
}
