namespace Quorvel.Desktop;

/// <summary>
/// What happens to a player. He lives through it again without its troubles, and once more on one host alone, and must end with the same each time: neither
/// a trouble nor a way gives anything or takes it.
/// </summary>
internal sealed class LedgerHistory(LedgerGoods goods, IReadOnlyList<LedgerStep> steps)
{
    private const int Shortest = 3, Longest = 12, Things = 2;
    private const float Rare = 0.5f;

    /// <summary>Whole weeks: some things are not to be had on each day.</summary>
    private const int DaysToNextSeason = 42;

    public IReadOnlyList<LedgerStep> Steps => steps;

    private bool WasElsewhen => steps.Any(step => step.Kind == LedgerStep.AnotherDate);

    /// <summary>The same for the same number. The first ones are about all that there is.</summary>
    /// <param name="without">Kinds of steps that are left out.</param>
    public static LedgerHistory Draw(LedgerGoods goods, int seed, string[] without)
    {
        if (LedgerStep.About(goods).ElementAtOrDefault(seed) is { } all) return new(goods, all);
        var luck = new Rng((ulong)seed);
        var claims = Some(goods.Claims);
        LedgerOffer[] offers = [.. Some(goods.Offers), .. claims.Select(claim => claim.Needs).OfType<LedgerOffer>()];
        // Half of the players have a second machine from the beginning.
        LedgerStep[] first = luck.Chance(0.5f) ? [LedgerStep.SitDownAt(1), LedgerStep.SitDownAt(0)] : [];
        List<LedgerStep> steps = [.. first,
            .. Enumerable.Range(0, luck.Range(Shortest, Longest + 1)).Select(_ => LedgerStep.Draw(luck, goods, claims, offers))];
        var rare = new Rng(~(ulong)seed);
        if (rare.Chance(Rare)) steps.Insert(rare.Range(first.Length, steps.Count + 1), LedgerStep.DrawRare(rare, claims, offers));
        return new(goods, [.. steps.Where(step => !without.Any(kind => step.Kind.Contains(kind, StringComparison.Ordinal)))]);

        T[] Some<T>(IReadOnlyList<T> all) => [.. Enumerable.Range(0, Things).Select(_ => all[luck.Range(0, all.Count)])];
    }

    /// <summary>The things that are wrong at its end, and how.</summary>
    public SortedDictionary<string, string> Judge()
    {
        var calm = Live(isCalm: true);
        var faults = Compare(Live(isCalm: false), calm);
        if (faults.Count == 0 && steps.Any(step => step.Kind == LedgerStep.Host)) faults = CompareAlone(calm, Live(isCalm: true, isOnOneHost: true));
        foreach (var thing in faults.Keys.Where(thing => goods.Known.Any(known => thing.Contains(known, StringComparison.Ordinal))).ToArray())
            faults.Remove(thing);
        return faults;
    }

    private SortedDictionary<string, string> CompareAlone(LedgerEnd found, LedgerEnd alone)
    {
        SortedDictionary<string, string> faults = new(StringComparer.Ordinal);
        foreach (var thing in found.Paid.Keys.Union(alone.Paid.Keys).Where(thing => !goods.IsLocal(thing)))
        {
            var (several, one) = (found.Paid.GetValueOrDefault(thing, LedgerEntry.None), alone.Paid.GetValueOrDefault(thing, LedgerEntry.None));
            if (!several.IsAs(one)) faults[thing] = $"{thing}: {several} on several hosts, {one} on one alone";
        }
        return faults;
    }

    private SortedDictionary<string, string> Compare(LedgerEnd found, LedgerEnd calm)
    {
        var (hasForgotten, hasWaited) = (steps.Any(step => step.Kind == LedgerStep.Restored), steps.Any(step => step.Kind == LedgerStep.Days));
        // What he takes then without a host goes as with a save that he leaves.
        var wasFull = steps.Any(step => step.Kind == LedgerStep.Full);
        var due = calm.Paid;
        due[LedgerEnd.ByNobody] = LedgerEntry.None;
        SortedDictionary<string, string> faults = new(StringComparer.Ordinal);
        // What he could not claim in time comes by letter.
        var isMailed = found.InLetters > calm.InLetters;
        foreach (var thing in due.Keys.Union(found.Paid.Keys))
        {
            var (right, wrong) = (due.GetValueOrDefault(thing, LedgerEntry.None), found.Paid.GetValueOrDefault(thing, LedgerEntry.None));
            var isLess = wrong.Times < right.Times;
            // On another date it is there once more.
            if (WasElsewhen && !isLess && (LedgerGoods.IsKeptByHost(thing) || (wrong.Times <= right.Times + 1 && IsToComeAgain(thing)))) continue;
            if (wrong.IsAs(right) || (hasForgotten && LedgerGoods.IsKeptByHost(thing)) || (isLess && (isMailed || goods.Daily.Contains(thing)))
                || (hasForgotten && isLess && goods.IsForgotten(thing))
                || (wrong.Times > right.Times && wrong.Times - right.Times <= Unclaimed(thing))
                || (found.Left.Contains(thing) && (thing is LedgerStep.Flights or LedgerStep.UnheardFlights || LedgerGoods.IsKeptByHost(thing)))
                || ((found.Left.Contains(thing) || wasFull) && hasWaited && isLess && goods.Seasonal.Contains(thing))) continue;
            faults[thing] = $"{thing}: {wrong} instead of {right}{(found.Left.Contains(thing) ? ", and a save that he has left has one" : "")}";
        }
        foreach (var value in goods.Owned.Intersect(calm.Values).Except(found.Values)) faults[value] = $"{value}: gone from the save";
        foreach (var place in found.Late.Except(calm.Late)) faults[place] = $"{place}: waits for a day that was wrong";
        foreach (var thing in calm.Next.Except(found.Next)) faults[thing] = $"{thing}: not to be had again in the next season";
        return faults;

        bool IsToComeAgain(string thing) =>
            calm.Next.Contains(thing) || thing == LedgerEnd.ClanChest || thing.StartsWith(LedgerBook.Letter, StringComparison.Ordinal);

        // The letter "climb_tower 131098756" brings what is asked for by "climb_achievement_claim". Without it there is no letter.
        int Unclaimed(string letter) => letter.Split(' ', '"', '_') is not [LedgerBook.Letter, "", var topic, ..] ? 0
            : due.Where(claim => claim.Key != letter && claim.Key.Contains(topic, StringComparison.Ordinal))
                .Sum(claim => Math.Max(0, claim.Value.Times - found.Paid.GetValueOrDefault(claim.Key, LedgerEntry.None).Times));
    }

