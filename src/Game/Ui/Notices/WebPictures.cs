/*
 * Turns a web address into a sprite that can then be used by name. Fetch derives the name from the
 * address and answers at once when Sprites has it. Otherwise a background task downloads, checks
 * and saves the file, and World.Post takes over the last step, where Add registers the sprite
 * before the caller hears its name. A failed download is logged and the caller is not called.
 */
using System.Security.Cryptography;
using System.Text;

namespace Quorvel.Game.Ui;

/// <summary>Fetches a PNG picture from the web and makes it a picture like those of the atlases.</summary>
public static class WebPictures
{
    /// <summary>
    /// 4 &lt;&lt; 20 is 4,194,304 bytes; a longer answer makes HttpClient throw, and Fetch logs it.
    /// </summary>
    private const int LongestFile = 4 << 20;
    private const int LongestSide = 4096;
    private static readonly byte[] PngMark = [0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10];

    /// <summary>Tells the picture's name when it has come; never, if the address gives none.</summary>
    public static void Fetch(string url, Action<string> arrived)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https")) return;
        // Eight bytes of the hash give 16 hex digits, so the name is fit for a file whatever the
        // address contains, and one address keeps one name.
        var name = "web_" + System.Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(url)), 0, 8);
        if (Sprites.Has(name))
        {
            arrived(name);
            return;
        }
        var file = Path.Combine(Prefs.Folder ?? Path.GetTempPath(), "pictures", name + ".png");
        _ = Task.Run(async () =>
        {
            try
            {
                var page = await Download(address, name, file);
                World.Post(() => arrived(Add(page)));
            }
            catch (Exception e) when (e is HttpRequestException or IOException or UnauthorizedAccessException or TaskCanceledException or FormatException)
            {
                World.Post(() => Log.Warn($"The picture {address} did not come: {e.Message}"));
            }
        });
    }

    private static async Task<TexturePage> Download(Uri address, string name, string file)
    {
        using var client = new HttpClient { Timeout = TimeSpan.FromSeconds(30), MaxResponseContentBufferSize = LongestFile };
        var bytes = await client.GetByteArrayAsync(address);
        // Checked before anything is written, so an error page sent instead of a picture does not
        // reach the disk.
        if (!bytes.AsSpan().StartsWith(PngMark)) throw new FormatException("It is no PNG file");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        await File.WriteAllBytesAsync(file, bytes);
        var page = TexturePage.FromFile(name, file);
        // A side of 4096 passes and 4097 throws; a null page fails the pattern too.
        return page is { Width: > 0 and <= LongestSide, Height: > 0 and <= LongestSide } ? page : throw new FormatException("It is too large");
    }

    private static string Add(TexturePage page)
    {
        var size = new Vector2(page.Width, page.Height);
        Sprites.Add(new SpriteInfo { Name = page.Name, Page = page, Size = size, TrimSize = size, UvEnd = Vector2.One });
        return page.Name;
    }
}
