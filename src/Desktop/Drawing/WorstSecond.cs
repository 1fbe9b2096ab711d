using System.Runtime.InteropServices;
using SkiaSharp;

namespace Quorvel.Desktop;

/// <summary>Keeps the last second of a film, and of all seconds the one that was called the worst.</summary>
internal sealed class WorstSecond(int width, int height)
{
    private const int Pictures = 60, Columns = 20, Gap = 2;

    private readonly Queue<byte[]> _last = [];
    private byte[][] _worst = [];

    public void Add(ReadOnlySpan<byte> pixels, bool isWorst)
    {
        var room = _last.Count == Pictures && !_worst.Contains(_last.Peek()) ? _last.Dequeue() : new byte[width * height * 4];
        if (_last.Count == Pictures) _last.Dequeue();
        pixels.CopyTo(room);
        _last.Enqueue(room);
        if (isWorst) _worst = [.. _last];
    }

    /// <summary>Its pictures in rows, one after the other.</summary>
    public void Save(string file)
    {
        if (_worst.Length == 0) return;
        using var sheet = new SKBitmap(Columns * (width + Gap), (_worst.Length + Columns - 1) / Columns * (height + Gap));
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(SKColors.Black);
        foreach (var (place, pixels) in _worst.Index())
        {
            var kept = GCHandle.Alloc(pixels, GCHandleType.Pinned);
            using var picture = SKImage.FromPixelCopy(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque), kept.AddrOfPinnedObject());
            kept.Free();
            // The card's pictures begin at the bottom.
            canvas.Save();
            canvas.Translate(place % Columns * (width + Gap), place / Columns * (height + Gap) + height);
            canvas.Scale(1, -1);
            canvas.DrawImage(picture, SKRect.Create(width, height), new SKSamplingOptions(SKFilterMode.Nearest));
            canvas.Restore();
        }
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using var stream = File.Create(file);
        sheet.Encode(stream, SKEncodedImageFormat.Png, 100);
    }
}
