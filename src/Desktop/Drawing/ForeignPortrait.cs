using Quorvel.Game.Social;
using SkiaSharp;

namespace Quorvel.Desktop;

/// <summary>Draws a player's own picture anew, in the size and shape of the game's portraits: the card never gets a stranger's file.</summary>
public static class ForeignPortrait
{
    private const int Side = 128, Margin = 5, Corner = 22;

    /// <summary>None for what is no JPEG, PNG or WebP, is too large or is damaged.</summary>
    public static byte[]? ToPng(byte[] file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec is not { EncodedFormat: SKEncodedImageFormat.Jpeg or SKEncodedImageFormat.Png or SKEncodedImageFormat.Webp }) return null;
        var (width, height) = (codec.Info.Width, codec.Info.Height);
        if (Math.Max(width, height) > PictureSource.MostPixels) return null;

        using var bitmap = new SKBitmap(width, height);
        if (codec.GetPixels(bitmap.Info, bitmap.GetPixels()) != SKCodecResult.Success) return null;
        using var picture = SKImage.FromBitmap(bitmap);
        using var surface = SKSurface.Create(new SKImageInfo(Side, Side));
        using var tile = new SKRoundRect(new SKRect(Margin, Margin, Side - Margin, Side - Margin), Corner);
        var square = Math.Min(width, height);
        surface.Canvas.ClipRoundRect(tile, antialias: true);
        surface.Canvas.DrawImage(picture, SKRect.Create((width - square) / 2f, (height - square) / 2f, square, square), tile.Rect,
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        using var drawn = surface.Snapshot();
        using var png = drawn.Encode();
        return png.ToArray();
    }
}
