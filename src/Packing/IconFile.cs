using System.Buffers.Binary;
using System.Text;
using SkiaSharp;

namespace Quorvel.Packing;

/// <summary>Writes a picture as the icon of a program for Windows (.ico) or a Mac (.icns), in the sizes that task bar and folders show.</summary>
public static class IconFile
{
    private const int Head = 6, Row = 16, PartHead = 8;

    private static readonly int[] Sides = [16, 24, 32, 48, 64, 256];

    // A Mac knows a picture's size by its name.
    private static readonly (string Name, int Side)[] MacSides = [("ic11", 32), ("ic12", 64), ("ic07", 128), ("ic08", 256)];

    public static void Write(string picture, string icon)
    {
        using var source = SKImage.FromEncodedData(picture);
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(icon))!);
        using var file = new BinaryWriter(File.Create(icon));
        if (icon.EndsWith(".icns", StringComparison.Ordinal)) WriteForMac(source, file);
        else WriteForWindows(source, file);
    }

    private static void WriteForMac(SKImage source, BinaryWriter file)
    {
        var pictures = MacSides.Select(size => (size.Name, Png: Scaled(source, size.Side))).ToArray();
        Begin("icns", pictures.Sum(picture => PartHead + picture.Png.Length));
        foreach (var (name, png) in pictures)
        {
            Begin(name, png.Length);
            file.Write(png);
        }

        void Begin(string name, int length)
        {
            file.Write(Encoding.ASCII.GetBytes(name));
            file.Write(BinaryPrimitives.ReverseEndianness(PartHead + length));
        }
    }

    private static void WriteForWindows(SKImage source, BinaryWriter file)
    {
        var pictures = Sides.Select(side => Scaled(source, side)).ToArray();
        file.Write((short)0);
        file.Write((short)1); // an icon, not a pointer
        file.Write((short)Sides.Length);
        var at = Head + Row * Sides.Length;
        for (var i = 0; i < Sides.Length; i++)
        {
            file.Write((byte)Sides[i]); // 256 is written as 0
            file.Write((byte)Sides[i]);
            file.Write((short)0);
            file.Write((short)1);
            file.Write((short)32);
            file.Write(pictures[i].Length);
            file.Write(at);
            at += pictures[i].Length;
        }
        foreach (var png in pictures) file.Write(png);
    }

    private static byte[] Scaled(SKImage source, int side)
    {
        using var icon = new SKBitmap(new SKImageInfo(side, side, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(icon);
        var scale = side / (float)Math.Max(source.Width, source.Height);
        var (width, height) = (source.Width * scale, source.Height * scale);
        canvas.DrawImage(source, SKRect.Create((side - width) / 2, (side - height) / 2, width, height),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        using var png = icon.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }
}
