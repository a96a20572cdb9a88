using Silk.NET.OpenGL;

namespace Engine.Native;

/// Stores each picture page in a texture. Without a graphics card, creating a texture takes some milliseconds. One more than needed is
/// therefore created in advance, between two frames.
sealed unsafe class GlPages(GL gl) : PageStore
{
    readonly uint[] _textures = new uint[Pages.MaxCount];
    int _needed;

    public override void Write(int page, int x, int y, Pixels pixels)
    {
        _needed = Math.Max(_needed, page + 1);
        Bind(page);
        gl.TexSubImage2D<uint>(
            TextureTarget.Texture2D, 0, x, y, (uint)pixels.Width, (uint)pixels.Height,
            PixelFormat.Rgba, PixelType.UnsignedByte, pixels.Data);
    }

    internal void PrepareTexture()
    {
        if (_needed < _textures.Length && _textures[_needed] == 0) Bind(_needed);
    }

    internal void Bind(int page)
    {
        ref var name = ref _textures[page];
        if (name == 0) name = Make();
        else gl.BindTexture(TextureTarget.Texture2D, name);
    }

    uint Make()
    {
        var name = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, name);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        // Has to be set before the texture gets memory. Many drivers would otherwise reserve some for smaller copies.
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxLevel, 0);
        gl.TexImage2D(
            TextureTarget.Texture2D, 0, InternalFormat.Rgba8, Pages.Side, Pages.Side, 0,
            PixelFormat.Rgba, PixelType.UnsignedByte, null);
        return name;
    }
}
