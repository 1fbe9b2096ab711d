/*
 * Holds the pixels of one texture in memory and writes them as a PNG. Set stores pixels with the
 * alpha divided out, BleedColours then spreads colour into the transparent surroundings of a
 * sprite, and Save encodes the result. A sprite's pixels must all be set before its colours are
 * bled.
 */
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Quorvel.Content.Pictures;

/// <summary>One texture file: straight alpha, and colour under the transparent edges so that scaling shows no dark rim.</summary>
public sealed class AtlasPage(int width, int height)
{
    /// <summary>Enough for pictures drawn at a quarter of their size.</summary>
    public const int Padding = 4;

    private readonly byte[] _pixels = new byte[width * height * 4];

    public void Set(int x, int y, ReadOnlySpan<byte> premultiplied)
    {
        // Pixels outside the page are dropped without an error.
        if (x < 0 || y < 0 || x >= width || y >= height) return;
        var to = _pixels.AsSpan((y * width + x) * 4, 4);
        var alpha = premultiplied[3];
        // Adding alpha / 2 rounds to the nearest value: 64 at alpha 128 gives (16320 + 64) / 128 =
        // 128. The cap catches a channel larger than its alpha, and alpha 0 is kept out of the
        // division.
        for (var channel = 0; channel < 3; channel++)
            to[channel] = alpha == 0 ? (byte)0 : (byte)Math.Min(255, (premultiplied[channel] * 255 + alpha / 2) / alpha);
        to[3] = alpha;
    }

    public void BleedColours(int left, int top, int spriteWidth, int spriteHeight)
    {
        // Covers the sprite and its padding. The sprite must lie at least Padding pixels inside
        // the page, as At does not check the edges.
        var coloured = new bool[(spriteWidth + 2 * Padding) * (spriteHeight + 2 * Padding)];
        var stride = spriteWidth + 2 * Padding;
        for (var i = 0; i < coloured.Length; i++) coloured[i] = _pixels[At(i) + 3] > 0;
        for (var ring = 0; ring < Padding; ring++)
        {
            // The copy limits each ring to one pixel of growth; without it a colour would run on
            // to the right and downwards within a single pass.
            var before = (bool[])coloured.Clone();
            for (var i = 0; i < coloured.Length; i++)
                if (!before[i]) coloured[i] = TakeFromNeighbour(i, before);
        }

        int At(int i) => ((top - Padding + i / stride) * width + left - Padding + i % stride) * 4;

        bool TakeFromNeighbour(int i, bool[] before)
        {
            var x = i % stride;
            foreach (var neighbour in (ReadOnlySpan<int>)[i - stride, i + stride, x > 0 ? i - 1 : -1, x < stride - 1 ? i + 1 : -1])
            {
                if (neighbour < 0 || neighbour >= before.Length || !before[neighbour]) continue;
                // Only three bytes are copied, so the alpha stays 0 and the pixel remains
                // invisible.
                _pixels.AsSpan(At(neighbour), 3).CopyTo(_pixels.AsSpan(At(i)));
                return true;
            }

            return false;
        }
    }

    public void Save(string file)
    {
        // The pixmap works on a raw address, so the garbage collector must not move the array
        // until encoding is done.
        var pinned = GCHandle.Alloc(_pixels, GCHandleType.Pinned);
        try
        {
            var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
            using var pixmap = new SKPixmap(info, pinned.AddrOfPinnedObject());
            using var stream = new SKFileWStream(file);
            if (!pixmap.Encode(stream, new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 6)))
                throw new ContentException($"{file} cannot be written.");
        }
        finally
        {
            pinned.Free();
        }
    }
}
