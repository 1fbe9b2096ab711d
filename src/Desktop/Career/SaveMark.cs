using System.CommandLine;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace Quorvel.Desktop;

/// <summary>All that the player has, as one short word: two runs that went alike have the same.</summary>
internal static partial class SaveMark
{
    public static readonly Option<string> ValuesFile = CommandLine.Text("--values", "Writes the save's values to that file, one a line");

    private const int Letters = 8;

    public static string Now => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', Values))))[..Letters];

    private static IEnumerable<string> Values => Prefs.Export(SaveKeys.Travels).Select(value => $"{value.Key} = {OwnId.Replace(value.Value, "*")}");

    /// <summary>What is still being asked of the server has an id that no other game ever has.</summary>
    [GeneratedRegex("[0-9a-f]{32}")]
    private static partial Regex OwnId { get; }

    /// <summary>Where they are asked for, to see in which two saves differ.</summary>
    public static void WriteValues(ParseResult asked)
    {
        if (asked.GetValue(ValuesFile) is { } file) File.WriteAllLines(file, Values);
    }
}
