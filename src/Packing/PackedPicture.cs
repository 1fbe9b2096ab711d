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

    /// <summary>Of a PNG's size: what is smaller with loss needs no try without, which takes ten times as long.</summary>
    private const double LeastWithoutLoss = 0.3;

    private static readonly float[] Qualities = [95, 98];

    public static void Write(string source, string packed)
    {
        var data = File.ReadAllBytes(source);
        using var picture = Read(data, SKAlphaType.Unpremul) ?? throw new InvalidDataException($"{source} is damaged: delete it and build again");
        using var pixels = picture.PeekPixels();
        var smallest = Smallest(data, pixels);
        File.WriteAllBytes(smallest == data ? packed : Path.ChangeExtension(packed, ".webp"), smallest);
    }

    private static byte[] Smallest(byte[] data, SKPixmap pixels)
    {
        var soft = WithLoss(pixels, Qualities[0]);
        if (soft.Length < data.Length * LeastWithoutLoss && LooksTheSame(data, soft)) return soft;
        var exact = NearlyWithoutLoss(data);
        var best = exact.Length < data.Length ? exact : data;
        return Qualities.Select(quality => WithLoss(pixels, quality)).TakeWhile(form => form.Length < best.Length)
            .FirstOrDefault(form => LooksTheSame(data, form)) ?? best;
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
    private static byte[] NearlyWithoutLoss(byte[] data)
    {
        using var exact = Image.Load<Rgba32>(data);
        using var picture = Rounded(exact);
        using var file = new MemoryStream();
        // The next level takes twice as long for a fiftieth of the size.
        picture.SaveAsWebp(file, new WebpEncoder
        {
            FileFormat = WebpFileFormatType.Lossless, Method = WebpEncodingMethod.Level3, TransparentColorMode = WebpTransparentColorMode.Preserve,
        });
        return file.ToArray();
    }

    /// <summary>
    /// Its colours are off by one step of 255 at most, which takes a fifth off the file. Where they hardly change from pixel to pixel they stay as they are:
    /// larger steps would show there as lines.
    /// </summary>
    private static Image<Rgba32> Rounded(Image<Rgba32> picture)
    {
        var (width, height) = (picture.Width, picture.Height);
        var exact = new Rgba32[width * height];
        picture.CopyPixelDataTo(exact);
        var rounded = new Rgba32[exact.Length];
        for (var i = 0; i < exact.Length; i++)
        {
            var (pixel, x) = (exact[i], i % width);
            var isCalm = (x == 0 || IsLike(pixel, exact[i - 1])) && (x == width - 1 || IsLike(pixel, exact[i + 1]))
                && (i < width || IsLike(pixel, exact[i - width])) && (i >= exact.Length - width || IsLike(pixel, exact[i + width]));
            rounded[i] = isCalm ? pixel : new Rgba32(Rounded(pixel.R), Rounded(pixel.G), Rounded(pixel.B), pixel.A);
        }
        return Image.LoadPixelData<Rgba32>(rounded, width, height);
    }

    private static bool IsLike(Rgba32 one, Rgba32 other) => Math.Abs(one.R - other.R) <= 1 && Math.Abs(one.G - other.G) <= 1 && Math.Abs(one.B - other.B) <= 1;

    /// <summary>Black and white stay what they are.</summary>
    private static byte Rounded(byte part) => (byte)((part + 1) / 3 * 3);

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
