/*
 * Defines the shared colours, sizes, text styles, frames, button looks, bars and rarities as
 * constants and static values. The classes build on each other: Frames takes its values from
 * Colours and Sizes, Looks combines frames into the states of a button, and Rarity turns a few
 * colours and a glow into finished pictures. Static fields are initialised from top to bottom
 * within a class, so a value must stand below those it is made from. Many frames are copies of
 * another with some values replaced, so one change can reach several looks.
 */
namespace Wandlight.Layout;

// The look of all screens. Layouts use these names instead of colours and sizes of their own. Yellow marks what can be pressed, violet is
// for windows and panels, and white for information. Only rare things glow.

public static class Colours
{
    /// <summary>
    /// Low and Lip mark the lower parts of a surface: Gold, GoldLow and GoldLip are the Top, Bottom
    /// and Lip of a main button, and Paper goes with PaperLow in the same way. Change such colours
    /// together.
    /// </summary>
    public static readonly Colour
        Night = Hex("#221B4B"), Dusk = Hex("#3A3183"), Violet = Hex("#5D51CB"), Lilac = Hex("#CFC8F2"),
        White = Colour.White, Paper = Hex("#FFFDF8"), PaperLow = Hex("#F3EEFF"),
        Ink = Hex("#2A2156"), InkSoft = Hex("#5A5187"),
        Gold = Hex("#FFD84A"), GoldLow = Hex("#FFB520"), GoldLip = Hex("#C9720B"),
        Red = Hex("#F03A64"), RedLow = Hex("#C91D46"), Green = Hex("#2FC97A"), Sky = Hex("#39B5F5"),
        Off = Hex("#D3CEE2"), OffInk = Hex("#564F7A"),
        Dawn = Hex("#7A5CF0"), DawnLow = Hex("#2B1F6B"), DawnRay = Hex("#B79BFF"), Spark = Hex("#FFE9A8");

    public static Colour Hex(string hex) => Colour.Hex(hex);
}

/// In units of a screen that is 630 wide.
public static class Sizes
{
    /// <summary>
    /// Some values depend on each other: Window leaves 630 - 602 = 28 of the screen's width, which
    /// is one Edge of 14 on each side. Outline is also the inset at which RarityFrame starts its
    /// coloured layers.
    /// </summary>
    public const float
        Outline = 3,
        TinyGap = 4, SmallGap = 7, Gap = 10, Edge = 14, LargeGap = 22,
        Touch = 64, Round = 56, Line = 52, Badge = 28, Mark = 36, Knob = 40,
        Sign = 32, Icon = 38, TabIcon = 50, Step = 40,
        Portrait = 78, Skill = 88, Hero = 150,
        Detail = 104, Trade = 132, Countdown = 68,
        Explanation = 42, Banner = 284, Small = 24, Drawer = 430, Amount = 118,
        Value = 50, Buy = 156, Window = 602, Name = 424, Page = 480, Arena = 185;
}

public static class Styles
{
    /// <summary>
    /// Must stay above the styles, which all take it while they are initialised; below them, they
    /// would get its default value.
    /// </summary>
    public static readonly Font Letters = new(new("fonts/rounded.ttf"), new("fonts/hangul.ttf", 1.08f), new("fonts/chinese.ttf"));

    /// <summary>
    /// The first six styles name no colour, while a Frame can bring a TextColour of its own. Those
    /// for pictures, slots and bars name white and a second, darker colour with a width, because
    /// what lies behind them varies.
    /// </summary>
    public static readonly TextStyle
        Badge = new(Letters, 17),
        Caption = new(Letters, 18.5f),
        Small = new(Letters, 20),
        Body = new(Letters, 23),
        Heading = new(Letters, 25),
        Title = new(Letters, 32),
        Alert = new(Letters, 20, Colours.RedLow),
        Banner = new(Letters, 34, Colours.White, Colours.Night, 3),
        OnSlot = new(Letters, 21, Colours.White, Colours.Night, 3),
        OnArt = new(Letters, 28, Colours.White, Colours.Night, 3.5f),
        OnBar = new(Letters, 21, Colours.White, Colours.Night, 2.5f),
        Damage = new(Letters, 52, Colours.White, Colours.RedLow, 6);
}

