/*
 * Prices and carries out the deals with engines: raising a star, fusing, selling, and taking in a
 * prize. UpgradeEngine and FuseEngine each describe their case in a Deal and leave the rest to
 * Close, which makes its checks before it writes and reports through Answer. The engines handed in
 * are only pictures of a place at some earlier time, so IsThere and IsSpare compare them with
 * OrrinCacheGame and the squads again. The roll comes from the caller, while the chance is worked
 * out here.
 */
namespace Quorvel.Game.Meta;

/// <summary>Raises an engine's star or rarity, and sells engines. Each deal looks at the inventory as it is now, and is one write.</summary>
public static class EngineWorkshop
{
    public const int MaterialsOfFuse = 5;

    private const float SecondsOfWarning = 4;

    /// <summary>
    /// Only Done and Failed have cost anything. NotSold means there is no such deal, TooLittle that
    /// the price cannot be paid, and Changed that the engines or blueprints are no longer as the
    /// caller saw them.
    /// </summary>
    public enum Answer { Done, Failed, TooLittle, NotSold, Changed }

    /// <summary>
    /// The number of rows stands for the highest star, so the sheet must run from 1 without gaps.
    /// </summary>
    public static int HighestStar => EngineRankUpSheetSource.GetDictionary().Count;

    /// <summary>The engines of one type, in the order of their places.</summary>
    public static List<BaseEngine> Owned(EngineTypeEnum type) =>
        [.. Enumerable.Range(1, OrrinCacheGame.EnginePlaces).Select(place => OrrinCacheGame.GetEngineFromList100(type, place)).OfType<BaseEngine>()];

    /// <summary>The same for a screen, which says so when a place holds something unreadable.</summary>
    public static List<BaseEngine> List(EngineTypeEnum type)
    {
        var engines = Owned(type);
        // The quantity counts places with any text, Owned only those that can be read: 12 texts
        // but 11 engines means one is damaged.
        if (engines.Count < OrrinCacheGame.GetEngineQuantity(type)) Notifier.Tell(ScriptLocalization.msg_engine_damaged, clickSuccess: false);
        return engines;
    }

    /// <summary>In a full inventory the weakest spare engine is sold to make room. A prize that is weaker still is sold itself.</summary>
    public static void Receive(BaseEngine engine, string action)
    {
        if (OrrinCacheGame.AddEngineToInventory(engine.Type, engine.ID, engine.StarLevel, engine.Rarity, action)) return;
        var weakest = OrrinCacheGame.WeakestSpareEngine(engine.Type);
        // Without a spare engine, weakest is null and the comparison gives false, so the prize
        // itself is sold. At equal value the old engine goes and the prize stays.
        var makesRoom = weakest?.MoreValuableThan(engine) == false;
        var sold = makesRoom ? weakest! : engine;
        // The gold is worked out before the write, while the weakest engine still holds its place.
        var gold = HangarValue.GetEngineGold(sold);
        Prefs.Together(() =>
        {
            // This looks for the weakest spare engine once more by the same rule, and so
            // overwrites the very one whose gold is paid below.
            if (makesRoom) OrrinCacheGame.AddEngineToInventoryOverride(engine.Type, engine.ID, engine.StarLevel, engine.Rarity, action);
            Purse.Gold.Add(gold, Why_SourceSink.SellEngine, Where_SourceSink.Engine);
        });
        PelloGeneralExtension.LogResourceEngine([sold], FlowType_SourceSink.Sink, Where_SourceSink.Engine, Why_SourceSink.SellEngine, "");
        var told = ScriptLocalization.msg_engine_inventory_full + RewardHandler.Gains([new(ItemTypeEnum.Gold, gold)]);
        if (MainScene.Instance != null) Notifier.TellAtHome(told, clickSuccess: false, SecondsOfWarning);
        else Notifier.Tell(told, clickSuccess: false, SecondsOfWarning);
    }

    /// <summary>
    /// Takes the star to be reached, not the present one: an engine of 3 stars asks for the price
    /// of 4.
    /// </summary>
    public static HangarPrice PriceOfStar(int star)
    {
        var row = EngineRankUpSheetSource.Get(star);
        return HangarPrice.OrGems(ItemTypeEnum.Gold, row.gold, row.gem);
    }

    /// <summary>
    /// Here too the argument is the rarity after the fuse.
    /// </summary>
    public static HangarPrice PriceOfRarity(EngineRarity rarity)
    {
        var row = EngineRarityUpgradeSheetSource.Get((int)rarity);
        return HangarPrice.OrGems(ItemTypeEnum.Gold, row.gold, row.gem);
    }

