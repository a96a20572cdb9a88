namespace Wandlight.Layout;

/// A picture and a number.
public sealed class Amount : Row
{
    readonly Image _picture;
    readonly Label _number;

    public Amount(Picture picture, TextStyle style, Frame? frame = null) : this(new Image(picture), new(default, style), frame) { }

    public Amount(Image picture, Label number, Frame? frame = null) : base(frame)
    {
        Gap = Sizes.SmallGap;
        Add(_picture = picture.Square(number.Style.Size * 1.35f), _number = number);
        // On a disabled button, the coloured picture shows what the player has too little of.
        _picture.KeepsColours = true;
    }

    /// The number can shrink.
    protected override bool CanShrink => Width is null;

    public Text Text { get => _number.Text; set => (_number.Text, _picture.Shown) = (value, true); }

    /// Shows a word such as "Closed" without the picture.
    public Text Word { set => (_number.Text, _picture.Shown) = (value, false); }
}

/// A word on a small coloured plate.
public sealed class Tag : Stack
{
    readonly Label _word = new(default, Styles.Badge);

    public Tag(Frame frame) : base(frame) => Add(_word);

    public Text Text { get => _word.Text; set => _word.Text = value; }

    public void Show(Text text, Frame frame) => (Text, Frame) = (text, frame);
}

public sealed class Tab : Button
{
    protected override bool FillsRow => true;

    public Tab(Picture picture, Text name, Action open) : base(Looks.Tab, open) =>
        Add(new Image(picture).Tall(Sizes.TabIcon), new Label(name, Styles.Caption));
}
