using System.Globalization;
using System.Text.RegularExpressions;

namespace Quorvel.Game.Flow;

/// <summary>
/// What a <see cref="SaveJournal"/> says about purchases and claims: no copy of the save may hold half of one, for the game may be killed just then and go on
/// from it.
/// </summary>
public sealed partial class DealBook
{
    /// <summary>
    /// What is bought at these places or for these reasons lies at the server alone, in a record that also counts what is spent, or in the flight itself:
    /// a new stock of the card shop, a clan, a tier of the pass, a new wheel, the carnival's new prizes, a new life.
    /// </summary>
    private static readonly string[] Unseen = [.. new Enum[]
    {
        Where_SourceSink.RandomCardReset, Where_SourceSink.Create, Where_SourceSink.BattlePass, Where_SourceSink.Revival,
        Why_SourceSink.GaChaResetLucky, Why_SourceSink.EventRio, Why_SourceSink.DuckRaceRevival,
    }.Select(one => $"{one}".ToLowerInvariant())];

    private readonly List<Change> _changes = [];
    private readonly HashSet<long> _stepsUnseen = [];
    private readonly List<(int Number, string What)> _copies = [];

    public DealBook(IEnumerable<string> lines)
    {
        var move = "the start";
        foreach (var line in lines)
        {
            var words = line.Split(' ', 3);
            if (words.Length < 2) continue;
            if (words[0] == "move") (LastTicks, move) = (long.Parse(words[1], CultureInfo.InvariantCulture), words.ElementAtOrDefault(2) ?? "");
            else if (words[0] == "adopted") Begin(int.Parse(words[1], CultureInfo.InvariantCulture));
            else if (words[0] is "kept" or "sent")
                _copies.Add((int.Parse(words[1], CultureInfo.InvariantCulture), words[0] == "kept" ? "the disk" : "the server"));
            else if (words[0] == "place")
            {
                if (words.Intersect(Unseen).Any() && _changes.Count > 0) _stepsUnseen.Add(_changes[^1].Step);
            }
            else if (Change.Read(line, move) is { } change) _changes.Add(change);
        }
    }

    /// <summary>The game's clock at the player's last move.</summary>
    public long LastTicks { get; }

    /// <summary>The copy of the server that took the place of the one on the disk; 0 for none.</summary>
    public int Adopted { get; private set; }

    /// <summary>Where a game that goes on may stand: at a copy that left, and not before the last one that was surely written.</summary>
    public bool MayGoOnAt(int number)
    {
        var written = _copies.Where(copy => copy.What == "the disk").Select(copy => copy.Number).ToArray();
        // The last write may have been cut off; it began only when the one before was done.
        return written.Length < 2 || (number >= written[^2] && _copies.Exists(copy => copy.Number == number));
    }

    /// <summary>Each with the player's last move before it.</summary>
    public IEnumerable<string> Faults()
    {
        var steps = _changes.GroupBy(change => change.Step).ToDictionary(step => step.Key, step => step.ToArray());
        var stepOf = _changes.ToDictionary(change => change.Number, change => change.Step);
        foreach (var (number, where) in _copies)
            if (stepOf.TryGetValue(number, out var step) && HalfOf(steps[step], number) is { } half) yield return $"Half a deal went to {where}: {half}";
        // The reason of the last deal may not have left any more.
        foreach (var changes in steps.Values.Where(changes => Array.Exists(changes, change => change.Pays) && changes[0].Step != _changes[^1].Step
            && !_stepsUnseen.Contains(changes[0].Step) && !Array.Exists(changes, change => change.Matters || change.Gains)))
            yield return $"Paid, and nothing came of it: {Tell(changes)}, "
                + $"only {string.Join(", ", changes.Where(change => !change.MovesPurse).Select(change => change.Key).Distinct())}";
    }

    private void Begin(int adopted)
    {
        Adopted = adopted;
        _changes.Clear();
        _copies.Clear();
    }