public static class Frames
{
    /// Large enough for round ends.
    const float Pill = 99;

    /// <summary>
    /// Must stay above the frames, which read it while they are initialised.
    /// </summary>
    static readonly Colour ShadowColour = Colours.Night.WithAlpha(.43f);

    /// <summary>
    /// List, Row, Values and Price copy a frame above them, so they follow its changes except in
    /// what they replace. For example, a new Radius for Card reaches Row too, but a new Depth does
    /// not, as Row sets its own 5. Card also determines the tip of the speech balloon, which reads
    /// its Lip, Bottom and Depth, and Row serves as a button look as well.
    /// </summary>
    public static readonly Frame
        None = Frame.None,
        Centred = new() { Align = .5f },
        Lesson = new() { Top = Colours.Night.WithAlpha(.45f), Bottom = Colours.Night.WithAlpha(.45f) },

        Window = new()
        {
            Top = Colours.Violet, Bottom = Colours.Dusk, Lip = Colours.Night, Outline = Colours.Night, TextColour = Colours.White,
            Radius = 34, Depth = 9, Pad = new(16, 14), Gap = Sizes.Edge, Shadow = 22, ShadowColour = ShadowColour,
        },
        List = Window with { Pad = new(8, 8), Shadow = 14 },
        Dialog = new()
        {
            Top = Colours.Paper, Bottom = Colours.PaperLow, Lip = Colours.Lilac, Outline = Colours.Night, TextColour = Colours.Ink,
            Radius = 34, Depth = 10, Pad = new(24, 22), Gap = Sizes.LargeGap, Align = .5f, Shadow = 22, ShadowColour = ShadowColour,
        },
        Drawer = new()
        {
            Top = Colours.Violet, Bottom = Colours.Dusk, Outline = Colours.Night, TextColour = Colours.White,
            Radius = 30, Pad = new(Sizes.Gap, Sizes.SmallGap), Gap = Sizes.SmallGap, Shadow = 20, ShadowColour = ShadowColour,
            BottomOverhang = 40,
        },
        Battlefield = new() { Pad = new(Sizes.Edge, Sizes.Gap), Gap = Sizes.SmallGap, TextColour = Colours.White },
        Strip = new() { Pad = new(Sizes.Gap, Sizes.TinyGap) },
        Menu = new()
        {
            Top = Colours.Dusk, Bottom = Colours.Night, TextColour = Colours.White,
            Pad = new(Sizes.SmallGap, Sizes.SmallGap), Gap = Sizes.SmallGap, Align = .5f,
        },
        Card = new()
        {
            Top = Colours.Paper, Bottom = Colours.PaperLow, Lip = Colours.Lilac, TextColour = Colours.Ink,
            Radius = 22, Depth = 6, Pad = new(Sizes.Edge, Sizes.Gap),
        },
        Row = Card with { Depth = 5, Pad = new(Sizes.SmallGap, 5) },
        Tray = new()
        {
            Top = Colours.Hex("#2B2364"), Bottom = Colours.Hex("#352C78"), TextColour = Colours.White,
            Radius = 22, Pad = new(Sizes.Gap, Sizes.Gap), Align = .5f,
        },
        Field = new()
        {
            Top = Colours.Hex("#DFD7F5"), Bottom = Colours.Hex("#EDE8FB"), TextColour = Colours.Ink,
            Radius = 18, Pad = new(Sizes.Edge, 0),
        },

