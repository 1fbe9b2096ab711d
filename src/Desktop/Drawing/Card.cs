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

    /// <summary>The window library does not say beforehand how many copies come. Then a driver without a card makes room for the picture alone and again for all, which takes most of the time.</summary>
    public static uint Take(in Image image)
    {
        if (!HasDriver) return Rlgl.LoadTexture(image.Data, image.Width, image.Height, image.Format, image.Mipmaps);

        MakeTextures(1, out var id);
        Bind(Picture, id);
        SetParameter(Picture, LastLevel, image.Mipmaps - 1);
        var pixels = (byte*)image.Data;
        var (width, height) = (image.Width, image.Height);
        for (var level = 0; level < image.Mipmaps; level++)
        {
            SetImage(Picture, level, RgbaOfBytes, width, height, 0, Rgba, Byte, pixels);
            pixels += width * height * 4;
            (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
        }
        Bind(Picture, 0);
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
}
