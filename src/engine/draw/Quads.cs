using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// A corner as the graphics card gets it: place in units from the upper left corner of the screen, place on a picture page, premultiplied
/// colour.
[StructLayout(LayoutKind.Sequential)]
public struct Vertex
{
    public float X, Y, U, V, Page;
    public uint Colour;
}

/// A stretch of quads inside one opening. Its lower corners can be round.
public readonly record struct Stretch(int First, Opening Opening);

/// All that a frame draws, as four corners each, in the order of drawing.
public sealed class Quads
{
    Vertex[] _vertices = new Vertex[4 * 4096];
    readonly List<Stretch> _stretches = [];

    public int Count { get; private set; }
    public ReadOnlySpan<Vertex> Vertices => _vertices.AsSpan(0, 4 * Count);
    public IReadOnlyList<Stretch> Stretches => _stretches;

    public void Clear()
    {
        Count = 0;
        _stretches.Clear();
        Open(new(Screen.Box));
    }

    /// What follows is cut to this opening.
    public void Open(Opening opening)
    {
        if (_stretches.Count > 0 && _stretches[^1].First == Count) _stretches.RemoveAt(_stretches.Count - 1);
        if (_stretches.Count == 0 || _stretches[^1].Opening != opening) _stretches.Add(new(Count, opening));
    }

    public void Add(in Matrix3x2 place, in Rect box, Cell cell, uint colour) =>
        Add(place, box, cell.Page, cell.Left, cell.Top, cell.Right, cell.Bottom, colour);

    /// A box of its own space, put on the screen by the matrix.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Add(in Matrix3x2 place, in Rect box, int page, float left, float top, float right, float bottom, uint colour)
    {
        Pages.Use(page);
        float x = box.Left * place.M11 + box.Top * place.M21 + place.M31, y = box.Left * place.M12 + box.Top * place.M22 + place.M32;
        float acrossX = box.Width * place.M11, acrossY = box.Width * place.M12;
        float downX = box.Height * place.M21, downY = box.Height * place.M22;
        var corners = Next();
        corners[0] = new() { X = x, Y = y, U = left, V = top, Page = page, Colour = colour };
        corners[1] = new() { X = x + acrossX, Y = y + acrossY, U = right, V = top, Page = page, Colour = colour };
        corners[2] = new() { X = x + acrossX + downX, Y = y + acrossY + downY, U = right, V = bottom, Page = page, Colour = colour };
        corners[3] = new() { X = x + downX, Y = y + downY, U = left, V = bottom, Page = page, Colour = colour };
    }

    internal Span<Vertex> At(int index) => _vertices.AsSpan(4 * index, 4);

    /// Room for the four corners of one more, clockwise from the upper left.
    public Span<Vertex> Next()
    {
        if (4 * Count == _vertices.Length) Array.Resize(ref _vertices, 2 * _vertices.Length);
        return _vertices.AsSpan(4 * Count++, 4);
    }
}
