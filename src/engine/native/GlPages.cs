using Silk.NET.OpenGL;

namespace Engine.Native;

/// The picture pages as layers of a few textures, so that a frame is drawn in few goes. Each texture comes when its first page is needed:
/// without a graphics card, clearing all of them would hold the start for a second.
sealed unsafe class GlPages(GL gl) : PageStore
{
    /// Pages in each texture.
    internal const int Layers = 4;

    readonly uint[] _textures = new uint[(Pages.Most + Layers - 1) / Layers];

    public override void Write(int page, int x, int y, Pixels pixels)
    {
        Bind(page / Layers);
        gl.TexSubImage3D<uint>(TextureTarget.Texture2DArray, 0, x, y, page % Layers, (uint)pixels.Width, (uint)pixels.Height, 1, PixelFormat.Rgba, PixelType.UnsignedByte, pixels.Data);
    }

    internal void Bind(int texture)
    {
        ref var name = ref _textures[texture];
        if (name == 0) name = Make();
        else gl.BindTexture(TextureTarget.Texture2DArray, name);
    }

    uint Make()
    {
        var name = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2DArray, name);
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        // Said before there is any room: many drivers would make some for smaller copies, too.
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureMaxLevel, 0);
        gl.TexImage3D(TextureTarget.Texture2DArray, 0, InternalFormat.Rgba8, Pages.Side, Pages.Side, Layers, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        return name;
    }
}
