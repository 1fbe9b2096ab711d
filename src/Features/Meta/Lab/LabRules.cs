/*
 * Checks, shows and pays what evolving an item asks for, with one rule for each requirement. Init
 * shows or hides the row, lets Show fill it and stores whether the rule is met. Validate answers
 * from that stored result and, if it is unmet, has Refuse tell the player or offer a way on;
 * Execute then pays. Init therefore has to run before Validate, and again whenever cards, gems,
 * levels or ranks have changed. Card and gem rules take payment, while level and rank rules only
 * ask.
 */
namespace Quorvel.Game.Meta;

/// <summary>A condition for one kind. It hangs under its row, and shows itself there.</summary>
public abstract class LabRule(HangarShelf shelf) : Behaviour, ILabCondition
{
    /// <summary>
    /// Starts as false, so a Validate without an earlier Init refuses.
    /// </summary>
    private bool _isMet;

    protected HangarShelf Shelf { get; } = shelf;

    protected SceneObject Row => Object.Parent!;

    public bool Init(int target)
    {
        Row.Active = Applies(target);
        // A rule that does not apply counts as met, and Show is not called for it. Otherwise a
        // hidden row could block the evolving.
        return _isMet = !Row.Active || Show(target);
    }

    public bool Validate(int target)
    {
        if (!_isMet) Refuse(target);
        return _isMet;
    }

    /// <summary>
    /// Does nothing unless overridden, as a level or a rank is only asked for and not spent.
    /// </summary>
    public virtual void Execute(int target) { }

    protected virtual bool Applies(int target) => true;

    protected abstract bool Show(int target);

    protected virtual void Refuse(int target) => Notifier.Tell(ScriptLocalization.msg_not_enough_condition, clickSuccess: false);

    /// <summary>
    /// Meant for targets that have a next rank: the level and rank rules call it only below X6.
    /// </summary>
    protected RankRow NextRow(int target) => Shelf.RowOf(Shelf.RankOf(target) + 1);

    /// <summary>Merged ones have no cards of their own, and so no pack.</summary>
    protected void OfferPack(int target)
    {
        if (Shelf.TierOf(target) == 1) ReuseFunctions.ShowEvolvePackIfNeed($"{Shelf.UnitOf(target).Card}");
    }

    protected void OfferShop(int target, ItemTypeEnum lacks) => ReuseFunctions.NotiBuyResources(() =>
    {
        // The shop takes the place of the open question. If it cannot be prepared, the popup on
        // top is closed instead, and the pack is offered in both cases.
        if (HomeWays.Prepare("PopupGemShop", ResourceType.Gem) is { } shop) shop.ShowPopupReplace(canBack: false);
        else PopupStack.Peek()?.OnClickBtnBack();
        OfferPack(target);
    }, lacks: lacks);
}

public abstract class CardRule(HangarShelf shelf) : LabRule(shelf)
{
    private ItemTypeEnum GeneralCard => Shelf.Pick(ItemTypeEnum.AircraftGeneralCard, ItemTypeEnum.DroneGeneralCard, ItemTypeEnum.WingGeneralCard);

    public override void Execute(int target) => HangarUpgrade.PayEvolveCards(Shelf, target);

    protected override bool Show(int target)
    {
        var (cardUi, total) = (Row.Need<Card_UI_LabCondition>(), Shelf.PriceOfNextRank(target).Cards);
        (ItemTypeEnum Card, int Held)[] sources =
            [.. Shelf.CardSourcesOf(target).Select(source => (Shelf.UnitOf(source).Card, Shelf.CardsOf(source).Own)),
                (GeneralCard, Shelf.CardsOf(target).General)];
        // Places beyond the last source get null, which hides them.
        for (var i = 0; i < cardUi.reward.Length; i++) cardUi.Set(i, i < sources.Length ? new RewardInfo(sources[i].Card, sources[i].Held) : null);
        cardUi.Set(sources[0].Held, sources[1].Held, sources.ElementAtOrDefault(2).Held, total);
        // This result decides Validate, while the check mark on the cards comes from the sum of
        // the counts passed to Set. Both have to count the same sources.
        return Shelf.CardsToEvolve(target) >= total;
    }

    protected override void Refuse(int target)
    {
        // Drones and wings of tier 1 are led to the shop for general cards. Ships and merged items
        // get a message, after which OfferPack lets only tier 1 through, so here only a ship can
        // be offered the pack.
        if (Shelf != HangarShelf.Ships && Shelf.TierOf(target) == 1)
        {
            OfferShop(target, GeneralCard);
            return;
        }

        Notifier.Tell(ScriptLocalization.notifi_not_enough_card, clickSuccess: false, 1.5f);
        OfferPack(target);
    }
}

public abstract class GemRule(HangarShelf shelf) : LabRule(shelf)
{
    public override void Execute(int target) => HangarUpgrade.PayEvolveGems(Shelf, target);

