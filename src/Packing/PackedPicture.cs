using SixLabors.ImageSharp;
using SixLabors.ImageSharp.Formats.Webp;
using SixLabors.ImageSharp.PixelFormats;
using SkiaSharp;

namespace Quorvel.Packing;

/// <summary>A picture in whichever form takes the least room and looks the same.</summary>
public static class PackedPicture
{
    /// <summary>In steps of 255, as are those below: an eye finds no difference of this kind, even where the picture lies still.</summary>
    private const double LargestMeanError = 1.5;

    private const int Noticeable = 12;
    private const double LargestShareNoticeable = 0.001;

    private static readonly float[] Qualities = [95, 98];

    public static void Write(string source, string packed)
    {
        var data = File.ReadAllBytes(source);
        using var picture = Read(data, SKAlphaType.Unpremul) ?? throw new InvalidDataException($"{source} is damaged: delete it and build again");
        using var pixels = picture.PeekPixels();
        var webp = Path.ChangeExtension(packed, ".webp");
        var (file, best) = new[]
        {
            (packed, data),
            (webp, WithoutLoss(data)),
            (webp, Qualities.Select(quality => WithLoss(pixels, quality)).FirstOrDefault(bytes => LooksTheSame(data, bytes)) ?? data),
        }.MinBy(form => form.Item2.Length);
        File.WriteAllBytes(file, best);
    }

    public static bool LooksTheSame(byte[] one, byte[] other)
    {
        using var first = Read(one, SKAlphaType.Premul);
        using var second = Read(other, SKAlphaType.Premul);
        if (first == null || second == null) return false;
        var a = first.GetPixelSpan();
        var b = second.GetPixelSpan();
        var (squares, noticeable, drawn) = (0L, 0, 0);
        for (var i = 0; i < a.Length; i++)
        {
            if (a[i | 3] == 0 && b[i | 3] == 0) continue;
            var off = Math.Abs(a[i] - b[i]);
            squares += off * off;
            drawn++;
            if (off > Noticeable) noticeable++;
        }
        return squares <= LargestMeanError * LargestMeanError * drawn && noticeable <= LargestShareNoticeable * drawn;
    }

    // SkiaSharp's own encoder tries least: its files are half as large again, and often larger than the PNG.
    private static byte[] WithoutLoss(byte[] data)
    {
        using var picture = Image.Load<Rgba32>(data);
        using var file = new MemoryStream();
        picture.SaveAsWebp(file, new WebpEncoder { FileFormat = WebpFileFormatType.Lossless, TransparentColorMode = WebpTransparentColorMode.Preserve });
        return file.ToArray();
    }

    /// <summary>None for a file that ends too early: other readers take what there is.</summary>
    private static SKBitmap? Read(byte[] data, SKAlphaType alpha)
    {
        using var file = SKData.CreateCopy(data);
        using var codec = SKCodec.Create(file);
        if (codec == null) return null;
        var picture = new SKBitmap(new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, alpha));
        if (codec.GetPixels(picture.Info, picture.GetPixels()) == SKCodecResult.Success) return picture;
        picture.Dispose();
        return null;
    }

    private static byte[] WithLoss(SKPixmap pixels, float quality)
    {
        using var file = pixels.Encode(new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossy, quality));
        return file?.ToArray() ?? throw new InvalidOperationException("The picture cannot be packed");
    }
}
