namespace Quorvel.Desktop;

/// <summary>One step of a history.</summary>
/// <param name="Kind">Tells apart what makes a difference.</param>
/// <param name="Text">What he does, or what befalls him.</param>
/// <param name="Calm">The same without its trouble; nothing where it is nothing else.</param>
internal sealed record LedgerStep(string Kind, string Text, Action<LedgerWorld> Act, Action<LedgerWorld>? Calm)
{
    /// <summary>Their names stand in the kinds of the steps that have them.</summary>
    public const string Host = "host", Machine = "machine", Profile = "profile", Clock = "clock", Killed = "killed", KilledWriting = "killed writing",
        Restored = "restored", Full = "full", OlderSave = "older save", Days = "days", DeadLine = "dead line", LostAnswer = "lost answer",
        WrongDate = "wrong date", AnotherDate = "another date", Asleep = "asleep";

    private const int Chances = 20;
    private const float Unheard = 0.25f, Unanswered = 0.3f;

    /// <summary>To tomorrow, next week, or the end of an event and of the time in which its prizes can be claimed.</summary>
    private static readonly int[] Passing = [1, 1, 2, 3, 7, LedgerHost.DaysOfSeason];

    /// <summary>An empty battery, somebody who looks at another season, a wrong month.</summary>
    private static readonly int[] WrongDays = [-4000, -30, 3, 60, 400];

    /// <summary>Within the season, and in the next month.</summary>
    private const int MonthAhead = 30;

    /// <summary>What they bring is in the save that was played, and in no other.</summary>
    public const string Flights = "flights", UnheardFlights = "flights on a dead line";

    public static IReadOnlyList<string> Troubles { get; } =
        [Machine, Profile, Clock, Killed, KilledWriting, Restored, Full, OlderSave, DeadLine, LostAnswer, WrongDate, AnotherDate, Asleep];

    /// <summary>What is asked for.</summary>
    public LedgerClaim? Claim { get; private init; }

    /// <summary>What is bought.</summary>
    public LedgerOffer? Offer { get; private init; }

    /// <summary>
    /// Histories about all that there is. Whoever pays and writes it down nowhere pays again after the first, and whoever writes it down where no save tells it
    /// pays nothing after the second. What a line has not answered another host must not pay, nor may it go with a save that makes way for his other machine's.
    /// What is due at a season's end comes while he is at home, and from one host alone. A date of his machine or a host that was wrong ends nothing for good,
    /// nor does it pay anything twice. Of two saves that have parted none is lost when the disk is full as one of them comes.
    /// </summary>
    public static LedgerStep[][] About(LedgerGoods goods)
    {
        LedgerStep[] bought = [KeepSave(), .. goods.Offers.Select(offer => Buy(offer))], all = [.. bought, .. goods.Claims.Select(claim => Ask(claim))],
            // What he takes without a line starts the game anew, and the answers come.
            unanswered = [.. bought, .. goods.Claims.OrderByDescending(claim => claim.IsTakenAlone).Select(claim => Ask(claim, isUnanswered: true))];
        return
        [
            [.. all, RestoreHost()], [.. all, BringBack()], unanswered, [.. unanswered, GoTo(1)],
            [SitDownAt(1), SitDownAt(0), .. unanswered, SitDownAt(1), Flight(), SitDownAt(0)],
            [.. bought, PlayInto(LedgerHost.DaysOfSeason), GoTo(1), GoTo(LedgerWorld.Home), Duel()],
            [GoTo(LedgerWorld.Home), SetDate(WrongDays[0]), SetDate(0), .. all], [SetDate(MonthAhead), .. all, SetDate(0)],
            [SitDownAt(1), SitDownAt(0), FlyUnheard(), SitDownAt(1), Flight(), SitDownAt(0, isFull: true)],
        ];
    }

    /// <param name="claims">What the history is about. With few things the same one meets more.</param>
    public static LedgerStep Draw(Rng luck, LedgerGoods goods, LedgerClaim[] claims, LedgerOffer[] offers)
    {
        var (claim, offer, wrong) = (claims[luck.Range(0, claims.Length)], offers[luck.Range(0, offers.Length)], WrongDays[luck.Range(0, WrongDays.Length)]);
        var (isUnheard, isUnanswered) = (luck.Chance(Unheard), luck.Chance(Unanswered));
        return luck.Range(0, Chances) switch
        {
            0 or 1 => GoTo(luck.Range(0, LedgerWorld.Hosts)),
            2 => Pass(Passing[luck.Range(0, Passing.Length)]),
            3 or 4 => SitDownAt(luck.Range(0, LedgerWorld.Machines)),
            5 => BeWrong(wrong),
            6 => new(Killed, "the game is killed", world => world.Kill(), world => world.Restart()),
            7 => RestoreHost(),
            8 => new(Full, "the disk is full", world => world.Fill(true), null),
            9 => new("room", "the disk has room again", world => world.Fill(false), null),
            10 => Flight(),
            11 => BringBack(),
            12 when goods.LastingClaims.Contains(claim) => Mistake(Ask(claim, isUnheard, isUnanswered), wrong),
            13 when goods.LastingOffers.Contains(offer) => Mistake(Buy(offer, isUnheard), wrong),
            14 or 15 => Buy(offer, isUnheard),
            _ => Ask(claim, isUnheard, isUnanswered),
        };
    }

