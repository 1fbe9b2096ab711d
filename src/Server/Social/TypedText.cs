namespace Quorvel.Server;

/// <summary>What players type, as far as others may read it.</summary>
internal static class TypedText
{
    public static string Clean(string? typed) => string.Concat((typed ?? "").Where(letter => !char.IsControl(letter) && !LeadsOn(letter))).Trim();

    /// <summary>Such marks break the line, or turn around what comes after it.</summary>
    private static bool LeadsOn(char letter) => letter is '\u061C' or '\u200E' or '\u200F' or (>= '\u2028' and <= '\u202E') or (>= '\u2066' and <= '\u2069');
}
