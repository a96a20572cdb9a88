namespace Engine;

/// Replaces a missing font. Every letter is an empty box, so that one can see where texts are.
sealed class EmptyFace(Raster raster) : Face
{
    const float Height = .7f, Side = .08f;

    public override bool Has(int letter) => letter > ' ';
    public override float Advance(int letter) => Font.EstimateWidth(letter);

    public override RenderedLetter Draw(int letter, float size, float outline, float shift)
    {
        if (!Has(letter)) return default;
        var line = Math.Max(1, size * Side);
        // Half of the line is outside the box, and the outline is added on all sides.
        var margin = line / 2 + outline;
        Rect box = new(margin, margin, size * (Advance(letter) - 2 * Side), size * Height);
        int width = (int)MathF.Ceiling(box.Right + margin), height = (int)MathF.Ceiling(box.Bottom + margin);
        return new(raster.Paint(width, height, 1, painter =>
        {
            painter.LineWidth = line + 2 * outline;
            painter.RoundedBox(box, 0);
        }), (int)(size * Side - margin), (int)(-size * Height - margin));
    }
}
