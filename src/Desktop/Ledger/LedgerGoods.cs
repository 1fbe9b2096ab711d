using System.Text.Json;
using Quorvel.Server;

namespace Quorvel.Desktop;

/// <summary>A player who has reached something of all that there is, and all that is due to him or on sale. Each history begins with him.</summary>
internal sealed class LedgerGoods
{
    private const int Level = 60, Rulers = 43, ShipOfFestival = 24, LevelOfShip = 10, Floor = 3, Points = 10_000, Gems = 5, DaysOfPack = 7,
        Plenty = 1_000_000;

    /// <summary>The same day of a week and of a season, more than a year later.</summary>
    private const int DaysToNextSeason = 2 * 7 * LedgerHost.DaysOfSeason;

    /// <summary>It has a number behind it when it comes again.</summary>
    public const string OwnLetter = $"{LedgerBook.Letter} \"{Prize}";

    private const string Prize = "ledger";

    private static readonly string[] KeptByHost = ["claim exploration", "clan shop"];

    private const string DuelPrize = """[{ "rs": "Gem", "ra": 5 }]""";

    private readonly string _folder, _beginning;

    /// <param name="folder">Where he lives.</param>
    /// <param name="learned">What one process has found out here others need not: it takes as long as some dozens of histories.</param>
    public LedgerGoods(string folder, string learned)
    {
        (_folder, _beginning) = (Path.Combine(folder, "world"), Path.Combine(learned, "beginning"));
        var notes = Path.Combine(learned, "goods.json");
        if (File.Exists(notes))
        {
            (Offers, Claims) = Read(JsonSerializer.Deserialize<Notes>(File.ReadAllText(notes))!);
            return;
        }
        using (var world = new LedgerWorld(_folder)) Begin(world);
        Copy(_folder, _beginning);
        using (var world = Open()) Offers = Buy(world);
        Claims = [.. Try(LedgerClaim.All).ToArray().Where(claim => !claim.IsTakenAlone || IsOnce(claim))];
        Match();
        Sort();
        Wait();
        Forget();
        File.WriteAllText(notes, JsonSerializer.Serialize(new Notes([.. Offers], [.. Claims.Select(PlaceOf)],
            Claims.Where(claim => claim.Needs != null).ToDictionary(PlaceOf, claim => claim.Needs!), [.. LastingOffers], [.. LastingClaims.Select(PlaceOf)],
            Sets)));
    }

    /// <summary>Bought once, they are the player's wherever he is.</summary>
    public IReadOnlyList<LedgerOffer> Offers { get; }

    /// <summary>What pays once, some of it to buyers alone.</summary>
    public IReadOnlyList<LedgerClaim> Claims { get; }

    /// <summary>Parts of the names of those whose faults are known.</summary>
    public IReadOnlyList<string> Known { get; init; } = [];

    /// <summary>What is there again the next day: of one that no host has heard of in time nobody knows when it was due.</summary>
    public HashSet<string> Daily { get; } = [];

    /// <summary>What is there again the next season. To a save that comes back after the end its events owe nothing any more.</summary>
    public HashSet<string> Seasonal { get; } = [];

    /// <summary>The letters that a host still sends when its store was put back a year later: of the seasons in between it knows nothing.</summary>
    public HashSet<string> Remembered { get; } = [];

    /// <summary>What each host gives by itself, whatever others have given.</summary>
    public HashSet<string> Local { get; } = [];

    /// <summary>Names of the values that he begins with, but for those that a new day changes by itself, or chance.</summary>
    public HashSet<string> Owned { get; } = [];

    /// <summary>Those that do not begin anew with a day, a week or a season: on which date he takes them makes no difference.</summary>
    public HashSet<LedgerClaim> LastingClaims { get; } = [];

    public HashSet<LedgerOffer> LastingOffers { get; } = [];

    private HashSet<string>[] Sets => [Daily, Seasonal, Remembered, Local, Owned];

    /// <summary>A new one, in which all lies as it was at the beginning.</summary>
    public LedgerWorld Open()
    {
        if (Directory.Exists(_folder)) Directory.Delete(_folder, recursive: true);
        Copy(_beginning, _folder);
        var world = new LedgerWorld(_folder);
        world.Start();
        return world;
    }

    private (LedgerOffer[] Offers, LedgerClaim[] Claims) Read(Notes notes)
    {
        foreach (var (place, offer) in notes.Needs) LedgerClaim.All[place].Needs = offer;
        LastingOffers.UnionWith(notes.LastingOffers);
        LastingClaims.UnionWith(notes.LastingClaims.Select(place => LedgerClaim.All[place]));
        foreach (var (set, noted) in Sets.Zip(notes.Sets)) set.UnionWith(noted);
        return (notes.Offers, [.. notes.Claims.Select(place => LedgerClaim.All[place])]);
    }

