using Raylib_cs;

namespace Quorvel.Desktop;

/// <summary>Draws what the game shows into a small picture, over and over, for those who measure it.</summary>
internal sealed unsafe class Film(DrawList list, Painter painter, int width, int height) : IDisposable
{
    private readonly RenderTexture2D _target = Raylib.LoadRenderTexture(width, height);
    private readonly byte[] _pixels = new byte[width * height * 4];

    /// <summary>This moment: red, green, blue and a fourth for each pixel. The next look writes over it.</summary>
    public ReadOnlySpan<byte> Look()
    {
        list.Build();
        Raylib.BeginTextureMode(_target);
        painter.Draw(list, width, height);
        Raylib.EndTextureMode();
        var picture = Raylib.LoadImageFromTexture(_target.Texture);
        new ReadOnlySpan<byte>(picture.Data, _pixels.Length).CopyTo(_pixels);
        Raylib.UnloadImage(picture);
        return _pixels;
    }

    public void Dispose() => Raylib.UnloadRenderTexture(_target);
}
