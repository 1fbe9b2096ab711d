namespace Quorvel.Game.Meta;

public enum BuyType { None = 0, Gold = 1, Gem = 2, Dollar = 3, Energy = 4 }

/// <summary>What something in the hangar costs, and whether the player has it.</summary>
public readonly record struct HangarPrice(ItemTypeEnum Currency, int Amount)
{
    /// <summary>None for a table row that names no price: such a thing is not sold.</summary>
    public BuyType BuyType =>
        Amount < 1 ? BuyType.None : Currency switch { ItemTypeEnum.Gold => BuyType.Gold, ItemTypeEnum.Gem => BuyType.Gem, _ => BuyType.Energy };

    public string Picture => HangarValue.BuyResourceSpriteName.GetValueOrDefault(BuyType, SpriteNameConst.GEM_GREEN_SMALL);

    public string Text => GameContext.FormatNumber(Amount);

    public bool IsAffordable => Purse.Held >= Amount;

    private Purse Purse => Currency switch { ItemTypeEnum.Gold => Purse.Gold, ItemTypeEnum.Gem => Purse.Gems, _ => Purse.Energy };

    public static HangarPrice Gems(int amount) => new(ItemTypeEnum.Gem, amount);

    /// <summary>The price tables leave the usual currency empty where gems are asked.</summary>
    public static HangarPrice OrGems(ItemTypeEnum currency, int amount, int gems) => amount > 0 ? new HangarPrice(currency, amount) : Gems(gems);

    /// <summary>Tells a player who has too little.</summary>
    public void TellShortage()
    {
        switch (Currency)
        {
            case ItemTypeEnum.Gold: ReuseFunctions.NotEnoughGold(); break;
            case ItemTypeEnum.Gem: ReuseFunctions.NotEnoughGem(); break;
            default: ReuseFunctions.NotEnoughResource(); break;
        }
    }

    /// <summary>Untold, the new total travels with the report of what was bought.</summary>
    public void Pay(Why_SourceSink why, Where_SourceSink where, string detail, bool tellsServer = false)
    {
        if (BuyType != BuyType.None) Purse.Pay(Amount, why, where, detail, tellsServer);
    }
}
