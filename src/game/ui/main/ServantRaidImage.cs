using System.Numerics;

namespace MainUI;

/// A note in the servant raid. Its light shrinks towards the middle while time runs out. Late hits do more damage.
public sealed class ServantRaidImage : Element
{
    const float Widest = .7f, Paw = .5f;

    static readonly Frame
        s_body = Frames.Note with { Top = C.Raid.ServantRaidImageColor, Bottom = C.Raid.ServantRaidImageColor, Outline = Colours.White },
        s_light = Frames.Note with { Top = Colours.White.WithAlpha(.75f), Bottom = Colours.White.WithAlpha(.75f), Outline = Colour.Clear };

    float _light;

    public ServantRaidImage() => SetScale(1);

    /// 1 for a new note, 0 for one that is about to disappear.
    public void SetScale(float scale) => _light = Math.Clamp(scale, 0, 1) * Widest;

    protected override void Draw(Brush brush)
    {
        var box = Rect.Of(Size);
        s_body.Draw(brush, box);
        var paw = Size * Paw;
        Art.Servants.Draw(brush, new((Size.X - paw.X) / 2, (Size.Y - paw.Y) / 2, paw.X, paw.Y), Colour.White);
        var place = brush.Transform;
        // Painted at one size and then scaled, so that it is not painted again in each frame.
        brush.Transform = Matrix3x2.CreateScale(_light, Size / 2) * place;
        s_light.Draw(brush, box);
        brush.Transform = place;
    }
}
