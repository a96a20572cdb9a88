/*
 * Shows the logos one after another at the start. Layout stacks three hidden layers, and Show,
 * started in the first frame, reveals them in turn. A Venko edition shows its partner's name for
 * 1.5 seconds and a Sarvo edition for 2, while others go straight to the game's own layer, which
 * then stays visible.
 */
using Publisher = KZ.App.K.Publisher;

namespace QuorvelLogo;

/// The first screen with the game's logo. In a partner's edition, the partner's name is shown before it.
public sealed class LogoPanel : Behaviour
{
    const float VenkoSeconds = 1.5f, SarvoSeconds = 2;

    Element _dqLogo, _venkoLogo, _sarvoLogo;

    protected override Element Layout() => Layers([
        _dqLogo = Layers([new ForemostUI.TitleBackground()]).Hidden(),
        _venkoLogo = Partner("Venko").Hidden(),
        _sarvoLogo = Partner("Sarvo").Hidden(),
    ]);

    static Stack Partner(string name) =>
        Panel(Frames.Tray with { Radius = 0 }, [Space(), Title(Text.Verbatim(name)).As(Styles.Damage), Space()]);

    protected override void OnFirstFrame() => Start(Show());

    IEnumerator<Pause> Show()
    {
        var (partner, seconds) = KZ.App.Act.Publisher switch
        {
            Publisher.Venko => (_venkoLogo, VenkoSeconds),
            Publisher.Sarvo => (_sarvoLogo, SarvoSeconds),
            _ => (null, 0),
        };
        if (partner is not null)
        {
            partner.Shown = true;
            yield return Pause.Seconds(seconds);
            // Hidden before the game's layer appears, so that the two do not overlap.
            partner.Shown = false;
        }
        _dqLogo.Shown = true;
    }
}
