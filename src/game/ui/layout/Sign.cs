/*
 * Draws small line signs, a spark, a ground shadow and the tip of a speech balloon, scaled to the
 * box they get. A Sign keeps its strokes as points, and Paint scales them about the middle of the
 * box. The nested shapes use gradients, blur or polygons instead, and are shared through static
 * fields.
 */
using System.Numerics;

namespace Wandlight.Layout;

/// A sign drawn with thick lines. Their points are in a square from -1 to 1.
public sealed class Sign(float weight, params Vector2[][] strokes) : Shape
{
    /// <summary>
    /// Double brackets pass the array of strokes itself, as a sign with a single stroke needs;
    /// Cross, Plus and Info pass each stroke as an argument of its own. The circle of Gear takes 25
    /// points for 24 steps, so that the last one meets the first.
    /// </summary>
    public static readonly Sign
        Down = new(.5f, [[new(-.6f, -.25f), new(0, .35f), new(.6f, -.25f)]]),
        Left = new(.5f, [[new(.25f, -.6f), new(-.35f, 0), new(.25f, .6f)]]),
        Right = new(.5f, [[new(-.25f, -.6f), new(.35f, 0), new(-.25f, .6f)]]),
        Cross = new(.5f, [new(-.6f, -.6f), new(.6f, .6f)], [new(-.6f, .6f), new(.6f, -.6f)]),
        Minus = new(.5f, [[new(-.6f, 0), new(.6f, 0)]]),
        Plus = new(.5f, [new(-.6f, 0), new(.6f, 0)], [new(0, -.6f), new(0, .6f)]),
        Info = new(.44f, [new(0, -.1f), new(0, .65f)], [new(0, -.62f), new(0, -.6f)]),
        Gear = new(.36f, [
            [.. Enumerable.Range(0, 25).Select(i => Around(i / 24f, .52f))],
            .. Enumerable.Range(0, 8).Select(i => new[] { Around(i / 8f, .6f), Around(i / 8f, .84f) }),
        ]);

    /// A point of light.
    public static readonly Shape Spark = new Light();

    /// The shadow of a character on the ground.
    public static readonly Shape Shadow = new OnGround();

    /// The tip of a speech balloon.
    internal static readonly Shape Tip = new BalloonTip();

    static Vector2 Around(float turn, float radius) => radius * new Vector2(MathF.Cos(turn * MathF.Tau), MathF.Sin(turn * MathF.Tau));

    protected override void Paint(Painter painter, Rect box)
    {
        // The shorter side sets the scale, so a sign keeps its proportions. In a box of 40 by 60,
        // half is 20, and the point (.6, -.25) lies 12 to the right of the middle and 5 above it.
        var half = Math.Min(box.Width, box.Height) / 2;
        (painter.Fill, painter.LineWidth) = (Colours.Ink, half * weight);
        foreach (var stroke in strokes) painter.Path([.. stroke.Select(p => new Vector2(box.MidX, box.MidY) + p * half)]);
    }

    sealed class OnGround : Shape
    {
        protected override void Paint(Painter painter, Rect box)
        {
            (painter.Fill, painter.Blur) = (Colours.Night.WithAlpha(.4f), box.Height * .14f);
            painter.Oval(box.Inset(box.Height * .2f));
        }
    }

    sealed class Light : Shape
    {
        protected override void Paint(Painter painter, Rect box)
        {
            Vector2 middle = new(box.MidX, box.MidY);
            painter.Fill = Fill.Out(middle, box.Width / 2, Colours.White, Colours.Spark.WithAlpha(.7f), Colours.Gold.WithAlpha(0));
            painter.Oval(box);
        }
    }

    /// Overlaps the balloon's card, and has the same lower edge.
    sealed class BalloonTip : Shape
    {
        protected override void Paint(Painter painter, Rect box)
        {
            var lip = Frames.Card.Depth;
            foreach (var (colour, end) in new[] { (Frames.Card.Lip, box.Bottom), (Frames.Card.Bottom, box.Bottom - lip) })
            {
                // Both triangles are as tall as the box without the lip. In a box from 0 to 30
                // with a lip of 6, the lip's triangle goes from 6 to 30, and the card's from 0 to
                // 24 over it.
                var top = end - box.Height + lip;
                painter.Fill = colour;
                painter.Polygon(new(box.Left, top), new(box.Right, top), new(box.Left + box.Width * .3f, end));
            }
        }
    }
}
