namespace Quorvel.Game.Bosses;

/// <summary>A boss's own table of power-ups: each roll picks at most one, and a drop lets all that were picked fall.</summary>
public sealed class DropItemCustom : Behaviour
{
    /// <summary>Their rates are the upper ends of the roll, in percent, rising.</summary>
    public List<PowerUpItemDrop> powerupItemDrop = [];

    private readonly List<PowerUpItemDrop> listItemDrop = [];

    public void GetItemDrop()
    {
        var roll = Rng.Play.Range(0f, 100f);
        foreach (var entry in powerupItemDrop)
        {
            if (entry.rateDropItem < roll || entry.RateNow == 0) continue;
            if (entry.itemDrop != null) listItemDrop.Add(entry);
            return;
        }
    }

    public void DropItem(Vector2 position)
    {
        for (var i = 0; i < listItemDrop.Count; i++)
        {
            var aside = new Vector2(Rng.Play.Range(-1f, 1f), Rng.Play.Range(-0.5f, 0.5f));
            var item = PowerupItemController.Spawn(listItemDrop[i].itemDrop!, listItemDrop[i].level, position + aside * i);
            if (item.Get<PuMonoData2021>() != null && item.Get<ItemController>() is { } pickUp
                && !DamageItemPowerupInGameSheetSource.GetDictionary().ContainsKey((int)pickUp.name))
                Log.Warn($"The power-up {pickUp.name} has no row of values; it keeps its template's");
        }
        listItemDrop.Clear();
    }
}
