using System.Security.Cryptography;
using System.Text;

namespace Quorvel.Server;

/// <summary>
/// Tokens and device ids open accounts, so the store only holds their digests. Each login brings a new token; the one before it holds
/// until the new one is first used, since the line may break before the game has it. Older ones are refused.
/// </summary>
internal static class Keys
{
    private const int ShortestId = 16;

    public static string NewToken(PlayerStore store, long player)
    {
        var token = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(32));
        store.Run("UPDATE player SET next_token = $1 WHERE id = $0", player, Digest(token));
        return token;
    }

    public static Account? WhoHas(PlayerStore store, string? token)
    {
        if (string.IsNullOrEmpty(token)) return null;
        var digest = Digest(token);
        if (Account.WithToken(store, digest) is not { } account) return null;
        store.Run("UPDATE player SET token = next_token, next_token = NULL WHERE id = $0 AND next_token = $1", account.Id, digest);
        return account;
    }

    /// <summary>None for ids that others could have as well.</summary>
    public static byte[]? Device(string? deviceId, string? uniqueId) =>
        deviceId is { Length: >= ShortestId } && uniqueId is { Length: >= ShortestId } ? Digest($"{deviceId}|{uniqueId}") : null;

    public static byte[]? Installation(string? number) => number is { Length: >= ShortestId } ? Digest($"installation {number}") : null;

    /// <summary>The device belongs to whom it belonged to; a player who moves takes the new one.</summary>
    public static void Bind(PlayerStore store, long player, byte[]? device)
    {
        if (device != null) store.Run("UPDATE player SET device = $1 WHERE id = $0 AND NOT EXISTS (SELECT 1 FROM player WHERE device = $1)", player, device);
    }

    private static byte[] Digest(string secret) => SHA256.HashData(Encoding.UTF8.GetBytes(secret));
}
