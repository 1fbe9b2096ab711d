namespace Quorvel.Game.Meta;

/// <summary>What stands between the player and a locked ship, drone or wing.</summary>
public enum UnlockWay { Lab, Event, Level, Videos, Cards, Gems, Free }

/// <summary>Makes what the player owns stronger, and opens what is new: checks first, then pays and changes in one write.</summary>
public static class HangarUpgrade
{
    public enum Answer { Done, TooLittle, HighestLevel, NotOwned, NotReady, NotSold }

    /// <summary>Everyone owns a drone from the start, but only the lesson of this level tells of it.</summary>
    private const int LevelOfFirstDrone = 3;

    private static (HangarType Slot, HangarShelf Shelf, int Type)[] FlyingSquad
    {
        get
        {
            var squad = CacheGame.GetSquadData(CacheGame.GetStartSquad());
            return [(HangarType.Aircraft, HangarShelf.Ships, HangarShelf.Ships.MemberOf(squad)),
                (HangarType.LeftDrone, HangarShelf.Drones, HangarShelf.Drones.MemberOf(squad)),
                (HangarType.RightDrone, HangarShelf.Drones, HangarShelf.Drones.MemberOf(squad, DroneType.Right)),
                (HangarType.Wing, HangarShelf.Wings, HangarShelf.Wings.MemberOf(squad))];
        }
    }

    /// <summary>What the flying squad's next levels cost and the player has too little of. Empty for who has brought it to its highest levels.</summary>
    public static IEnumerable<ItemTypeEnum> Shortages =>
        from member in FlyingSquad
        let price = NextPrice(member.Shelf, member.Type)
        where price is { IsAffordable: false }
        select price.Value.Currency;

    /// <summary>One level more.</summary>
    public static Answer Upgrade(HangarShelf shelf, int type)
    {
        var level = shelf.LevelOf(type);
        if (!shelf.IsOwned(type)) return Answer.NotOwned;
        if (level >= shelf.HighestLevelOf(type)) return Answer.HighestLevel;
        var price = shelf.PriceOfNextLevel(type);
        if (price.BuyType == BuyType.None) return Answer.NotSold;
        if (!price.IsAffordable) return Answer.TooLittle;

        Prefs.Together(() =>
        {
            price.Pay(shelf.Ledger.Upgrade, shelf.Ledger.Where, $"{shelf.UnitOf(type).Type} : {level} => {level + 1}");
            shelf.SetLevel(type, level + 1);
            LevelCounters.Achieve(GameContext.TypeItemAchievements.GetUpgrade, 1);
            LevelCounters.Tell(1, "upgrade_squad_a_times");
            HangarWatcher.Tell(watcher => watcher.OnUpgraded(shelf));
        });
        return Answer.Done;
    }

    public static bool CanPay(HangarShelf shelf, int type) => NextPrice(shelf, type) is { IsAffordable: true };

    /// <summary>The slot of the flying squad whose member can be paid a level right now; the ship comes first.</summary>
    public static HangarType? SlotToUpgrade()
    {
        foreach (var (slot, shelf, type) in FlyingSquad)
            if (CanPay(shelf, type)) return slot;
        return null;
    }

    /// <summary>One rank more: a higher limit for its level, and a new skill.</summary>
    public static Answer Evolve(HangarShelf shelf, int type)
    {
        if (!shelf.IsOwned(type)) return Answer.NotOwned;
        if (HasHighestRank(shelf, type)) return Answer.HighestLevel;
        if (!CanPayRank(shelf, type)) return Answer.TooLittle;
        if (!ArePartsReady(shelf, type)) return Answer.NotReady;

        Evolve(shelf, type, () =>
        {
            PayEvolveCards(shelf, type);
            PayEvolveGems(shelf, type);
        });
        return Answer.Done;
    }