    protected override bool Show(int target)
    {
        var (row, price) = (Row.Need<LabConditionText>(), HangarPrice.Gems(Shelf.PriceOfNextRank(target).Gems));
        // Two overloads of Set: the first writes the price, green if it can be paid and red if
        // not, and the second sets the check mark.
        row.Set(LabConditionText.Coloured(price.Text, price.IsAffordable));
        row.Set(price.IsAffordable);
        return price.IsAffordable;
    }

    protected override void Refuse(int target) => OfferShop(target, ItemTypeEnum.Gem);
}

/// <summary>Both ingredients have a level. At the last rank it asks for the item's own highest level instead.</summary>
public abstract class LevelRule(HangarShelf shelf) : LabRule(shelf)
{
    /// <summary>
    /// Includes X6, unlike the rank rule, so at X6 the level row stays while the rank row is
    /// hidden.
    /// </summary>
    protected override bool Applies(int target) => Shelf.RankOf(target) <= Rank.X6;

    protected override bool Show(int target)
    {
        var row = Row.Need<LabConditionText>();
        // SetLevels judges the two ingredients, not the target itself. If no ingredients are
        // found, nothing is left to fail and the row counts as met.
        if (Shelf.RankOf(target) < Rank.X6) return row.SetLevels(Shelf, target, NextRow(target).LevelOfParts);
        var highest = Shelf.HighestLevelOf(target);
        // At X6 the item itself is measured: with a highest level of 200, level 199 shows its name
        // in red and 200 meets the rule.
        var isMet = Shelf.LevelOf(target) >= highest;
        var level = $"{LocalizationManager.Lower(ScriptLocalization.level_upgrade)} {GameContext.FormatNumber(highest)}";
        row.Set($"{LabConditionText.Coloured(Shelf.NameOf(target), isMet)} {level}");
        return isMet;
    }
}

/// <summary>Both ingredients have a star.</summary>
public abstract class RankRule(HangarShelf shelf) : LabRule(shelf)
{
    protected override bool Applies(int target) => Shelf.RankOf(target) < Rank.X6;

    /// <summary>
    /// The star asked for belongs to the rank being evolved to, and both ingredients must have
    /// reached it.
    /// </summary>
    protected override bool Show(int target) => Row.Need<LabConditionText>().SetStars(Shelf, target, NextRow(target).StarOfParts);
}

/// <summary>Hides a row that asks nothing of this kind and tier.</summary>
public abstract class DisableRule(HangarShelf shelf) : LabRule(shelf)
{
    /// <summary>
    /// Being never applicable makes Init hide the row and return true, so Validate passes, and
    /// Execute keeps its empty default.
    /// </summary>
    protected override bool Applies(int target) => false;

    protected override bool Show(int target) => true;
}

/// <summary>
/// These classes only fix the shelf. The tier in a name is not read: the base rules ask the shelf
/// for the target's tier, so the card rules of both tiers run the same code.
/// </summary>
public sealed class Aircraft_Tier_1_LabCondition_Card() : CardRule(HangarShelf.Ships);
public sealed class Aircraft_Tier_1_LabCondition_Gem() : GemRule(HangarShelf.Ships);
public sealed class Aircraft_LabCondition_Disable() : DisableRule(HangarShelf.Ships);
public sealed class Aircraft_Tier_2_LabCondition_Card() : CardRule(HangarShelf.Ships);
public sealed class Aircraft_Tier_2_LabCondition_Gem() : GemRule(HangarShelf.Ships);
public sealed class Aircraft_Tier_2_LabCondition_Level() : LevelRule(HangarShelf.Ships);
public sealed class Aircraft_Tier_2_LabCondition_Rank() : RankRule(HangarShelf.Ships);

public sealed class Drone_LabCondition_Card() : CardRule(HangarShelf.Drones);
public sealed class Drone_LabCondition_Gem() : GemRule(HangarShelf.Drones);
public sealed class Drone_LabCondition_Disable() : DisableRule(HangarShelf.Drones);
public sealed class Drone_Tier_2_LabCondition_Card() : CardRule(HangarShelf.Drones);
public sealed class Drone_Tier_2_LabCondition_Gem() : GemRule(HangarShelf.Drones);
public sealed class Drone_Tier_2_LabCondition_Level() : LevelRule(HangarShelf.Drones);
public sealed class Drone_Tier_2_LabCondition_Rank() : RankRule(HangarShelf.Drones);

public sealed class Wing_LabCondition_Card() : CardRule(HangarShelf.Wings);
public sealed class Wing_LabCondition_Gem() : GemRule(HangarShelf.Wings);
public sealed class Wing_LabCondition_Disable() : DisableRule(HangarShelf.Wings);
public sealed class Wing_Tier_2_LabCondition_Card() : CardRule(HangarShelf.Wings);
public sealed class Wing_Tier_2_LabCondition_Gem() : GemRule(HangarShelf.Wings);
public sealed class Wing_Tier_2_LabCondition_Level() : LevelRule(HangarShelf.Wings);
public sealed class Wing_Tier_2_LabCondition_Rank() : RankRule(HangarShelf.Wings);