    /// <summary>What was learned later: its own luck leaves the rest of each history as it was.</summary>
    public static LedgerStep DrawRare(Rng luck, LedgerClaim[] claims, LedgerOffer[] offers)
    {
        const int MostWrites = 4;
        const float WithProfile = 0.3f, Claims = 0.5f;
        if (luck.Chance(WithProfile)) return TakeProfile();
        var step = luck.Chance(Claims) ? Ask(claims[luck.Range(0, claims.Length)]) : Buy(offers[luck.Range(0, offers.Length)]);
        return step.Claim?.IsTakenAlone == true ? step : KillWriting(step, luck.Range(0, MostWrites));
    }

    private static LedgerStep TakeProfile() =>
        new(Profile, "he makes a profile, and types its code on machine 1", world => world.TakeProfile(), world => world.Restart());

    private static LedgerStep KillWriting(LedgerStep step, int writes) => new($"{step.Kind}, {KilledWriting}",
        $"{step.Text}, twice: the first time the game is killed as it writes, {writes} writes later", world =>
        {
            world.KillWriting(writes, () => step.Act(world));
            step.Act(world);
        }, step.Calm) { Claim = step.Claim, Offer = step.Offer };

    private static LedgerStep GoTo(int host)
    {
        return new(Host, host == LedgerWorld.Home ? "he plays at home" : $"he plays on host {host}", Go, Go);

        void Go(LedgerWorld world) => world.GoTo(host == LedgerWorld.Home && world.HasTwoMachines ? 0 : host);
    }

    private static LedgerStep Pass(int days) => new(Days, $"days pass: {days}", world => world.Pass(days), world => world.Pass(days));

    private static LedgerStep PlayInto(int days) =>
        new(Days, $"days pass: {days}, and he is there at the last midnight", world => world.PlayInto(days), world => world.PlayInto(days));

    /// <param name="isFull">Its disk takes nothing as he comes, and has room again while he plays.</param>
    public static LedgerStep SitDownAt(int machine, bool isFull = false) => new(isFull ? $"{Machine}, {Full}" : Machine,
        $"he plays on machine {machine}{(isFull ? ", whose disk is full until he is there" : "")}", world => world.SitDownAt(machine, isFull),
        world => world.Restart());

    private static LedgerStep BeWrong(int days) => new(Clock, $"one start on a date that is wrong by {days} days", world =>
    {
        world.SetClock(days);
        world.SetClock(0);
    }, null);

    private static LedgerStep SetDate(int days) => new(AnotherDate,
        days == 0 ? "the date is right again" : $"the host's date, or at home his machine's, is wrong by {days} days", world => world.SetDate(days), null);

    private static LedgerStep Flight() => new("flight", "he flies", world => world.Do(Fly), world => world.Do(Fly));

    private static LedgerStep FlyUnheard() => new($"flight, {DeadLine}", "he flies on a line that is dead", world =>
    {
        world.Lose(losesWhatIsSent: true, losesWhatIsTold: false);
        world.Do(FlyFar);
    }, world => world.Do(FlyFar));

    private static void Fly() => Bank(Flights, 1000);

    /// <summary>More than the other brings: two saves that look alike are one to the game.</summary>
    private static void FlyFar() => Bank(UnheardFlights, 3000);

    private static void Bank(string flights, int loot)
    {
        Prefs.Together(() =>
        {
            Purse.Gold.Add(loot, Why_SourceSink.Test, Where_SourceSink.Test);
            LedgerBook.Note(flights, loot);
        });
        PvpUtil.SendUpdatePlayer("ledger", "");
    }

    private static LedgerStep Duel() =>
        new(Asleep, "he wins a duel; at home his machine sleeps in it", world => world.Duel(sleeps: true), world => world.Duel(sleeps: false));

    private static LedgerStep KeepSave() => new("save", "he keeps his save", world => world.Do(() => Prefs.KeepCopy("left")), null);

    private static LedgerStep Buy(LedgerOffer offer, bool isUnheard = false) => new(isUnheard ? $"buys, {DeadLine}" : "buys",
        $"he buys {offer.Key}{(isUnheard ? " on a line that is dead" : "")}", world =>
        {
            world.Lose(isUnheard, losesWhatIsTold: false);
            world.Do(offer.Buy);
        }, world => world.Do(offer.Buy)) { Offer = offer };

    private static LedgerStep Ask(LedgerClaim claim, bool isUnheard = false, bool isUnanswered = false)
    {
        var (kind, text) = claim.IsTakenAlone ? ("takes", " without a host") : isUnheard ? ($"claims, {DeadLine}", " on a line that is dead")
            : isUnanswered ? ($"claims, {LostAnswer}", ", and the line loses the answer") : ("claims", "");
        return new(kind, $"he claims {claim.Name}{text}", world => world.Ask(claim, isUnheard, isUnanswered), world => world.Ask(claim)) { Claim = claim };
    }

    /// <summary>All of it on a wrong date, which is put right afterwards.</summary>
    private static LedgerStep Mistake(LedgerStep step, int days) => new($"{step.Kind}, {WrongDate}", $"on a date that is wrong by {days} days {step.Text}",
        world =>
        {
            world.SetClock(days);
            step.Act(world);
            world.SetClock(0);
        }, step.Calm) { Claim = step.Claim, Offer = step.Offer };

    private static LedgerStep RestoreHost() => new(Restored, "the host is put back to its backup", world => world.RestoreHost(), null);

    private static LedgerStep BringBack() => new(OlderSave, "he brings back the save that was there before", world => world.Do(() =>
    {
        if (KeptSaves.All.FirstOrDefault(save => !save.Glance.IsNew) is { File: { } last }) world.GoOnWith(last);
    }), null);
}