        Value = new()
        {
            Top = Colours.Night.WithAlpha(.85f), Bottom = Colours.Night.WithAlpha(.85f), TextColour = Colours.White,
            Radius = Pill, Pad = new(Sizes.Gap, 6), Gap = Sizes.SmallGap,
        },
        Values = Value with { Radius = 24, Pad = new(Sizes.Gap, 3), Gap = 0 },
        Toast = new()
        {
            Top = Colours.Dusk, Bottom = Colours.Night, Outline = Colours.Night, TextColour = Colours.White,
            Radius = 16, Pad = new(Sizes.Edge, 6), Align = .5f,
        },
        Note = new()
        {
            Top = Colours.Night.WithAlpha(.35f), Bottom = Colours.Night.WithAlpha(.35f), Outline = Colours.White.WithAlpha(.5f),
            Radius = 24, Pad = new(Sizes.Gap, Sizes.Gap), Align = .5f,
        },
        Price = Value with { Pad = new(Sizes.Gap, 1), Align = .5f },
        NewIcon = new()
        {
            Top = Colours.Red, Bottom = Colours.RedLow, Outline = Colours.White, TextColour = Colours.White,
            Radius = Pill, Pad = new(5, 0), Align = .5f,
        },
        Ribbon = new()
        {
            Top = Colours.Hex("#E83E77"), Bottom = Colours.Hex("#C4245A"), Outline = Colours.Night, TextColour = Colours.White,
            Radius = Pill, Pad = new(Sizes.SmallGap, 0), Align = .5f,
        },
        Knob = new()
        {
            Top = Colours.Gold, Bottom = Colours.GoldLow, Lip = Colours.GoldLip, Outline = Colours.Night,
            Radius = Pill, Depth = 5,
        };

    /// <summary>
    /// Gives a flat label, since Top and Bottom are the same colour. Each call makes a new frame;
    /// Rarity calls this once for each rarity and keeps the result.
    /// </summary>
    public static Frame Tag(Colour colour) =>
        new() { Top = colour, Bottom = colour, TextColour = Colours.White, Radius = 10, Pad = new(Sizes.SmallGap, 0), Align = .5f };
}

/// The frames of buttons. A selected button is white instead of yellow, and a disabled one is flat and grey.
public static class Looks
{
    /// <summary>
    /// The parts from which the button looks are made. They form chains: Done copies Flat, Open
    /// copies OnViolet, and both chains start at Face, so a change to Face can reach the whole set.
    /// Flat makes up for its missing depth by padding: Face has 6 + 6 and a Depth of 7, Flat has
    /// 9.5 + 9.5, and both add up to 19.
    /// </summary>
    static readonly Frame
        Face = new()
        {
            Top = Colours.Gold, Bottom = Colours.GoldLow, Lip = Colours.GoldLip, TextColour = Colours.Ink,
            Radius = 20, Depth = 7, Pad = new(Sizes.Gap, 6), Gap = 2, Align = .5f,
        },
        Flat = Face with
        {
            Top = Colours.Off,
            Bottom = Colours.Off,
            Lip = Colours.Off,
            TextColour = Colours.OffInk,
            Depth = 0,
            Pad = new(Sizes.Gap, 9.5f),
        },
        Done = Flat with { Top = Colours.Hex("#E9E4FA"), Bottom = Colours.Hex("#E9E4FA"), TextColour = Colours.Violet },
        White = Face with { Top = Colours.White, Bottom = Colours.PaperLow, Lip = Colours.GoldLow, Outline = Colours.GoldLow, Depth = 5 },
        OnViolet = Face with
        {
            Top = Colours.Hex("#6A5EDB"),
            Bottom = Colours.Hex("#463BA0"),
            Lip = Colours.GoldLow,
            Outline = Colours.Night,
            TextColour = Colours.White,
            Depth = 5,
            Pad = new(Sizes.SmallGap, Sizes.SmallGap),
        },
        Open = OnViolet with
        {
            Top = Colours.Paper,
            Bottom = Colours.PaperLow,
            Lip = Colours.Lilac,
            Outline = Colours.White,
            TextColour = Colours.Ink,
        };