    private static int PlaceOf(LedgerClaim claim) => LedgerClaim.All.IndexOf(claim);

    private static void Begin(LedgerWorld world)
    {
        world.Start();
        new TourSave(Level, HasPlenty: true).Grow();
        while (HouseCredit.Balance < Plenty) HouseCredit.EarnRuler(Rulers);
        // What runs for a time.
        OrrinCacheGame.SetAlreadyPurchasePremiumPack(1);
        OrrinCacheGame.SetPremiumPackExpiredTime(WallClock.Now.AddDays(DaysOfPack));
        BeginMemberships();
        for (var host = 0; host < LedgerWorld.Hosts; host++)
        {
            world.GoTo(host);
            Reach(world);
        }
        world.Quit();
        foreach (var host in world.AllHosts) host.KeepBackup();
    }

    public static void BeginMemberships()
    {
        foreach (var membership in Products.Memberships.Keys) RoyaltyCache.Begin(membership);
    }

    /// <summary>What he can do only in hours, or with others.</summary>
    public static void Reach(LedgerWorld world)
    {
        CacheGame.SetZizurShipIsUnlocked(ShipOfFestival, 1);
        CacheGame.SetZizurShipLevelRuvoQB(ShipOfFestival, LevelOfShip);
        PvpUtil.SendUpdatePlayer("ledger", "");
        world.Settle();
        Simple.Center.Instance.Get<WrapperThanksgiving2023>()!.SaveAndSend(send: true);
        WrapperClimbTower.Running!.client.maxFloor[0] = Floor;
        WrapperClimbTower.Running.StoreRewardRoom([], 0); // Saves it.
        world.Here.Do(server =>
        {
            var player = LedgerWorld.Player;
            OfferWallReward.Owe(server, player, (int)ItemTypeEnum.Gem, Gems);
            server.Get<MegaTournament>().OnEnd(player, new PlayerResult { result = PlayerResult.WIN });
            server.Get<MailBox>().Send(player, new QuorvelMail { message = "A letter", items = [new((int)ItemTypeEnum.Gem, Gems)], prize = Prize });
            server.Players.Run("INSERT INTO newbie (player, last_day, rank) VALUES ($0, 1, 1) ON CONFLICT DO UPDATE SET rank = 1", player);
            if (server.Get<Clans>().SeatOf(player) is null) _ = server.Get<Clans>().Found(player, new ClanInfo { name = "Ledger" });
            _ = server.Get<Clans>().AddMedals(player, Points);
            server.Players.Run("INSERT OR IGNORE INTO clan_glory VALUES ($0, $1, $2, $3)", Period.Weekly.RunAt(server.Now),
                server.Get<Clans>().SeatOf(player)!.Clan, player, Points);
            foreach (var (kind, prize) in ((string, string)[])
            [
                ("war week", """{ "rankBattleReward": { "gem": 5, "medal": 7 }, "contributionReward": { } }"""),
                ("war season", """{ "gold": 500, "gem": 5 }"""), ($"duel {MatchKind.Duel}", DuelPrize), ($"duel {MatchKind.Teams}", DuelPrize),
            ])
                server.Players.Run("INSERT OR IGNORE INTO debt (player, kind, run, prize) VALUES ($0, $1, 60, $2)", player, kind, prize);
            server.Get<Explorations>().With(player, me =>
            {
                me.points = Points;
                me.missions[0] = new() { status = Exploration.ExplorationMission.EXPLORING, aircraft = [1], reward = [new(ItemTypeEnum.Gem, Gems)] };
                me.ends[0] = 0;
            });
        });
        new CSMegaTournamentInfo().Send(false);
        world.Settle();
    }

    /// <summary>He buys all that he can, and what another host has not on sale either is his for good.</summary>
    private static LedgerOffer[] Buy(LedgerWorld world)
    {
        while (HouseCredit.Balance < Plenty) HouseCredit.EarnRuler(Rulers);
        var offers = LedgerOffer.OnSale;
        foreach (var offer in offers) offer.Buy();
        world.GoTo(1);
        offers = [.. offers.Where(offer => offer.IsBought && !offer.IsOnSale)];
        world.GoTo(0);
        return offers;
    }

