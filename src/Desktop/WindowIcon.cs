using Raylib_cs;
using SkiaSharp;

namespace Quorvel.Desktop;

/// <summary>Puts a picture of the atlases on the window and the task bar, as soon as it is read.</summary>
internal static class WindowIcon
{
    private const int Side = 64;

    public static void Set(string name)
    {
        var sprite = Sprites.Find(name);
        if (sprite.Page is not { File: { } file } page) return;
        Task.Run(() =>
        {
            var pixels = Read(sprite, page, file);
            World.Post(() => Show(pixels));
        });
    }

    // Cut and scaled here rather than with the window library's own picture functions: those wrote past their memory.
    private static byte[] Read(SpriteInfo sprite, TexturePage page, string file)
    {
        using var picture = SKImage.FromEncodedData(file);
        using var icon = new SKBitmap(new SKImageInfo(Side, Side, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        using var canvas = new SKCanvas(icon);
        var start = sprite.UvStart * new Vector2(page.Width, page.Height);
        var scale = Side / MathF.Max(sprite.TrimSize.X, sprite.TrimSize.Y);
        var (width, height) = (sprite.TrimSize.X * scale, sprite.TrimSize.Y * scale);
        canvas.DrawImage(picture, SKRect.Create(start.X, start.Y, sprite.TrimSize.X, sprite.TrimSize.Y),
            SKRect.Create((Side - width) / 2, (Side - height) / 2, width, height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        // Else the smaller copies of the whole page stay for good.
        SKGraphics.PurgeResourceCache();
        return icon.Bytes;
    }

    private static unsafe void Show(byte[] pixels)
    {
        fixed (byte* data = pixels)
            Raylib.SetWindowIcon(new Image { Data = data, Width = Side, Height = Side, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 });
    }
}