    /// <summary>Its steps, and what each has changed of these things.</summary>
    public IEnumerable<string> Tell(IReadOnlyCollection<string> things) => Live(isCalm: false).Course
        .Zip([.. steps.Select(step => step.Text), "All is put right, and he asks everywhere for what he has asked for"], (paid, text) => (paid, text))
        .Select((one, place) =>
        {
            var changes = one.paid.Where(change => things.Contains(change.Key)).Select(change => $"{change.Key} {change.Value:+0;-0}");
            return $"{place + 1}. {one.text}{string.Concat(changes.Select(change => $" [{change}]"))}";
        });

    /// <summary>Without all steps that its fault does not need: first many at once, then each.</summary>
    public LedgerHistory Shorten()
    {
        var left = steps.ToList();
        for (var count = Math.Max(1, left.Count / 2); count > 0; count = count == 1 ? 0 : count / 2)
            for (var place = left.Count - count; place >= 0; place = Math.Min(place - 1, left.Count - count))
            {
                List<LedgerStep> fewer = [.. left[..place], .. left[(place + count)..]];
                if (new LedgerHistory(goods, fewer).Judge().Count > 0) left = fewer;
            }
        return new(goods, left);
    }

    private LedgerEnd Live(bool isCalm, bool isOnOneHost = false)
    {
        using var world = goods.Open();
        world.IsOnOneHost = isOnOneHost;
        var (course, paid) = (new List<Dictionary<string, int>>(), LedgerBook.Paid);
        foreach (var act in steps.Select(step => isCalm ? step.Calm : step.Act).Append(End))
        {
            act?.Invoke(world);
            (var before, paid) = (paid, LedgerBook.Paid);
            course.Add(before.Keys.Union(paid.Keys).Where(thing => before.GetValueOrDefault(thing) != paid.GetValueOrDefault(thing))
                .ToDictionary(thing => thing,
                    thing => paid.GetValueOrDefault(thing, LedgerEntry.None).Times - before.GetValueOrDefault(thing, LedgerEntry.None).Times));
        }
        var end = LedgerEnd.Now(goods, world, course);
        if (!WasElsewhen || isOnOneHost) return end;
        // What each day begins anew has begun then.
        world.Pass(1);
        return end with { Late = [.. LedgerEnd.LateNow], Next = FindNext(world) };
    }

    /// <summary>What he gets after a season in which all dates were right, and in the next one.</summary>
    private HashSet<string> FindNext(LedgerWorld world)
    {
        world.Pass(DaysToNextSeason);
        var before = LedgerBook.Paid;
        world.Pass(DaysToNextSeason - 1);
        world.GoTo(0);
        LedgerGoods.BeginMemberships();
        LedgerGoods.Reach(world);
        AskForAll(world);
        // A letter may have come earlier, when the season had ended on a wrong date.
        return [.. LedgerBook.Since(before).Concat(LedgerBook.Paid.Keys.Where(thing => thing.StartsWith(LedgerBook.Letter, StringComparison.Ordinal)))
            .Where(thing => !thing.StartsWith(LedgerGoods.OwnLetter, StringComparison.Ordinal))];
    }

    /// <summary>
    /// He asks everywhere for all that he has ever asked for, and for what the game may ask for by itself. What he had bought in a save that he has left since
    /// is on sale again, and he has its price.
    /// </summary>
    private void End(LedgerWorld world)
    {
        world.PutRight();
        for (var host = LedgerWorld.Hosts - 1; host >= 0; host--)
        {
            world.GoTo(host);
            AskForAll(world);
        }
        world.Restart();
    }

    private void AskForAll(LedgerWorld world)
    {
        foreach (var offer in steps.Select(step => step.Offer).OfType<LedgerOffer>()) world.Do(offer.Buy);
        foreach (var claim in goods.Claims.Where(claim => claim.IsAskedAnyway || steps.Any(step => step.Claim == claim))) world.Ask(claim);
    }
}
