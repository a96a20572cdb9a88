using Silk.NET.OpenGL;

namespace Engine.Native;

/// The picture pages as layers of one texture, so that a whole frame is drawn without changing textures.
/// All of them are there from the start: a texture cannot grow, and moving the pictures to a larger one holds the game for a second.
sealed unsafe class GlPages : PageStore
{
    readonly GL _gl;
    readonly uint _texture;

    internal GlPages(GL gl)
    {
        _gl = gl;
        _texture = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2DArray, _texture);
        gl.TexImage3D(TextureTarget.Texture2DArray, 0, InternalFormat.Rgba8, Pages.Side, Pages.Side, Pages.Most, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureMaxLevel, 0);
    }

    public override void Write(int page, int x, int y, Pixels pixels)
    {
        _gl.BindTexture(TextureTarget.Texture2DArray, _texture);
        _gl.TexSubImage3D<uint>(TextureTarget.Texture2DArray, 0, x, y, page, (uint)pixels.Width, (uint)pixels.Height, 1, PixelFormat.Rgba, PixelType.UnsignedByte, pixels.Data);
    }
}