    /// <summary>For whoever has checked everything: the payment and the new rank are saved together.</summary>
    public static void Evolve(HangarShelf shelf, int type, Action pay) => Prefs.Together(() =>
    {
        pay();
        shelf.SetRank(type, shelf.RankOf(type) + 1);
        HangarWatcher.Tell(watcher => watcher.OnEquipped());
    });

    /// <summary>General cards fill in for missing ones.</summary>
    public static void PayEvolveCards(HangarShelf shelf, int type)
    {
        var due = shelf.PriceOfNextRank(type).Cards;
        var sources = shelf.CardSourcesOf(type);
        foreach (var source in sources)
        {
            var (own, general) = shelf.CardsOf(source);
            var taken = Math.Min(own, due);
            due -= taken;
            shelf.SetCards(source, own - taken, source == sources[^1] ? general - due : general, shelf.Ledger.Evolve, isSilent: true);
        }
    }

    public static void PayEvolveGems(HangarShelf shelf, int type)
    {
        var star = shelf.RankOf(type).ToStar();
        HangarPrice.Gems(shelf.PriceOfNextRank(type).Gems)
            .Pay(shelf.Ledger.Evolve, shelf.Ledger.Where, $"{shelf.UnitOf(type).Type} evolve {star} => {star + 1}");
    }

    public static bool HasHighestRank(HangarShelf shelf, int type) => shelf.RankOf(type) >= shelf.HighestRankOfTier(shelf.TierOf(type));

    /// <summary>The cards and gems for its next rank are there, and what it was merged from is far enough.</summary>
    public static bool CanEvolve(HangarShelf shelf, int type) =>
        shelf.IsOwned(type) && !HasHighestRank(shelf, type) && CanPayRank(shelf, type) && ArePartsReady(shelf, type);

    public static UnlockWay WayTo(HangarShelf shelf, int type) => shelf.TierOf(type) > 1 ? UnlockWay.Lab : shelf.UnlockOf(type) switch
    {
        { Event: > 0 } => UnlockWay.Event,
        { Level: > 0 and var level } when !Gate.OnceWon(level).IsOpen => UnlockWay.Level,
        { Videos: > 0 } => UnlockWay.Videos,
        { Cards: > 0 } => UnlockWay.Cards,
        { Gems: > 0 } => UnlockWay.Gems,
        _ => UnlockWay.Free,
    };

    /// <summary>Opens it for its cards, its gems or nothing.</summary>
    public static Answer Unlock(HangarShelf shelf, int type)
    {
        if (shelf.IsOwned(type)) return Answer.Done;
        var (way, row, (own, general)) = (WayTo(shelf, type), shelf.UnlockOf(type), shelf.CardsOf(type));
        if (way is not (UnlockWay.Cards or UnlockWay.Gems or UnlockWay.Free)) return Answer.NotOwned;
        var (cards, gems) = (way == UnlockWay.Cards ? row.Cards : 0, HangarPrice.Gems(way == UnlockWay.Gems ? row.Gems : 0));
        if (own < cards || !gems.IsAffordable) return Answer.TooLittle;

        Prefs.Together(() =>
        {
            shelf.SetCards(type, own - cards, general, shelf.Ledger.Unlock, isSilent: false);
            gems.Pay(shelf.Ledger.Unlock, shelf.Ledger.Where, $"Unlock : {shelf.UnitOf(type).Type}{shelf.Pick("", "", " ")}");
            shelf.UnitOf(type).Unlock();
        });
        return Answer.Done;
    }

    /// <summary>A video was watched for it; the last one opens it.</summary>
    public static void CountVideo(HangarShelf shelf, int type) => Prefs.Together(() =>
    {
        if (shelf.IsOwned(type) || WayTo(shelf, type) != UnlockWay.Videos) return;
        shelf.Videos.Count(type);
        if (shelf.Videos.Watched(type) >= shelf.UnlockOf(type).Videos) shelf.UnitOf(type).Unlock();
    });