    /// <summary>There is something to give for its next star.</summary>
    public static bool HasForStar(BaseEngine engine) =>
        SparesBeside(engine).Any() || Array.Exists(OrrinCacheGame.GetStarBlueprint(), stack => stack.quantity > 0);

    /// <summary>There are enough of its rarity to fuse it.</summary>
    public static bool HasForFuse(BaseEngine engine) => MaterialsOfFuse <= SparesBeside(engine).Count(spare => spare.Rarity == engine.Rarity)
        + OrrinCacheGame.GetRarityBlueprint().Where(stack => stack.rarity == (int)engine.Rarity).Sum(stack => stack.quantity);

    /// <summary>
    /// Gives a new object and leaves the old one alone. Index is carried over, so the better engine
    /// can later be written to the same place.
    /// </summary>
    public static BaseEngine WithNextStar(BaseEngine engine) => new(engine.ID, engine.StarLevel + 1, engine.Rarity, engine.Index, engine.Type);

    public static BaseEngine WithNextRarity(BaseEngine engine) => new(engine.ID, engine.StarLevel, engine.Rarity + 1, engine.Index, engine.Type);

    /// <summary>The percent with which these engines and blueprints bring the next star.</summary>
    public static int ChanceOf(BaseEngine engine, IEnumerable<IItemData> materials)
    {
        var required = EngineRankUpSheetSource.Get(engine.StarLevel + 1).required_point;
        // Stars outside the sheet count as the nearest row, so an odd material still has points.
        var used = materials.Sum(material => EngineRankUpSheetSource.Get(Math.Clamp(StarOf(material), 1, HighestStar)).star_point);
        // Rounds up: 100 points of 300 give 34, and a single point gives 1 rather than 0. By the
        // same rule 299 of 300 already gives 100.
        return used >= required ? 100 : (int)((used * 100 + required - 1) / required);
    }

    /// <summary>The roll is 0 to 99. Price and materials are gone whatever it brings.</summary>
    public static Answer UpgradeEngine(BaseEngine engine, IReadOnlyList<IItemData> materials, int roll)
    {
        if (engine.StarLevel >= HighestStar || materials.Count == 0) return Answer.NotSold;
        // Worked out from the materials handed in, so a percentage shown earlier on a screen has
        // no say.
        var chance = ChanceOf(engine, materials);
        var deal = new Deal(PriceOfStar(engine.StarLevel + 1), Why_SourceSink.UpgradeEngine, EngineAction.DELETE_UPGRADE, EngineAction.UPGRADE, chance);
        // A chance of 34 wins with rolls 0 to 33, and 100 wins with each roll up to 99. A null
        // instead of an engine tells Close that the roll was lost.
        return Close(deal, engine, materials, roll < chance ? WithNextStar(engine) : null);
    }

    public static Answer FuseEngine(BaseEngine engine, IReadOnlyList<IItemData> materials)
    {
        // Holy is the end of the ladder, since the price and the result are both looked up one
        // rarity higher.
        if (engine.Rarity >= EngineRarity.Holy || materials.Count < MaterialsOfFuse) return Answer.NotSold;
        var deal = new Deal(PriceOfRarity(engine.Rarity + 1), Why_SourceSink.FuseEngine, EngineAction.DELETE_FUSE, EngineAction.FUSE, 100);
        return Close(deal, engine, materials, WithNextRarity(engine));
    }

    /// <summary>Pays for those that are still there and in no squad, and answers the gold.</summary>
    public static int Sell(IEnumerable<BaseEngine> engines)
    {
        // An engine listed twice is paid once. One that has gone, changed or joined a squad since
        // the list was made is left out without a word.
        var sold = engines.DistinctBy(engine => (engine.Type, engine.Index)).Where(IsSpare).ToArray();
        var gold = sold.Sum(HangarValue.GetEngineGold);
        if (sold.Length == 0) return 0;
        Prefs.Together(() =>
        {
            foreach (var engine in sold) OrrinCacheGame.RemoveEngineFromInventory(engine, EngineAction.SELL);
            Purse.Gold.Add(gold, Why_SourceSink.SellEngine, Where_SourceSink.Engine);
        });
        PelloGeneralExtension.LogResourceEngine(sold, FlowType_SourceSink.Sink, Where_SourceSink.Engine, Why_SourceSink.SellEngine, "");
        return gold;
    }

