/*
 * Draws the textured, clipped quads of a frame with a single OpenGL program. The constructor sets
 * up what stays bound from then on: program, buffers, vertex layout and blending. Draw relies on
 * this state; for each clipped range it sets the scissor and uniforms, then draws runs of quads
 * that share a page, whose texture GlPages binds. Picture points the same Draw at a buffer in
 * memory and reads the pixels back. The OpenGL context has to be current for all of this.
 */
using Silk.NET.OpenGL;

namespace Engine.Native;

/// Draws the quads of a frame with OpenGL.
sealed unsafe class GlPainter
{
    /// <summary>
    /// With four corners each, this makes 65536 vertices, as many as a ushort can number: the last
    /// is 16383 * 4 + 3 = 65535.
    /// </summary>
    const int MaxQuads = 16384;

    readonly GL _gl;
    readonly GlPages _pages;
    readonly int _pixels, _clipBox, _rounding;
    readonly string _language;

    internal GlPainter(GL gl, GlPages pages)
    {
        _gl = gl;
        _pages = pages;
        // A Raspberry Pi has OpenGL 3.1.
        _language = gl.GetInteger(GetPName.MajorVersion) * 10 + gl.GetInteger(GetPName.MinorVersion) < 33
            ? "#version 140\n"
            : "#version 330 core\n";
        var program = gl.CreateProgram();
        // Turns units counted from the top left into OpenGL's range of -1 to 1, with y upward.
        // pixels holds width, height and scale: with 720, 1280 and 2, the place (180, 320) has the
        // share (0.5, 0.5) and lands in the centre, (0, 0).
        gl.AttachShader(program, Compile(ShaderType.VertexShader, """
            in vec2 place; in vec2 onPage; in vec4 tint;
            uniform vec3 pixels;
            out vec2 at; out vec2 cell; out vec4 colour;
            void main() {
                at = place; cell = onPage; colour = tint;
                vec2 share = place * pixels.z / pixels.xy;
                gl_Position = vec4(share.x * 2.0 - 1.0, 1.0 - share.y * 2.0, 0, 1);
            }
            """));
        // Rounds the two bottom corners of the clip box. beyond is the distance outside the arc in
        // units. On the arc the factor is 0.5, and half a pixel further inside it reaches 1, which
        // smooths the edge.
        gl.AttachShader(program, Compile(ShaderType.FragmentShader, """
            in vec2 at; in vec2 cell; in vec4 colour;
            uniform sampler2D page; uniform vec3 pixels; uniform vec4 clipBox; uniform float rounding;
            out vec4 result;
            void main() {
                result = texture(page, cell) * colour;
                if (rounding > 0.0 && at.y > clipBox.w - rounding) {
                    float inside = clamp(at.x, clipBox.x + rounding, clipBox.z - rounding);
                    float beyond = length(vec2(at.x - inside, at.y - (clipBox.w - rounding))) - rounding;
                    result *= clamp(0.5 - beyond * pixels.z, 0.0, 1.0);
                }
            }
            """));
        // The shader cannot number its inputs itself, because in OpenGL 3.1 this is an extension that some drivers lack.
        gl.BindAttribLocation(program, 0, "place");
        gl.BindAttribLocation(program, 1, "onPage");
        gl.BindAttribLocation(program, 2, "tint");
        // Attribute numbers take effect only at linking, so they have to be bound before.
        gl.LinkProgram(program);
        gl.UseProgram(program);
        _pixels = gl.GetUniformLocation(program, "pixels");
        _clipBox = gl.GetUniformLocation(program, "clipBox");
        _rounding = gl.GetUniformLocation(program, "rounding");

        gl.BindVertexArray(gl.GenVertexArray());
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, gl.GenBuffer());
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, gl.GenBuffer());
        var corners = new ushort[MaxQuads * 6];
        // Two triangles per quad: quad 1 gets the corners 4, 5, 6 and 4, 6, 7.
        for (var i = 0; i < corners.Length; i++) corners[i] = (ushort)(i / 6 * 4 + "012023"[i % 6] - '0');
        gl.BufferData<ushort>(BufferTargetARB.ElementArrayBuffer, corners, BufferUsageARB.StaticDraw);
        for (uint i = 0; i < 3; i++) gl.EnableVertexAttribArray(i);
        var size = (uint)sizeof(Vertex);
        gl.VertexAttribPointer(0, 2, VertexAttribPointerType.Float, false, size, (void*)0);
        gl.VertexAttribPointer(1, 2, VertexAttribPointerType.Float, false, size, (void*)8);
        gl.VertexAttribPointer(2, 4, VertexAttribPointerType.UnsignedByte, true, size, (void*)20);
        gl.Enable(EnableCap.Blend);
        // Expects colours that are already multiplied by their alpha, so the shader has to scale
        // all four channels at the corners.
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
    }

    uint Compile(ShaderType type, string source)
    {
        var shader = _gl.CreateShader(type);
        _gl.ShaderSource(shader, _language + source);
        _gl.CompileShader(shader);
        if (_gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
            throw new InvalidOperationException(_gl.GetShaderInfoLog(shader));
        return shader;
    }

    internal void Draw(Quads quads, Viewport viewport)
    {
        // Clearing obeys the scissor that the last Draw left on, but the bars around the viewport
        // have to become black, too.
        _gl.Disable(EnableCap.ScissorTest);
        _gl.ClearColor(0, 0, 0, 1);
        _gl.Clear(ClearBufferMask.ColorBufferBit);
        _gl.Viewport(viewport.Left, viewport.Bottom, (uint)viewport.Width, (uint)viewport.Height);
        _gl.Uniform3(_pixels, viewport.Width, viewport.Height, viewport.Scale);
        _gl.Enable(EnableCap.ScissorTest);
        _gl.BufferData(BufferTargetARB.ArrayBuffer, quads.Vertices, BufferUsageARB.StreamDraw);
        // GlPages can have bound another texture since the last frame, so none is assumed.
        var bound = -1;
        for (var i = 0; i < quads.ClippedRanges.Count; i++)
        {
            var (first, clipArea) = quads.ClippedRanges[i];
            var end = i + 1 < quads.ClippedRanges.Count ? quads.ClippedRanges[i + 1].First : quads.Count;
            if (end == first || clipArea.Box.Width <= 0 || clipArea.Box.Height <= 0) continue;
            var box = clipArea.Box;
            int left = Pixel(box.Left), top = Pixel(box.Top), right = Pixel(box.Right);
            var bottom = Math.Min(Pixel(box.Bottom), viewport.Height);
            // A negative size would become a huge uint.
            uint width = (uint)Math.Max(0, right - left), height = (uint)Math.Max(0, bottom - top);
            // OpenGL counts from the bottom: in a viewport 1280 high without a bar below, a box
            // from 100 to 300 starts at 980.
            _gl.Scissor(viewport.Left + left, viewport.Bottom + viewport.Height - bottom, width, height);
            _gl.Uniform4(_clipBox, box.Left, box.Top, box.Right, box.Bottom);
            _gl.Uniform1(_rounding, clipArea.BottomRadius);
            // A run ends where the page changes or after MaxQuads. The order is kept, because
            // later quads blend over earlier ones: pages 0, 0, 1, 0 take three calls.
            while (first < end)
            {
                var page = PageOf(first);
                var next = first + 1;
                while (next < end && next - first < MaxQuads && PageOf(next) == page) next++;
                if (page != bound) _pages.Bind(bound = page);
                _gl.DrawElementsBaseVertex(
                    PrimitiveType.Triangles, (uint)(next - first) * 6, DrawElementsType.UnsignedShort, null, first * 4);
                first = next;
            }
        }

        // Looks at the first corner only, so all four have to name the same page.
        int PageOf(int quad) => (int)quads.Vertices[4 * quad].Page;

        int Pixel(float units) => (int)MathF.Round(units * viewport.Scale);
    }

    /// Returns the frame as the window shows it, without the bars. It is drawn into a buffer of its own, because the window may be hidden
    /// or covered.
    internal Pixels Picture(Quads quads, Viewport viewport)
    {
        Pixels upward = new(viewport.Width, viewport.Height), picture = new(viewport.Width, viewport.Height);
        uint frame = _gl.GenFramebuffer(), memory = _gl.GenRenderbuffer(), width = (uint)viewport.Width, height = (uint)viewport.Height;
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        _gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, memory);
        _gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.Rgba8, width, height);
        _gl.FramebufferRenderbuffer(
            FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, RenderbufferTarget.Renderbuffer, memory);
        Draw(quads, new(viewport.Width, viewport.Height, viewport.Width, viewport.Height));
        _gl.ReadPixels<uint>(0, 0, width, height, PixelFormat.Rgba, PixelType.UnsignedByte, upward.Data);
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        _gl.DeleteFramebuffer(frame);
        _gl.DeleteRenderbuffer(memory);
        // ReadPixels delivers the lowest row first, so the rows are turned over here. The alpha
        // byte is set to opaque.
        for (var y = 0; y < viewport.Height; y++)
            for (var x = 0; x < viewport.Width; x++) picture.Data[y * viewport.Width + x] = upward[x, viewport.Height - 1 - y] | 0xFF000000;
        return picture;
    }
}
