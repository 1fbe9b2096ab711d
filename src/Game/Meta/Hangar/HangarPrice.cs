/*
 * Pairs a currency with an amount and derives from it the sprite, the player's balance, the
 * shortage message and the payment. Gold and gems have their own cases, and what is neither counts
 * as energy in all four switches, so these must change together. Pay does not test the balance
 * itself; callers ask IsAffordable first.
 */
namespace Quorvel.Game.Meta;

/// <summary>What something in the hangar costs, and whether the player has it.</summary>
public readonly record struct HangarPrice(ItemTypeEnum Currency, int Amount)
{
    public string Picture => Currency switch
    {
        ItemTypeEnum.Gold => SpriteNameConst.GOLD_SMALL,
        ItemTypeEnum.Gem => SpriteNameConst.GEM_GREEN_SMALL,
        _ => SpriteNameConst.ENERGY_SMALL,
    };

    /// <summary>
    /// Holding exactly the amount is enough: 50 held against 50 passes, 49 does not.
    /// </summary>
    public bool IsAffordable => Held >= Amount;

    private int Held => Currency switch
    {
        ItemTypeEnum.Gold => CacheGame.GetTotalCoin(),
        ItemTypeEnum.Gem => CacheGame.GetTotalGem(),
        _ => CacheGame.GetTotalEnergy(),
    };

    /// <summary>The price tables leave the usual currency empty where gems are asked.</summary>
    public static HangarPrice OrGems(ItemTypeEnum currency, int amount, int gems) =>
        amount > 0 ? new HangarPrice(currency, amount) : new HangarPrice(ItemTypeEnum.Gem, gems);

    /// <summary>Tells a player who has too little.</summary>
    public void TellShortage()
    {
        switch (Currency)
        {
            case ItemTypeEnum.Gold: ReuseFunctions.NotEnoughGold(); break;
            case ItemTypeEnum.Gem: ReuseFunctions.NotEnoughGem(); break;
            default: ReuseFunctions.NotEnoughEnergy(); break;
        }
    }

    public void Pay(Why_SourceSink why, Where_SourceSink where, string detail)
    {
        // The setters take the new total, not the difference: with 120 held and 50 asked, 70 is
        // stored.
        switch (Currency)
        {
            case ItemTypeEnum.Gold: CacheGame.SetTotalCoin(Held - Amount, why, where, detail, true, false); break;
            case ItemTypeEnum.Gem: CacheGame.SetTotalGem(Held - Amount, why, where, detail, true, false); break;
            default: CacheGame.SetTotalEnergy(Held - Amount, why, where, detail, false, false); break;
        }
    }
}
