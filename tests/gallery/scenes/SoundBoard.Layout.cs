/*
 * Makes a button for each sound, grouped by prefix; `name[4..]` drops the prefix, so "bgm_Field"
 * reads "Field" but still plays by its full name.
 */
namespace Gallery;

partial class SoundBoard
{
    protected override Element Layout() => Window(Say("Sounds"), DoNothing, [
        Card([Grid(3, Each(Names("bgm_"), name => Button(Say(name[4..]), () => Play(_music, name))))]),
        Card([Grid(2, Each(Names("sfx_"), name => SoftButton(Say(name[4..]), () => Play(_effect, name))))]),
    ]);

    static Text Say(string words) => Text.Verbatim(words);
    static void DoNothing() { }
}
