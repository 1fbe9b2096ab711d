using Raylib_cs;

namespace Quorvel.Desktop;

/// <summary>Pictures on the disk. The window library finds no folder there whose name has letters beyond Windows' own code page, such as a player's.</summary>
internal static unsafe class PictureFile
{
    public static void Write(Image picture, string file)
    {
        var length = 0;
        using var png = ".png".ToUtf8Buffer();
        var data = Raylib.ExportImageToMemory(picture, png.AsPointer(), &length);
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
            File.WriteAllBytes(file, new ReadOnlySpan<byte>(data, length));
        }
        finally { Raylib.MemFree(data); }
    }
}
