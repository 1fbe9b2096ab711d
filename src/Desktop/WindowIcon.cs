using Raylib_cs;

namespace Quorvel.Desktop;

/// <summary>Puts a picture of the atlases on the window and the task bar, as soon as it is read.</summary>
internal static class WindowIcon
{
    public static void Set(string name)
    {
        var sprite = Sprites.Find(name);
        if (sprite.Page is not { File: { } file } page) return;
        Task.Run(() =>
        {
            var icon = Read(sprite, page, file);
            World.Post(() =>
            {
                Raylib.SetWindowIcon(icon);
                Raylib.UnloadImage(icon);
            });
        });
    }

    private static Image Read(SpriteInfo sprite, TexturePage page, string file)
    {
        const int side = 64;
        var image = Raylib.LoadImage(file);
        var start = sprite.UvStart * new Vector2(page.Width, page.Height);
        Raylib.ImageCrop(ref image, new Rectangle(start.X, start.Y, sprite.TrimSize.X, sprite.TrimSize.Y));
        var longest = (int)MathF.Max(sprite.TrimSize.X, sprite.TrimSize.Y);
        Raylib.ImageResizeCanvas(ref image, longest, longest, (longest - image.Width) / 2, (longest - image.Height) / 2, Color.Blank);
        Raylib.ImageResize(ref image, side, side);
        Raylib.ImageFormat(ref image, PixelFormat.UncompressedR8G8B8A8);
        return image;
    }
}