    /// <summary>Whatever he may ask for, most of which does not exist.</summary>
    private IEnumerable<LedgerClaim> Try(IEnumerable<LedgerClaim> claims)
    {
        var world = Open();
        _ = Buy(world);
        foreach (var claim in claims)
        {
            if (Pay(world, claim).Length > 0)
            {
                world.Restart();
                if (Pay(world, claim).Length == 0) yield return claim;
            }
            if (NetManager.Instance.IsOnline) continue;
            // No game would say that, and the host has hung up.
            world.Dispose();
            world = Open();
            _ = Buy(world);
        }
        world.Dispose();
    }

    /// <summary>Some records are the host's until the game has written in them, and forget what was taken without a line.</summary>
    private bool IsOnce(LedgerClaim gift)
    {
        using var world = Open();
        _ = Pay(world, gift);
        world.GoTo(1);
        return Pay(world, gift).Length == 0;
    }

    /// <summary>Finds out for which of them something has to be bought.</summary>
    private void Match()
    {
        using var world = Open();
        var forBuyers = Claims.Where(claim => !claim.IsTakenAlone && Pay(world, claim).Length == 0).ToList();
        foreach (var offer in Offers)
        {
            if (forBuyers.Count == 0) return;
            world.Do(offer.Buy);
            foreach (var claim in forBuyers.FindAll(claim => Pay(world, claim).Length > 0)) claim.Needs = offer;
            forBuyers.RemoveAll(claim => claim.Needs != null);
        }
    }

    /// <summary>When each of them is there again.</summary>
    private void Sort()
    {
        using var world = Open();
        world.Do(() =>
        {
            foreach (var offer in Offers) offer.Buy();
        });
        foreach (var claim in Claims) _ = Pay(world, claim);
        var before = LedgerBook.Paid;
        world.GoTo(1);
        foreach (var claim in Claims) _ = Pay(world, claim);
        Local.UnionWith(LedgerBook.Since(before));
        world.GoTo(0);
        world.Pass(1);
        Daily.UnionWith(Claims.SelectMany(claim => Pay(world, claim)));
        world.Pass(DaysToNextSeason);
        Reach(world);
        LastingOffers.UnionWith(Offers.Where(offer => !offer.IsOnSale));
        Seasonal.UnionWith(Offers.Except(LastingOffers).Select(offer => offer.Name));
        _ = Buy(world);
        foreach (var claim in Claims)
        {
            var paid = Pay(world, claim);
            if (paid.Length == 0) _ = LastingClaims.Add(claim);
            Seasonal.UnionWith(paid);
        }
    }

    /// <summary>A few days on which he does nothing.</summary>
    private void Wait()
    {
        const int Days = 10;
        using var world = Open();
        var owned = LedgerEnd.Held;
        for (var day = 0; day < Days; day++)
        {
            world.Luck++;
            world.Pass(1);
            owned.IntersectWith(LedgerEnd.Held);
        }
        Owned.UnionWith(owned.Select(value => value.Key[3..]));
    }

    private void Forget()
    {
        using var world = Open();
        world.Pass(DaysToNextSeason);
        world.RestoreHost();
        Remembered.UnionWith(Claims.Where(claim => claim.IsAskedAnyway).SelectMany(claim => Pay(world, claim)));
    }

    /// <summary>
    /// What it costs is the host's too, and begins anew with its store: ships that are on their way, the points that they have brought, and a clan's medals.
    /// </summary>
    public static bool IsKeptByHost(string thing) => Array.Exists(KeptByHost, kind => thing.StartsWith(kind, StringComparison.Ordinal));

    /// <summary>It had begun since the backup, and went with the store.</summary>
    public bool IsForgotten(string thing) =>
        thing == LedgerEnd.ClanChest || (thing.StartsWith(LedgerBook.Letter, StringComparison.Ordinal) && !Remembered.Contains(thing));

    /// <summary>Also what its clans have earned, and a race among its players: a letter with its prize names the event, the race and the run.</summary>
    public bool IsLocal(string thing) => Local.Contains(thing) || thing == LedgerEnd.ClanChest
        || (thing.StartsWith(LedgerBook.Letter, StringComparison.Ordinal) && thing.Split(' ').Length > 3);

    private string[] Pay(LedgerWorld world, LedgerClaim claim)
    {
        var before = LedgerBook.Paid;
        world.Ask(claim);
        return [.. LedgerBook.Since(before)];
    }

    private static void Copy(string from, string to)
    {
        foreach (var file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    /// <summary>Claims are known by their places among all.</summary>
    private sealed record Notes(LedgerOffer[] Offers, int[] Claims, Dictionary<int, LedgerOffer> Needs, LedgerOffer[] LastingOffers, int[] LastingClaims,
        HashSet<string>[] Sets);
}
