using KZ.UI.Controls;
using T.Lang.UI;
using T.SubId;

namespace KZ.UI.Group.Tutorial;

using Sprite = Engine.Sprite;

partial class Tutorial
{
    const float Edge = 14, PirelSize = 190, PirelHeight = 150, TextHeight = 88;

    /// The "Skip" button is above the text, but not at the right, where windows have their close button. When there is no text, it covers a
    /// button that cannot be pressed then.
    static readonly Place
        s_skipBesideWords = new(Spot.Top, Sizes.Portrait, PirelHeight - Sizes.LargeGap - Sizes.Touch - Sizes.SmallGap),
        s_skipBelow = new(Spot.TopLeft, 0, s_skipBesideWords.Down - Sizes.Skill - Sizes.Gap),
        s_skipAbove = new(Spot.TopLeft, 0, 326);

    Element _skip, _root, _forLayDisable, _rectFocus, _arrowPosition, _up, _bottom, _explain, _explainTextBG;
    Element[] _touchBlockers;
    Paragraph _explainText;
    Image _more;

    /// The elements that block touches are below the text. The text covers the lower part of Pirel's picture. At the bottom of the screen
    /// it is as wide as the menu's buttons, to cover them as well.
    protected override Element Layout() => Layers([
        _root = Key(GroupKeys.Root, new PanelControl_AutoGen(), Layers([
            _forLayDisable = Key(GroupKeys.ForLayDisable, new ImageControl_AutoGen(), Panel(Frames.Lesson, [])),
            Layers([.. _touchBlockers = Each(4, static _ => Image().Hidden())]),
            _rectFocus = Key(GroupKeys.RectFocus, new PanelControl_AutoGen(), new Image(s_ring) { Stretched = true }.Untouchable()),
            _up = Key(GroupKeys.UpExplainPosition, new PanelControl_AutoGen(), Layers([]).Wide(Sizes.Window).At(Spot.Top, 0, Edge)),
            _bottom = Key(GroupKeys.BottomExplainPosition, new PanelControl_AutoGen(), Layers([
                _explain = Layers([
                    _explainTextBG = Key(GroupKeys.ExplainTextBG, new ImageControl_AutoGen(), Layers([
                        Mask([Image(s_pirel).Untouchable().Square(PirelSize).At(Spot.Top)])
                            .Wide(PirelSize).Tall(PirelHeight).At(Spot.TopLeft),
                        Column(0, [
                            Space().Tall(PirelHeight - Sizes.LargeGap),
                            Card([Column([
                                _explainText = Key(GroupKeys.ExplainText, new TextControl_AutoGen(), Paragraph().ToLeft()),
                                Space(),
                            ]).Tall(TextHeight)]),
                        ]),
                        Key(GroupKeys.NameBgText, new TextControl_AutoGen(), new Stack(Rarity.Epic.Tag).Holding(
                            Key(GroupKeys.NameText, new TextControl_AutoGen(), Label(Say(LangTutorial.None, 0)))))
                            .At(Spot.TopLeft, PirelSize, PirelHeight - Sizes.Step),
                        _more = Image(Sign.Down).Square(Sizes.Badge).At(Spot.BottomRight, -Sizes.Edge, -Sizes.Edge),
                    ])).KeepsRoom(),
                    _skip = Key(GroupKeys.SkipBtn, new ButtonControl_AutoGen(), SoftButton(static () => { }, [Small(Say(Common.Skip))])),
                ]),
            ]).Wide(Sizes.Window + 2 * Sizes.SmallGap).At(Spot.Bottom, 0, -Sizes.SmallGap)),
            _arrowPosition = Key(GroupKeys.ArrowPosition, new PanelControl_AutoGen(), Image(Art.Hand).Untouchable().Square(Sizes.Portrait)),
        ])),
    ]).Named(nameof(Tutorial)).OnCanvas(C.Ui.Tutorial_DefaultOrder);

    static TElement Key<TElement>(GroupKeys key, IControl control, TElement element) where TElement : Element
    {
        element.Named($"{key}").Object.Add(control);
        return element;
    }

    static readonly Shape s_ring = new Ring();
    static readonly Sprite s_pirel = global::R.Named.Sprite("Master_01000");

    /// The bright frame around the element that a lesson is about.
    sealed class Ring : Shape
    {
        const float Light = 6, Rim = 2;

        protected override float Overhang => Light;

        protected override void Paint(Painter painter, Rect box)
        {
            foreach (var (colour, line) in new[] { (Colours.Night, Light + 2 * Rim), (Colours.Gold, Light) })
            {
                (painter.Fill, painter.LineWidth) = (colour, line);
                painter.RoundedBox(box, MathF.Min(20, box.Height / 2));
            }
        }
    }
}
