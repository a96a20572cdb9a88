using System.Numerics;

namespace Engine;

/// Draws many pieces of one picture that move all the time, such as the digits of damage numbers. Two successive triangles with a common
/// side are drawn as one quad.
public sealed class DynamicMesh(Sprite sheet) : Renderer
{
    Vector3[] _corners = [];
    Colour[] _colours = [];
    Vector2[] _sheetPositions = [];
    int[] _triangles = [];
    int _count;
    Matrix3x2 _transform;
    bool _changed, _wasVisible;

    /// Sets the triangles to draw. Corners are in units of the world, and their z is ignored. The positions on the sheet are from 0 to 1,
    /// starting at its lower left corner. The arrays are not copied: after changing them, call Show again. Count is the number of triangles
    /// that are used.
    public void Show(Vector3[] corners, Colour[] colours, Vector2[] onSheet, int[] triangles, int count = int.MaxValue)
    {
        _corners = corners;
        _colours = colours;
        _sheetPositions = onSheet;
        _triangles = triangles;
        _count = (int)Math.Min(3L * count, triangles.Length);
        _changed = true;
    }

    protected internal override void Draw(Brush brush, in Matrix3x2 transform)
    {
        // Most of the time all pieces are outside the screen.
        if (!_changed && !_wasVisible && transform == _transform) return;
        if (sheet.Find(sheet.Size.X) is not { } cell) return;
        Pages.Use(cell.Page);
        _transform = transform;
        _changed = _wasVisible = false;
        for (var i = 0; i + 2 < _count; i += 3)
        {
            int first = _triangles[i], third = _triangles[i + 2], fourth = third;
            var second = _triangles[i + 1];
            if (i + 5 < _count && _triangles[i + 3] == third && _triangles[i + 5] == first)
            {
                fourth = _triangles[i + 4];
                i += 3;
            }
            Add(brush.Quads, cell, first, second, third, fourth);
        }
    }

    void Add(Quads quads, Cell cell, int first, int second, int third, int fourth)
    {
        Vector2 a = ToScreen(first), b = ToScreen(second), c = ToScreen(third), d = ToScreen(fourth);
        Vector2 least = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), most = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        if (!Screen.Box.Intersects(Rect.Between(least.X, least.Y, most.X, most.Y))) return;
        _wasVisible = true;
        var corners = quads.AddQuad();
        corners[0] = Corner(cell, a, first);
        corners[1] = Corner(cell, b, second);
        corners[2] = Corner(cell, c, third);
        corners[3] = Corner(cell, d, fourth);
    }

    Vector2 ToScreen(int corner) => Vector2.Transform(_corners[corner].AsVector2(), _transform);

    Vertex Corner(Cell cell, Vector2 at, int corner) => new()
    {
        X = at.X,
        Y = at.Y,
        U = float.Lerp(cell.Left, cell.Right, _sheetPositions[corner].X),
        V = float.Lerp(cell.Bottom, cell.Top, _sheetPositions[corner].Y),
        Page = cell.Page,
        Colour = _colours[corner].Packed(Alpha),
    };
}
