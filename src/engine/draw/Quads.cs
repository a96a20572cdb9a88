using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// A corner of a quad as the graphics card receives it: its position on the screen in units from the upper left corner, its position on a
/// picture page, and a premultiplied colour.
[StructLayout(LayoutKind.Sequential)]
public struct Vertex
{
    public float X, Y, U, V, Page;
    public uint Colour;
}

/// Consecutive quads that are clipped to the same area. First is the index of the first one.
public readonly record struct ClippedRange(int First, ClipArea ClipArea);

/// The quads of a frame in the order of drawing.
public sealed class Quads
{
    Vertex[] _vertices = new Vertex[4 * 4096];
    readonly List<ClippedRange> _clippedRanges = [];

    public int Count { get; private set; }
    public ReadOnlySpan<Vertex> Vertices => _vertices.AsSpan(0, 4 * Count);
    public IReadOnlyList<ClippedRange> ClippedRanges => _clippedRanges;

    public void Clear()
    {
        Count = 0;
        _clippedRanges.Clear();
        SetClipArea(new(Screen.Box));
    }

    /// Clips all quads that follow.
    public void SetClipArea(ClipArea clipArea)
    {
        if (_clippedRanges.Count > 0 && _clippedRanges[^1].First == Count) _clippedRanges.RemoveAt(_clippedRanges.Count - 1);
        if (_clippedRanges.Count == 0 || _clippedRanges[^1].ClipArea != clipArea) _clippedRanges.Add(new(Count, clipArea));
    }

    public void Add(in Matrix3x2 transform, in Rect box, Cell cell, uint colour) =>
        Add(transform, box, cell.Page, cell.Left, cell.Top, cell.Right, cell.Bottom, colour);

    /// Adds a box that the matrix transforms to the screen. Left, top, right and bottom are its edges on the page.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Add(in Matrix3x2 transform, in Rect box, int page, float left, float top, float right, float bottom, uint colour)
    {
        Pages.Use(page);
        float x = box.Left * transform.M11 + box.Top * transform.M21 + transform.M31;
        float y = box.Left * transform.M12 + box.Top * transform.M22 + transform.M32;
        float acrossX = box.Width * transform.M11, acrossY = box.Width * transform.M12;
        float downX = box.Height * transform.M21, downY = box.Height * transform.M22;
        var corners = AddQuad();
        corners[0] = new() { X = x, Y = y, U = left, V = top, Page = page, Colour = colour };
        corners[1] = new() { X = x + acrossX, Y = y + acrossY, U = right, V = top, Page = page, Colour = colour };
        corners[2] = new() { X = x + acrossX + downX, Y = y + acrossY + downY, U = right, V = bottom, Page = page, Colour = colour };
        corners[3] = new() { X = x + downX, Y = y + downY, U = left, V = bottom, Page = page, Colour = colour };
    }

    internal Span<Vertex> At(int index) => _vertices.AsSpan(4 * index, 4);

    /// Adds a quad and returns its corners, to be set clockwise from the upper left.
    public Span<Vertex> AddQuad()
    {
        if (4 * Count == _vertices.Length) Array.Resize(ref _vertices, 2 * _vertices.Length);
        return _vertices.AsSpan(4 * Count++, 4);
    }
}
