using System.Buffers.Binary;

namespace Quorvel.Game.Social;

public static partial class PictureSource
{
    private const int MostBytes = 256 * 1024, HeadLength = 24;

    private static readonly Lazy<HttpClient> Client = new(() => new HttpClient(new SocketsHttpHandler { AllowAutoRedirect = false, UseCookies = false })
    {
        Timeout = TimeSpan.FromSeconds(10), MaxResponseContentBufferSize = MostBytes,
    });

    /// <summary>Tests put their own in.</summary>
    public static Func<string, Task<byte[]>> Fetch { get; set; } = url => Client.Value.GetByteArrayAsync(new Uri(url));

    /// <summary>Turns a fetched file into a PNG, or refuses it. The window brings one that reads more formats, and all of the file.</summary>
    public static Func<byte[], byte[]?> ToPng { get; set; } = file => IsSmallPng(file) ? file : null;

    private static bool IsSmallPng(ReadOnlySpan<byte> file) => file.Length is > HeadLength and <= MostBytes
        && file[0] == 0x89 && file[1..].StartsWith("PNG\r\n\u001a\n\0\0\0\rIHDR"u8)
        && BinaryPrimitives.ReadInt32BigEndian(file[16..]) is > 0 and <= MostPixels
        && BinaryPrimitives.ReadInt32BigEndian(file[20..]) is > 0 and <= MostPixels;
}
