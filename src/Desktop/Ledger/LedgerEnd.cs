using System.Globalization;
using System.Text.RegularExpressions;

namespace Quorvel.Desktop;

/// <summary>What a player has when a history is over.</summary>
/// <param name="Left">What was paid into saves that he has left.</param>
/// <param name="Values">The names of all that is his own and neither 0, in either form, nor empty.</param>
/// <param name="Course">How often each step has paid something, or taken it back.</param>
internal sealed partial record LedgerEnd(SortedDictionary<string, LedgerEntry> Paid, HashSet<string> Left, HashSet<string> Values,
    IReadOnlyList<Dictionary<string, int>> Course)
{
    /// <summary>None are due, in any life.</summary>
    public const string ByNobody = "changes that nobody made";

    /// <summary>As its claim is called.</summary>
    public const string ClanChest = "clan chest";

    /// <summary>What he has got in the next season, if he has lived into that.</summary>
    public HashSet<string> Next { get; init; } = [];

    /// <summary>Where his save still named a wrong day after the date was right again.</summary>
    public HashSet<string> Late { get; init; } = [];

    /// <summary>Where the save names a day that lies further ahead than a clock may be set back: what waits for it waits too long.</summary>
    public static IEnumerable<string> LateNow =>
        from value in Prefs.Export(_ => true)
        from Match noted in Day().Matches(value.Value)
        where long.Parse(noted.Groups[2].Value, CultureInfo.InvariantCulture) > TimeServer.ToDay + TimeServer.MostDaysSetBack + 1
        select $"{value.Key[3..]} {noted.Groups[1].Value}";

    /// <summary>With each key's kind before its name.</summary>
    public static HashSet<KeyValuePair<string, string>> Held =>
        [.. Prefs.Export(SaveKeys.IsOwn).Where(entry => entry.Value is not ("" or "0" or "3" or "[]" or "{}"))];

    public long InLetters => Paid.Where(thing => thing.Key.StartsWith(LedgerBook.Letter, StringComparison.Ordinal)).Sum(thing => thing.Value.Worth);

    [GeneratedRegex("""
        "(\w*(?:day|last|seen)\w*)":"?(\d{5})\b
        """, RegexOptions.IgnoreCase)]
    private static partial Regex Day();

    public static LedgerEnd Now(LedgerGoods goods, LedgerWorld world, IReadOnlyList<Dictionary<string, int>> course)
    {
        var paid = LedgerBook.Paid;
        // Whoever has not fetched the clan's chest in its week gets it in a letter.
        foreach (var letter in paid.Keys.Where(thing => thing.StartsWith(LedgerBook.ChestLetter, StringComparison.Ordinal)).ToArray())
        {
            paid[ClanChest] = (paid.GetValueOrDefault(ClanChest) ?? LedgerEntry.None).And(paid[letter]);
            paid.Remove(letter);
        }
        foreach (var offer in goods.Offers) paid[$"{offer.Key} is on sale"] = LedgerEntry.Of(offer.IsOnSale ? 1 : 0);
        paid["credit and what it has bought"] = LedgerEntry.Of(HouseCredit.Balance + (int)goods.Offers.Sum(offer =>
            paid.GetValueOrDefault(offer.Name, LedgerEntry.None).Worth));
        paid["requests without an answer"] = LedgerEntry.Of(OpenRequests.Count);
        paid[ByNobody] = LedgerEntry.Of(world.ChangesByNobody);
        HashSet<string> values = [.. Held.Select(value => value.Key[3..])];
        return new(paid, world.FindLeft(), values, course);
    }
}

/// <param name="Worth">Gold, gems, cards and all else, added up.</param>
internal sealed record LedgerEntry(int Times, long Worth)
{
    public static readonly LedgerEntry None = new(0, 0);

    public static LedgerEntry Of(int number) => new(number, number);

    /// <summary>What comes by chance differs each time, and the gifts of two days may come together.</summary>
    public bool IsAs(LedgerEntry other) => Times == other.Times || Worth == other.Worth;

    public LedgerEntry And(LedgerEntry more) => new(Times + more.Times, Worth + more.Worth);

    public override string ToString() => Times == Worth ? $"{Times}" : $"{Times} times, worth {Worth}";
}
