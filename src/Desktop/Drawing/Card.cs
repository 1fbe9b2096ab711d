using System.Runtime.InteropServices;
using Raylib_cs;

namespace Quorvel.Desktop;

/// <summary>Hands pictures to the graphics card together with their smaller copies, which lie behind them in memory.</summary>
internal static unsafe partial class Card
{
    private const string Driver = "libGL.so.1";
    private const int Picture = 0x0DE1;
    private const int LastLevel = 0x813D;
    private const int Rgba = 0x1908;
    private const int RgbaOfBytes = 0x8058;
    private const int Byte = 0x1401;

    private static readonly bool HasDriver = OperatingSystem.IsLinux() && NativeLibrary.TryLoad(Driver, out _);

    /// <summary>
    /// The window library does not say beforehand how many copies come. Then a driver without a card makes room for the picture alone and again for all, which
    /// takes most of the time.
    /// </summary>
    public static uint Take(in Image image)
    {
        if (!HasDriver) return Rlgl.LoadTexture(image.Data, image.Width, image.Height, image.Format, image.Mipmaps);

        var id = Make(image.Mipmaps);
        var pixels = (byte*)image.Data;
        for (var level = 0; level < image.Mipmaps; level++)
        {
            var (width, height) = SizeOf(image.Width, image.Height, level);
            SetImage(Picture, level, RgbaOfBytes, width, height, 0, Rgba, Byte, pixels);
            pixels += width * height * 4;
        }
        Bind(Picture, 0);
        return id;
    }

    /// <summary>Empty, for <see cref="Put"/>.</summary>
    public static uint MakeSheet(int width, int height, int levels)
    {
        // Some cards leave in it what was there before, and copies too small for a picture's border would show that at its rim.
        const int firstWithoutBorder = 3;
        var empty = NativeMemory.AllocZeroed((nuint)(width * height * 4));
        var id = HasDriver ? Make(levels) : Rlgl.LoadTexture(empty, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        for (var level = 0; HasDriver && level < levels; level++)
        {
            var size = SizeOf(width, height, level);
            SetImage(Picture, level, RgbaOfBytes, size.Width, size.Height, 0, Rgba, Byte, level < firstWithoutBorder ? null : (byte*)empty);
        }
        if (HasDriver) Bind(Picture, 0);
        NativeMemory.Free(empty);
        return id;
    }

    /// <summary>Call <see cref="Finish"/> when all new pictures are there.</summary>
    public static void Put(uint sheet, (int X, int Y) place, in Image image)
    {
        if (!HasDriver)
        {
            Rlgl.UpdateTexture(sheet, place.X, place.Y, image.Width, image.Height, image.Format, image.Data);
            return;
        }
        Bind(Picture, sheet);
        var pixels = (byte*)image.Data;
        for (var level = 0; level < image.Mipmaps; level++)
        {
            var (width, height) = SizeOf(image.Width, image.Height, level);
            ChangeImage(Picture, level, place.X >> level, place.Y >> level, width, height, Rgba, Byte, pixels);
            pixels += width * height * 4;
        }
        Bind(Picture, 0);
    }

    /// <summary>The window library hands over no smaller copies, so the card makes them, of the whole sheet: once for all new pictures.</summary>
    public static void Finish(uint sheet, TexturePage page)
    {
        int levels;
        if (!HasDriver) Rlgl.GenTextureMipmaps(sheet, page.Width, page.Height, PixelFormat.UncompressedR8G8B8A8, &levels);
    }

    private static (int Width, int Height) SizeOf(int width, int height, int level) => (Math.Max(1, width >> level), Math.Max(1, height >> level));

    private static uint Make(int levels)
    {
        MakeTextures(1, out var id);
        Bind(Picture, id);
        SetParameter(Picture, LastLevel, levels - 1);
        return id;
    }

    [LibraryImport(Driver, EntryPoint = "glGenTextures")]
    private static partial void MakeTextures(int count, out uint id);

    [LibraryImport(Driver, EntryPoint = "glBindTexture")]
    private static partial void Bind(int target, uint id);

    [LibraryImport(Driver, EntryPoint = "glTexParameteri")]
    private static partial void SetParameter(int target, int parameter, int value);

    [LibraryImport(Driver, EntryPoint = "glTexImage2D")]
    private static partial void SetImage(int target, int level, int kept, int width, int height, int border, int format, int type, byte* pixels);

    [LibraryImport(Driver, EntryPoint = "glTexSubImage2D")]
    private static partial void ChangeImage(int target, int level, int x, int y, int width, int height, int format, int type, byte* pixels);
}
