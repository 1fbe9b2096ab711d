using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace Quorvel.Desktop;

/// <summary>All that the player has, as one short word: two runs that went alike have the same.</summary>
internal static partial class SaveMark
{
    private const int Letters = 8;

    public static string Now => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', Values))))[..Letters];

    private static IEnumerable<string> Values => Prefs.Export(SaveKeys.Travels).Select(value => $"{value.Key} = {OwnId.Replace(value.Value, "*")}");

    /// <summary>What is still being asked of the server has an id that no other game ever has.</summary>
    [GeneratedRegex("[0-9a-f]{32}")]
    private static partial Regex OwnId { get; }

    /// <summary>A value a line, to see in which two saves differ.</summary>
    public static void WriteValues(string file) => File.WriteAllLines(file, Values);
}
