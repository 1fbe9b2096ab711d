namespace Quorvel.Game.Combat;

/// <summary>What the player has picked up in this level. The bank knows how much of it is saved already.</summary>
public sealed class BattleLoot
{
    private const int EnergyOfPickUp = 100;

    private readonly Dictionary<ItemTypeEnum, int> _amounts = [];

    /// <summary>The takings of the level going on.</summary>
    public static BattleLoot Current { get; private set; } = new();

    /// <summary>Told with the kind, what came, and where it was picked up.</summary>
    public event Action<ItemTypeEnum, int, Vector2>? Taken;

    public event Action<BaseEngine>? EngineTaken;

    /// <summary>Told with all of the event's pick-ups that are not settled yet.</summary>
    public event Action<int>? EventItemsTaken;

    /// <summary>2 while a doubler runs, as it stood when the level began.</summary>
    public float ratioGoldInGame { get; private init; } = 1;

    public float ratioGemInGame { get; private init; } = 1;

    public float ratioCardInGame { get; private init; } = 1;

    public float ratioEnergyInGame { get; private init; } = 1;

    public IReadOnlyDictionary<ItemTypeEnum, int> Amounts => _amounts;

    public List<BaseEngine> Engines { get; } = [];

    /// <summary>Rewards that are no mere amount, such as the pieces of a collection.</summary>
    public List<IReward> Things { get; } = [];

    /// <summary>The running event's own pick-ups; its rules say what they are worth.</summary>
    public int EventResources { get; set; }

    public long Score { get; set; }

    /// <summary>How far an endless run has come.</summary>
    public int WavesPassed { get; set; }

    /// <summary>Gold that an endless run's waves have paid; it is among the collected gold.</summary>
    public int GoldOfWaves { get; private set; }

    /// <summary>Gold on top of what was collected; it grows with coins that come home after the end.</summary>
    public int CoinBonus { get; set; }

    public int this[ItemTypeEnum item] => _amounts.GetValueOrDefault(item);

    /// <summary>All gold, with what came in place of a collection's pieces that the player had.</summary>
    public int GoldInAll => this[ItemTypeEnum.Gold] + GoldForPieces;

    /// <summary>Everything but collected gold, in the order in which results show it.</summary>
    public IEnumerable<IReward> Finds => [.. FindsWithoutGold, .. Gold(GoldForPieces)];

    /// <summary>The same for results that have no other place for the gold: it leads, as one amount.</summary>
    public IEnumerable<IReward> GoldAndFinds => [.. Gold(GoldInAll), .. FindsWithoutGold];

    /// <summary>What is handed over in a popup of its own. Where gold is among it, it is all gold, as on the result behind.</summary>
    public IEnumerable<IReward> Presents => [.. Gold(GoldForPieces > 0 ? GoldInAll : 0), .. Things.Where(thing => !IsGold(thing))];

    private int GoldForPieces => Things.Where(IsGold).Sum(thing => ((RewardInfo)thing).ra);

    private IEnumerable<IReward> FindsWithoutGold =>
    [
        .. Engines,
        .. _amounts.Where(one => one.Key != ItemTypeEnum.Gold).OrderBy(one => PlaceOf(one.Key)).Select(one => new RewardInfo(one.Key, one.Value)),
        .. Things.Where(thing => !IsGold(thing)),
    ];

    public static void Begin() => Current = new BattleLoot
    {
        ratioGoldInGame = CacheGameStatic.ratioGoldInGame, ratioGemInGame = CacheGameStatic.ratioGemInGame,
        ratioCardInGame = CacheGameStatic.ratioCardInGame, ratioEnergyInGame = CacheGameStatic.ratioEnergyInGame,
    };

    public void Add(ItemTypeEnum item, int amount, Vector2 place = default)
    {
        if (amount <= 0) return;
        _amounts[item] = this[item] + amount;
        Taken?.Invoke(item, amount, place);
    }

    /// <summary>A doubler doubles what the player gets, never what counts towards the day's limit.</summary>
    public void TakeGems(int amount, Vector2 place = default)
    {
        if (amount <= 0) return;
        CacheGame.SetNumGemGetToday(CacheGame.GetNumGemGetToday() + amount);
        Add(ItemTypeEnum.Gem, (int)(ratioGemInGame * amount), place);
    }

    public void TakeEnergy(Vector2 place = default)
    {
        CacheGame.SetNumEnergyGetToday(CacheGame.GetNumEnergyGetToday() + EnergyOfPickUp);
        Add(ItemTypeEnum.Energy, (int)(ratioEnergyInGame * EnergyOfPickUp), place);
    }

    public void TakeCard(ItemTypeEnum card, Vector2 place = default)
    {
        CacheGame.SetNumCardGetToday(CacheGame.GetNumCardGetToday() + 1);
        Add(card, (int)MathF.Ceiling(ratioCardInGame), place);
    }

    public void TakeEngine(BaseEngine engine)
    {
        CacheGame.SetNumEngineToDay(CacheGame.GetNumberEngineToDay() + 1);
        Engines.Add(engine);
        EngineTaken?.Invoke(engine);
    }

    public void TakeGoldOfWave(int gold)
    {
        GoldOfWaves += gold;
        Add(ItemTypeEnum.Gold, gold);
    }

    public void TakeEventItems(int count) => EventItemsTaken?.Invoke(EventResources += count);

    public void Forget(ItemTypeEnum item) => _amounts.Remove(item);

    private static bool IsGold(IReward thing) => thing is RewardInfo reward && reward == ItemTypeEnum.Gold;

    private static IEnumerable<IReward> Gold(int amount) => amount > 0 ? [new RewardInfo(ItemTypeEnum.Gold, amount)] : [];

    private static int PlaceOf(ItemTypeEnum item) => item switch
    {
        _ when item.IsCardOf("Aircraft", out _) => 0,
        _ when item.IsCardOf("Wing", out _) => 1,
        _ when item.IsCardOf("Drone", out _) => 2,
        ItemTypeEnum.Gem => 3,
        ItemTypeEnum.Energy => 4,
        _ => 5,
    };
}
