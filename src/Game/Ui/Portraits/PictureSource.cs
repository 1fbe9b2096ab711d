namespace Quorvel.Game.Social;

/// <summary>Addresses of pictures come from other players: only a few hosts are ever asked, briefly, for little.</summary>
public static partial class PictureSource
{
    public const string Setting = "QUORVEL_PICTURE_HOSTS";
    public const int MostPixels = 512;

    private const int LongestAddress = 200;

    public static bool IsAllowed(string? url) => url is { Length: <= LongestAddress }
        && Uri.TryCreate(url, UriKind.Absolute, out var address) && address is { Scheme: "https", UserInfo: "" }
        && (Environment.GetEnvironmentVariable(Setting) ?? "").Split([',', ' '], StringSplitOptions.RemoveEmptyEntries)
            .Contains(address.Authority, StringComparer.OrdinalIgnoreCase);
}
