namespace Quorvel.Game.Combat;

/// <summary>What the player picked up in this level and has not banked yet.</summary>
public sealed class BattleLoot
{
    private readonly Dictionary<ItemTypeEnum, int> _amounts = [];

    /// <summary>The takings of the level going on.</summary>
    public static BattleLoot Current { get; private set; } = new();

    /// <summary>Told with the kind, what came, and where it was picked up.</summary>
    public event Action<ItemTypeEnum, int, Vector2>? Taken;

    public IReadOnlyDictionary<ItemTypeEnum, int> Amounts => _amounts;

    public int this[ItemTypeEnum item] => _amounts.GetValueOrDefault(item);

    public static void Begin() => Current = new BattleLoot();

    public void Add(ItemTypeEnum item, int amount, Vector2 place)
    {
        if (amount <= 0) return;
        _amounts[item] = this[item] + amount;
        Taken?.Invoke(item, amount, place);
    }
}
