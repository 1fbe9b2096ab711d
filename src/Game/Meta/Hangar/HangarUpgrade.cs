namespace Quorvel.Game.Meta;

/// <summary>Makes what the player owns stronger, and opens what is new: checks first, then pays and changes in one go.</summary>
public static class HangarUpgrade
{
    public enum Answer { Done, TooLittle, HighestLevel, NotOwned }

    /// <summary>One level more.</summary>
    public static Answer Upgrade(HangarShelf shelf, int type)
    {
        var level = shelf.LevelOf(type);
        if (!shelf.IsOwned(type)) return Answer.NotOwned;
        if (level >= shelf.HighestLevelOf(type)) return Answer.HighestLevel;
        var price = shelf.PriceOfLevel(level + 1);
        if (!price.IsAffordable) return Answer.TooLittle;
        var (why, where) = shelf.Reason;
        price.Pay(why, where, $"{shelf.NameOf(type)} : {level} => {level + 1}");
        shelf.SetLevel(type, level + 1);
        LevelCounters.Achieve(GameContext.TypeItemAchievements.GetUpgrade, 1);
        LevelCounters.Tell(1, "upgrade_squad_a_times");
        return Answer.Done;
    }

    /// <summary>One rank more: a higher limit for its level, and a new skill. General cards fill in for missing ones.</summary>
    public static Answer Evolve(HangarShelf shelf, int type)
    {
        if (!shelf.IsOwned(type)) return Answer.NotOwned;
        var next = shelf.RankOf(type) + 1;
        if (next > Rank.X6) return Answer.HighestLevel;
        var (cards, gems, _) = shelf.PriceOfRank(next);
        var (own, general) = shelf.CardsOf(type);
        var price = new HangarPrice(ItemTypeEnum.Gem, gems);
        if (own + general < cards || !price.IsAffordable) return Answer.TooLittle;
        var ownUsed = Math.Min(own, cards);
        shelf.SetCards(type, own - ownUsed, general - (cards - ownUsed));
        price.Pay(shelf.Reason.Why, shelf.Reason.Where, $"{shelf.NameOf(type)} evolve {next - 1} => {next}");
        shelf.SetRank(type, next);
        return Answer.Done;
    }

    public static bool CanEvolve(HangarShelf shelf, int type)
    {
        if (!shelf.IsOwned(type) || shelf.RankOf(type) >= Rank.X6) return false;
        var (cards, gems, _) = shelf.PriceOfRank(shelf.RankOf(type) + 1);
        var (own, general) = shelf.CardsOf(type);
        return own + general >= cards && CacheGame.GetTotalGem() >= gems;
    }

    /// <summary>Opens it for its campaign level, its cards or its gems.</summary>
    public static Answer Unlock(HangarShelf shelf, int type)
    {
        if (shelf.IsOwned(type)) return Answer.Done;
        var (level, gems, cards) = shelf.UnlockOf(type);
        var (own, general) = shelf.CardsOf(type);
        if (level > 0 && CacheGame.GetMaxLevel3Difficult() > level) shelf.Unlock(type);
        else if (cards > 0 && own >= cards)
        {
            shelf.SetCards(type, own - cards, general);
            shelf.Unlock(type);
        }
        else if (gems <= 0) return Answer.NotOwned;
        else
        {
            var price = new HangarPrice(ItemTypeEnum.Gem, gems);
            if (!price.IsAffordable) return Answer.TooLittle;
            price.Pay(shelf.Reason.Why, shelf.Reason.Where, shelf.NameOf(type));
            shelf.Unlock(type);
        }
        return Answer.Done;
    }

    /// <summary>Nothing stands between the player and it but a tap; gems are spent only on purpose.</summary>
    public static bool IsEarned(HangarShelf shelf, int type)
    {
        var (level, _, cards) = shelf.UnlockOf(type);
        return !shelf.IsOwned(type) && ((level > 0 && CacheGame.GetMaxLevel3Difficult() > level) || (cards > 0 && shelf.CardsOf(type).Own >= cards));
    }

    public static bool CanPay(HangarShelf shelf, int type) =>
        type > 0 && shelf.IsOwned(type) && shelf.LevelOf(type) < shelf.HighestLevelOf(type) && shelf.PriceOfLevel(shelf.LevelOf(type) + 1).IsAffordable;

    /// <summary>The player knows how the hangar works.</summary>
    public static bool HasEverUpgraded
    {
        get
        {
            var squad = CacheGame.GetSquadData(CacheGame.GetStartSquad());
            return squad.AircraftType == 0 || CacheGame.GetZizurShipLevel(squad.AircraftType) > AircraftSheetSource.Get(squad.AircraftType).base_level;
        }
    }

    /// <summary>Worth a red dot: it can be upgraded or evolved right now, or waits for an empty place in the squad.</summary>
    public static bool HasNews(HangarShelf shelf, int type, SquadData squad)
    {
        if (type <= 0) return false;
        if (!shelf.IsOwned(type)) return IsEarned(shelf, type);
        return shelf.IsIn(squad, type) ? CanPay(shelf, type) || CanEvolve(shelf, type) : shelf.HasRoom(squad);
    }

    public static bool HasNews(HangarShelf shelf)
    {
        var squad = CacheGame.GetSquadData(CacheGame.GetStartSquad());
        return shelf.Types.Any(type => HasNews(shelf, type, squad));
    }

    public static bool HasNews() => HasNews(HangarShelf.Ships) || HasNews(HangarShelf.Drones) || HasNews(HangarShelf.Wings);
}