    /// <summary>
    /// The three frames are for a normal, a selected and a disabled button, in this order. Bare and
    /// Row do not go through Of, so they get no minimum size or icon from it, and look the same in
    /// each state. Round replaces the minimum size of 64 from Of with 56. Tab sets the same gap and
    /// padding for its normal and its selected frame, so that its content does not move when it is
    /// selected.
    /// </summary>
    public static readonly ButtonLook
        Main = Of(Face, Done, Flat),
        Soft = Of(White, Done, Flat),
        Stop = Of(White with { Bottom = Colours.Hex("#FFF0F2"), TextColour = Colours.RedLow }, Done, Flat),
        Bare = new(Frames.None, Frames.None, Frames.None),
        Row = new(Frames.Row, Frames.Row, Frames.Row),
        Round = Of(Face with { Outline = Colours.Night, Radius = 99, Depth = 5, Pad = default }, Done, Flat) with { MinSize = Sizes.Round },
        Choice = Of(OnViolet, Open, Flat),
        Tab = Of(
            OnViolet with { Gap = 0, Pad = new(Sizes.TinyGap, Sizes.TinyGap) },
            Open with { Gap = 0, Pad = new(Sizes.TinyGap, Sizes.TinyGap) },
            Flat);

    /// The frames of a skill's button.
    public static readonly Frame
        Skill = Face with { Outline = Colours.Night, Radius = 99, Depth = 5 },
        SkillOff = Flat with { Outline = Colours.Night, Radius = 99 };

    /// <summary>
    /// Adds what pressable looks have in common: a minimum size that a finger can hit, and the
    /// frame and text style of the icon for news. A caller that needs another value replaces it in
    /// the result, as Round does.
    /// </summary>
    static ButtonLook Of(Frame up, Frame chosen, Frame off) =>
        new(up, chosen, off) { MinSize = Sizes.Touch, NewIcon = Frames.NewIcon, NewIconStyle = Styles.Badge };
}

public static class Bars
{
    /// <summary>
    /// Cycle and Volume use the gold of the main button, so a change to Gold or GoldLow recolours
    /// them too.
    /// </summary>
    public static readonly BarLook
        Health = new(Colours.Hex("#FF8299"), Colours.RedLow, Colours.Night, 38),
        Cycle = new(Colours.Gold, Colours.GoldLow, Colours.Night, 12, 2),
        Progress = new(Colours.Hex("#7FD8FF"), Colours.Hex("#2380E6"), Colours.Night, 32),
        Volume = new(Colours.Gold, Colours.GoldLow, Colours.Lilac, 18);
}

/// How rare a thing is. Everything that can be collected shows it by its frame and glow.
public sealed class Rarity
{
    /// <summary>
    /// The constructor is private, so these five are the only instances, and comparing references
    /// is enough to tell rarities apart. The last number is the glow.
    /// </summary>
    public static readonly Rarity
        Common = new("#C2CBDB", "#7B88A3", "#66728C", 0),
        Rare = new("#7FD8FF", "#2380E6", "#1E74D3", 0),
        Epic = new("#D79CFF", "#8234E0", "#8234E0", 12),
        Legend = new("#FFD27A", "#F07A12", "#BA5300", 18),
        Myth = new("#FF9FBD", "#E42560", "#D91F59", 22);

    /// <summary>
    /// The upper colour of the frame, and the colour of the glow and its rays.
    /// </summary>
    public Colour Light { get; }
    public Colour Deep { get; }
    /// <summary>
    /// Sets both the blur and the reach of the aura: for Myth, 22 gives a blur of 13.2 and a box
    /// that is 7.7 larger on each side. Zero means that the aura paints nothing.
    /// </summary>
    public float Glow { get; }

    /// The frame for the name of the rarity.
    public Frame Tag { get; }
    public Picture Frame { get; }
    public Picture ChosenFrame { get; }
    /// <summary>
    /// Exists for each rarity, even without a glow, so Portrait can draw it without a check.
    /// </summary>
    public Picture Aura { get; }

    /// <summary>
    /// The colour of the plate goes into Tag and is not kept by itself.
    /// </summary>
    Rarity(string light, string deep, string plate, float glow)
    {
        Light = Colours.Hex(light);
        Deep = Colours.Hex(deep);
        Glow = glow;
        Tag = Frames.Tag(Colours.Hex(plate));
        // The shapes receive this object before it is complete. That works because they read its
        // colours and glow when they paint, and these are set above.
        Frame = new RarityFrame(this, false);
        ChosenFrame = new RarityFrame(this, true);
        // Epic, with exactly 12, glows without rays; Legend and Myth have them.
        Aura = new RarityAura(this, rays: glow > 12);
    }
}