    /// <summary>
    /// Checks first, then writes. Each early return leaves the save as it was; once the batch
    /// begins, price and materials are taken whether or not better is null.
    /// </summary>
    private static Answer Close(Deal deal, BaseEngine engine, IReadOnlyList<IItemData> materials, BaseEngine? better)
    {
        var engines = materials.OfType<BaseEngine>().ToArray();
        // Serve as working copies: TakeBlueprint lowers their quantities during the checks, and
        // they are stored only inside the batch.
        var (stars, rarities) = (OrrinCacheGame.GetStarBlueprint(), OrrinCacheGame.GetRarityBlueprint());
        if (deal.Price.BuyType == BuyType.None) return Answer.NotSold;
        // The engine itself may be in a squad, its materials may not. Three materials and the
        // engine must make four different places; fewer means that one was handed in twice or that
        // the engine was to feed itself. Index alone tells places apart within one type.
        if (!IsThere(engine) || !engines.All(IsSpare) || engines.Append(engine).DistinctBy(one => one.Index).Count() <= engines.Length) return Answer.Changed;
        // Each material takes one copy off its stack, so the same blueprint handed in twice needs
        // a quantity of 2.
        if (!materials.All(material => TakeBlueprint(material, stars, rarities))) return Answer.Changed;
        if (!deal.Price.IsAffordable) return Answer.TooLittle;

        Prefs.Together(() =>
        {
            deal.Price.Pay(deal.Why, Where_SourceSink.Engine, "", tellsServer: true);
            LevelCounters.Tell(1, "upgrade_engine_number_times");
            foreach (var material in engines) OrrinCacheGame.RemoveEngineFromInventory(material, deal.Removal);
            PelloGeneralExtension.LogResourceEngine(engines, FlowType_SourceSink.Sink, Where_SourceSink.Engine, deal.Why, "material");
            // A list is written back only if a blueprint of its kind was used, which spares a
            // write and a message to the server.
            if (materials.Any(material => material is ObscuredStarBlueprint)) OrrinCacheGame.SetStarBlueprint(stars);
            if (materials.Any(material => material is ObscuredRarityBlueprint)) OrrinCacheGame.SetRarityBlueprint(rarities);
            if (better != null) Improve(deal, engine, better, engines);
        });
        return better == null ? Answer.Failed : Answer.Done;
    }

    private static void Improve(Deal deal, BaseEngine engine, BaseEngine better, BaseEngine[] materials)
    {
        // The engine is logged as it was before its place is overwritten, and the better one
        // after.
        LogServerManager.LogResourceEngineOld($"{deal.Why}", engine, Where_SourceSink.Engine);
        OrrinCacheGame.UpgradeEngineStar(better, deal.Action, [.. materials.Select(material => material.ToString())], deal.Percent, engine.ToString());
        LogServerManager.LogResourceEngineNew($"{deal.Why}", better, Where_SourceSink.Engine);
        HangarWatcher.Tell(watcher => watcher.OnEquipped());
    }

    /// <summary>Counts one off the copies that are handed in; false if there is none.</summary>
    private static bool TakeBlueprint(IItemData material, StarBlueprint[] stars, RarityBlueprint[] rarities) => material switch
    {
        ObscuredStarBlueprint print => Array.Find(stars, stack => stack.star == print.star && stack.quantity > 0) is { } stack && stack.quantity-- > 0,
        ObscuredRarityBlueprint print =>
            Array.Find(rarities, stack => stack.rarity == print.rarity && stack.quantity > 0) is { } stack && stack.quantity-- > 0,
        _ => true,
    };

    /// <summary>
    /// Anything without a star of its own, such as a rarity blueprint, counts as one star.
    /// </summary>
    private static int StarOf(IItemData material) =>
        material switch { BaseEngine engine => engine.StarLevel, ObscuredStarBlueprint print => print.star, _ => 1 };

    /// <summary>
    /// The engine is left out by its place, not by its looks, so an equal twin elsewhere still
    /// counts as a spare.
    /// </summary>
    private static IEnumerable<BaseEngine> SparesBeside(BaseEngine engine)
    {
        var squads = SquadRoster.Load();
        return Owned(engine.Type).Where(spare => spare.Index != engine.Index && squads.NumberOf(spare) == 0);
    }

    /// <summary>
    /// Compares the text of the engine with what its place holds now, so a place that was emptied,
    /// refilled or raised since then gives false.
    /// </summary>
    private static bool IsThere(BaseEngine engine) => OrrinCacheGame.GetEngineFromList100(engine.Type, engine.Index)?.ToString() == engine.ToString();

    private static bool IsSpare(BaseEngine engine) => IsThere(engine) && SquadRoster.Load().NumberOf(engine) == 0;

    /// <summary>
    /// Percent is only passed on with the report of the upgrade; the roll has been decided before
    /// the deal reaches Close.
    /// </summary>
    private sealed record Deal(HangarPrice Price, Why_SourceSink Why, string Removal, string Action, int Percent);
}