    private static string? HalfOf(Change[] step, int number)
    {
        // What is asked beside a gift has nothing to do with it, nor has the mark that the request brings along, nor an answer that comes at once and pays
        // nothing; beside a payment it may be what was paid for.
        if (!Array.Exists(step, change => change.Pays))
            step = [.. step.Where((change, place) => !change.Asks && !(change.IsOrder && AnswersAtOnce(step[..place]))
                && !(change.IsMark && place > 0 && step[place - 1].Asks))];
        // The offer wall pays out of its own balance, whatever the server answers meanwhile.
        if (Array.Exists(step, change => change.Key.StartsWith(nameof(Sdk.HouseOfferWall), StringComparison.Ordinal)))
            step = [.. step.Where(change => !change.IsOrder)];
        // Cards from clan mates come in any step, each in one write with its note.
        for (var note = 1; note < step.Length; note++)
            if (step[note].IsClanCardNote && (step[note].Number <= number || step[note - 1].Number > number))
                step = [.. step[..(note - 1)], .. step[(note + 1)..]];
        Change[] before = [.. step.Where(change => change.Number <= number)], after = [.. step.Where(change => change.Number > number)];
        var isTorn = (Array.Exists(before, change => change.MovesPurse) && Array.Exists(after, change => change.Matters || change.MovesPurse))
            || (Array.Exists(after, change => change.MovesPurse) && Array.Exists(before, change => change.Matters));
        // An order that lies in the save is carried out once, together with its end; what a level brings comes in several gifts.
        // A login brings the server's whole state, which is no deal.
        if (!isTorn || step[0].IsInLevel || Array.Exists(step, change => change.Key == "pvp_token")
            || Array.Exists(Array.Exists(after, change => change.MovesPurse) ? after : before, change => change.IsOrder)) return null;
        return $"{Tell(before)} without {Tell(after)}";
    }

    private static bool AnswersAtOnce(Change[] before) => Array.FindLast(before, change => change.Asks || change.MovesPurse) is { Asks: true };

    private static string Tell(Change[] changes) =>
        $"[{string.Join(", ", changes.Where(change => change.Matters || change.MovesPurse).Select(change => change.ToString()).Distinct())}] "
        + $"after {changes[0].Move}";

    /// <summary>A value of the save that was given another content, and how the purse changed with it.</summary>
    private sealed partial record Change(int Number, long Step, int Gold, int Gems, int Energy, string Key, string Move)
    {
        public bool MovesPurse => IsCredit || (Gold, Gems, Energy) != (0, 0, 0);

        public bool Pays => IsCredit || Gold < 0 || Gems < 0 || Energy < 0;

        public bool Gains => Gold > 0 || Gems > 0 || Energy > 0;

        public bool Asks => Key.EndsWith(SaveJournal.Asks);

        public bool IsOrder => Key == OpenRequests.SettledKey || Key.Contains("open", StringComparison.Ordinal);

        // It only grows in a level, and there nothing is bought with it.
        public bool IsCredit => Key == Sdk.HouseCredit.BalanceKey;

        public bool IsMark => Key == Belongings.Key;

        public bool IsClanCardNote => Key == SCDonateCardQueue.TakenKey;

        public bool IsInLevel => Move.Contains(" level: ", StringComparison.Ordinal);

        public bool Matters => !MovesPurse && !Counters().IsMatch(Key);

        public static Change? Read(string line, string move)
        {
            var words = line.Split(' ', 6);
            // The last line of a killed game may be cut off.
            if (words.Length < 6) return null;
            var numbers = words[..5].Select(word => int.Parse(word, CultureInfo.InvariantCulture)).ToArray();
            return new Change(numbers[0], numbers[1], numbers[2], numbers[3], numbers[4], words[5], move);
        }

        public override string ToString() => IsCredit ? "credit" : MovesPurse ? $"gold {Gold}, gems {Gems}, energy {Energy}" : Key;

        // Missions and statistics that count a deal, what only remembers a time or a price, what waits until the server has heard
        // of it, and the clan medals, which the server keeps.
        [GeneratedRegex("^(n_sequence|gem_packs_bought|IN_APP_CACHE|FirebaseCache|DaHoanThanh|SoLuongAchi|Event7Days|"
            + "Carnival_key|WrapperChristmasGaCha|home_batle|UpgradeClient|"
            + "CoinLimit|new_mail|date_time|cache_|last_upgrade|upgrade_pack|medal_shop_clan|NextTimeResetAds|M_NextTimeReward|"
            + "NhiemVu\\w+CoDuocSuDung|TimeGetUpgradePack)")]
        private static partial Regex Counters();
    }
}
