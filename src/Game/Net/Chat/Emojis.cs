using System.Text.RegularExpressions;

namespace Quorvel.Game.Social;

/// <summary>The emoji's names, themes and prices, and those that were used last. A line "/Emo2_5" is the picture "Emo2_5".</summary>
public static partial class Emojis
{
    public const int MostInARow = 3;

    private const string Prefix = "Emo";
    private const string RecentKey = "EmojiChat_Recent";

    private static readonly string[] Moods = ["angry", "surprised", "confused", "smirk", "smile", "annoyed", "laugh", "love"];

    /// <summary>The latest first.</summary>
    public static List<string> Recent
    {
        get => [.. AntiCheat.GetString(RecentKey).Split(';').Where(name => name.StartsWith(Prefix, StringComparison.Ordinal))];
        private set => AntiCheat.SetString(RecentKey, string.Join(';', value));
    }

    public static string NameOf(int theme, int number) => $"{Prefix}{theme}_{number}";

    /// <summary>In gems; none for a theme that is not sold.</summary>
    public static int? PriceOf(int theme) => theme switch { 2 => 300, 3 => 500, _ => null };

    /// <summary>The theme that one must own to send this line; none for a line that everybody may send.</summary>
    public static int? ThemeNeededFor(string line) => line is ['/', 'E', 'm', 'o', >= '2' and <= '9' and var digit, ..] ? digit - '0' : null;

    /// <summary>None for a line that names no emoji: it is text.</summary>
    public static string? PictureOf(string? line) => line is { Length: 7 } && CodeAtEnd().IsMatch(line) && Sprites.Has(line[1..]) ? line[1..] : null;

    /// <summary>The emoji that a line ends with, as a word in angle brackets.</summary>
    public static string? MoodAtEnd(string line) =>
        CodeAtEnd().IsMatch(line) && LocalizationManager.GetTranslation(Moods[line[^1] - '1']) is { Length: > 0 } mood ? $"<{mood}>" : null;

    /// <summary>The line with that word in the emoji's place.</summary>
    public static string InWords(string line) => MoodAtEnd(line) is { } mood ? line[..^7] + mood : line;

    /// <summary>A list that is too short for the panel becomes the first theme.</summary>
    public static void CheckEmojiRecent()
    {
        if (Recent.Count < Moods.Length) Recent = [.. Enumerable.Range(1, Moods.Length).Select(number => NameOf(1, number))];
    }

    public static void NoteUse(string name)
    {
        var recent = Recent;
        if (!recent.Remove(name) && recent.Count > 0) recent.RemoveAt(recent.Count - 1);
        Recent = [name, .. recent];
    }

    /// <summary>Owned themes, the highest first, then the others, the lowest first.</summary>
    public static IEnumerable<int> InMenuOrder(int themes) =>
        Enumerable.Range(1, themes).OrderBy(theme => AnticheatCache.GetEmojiOwn(theme) ? -theme : theme);

    /// <summary>False when it is owned already, is not sold, or costs too much.</summary>
    public static bool Buy(int theme)
    {
        if (PriceOf(theme) is not { } price || AnticheatCache.GetEmojiOwn(theme) || CacheGame.GetTotalGem() < price) return false;
        Prefs.Together(() =>
        {
            AnticheatCache.SetEmojiOwn(theme, 1);
            Purse.Gems.Pay(price, Why_SourceSink.EmojiChat, Where_SourceSink.Home);
        });
        new CSUpdateClientData(CacheGame.GetClientData()).Send(false);
        return true;
    }

    /// <summary>A picture's size with its longer side at this length.</summary>
    public static Vector2 Fitted(Vector2 size, int longerSide) =>
        size.Y > size.X ? new((int)(longerSide * size.X / size.Y), longerSide) : new(longerSide, (int)(longerSide * size.Y / size.X));

    [GeneratedRegex(@"/Emo[0-9]_[1-8]\z")]
    private static partial Regex CodeAtEnd();
}
