using System.Security.Cryptography;
using System.Text;

namespace Quorvel.Desktop;

/// <summary>All that the player has, as one short word: two runs that went alike have the same.</summary>
internal static class SaveMark
{
    private const int Letters = 8;

    public static string Now => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', Values))))[..Letters];

    private static IEnumerable<string> Values => Prefs.Export(SaveKeys.Travels).Select(value => $"{value.Key} = {value.Value}");

    /// <summary>A value a line, to see in which two saves differ.</summary>
    public static void WriteValues(string file) => File.WriteAllLines(file, Values);
}
