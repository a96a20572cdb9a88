using Silk.NET.OpenGL;

namespace Engine.Native;

/// The picture pages as layers of one texture, so that a whole frame is drawn without changing textures.
sealed unsafe class GlPages(GL gl) : PageStore
{
    const int Side = Pages.Side;

    uint _texture;
    int _count;

    public override void Reserve(int pages)
    {
        if (pages <= _count) return;
        var count = Math.Max(2, _count * 2);
        while (count < pages) count *= 2;
        var texture = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2DArray, texture);
        gl.TexImage3D(TextureTarget.Texture2DArray, 0, InternalFormat.Rgba8, Side, Side, (uint)count, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureMaxLevel, 0);
        if (_texture != 0) MoveTo(texture);
        (_texture, _count) = (texture, count);
    }

    /// Copies the layers there are, by reading from each as if it were a screen.
    void MoveTo(uint texture)
    {
        var frame = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, frame);
        for (var page = 0; page < _count; page++)
        {
            gl.FramebufferTextureLayer(FramebufferTarget.ReadFramebuffer, FramebufferAttachment.ColorAttachment0, _texture, 0, page);
            gl.CopyTexSubImage3D(TextureTarget.Texture2DArray, 0, 0, 0, page, 0, 0, Side, Side);
        }
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, 0);
        gl.DeleteFramebuffer(frame);
        gl.DeleteTexture(_texture);
        gl.BindTexture(TextureTarget.Texture2DArray, texture);
    }

    public override void Write(int page, int x, int y, Pixels pixels)
    {
        gl.BindTexture(TextureTarget.Texture2DArray, _texture);
        gl.TexSubImage3D<uint>(TextureTarget.Texture2DArray, 0, x, y, page, (uint)pixels.Width, (uint)pixels.Height, 1, PixelFormat.Rgba, PixelType.UnsignedByte, pixels.Data);
    }
}
