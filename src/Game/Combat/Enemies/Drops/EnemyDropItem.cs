namespace Quorvel.Game.Combat;

/// <summary>What an enemy leaves behind: coins out of the level's purse, and now and then something to pick up.</summary>
public sealed partial class EnemyDropItem : Behaviour, IDropsCoins
{
    /// <summary>It drops an event's items, and its power-ups come on top of what a level may give.</summary>
    public bool isSpecial;

    /// <summary>Of each list one entry drops at most.</summary>
    public List<RateItemDrop> listRateItemDrop = [];
    public List<RateItemBulletDrop> listRateItemBulletDrop = [];
    public List<DataDropTimer> listDataDropTimers = [];

    public int numItemEventDrop = 1;
    [TemplateName] public string itemEventsPrefab = "ItemEvents";

    private const float SafeFromEdge = 0.8f;

    private static int MostPowerUps => (DataChangeUI.Instance?.GetNumItemPowerMax() ?? 4) + EnemyDropItemBonus.valueDropItemPower;

    public void Drop()
    {
        var drops = ModeRules.Now.Drops;
        // HasFlag makes two objects of it as long as the runtime has not compiled this well.
        if ((drops & EnemyDrops.Coins) != 0) GetCoinDrop();
        if ((drops & EnemyDrops.Items) != 0) GetItemDrop();
        if ((drops & EnemyDrops.EventItems) != 0 && isSpecial) DropItemEvents();
        if ((drops & EnemyDrops.Timers) != 0 && !BattleState.GameFinished) GetItemTimer();
        if ((drops & EnemyDrops.Bullets) != 0) GetItemBullet();
    }

    /// <summary>One event item beside it; bosses shed them as their health runs low.</summary>
    public void DropItemEventLowHP()
    {
        if (Spawn(itemEventsPrefab, Object.Position) is not { } item) return;
        CoinScatterWhenDrop(item);
        // A lion may be hit while it dashes past below the field.
        if (item.Position.Y < -View.Height / 2) item.Position = item.Position with { Y = View.Height / 2 };
    }

    /// <summary>It is so near a side that an item would be hard to fetch.</summary>
    public bool PosNotDropItem() => MathF.Abs(Object.Position.X) >= View.Width / 2 - SafeFromEdge;

    /// <summary>Whatever it left there would be lost.</summary>
    private bool IsBelowField => Object.Position.Y < -View.Height / 2 - 1;

    private static SceneObject? Spawn(string template, Vector2 place) =>
        Templates.Has(template) ? BattlePools.ItemPool.Spawn(Templates.Get(template), place) : null;

    private T? Choose<T>(List<T> entries) where T : ChanceDrop
    {
        if (entries.Count == 0) return null;
        var roll = Rng.Play.Range(0, 1000) / 10f;
        foreach (var entry in entries)
            if ((roll -= entry.Chance) <= 0 && entry.rateDropItem != 0) return PosNotDropItem() || IsBelowField ? null : entry;
        return null;
    }

    private void GetItemDrop()
    {
        if (Choose(listRateItemDrop) is not { } entry || !PUController.Helps(entry.itemObj)) return;
        if (entry.IsPowerUp)
        {
            var losses = CacheGame.GetNumLoseInOneLevel(GameContext.CURRENTLEVEL, GameContext.DIFFICULT_CAMPAIGN);
            if (Log.On)
                Log.Info($"NumLose-{GameContext.DIFFICULT_CAMPAIGN}{losses} numPowerDrop {EnemyTally.Current.numItemPowerDrop}  MaxDrop {MostPowerUps}");
            if (!isSpecial && BattleContext.IsCampaign && EnemyTally.Current.numItemPowerDrop > MostPowerUps) return;
            EnemyTally.Current.numItemPowerDrop++;
        }
        Spawn(entry.itemObj, Object.Position);
    }

    private void GetItemBullet()
    {
        if (Choose(listRateItemBulletDrop) is not { } entry || DataChangeUI.Instance is { isDropItemBullet: true }
            || !PUController.Helps(entry.itemObj)) return;
        foreach (var rules in ModeRules.All)
            if ((rules.Withholds & EnemyDrops.Bullets) != 0) return;
        if (Spawn(entry.itemObj, Object.Position + new Vector2(Rng.Play.Range(-1.5f, 1.5f), 0)) != null) DataChangeUI.Instance?.ResetTimeDropitembullet();
    }

    private void GetItemTimer()
    {
        if (Choose(listDataDropTimers) is { } entry) Spawn(entry.itemTimer, Object.Position);
    }

    private void DropItemEvents()
    {
        var (least, most) = IEventLevels.Of(GameContext.typeEvent)?.ItemsOfEnemy ?? (numItemEventDrop, numItemEventDrop);
        var count = least == most ? least : Rng.Play.Range(least, most + 1);
        for (var i = 0; i < count; i++) Spawn(itemEventsPrefab, new Vector2(Rng.Play.Range(-0.5f, 0.5f), View.Height / 2 + 0.5f));
    }
}

/// <summary>Something that may drop, and how often in a hundred.</summary>
public abstract class ChanceDrop
{
    public float rateDropItem;

    /// <summary>With what the squad's engines add.</summary>
    public virtual float Chance => rateDropItem;
}

[SettingsGroup]
public sealed class RateItemDrop : ChanceDrop
{
    public string name = "";
    [TemplateName] public string itemObj = "";

    public bool IsPowerUp => name == "Power-up";

    public override float Chance => IsPowerUp && rateDropItem > 0 ? rateDropItem + EnemyDropItemBonus.percentBonusDropItemPower : rateDropItem;
}

[SettingsGroup]
public sealed class RateItemBulletDrop : ChanceDrop
{
    [TemplateName] public string itemObj = "";
}

[SettingsGroup]
public sealed class DataDropTimer : ChanceDrop
{
    [TemplateName] public string itemTimer = "ItemTimer";
}
