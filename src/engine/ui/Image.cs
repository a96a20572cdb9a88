namespace Engine;

/// Shows a picture as large as fits.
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

    /// How much of the picture the filling shows.
    public float Amount { get; set; } = 1;

    /// Pulls the picture to the whole box, whatever its shape.
    public bool Stretched { get; set; }

    /// The look of what cannot be used.
    public bool Grey { get; set; }

    /// Keeps its colours on a button that cannot be used now.
    public bool Vivid { get; set; }

    protected virtual Rect PictureBox => Rect.Of(LastSize);

    protected internal override void Draw(Brush brush)
    {
        if (Picture is not { } picture) return;
        var box = PictureBox;
        // Nobody sees it yet, so its size can wait too.
        if (picture is Sprite { IsMeasured: false } unknown && (brush.Rehearses || !brush.Sees(box)))
        {
            unknown.Prepare();
            brush.Lacks |= brush.Sees(box);
            return;
        }
        brush.Dull = Grey || brush.Dull && !Vivid;
        picture.Draw(brush, Stretched ? box : box.Fit(picture.Size), Tint, Filling, Amount);
    }
}