    /// <summary>Makes one of the second tier. The two it is made from stay as they are.</summary>
    public static Answer Merge(HangarShelf shelf, int type)
    {
        if (shelf.IsOwned(type) || !TierLab.IsReadyFor(shelf, type)) return Answer.NotReady;
        var price = TierLab.PriceOf(shelf);
        if (!price.IsAffordable) return Answer.TooLittle;

        Prefs.Together(() =>
        {
            price.Pay(shelf.Ledger.Merge, shelf.Ledger.Where, $"Merge {shelf.UnitOf(type).Type}", tellsServer: true);
            shelf.UnitOf(type).Unlock();
        });
        return Answer.Done;
    }

    /// <summary>Nothing stands between the player and it but a tap; gems are spent only on purpose.</summary>
    public static bool IsEarned(HangarShelf shelf, int type) => !shelf.IsOwned(type) && WayTo(shelf, type) switch
    {
        UnlockWay.Cards => shelf.CardsOf(type).Own >= shelf.UnlockOf(type).Cards,
        var way => way == UnlockWay.Free,
    };

    /// <summary>Worth a red dot: something can be opened, upgraded or evolved right now, or waits for an empty place in the squad.</summary>
    public static bool HasNews()
    {
        var (squads, flying) = (SquadRoster.Load(), CacheGame.GetSquadData(CacheGame.GetStartSquad()));
        var (knowsDrones, canPay) = (CacheGame.GetMaxLevel3Difficult() >= LevelOfFirstDrone, NetworkUtil.HasServer);
        return new[] { HangarShelf.Ships, HangarShelf.Drones, HangarShelf.Wings }.Any(shelf => shelf.Types.Any(type =>
            !shelf.IsOwned(type) ? canPay && IsEarned(shelf, type)
            : shelf.IsIn(flying, type) ? canPay && (CanPay(shelf, type) || CanEvolve(shelf, type))
            : (knowsDrones || shelf != HangarShelf.Drones) && shelf.HasRoom(flying) && !squads.Any(squad => shelf.IsIn(squad, type))))
            || (Gates.EngineSlots.IsOpen && SquadRoster.WaitingEngines(CacheGame.GetStartSquad(), squads).Any());
    }

    /// <summary>An empty place calls while somebody is there to fill it, or can be opened right now.</summary>
    public static bool HasSpare(HangarShelf shelf)
    {
        var (squads, canPay) = (SquadRoster.Load(), NetworkUtil.HasServer);
        var isKnown = shelf != HangarShelf.Drones || CacheGame.GetMaxLevel3Difficult() >= LevelOfFirstDrone;
        return shelf.Types.Any(type => shelf.IsOwned(type) ? isKnown && !squads.Any(squad => shelf.IsIn(squad, type)) : canPay && IsEarned(shelf, type));
    }

    /// <summary>Behind a slot: its member can be upgraded or evolved, or another of its kind opened.</summary>
    public static bool HasNews(HangarShelf shelf, int member) => NetworkUtil.HasServer
        && (CanPay(shelf, member) || CanEvolve(shelf, member) || shelf.Types.Any(type => IsEarned(shelf, type)));

    /// <summary>None for what is not owned, stands at its highest level or is not sold.</summary>
    private static HangarPrice? NextPrice(HangarShelf shelf, int type) =>
        type > 0 && shelf.IsOwned(type) && shelf.LevelOf(type) < shelf.HighestLevelOf(type)
            && shelf.PriceOfNextLevel(type) is { Amount: > 0 } price ? price : null;

    private static bool CanPayRank(HangarShelf shelf, int type) =>
        shelf.PriceOfNextRank(type) is var (cards, gems) && shelf.CardsToEvolve(type) >= cards && CacheGame.GetTotalGem() >= gems;

    private static bool ArePartsReady(HangarShelf shelf, int type) =>
        shelf.RowOf(shelf.RankOf(type) + 1) is var row && TierLab.ArePartsAt(shelf, type, row.StarOfParts, row.LevelOfParts);
}
