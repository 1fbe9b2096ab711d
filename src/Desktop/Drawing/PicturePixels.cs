using System.Runtime.InteropServices;
using Raylib_cs;
using SkiaSharp;

namespace Quorvel.Desktop;

/// <summary>
/// A picture's pixels on their way from its file to the card, with its smaller copies behind them. Read aside, or at once by the first who cannot wait.
/// </summary>
internal sealed unsafe class PicturePixels
{
    private readonly Lazy<Image> _image;

    /// <param name="grain">Its sides are filled up to a multiple, so that the smaller copies hold no half pixels.</param>
    /// <param name="levels">The picture itself and its copies.</param>
    public PicturePixels(TexturePage page, int grain, int levels)
    {
        _image = new Lazy<Image>(() => Read(page, RoundUp(page.Width, grain), RoundUp(page.Height, grain), levels));
        Task.Run(() => _image.Value);
    }

    public Image Image => _image.Value;

    public void Free() => NativeMemory.Free(Image.Data);

    private static int RoundUp(int length, int grain) => (length + grain - 1) / grain * grain;

    // The window library's own reader needs three times as long and twice the memory.
    private static Image Read(TexturePage page, int width, int height, int levels)
    {
        var pixels = NativeMemory.AllocZeroed((nuint)Enumerable.Range(0, levels).Sum(level => InfoOf(width, height, level).BytesSize64));
        // What a missing or damaged file does not say stays empty.
        if (!Fill((nint)pixels, width * 4, page)) Log.Warn($"The picture \"{page.Name}\" cannot be read");
        using (var whole = new SKPixmap(InfoOf(width, height, 0), (nint)pixels)) page.IsOpaque = whole.ComputeIsOpaque();
        AddSmaller((nint)pixels, width, height, levels);
        return new Image { Data = pixels, Width = width, Height = height, Mipmaps = levels, Format = PixelFormat.UncompressedR8G8B8A8 };
    }

    private static bool Fill(nint pixels, int bytesPerRow, TexturePage page)
    {
        using var codec = SKCodec.Create(page.File!);
        if (codec == null) return false;
        var info = InfoOf(page.Width, page.Height, 0);
        if (codec.Info.Size == info.Size) return codec.GetPixels(info, pixels, bytesPerRow, SKCodecOptions.Default) == SKCodecResult.Success;

        // Whoever draws a picture anew while the game runs gives it another size, which only the next start learns.
        using var found = SKBitmap.Decode(codec, codec.Info.WithColorType(SKColorType.Rgba8888).WithAlphaType(SKAlphaType.Premul));
        using var place = new SKPixmap(info, pixels, bytesPerRow);
        return found != null && found.ScalePixels(place, new SKSamplingOptions(SKFilterMode.Linear));
    }

    // The card could make them, but a driver without one has the game's thread do it, for longer than it takes to hand the picture over.
    private static void AddSmaller(nint pixels, int width, int height, int levels)
    {
        for (var level = 1; level < levels; level++)
        {
            using var larger = new SKPixmap(InfoOf(width, height, level - 1), pixels);
            pixels += larger.BytesSize;
            using var smaller = new SKPixmap(InfoOf(width, height, level), pixels);
            larger.ScalePixels(smaller, new SKSamplingOptions(SKFilterMode.Linear));
        }
    }

    private static SKImageInfo InfoOf(int width, int height, int level) =>
        new(Math.Max(1, width >> level), Math.Max(1, height >> level), SKColorType.Rgba8888, SKAlphaType.Premul);
}
