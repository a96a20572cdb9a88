using Silk.NET.OpenGL;

namespace Engine.Native;

/// Draws the quads of a frame, and reads it back.
sealed unsafe class GlPainter
{
    const int Most = 16384;

    readonly GL _gl;
    readonly int _opening, _round, _scale;

    internal GlPainter(GL gl)
    {
        _gl = gl;
        var program = gl.CreateProgram();
        gl.AttachShader(program, Compile(ShaderType.VertexShader, """
            #version 330 core
            layout(location=0) in vec2 place; layout(location=1) in vec3 onPage; layout(location=2) in vec4 tint;
            uniform vec2 scale;
            out vec2 at; out vec3 cell; out vec4 colour;
            void main() { at = place; cell = onPage; colour = tint; gl_Position = vec4(place.x * scale.x - 1.0, 1.0 - place.y * scale.y, 0, 1); }
            """));
        gl.AttachShader(program, Compile(ShaderType.FragmentShader, """
            #version 330 core
            in vec2 at; in vec3 cell; in vec4 colour;
            uniform sampler2DArray pages; uniform vec4 opening; uniform float rounding;
            out vec4 result;
            void main() {
                result = texture(pages, cell) * colour;
                if (rounding > 0.0 && at.y > opening.w - rounding) {
                    float inside = clamp(at.x, opening.x + rounding, opening.z - rounding);
                    float beyond = length(vec2(at.x - inside, at.y - (opening.w - rounding))) - rounding;
                    result *= clamp(0.5 - beyond / fwidth(at.y), 0.0, 1.0);
                }
            }
            """));
        gl.LinkProgram(program);
        gl.UseProgram(program);
        (_scale, _opening, _round) = (gl.GetUniformLocation(program, "scale"), gl.GetUniformLocation(program, "opening"), gl.GetUniformLocation(program, "rounding"));
        gl.Uniform2(_scale, 2f / Screen.Width, 2f / Screen.Height);

        gl.BindVertexArray(gl.GenVertexArray());
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, gl.GenBuffer());
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, gl.GenBuffer());
        var corners = new ushort[Most * 6];
        for (var i = 0; i < corners.Length; i++) corners[i] = (ushort)(i / 6 * 4 + "012023"[i % 6] - '0');
        gl.BufferData<ushort>(BufferTargetARB.ElementArrayBuffer, corners, BufferUsageARB.StaticDraw);
        for (uint i = 0; i < 3; i++) gl.EnableVertexAttribArray(i);
        var size = (uint)sizeof(Vertex);
        gl.VertexAttribPointer(0, 2, VertexAttribPointerType.Float, false, size, (void*)0);
        gl.VertexAttribPointer(1, 3, VertexAttribPointerType.Float, false, size, (void*)8);
        gl.VertexAttribPointer(2, 4, VertexAttribPointerType.UnsignedByte, true, size, (void*)20);
        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
    }

    uint Compile(ShaderType type, string source)
    {
        var shader = _gl.CreateShader(type);
        _gl.ShaderSource(shader, source);
        _gl.CompileShader(shader);
        return _gl.GetShader(shader, ShaderParameterName.CompileStatus) != 0 ? shader : throw new InvalidOperationException(_gl.GetShaderInfoLog(shader));
    }

    /// The picture fills this box of the window, measured in pixels from its lower left corner; what is left are bars.
    internal void Draw(Quads quads, (int Left, int Bottom, int Width, int Height) view)
    {
        _gl.Disable(EnableCap.ScissorTest);
        _gl.ClearColor(0, 0, 0, 1);
        _gl.Clear(ClearBufferMask.ColorBufferBit);
        _gl.Viewport(view.Left, view.Bottom, (uint)view.Width, (uint)view.Height);
        _gl.Enable(EnableCap.ScissorTest);
        _gl.BufferData(BufferTargetARB.ArrayBuffer, quads.Vertices, BufferUsageARB.StreamDraw);
        var scale = view.Width / (float)Screen.Width;
        for (var i = 0; i < quads.Stretches.Count; i++)
        {
            var (first, opening) = quads.Stretches[i];
            var end = i + 1 < quads.Stretches.Count ? quads.Stretches[i + 1].First : quads.Count;
            if (end == first || opening.Box.Width <= 0 || opening.Box.Height <= 0) continue;
            var box = opening.Box;
            int left = (int)MathF.Round(box.Left * scale), right = (int)MathF.Round(box.Right * scale), top = (int)MathF.Round(box.Top * scale), bottom = (int)MathF.Round(box.Bottom * scale);
            _gl.Scissor(view.Left + left, view.Bottom + view.Height - bottom, (uint)Math.Max(0, right - left), (uint)Math.Max(0, bottom - top));
            _gl.Uniform4(_opening, box.Left, box.Top, box.Right, box.Bottom);
            _gl.Uniform1(_round, opening.Round);
            for (; first < end; first += Most)
                _gl.DrawElementsBaseVertex(PrimitiveType.Triangles, (uint)Math.Min(Most, end - first) * 6, DrawElementsType.UnsignedShort, null, first * 4);
        }
    }

    internal Pixels Read((int Left, int Bottom, int Width, int Height) view)
    {
        Pixels upward = new(view.Width, view.Height), picture = new(view.Width, view.Height);
        _gl.ReadPixels<uint>(view.Left, view.Bottom, (uint)view.Width, (uint)view.Height, PixelFormat.Rgba, PixelType.UnsignedByte, upward.Data);
        for (var y = 0; y < view.Height; y++)
            upward.Data.AsSpan((view.Height - 1 - y) * view.Width, view.Width).CopyTo(picture.Data.AsSpan(y * view.Width));
        for (var i = 0; i < picture.Data.Length; i++) picture.Data[i] |= 0xFF000000;
        return picture;
    }
}
