namespace Quorvel.Game.Meta;

/// <summary>An offer that the server has made to this player.</summary>
public sealed partial class ItemShop
{
    public string key = "";
    public List<RewardInfo> rewards = [];
    public int active;
    public long remainTime, duration;

    public bool IsActive() => active == 1 && (remainTime > 0 || duration > 0);
}

/// <summary>The offers that the server has made since the last login.</summary>
public static partial class IAPPackManager
{
    public static List<ItemShop>? listEvolve { get; set; }
}
