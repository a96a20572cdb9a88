namespace MainUI;

/// A note of the servants' raid: a frame of eight pieces that closes in on the ninth while the note grows old.
public sealed class ServantRaidImage : Element
{
    const float Least = .3f, Pale = .35f;

    static readonly Colour s_frame = C.Raid.ServantRaidImageColor, s_centre = Colours.White.Fade(Pale);

    float _min;

    public ServantRaidImage() => SetScale(1);

    /// 1 is a new note, 0 one that is about to end.
    public void SetScale(float scale) => _min = ((1 - Math.Clamp(scale, 0, 1)) * (1 - Least) + Least) / 2;

    protected override void Draw(Brush brush)
    {
        Span<float> edges = [0, _min, 1 - _min, 1];
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
            {
                Rect piece = new(edges[column] * Size.X, edges[row] * Size.Y, (edges[column + 1] - edges[column]) * Size.X, (edges[row + 1] - edges[row]) * Size.Y);
                brush.Cover(piece, row == 1 && column == 1 ? s_centre : s_frame);
            }
    }
}
