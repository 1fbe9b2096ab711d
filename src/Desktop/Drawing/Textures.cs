using System.Runtime.InteropServices;
using Raylib_cs;
using SkiaSharp;

namespace Quorvel.Desktop;

/// <summary>The pages that the card holds. Files are read ahead on other threads.</summary>
public sealed unsafe class Textures : IDisposable
{
    private const int MinFilter = 0x2801;
    private const int MagFilter = 0x2800;
    private const int Linear = 0x2601;
    private const int LinearMipLinear = 0x2703;
    private const int WrapS = 0x2802;
    private const int WrapT = 0x2803;
    private const int ClampToEdge = 0x812F;

    private readonly Dictionary<TexturePage, uint> _ids = [];
    private readonly Dictionary<TexturePage, Task<Image>> _coming = [];
    private readonly PageUses _uses;

    public Textures()
    {
        _uses = new PageUses(Drop);
        TexturePage.Wanted += ReadAhead;
    }

    /// <summary>With the smaller copies that the card draws from a distance.</summary>
    public long Bytes => _ids.Keys.Sum(page => page.Distances == null ? page.Width * page.Height * 4L * 4 / 3 : page.Width * page.Height);

    public void BeginPicture() => _uses.BeginPicture();

    public uint IdOf(TexturePage page)
    {
        _uses.Note(page);
        if (!_ids.TryGetValue(page, out var id)) _ids[page] = id = page.Distances == null ? LoadFile(page) : LoadGlyphs(page);
        if (page.Distances != null && page.TakeChange(out var first, out var last))
            fixed (byte* data = &page.Distances[first * page.Width])
                Rlgl.UpdateTexture(id, 0, first, page.Width, last - first + 1, PixelFormat.UncompressedGrayscale, data);
        return id;
    }

    public void Dispose()
    {
        TexturePage.Wanted -= ReadAhead;
        foreach (var id in _ids.Values) Rlgl.UnloadTexture(id);
    }

    private void ReadAhead(TexturePage page)
    {
        if (page.File == null || _ids.ContainsKey(page) || _coming.ContainsKey(page)) return;
        _coming[page] = Task.Run(() => Read(page));
        _uses.Note(page);
    }

    private void Drop(TexturePage page)
    {
        if (_ids.Remove(page, out var id)) Rlgl.UnloadTexture(id);
        if (_coming.Remove(page, out var reading)) NativeMemory.Free(reading.Result.Data);
    }

    // The window library's own reader needs three times as long and twice the memory.
    private static Image Read(TexturePage page)
    {
        using var codec = SKCodec.Create(page.File!);
        var levels = 1 + BitOperations.Log2((uint)Math.Max(page.Width, page.Height));
        var pixels = NativeMemory.AllocZeroed((nuint)Enumerable.Range(0, levels).Sum(level => InfoOf(page, level).BytesSize64));
        // What a damaged file does not say stays empty.
        codec?.GetPixels(InfoOf(page, 0), (nint)pixels);
        AddSmaller(page, (nint)pixels, levels);
        return new Image { Data = pixels, Width = page.Width, Height = page.Height, Mipmaps = levels, Format = PixelFormat.UncompressedR8G8B8A8 };
    }

    // The card could make them, but a driver without one has the game's thread do it, for longer than it takes to hand the page over.
    private static void AddSmaller(TexturePage page, nint pixels, int levels)
    {
        for (var level = 1; level < levels; level++)
        {
            using var larger = new SKPixmap(InfoOf(page, level - 1), pixels);
            pixels += larger.BytesSize;
            using var smaller = new SKPixmap(InfoOf(page, level), pixels);
            larger.ScalePixels(smaller, new SKSamplingOptions(SKFilterMode.Linear));
        }
    }

    private static SKImageInfo InfoOf(TexturePage page, int level) =>
        new(Math.Max(1, page.Width >> level), Math.Max(1, page.Height >> level), SKColorType.Rgba8888, SKAlphaType.Premul);

    private uint LoadFile(TexturePage page)
    {
        var image = _coming.Remove(page, out var reading) ? reading.Result : Read(page);
        var id = Card.Take(image);
        SetFilter(id, LinearMipLinear);
        NativeMemory.Free(image.Data);
        return id;
    }

    private static uint LoadGlyphs(TexturePage page)
    {
        fixed (byte* data = page.Distances)
        {
            var id = Rlgl.LoadTexture(data, page.Width, page.Height, PixelFormat.UncompressedGrayscale, 1);
            SetFilter(id, Linear);
            return id;
        }
    }

    private static void SetFilter(uint id, int small)
    {
        Rlgl.TextureParameters(id, MinFilter, small);
        Rlgl.TextureParameters(id, MagFilter, Linear);
        Rlgl.TextureParameters(id, WrapS, ClampToEdge);
        Rlgl.TextureParameters(id, WrapT, ClampToEdge);
    }
}
