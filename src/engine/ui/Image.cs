namespace Engine;

/// Shows a picture, scaled to fit into its box.
public class Image : Element
{
    public Image(Picture? picture = null)
    {
        Picture = picture;
        TakesTouches = true;
    }

    public Picture? Picture { get; set; }
    public Colour Tint { get; set; } = Colour.White;
    public Filling Filling { get; set; }

    /// The visible share of the picture if Filling is set.
    public float Amount { get; set; } = 1;

    /// Stretches the picture to the whole box instead of keeping its aspect ratio.
    public bool Stretched { get; set; }

    public bool Grey { get; set; }

    /// Keeps the colours on a button that is disabled.
    public bool KeepsColours { get; set; }

    protected virtual Rect PictureBox => Rect.Of(LastSize);

    protected internal override void Draw(Brush brush)
    {
        if (Picture is not { } picture) return;
        var box = PictureBox;
        // Reading the size can take long, so invisible pictures are prepared on another thread.
        if (picture is Sprite { IsMeasured: false } unknown && (brush.IsPreloading || !brush.IsVisible(box)))
        {
            unknown.Prepare();
            brush.HasMissingPictures |= brush.IsVisible(box);
            return;
        }
        brush.IsGreyedOut = Grey || brush.IsGreyedOut && !KeepsColours;
        picture.Draw(brush, Stretched ? box : box.Fit(picture.Size), Tint, Filling, Amount);
    }
}
