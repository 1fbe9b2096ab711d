namespace Quorvel.Game.Meta;

/// <summary>The offers of the trial shop that are drawn anew together, as they are saved.</summary>
public sealed class GroupItemElementShopTrial
{
    /// <summary>The days that they last: 1, 7 or 30.</summary>
    public int group;

    public ItemElementShopTrial[] itemElementShopTrials = [];
}

/// <summary>One offer for trial coins.</summary>
public sealed class ItemElementShopTrial
{
    public string itemName = "";
    public bool isSale;
    public int amount;
    public int timeBuy;
    public int timeBuyMax;
    public int price;
}
