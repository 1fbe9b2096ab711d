using System.Text.RegularExpressions;

namespace Quorvel.Game.Core;

/// <summary>Writes English in Cyrillic letters: what still reads as Latin on a screen then stands in no language file.</summary>
public static partial class ForeignLetters
{
    private const string Latin = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ";
    private const string Cyrillic = "абцдефгхийклмнопярстувщжызАБЦДЕФГХИЙКЛМНОПЯРСТУВЩЖЫЗ";

    /// <summary>Placeholders and markup stay as they are.</summary>
    public static string Write(string text) =>
        Words().Replace(text,
            word => word.Groups["kept"].Success
                ? word.Value : string.Concat(word.Value.Select(letter => Cyrillic[Latin.IndexOf(letter, StringComparison.Ordinal)])));

    [GeneratedRegex(@"(?<kept>%\{\w+\}|\{%\w+\}|\{\d[^}]*\}|\[[0-9A-Fa-f]{6,8}\]|\[/?[bicu]\])|[A-Za-z]+")]
    private static partial Regex Words();
}
