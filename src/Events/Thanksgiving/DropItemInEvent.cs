using Quorvel.Game.Bosses;

namespace Quorvel.Game.Events;

/// <summary>Something that a beaten fowl may leave, and its chances in percent, by the level of the fight.</summary>
[SettingsGroup]
public sealed class ItemDropInEvent
{
    public SceneObject itemDrop = null!;
    public float[] rate = [];

    public float RateAt(int level) => rate[Math.Clamp(level - 1, 0, rate.Length - 1)];
}

/// <summary>A beaten fowl leaves an egg, a chicken, both or nothing: one throw decides.</summary>
public sealed class DropItemInEvent : Behaviour, IFeastDrop
{
    private static readonly Vector2 Spread = new(1, 0.5f);

    public ItemDropInEvent itemDropItemEgg = new(), itemDropItemChicken = new();

    public void Drop() => Drop(Rng.Play.Range(0, 100));

    public void Drop(int thrown)
    {
        var level = (int)GameContext.difficultModeEnum;
        if (itemDropItemEgg.rate[0] >= thrown && Put(itemDropItemEgg).Get<PuMonoEgg>() is { } egg)
        {
            egg.SetData(level);
            egg.ChangeSprite();
        }

        if (itemDropItemChicken.RateAt(level) > thrown && Put(itemDropItemChicken).Get<PuMonoData2021>() is { } chicken) chicken.Now = 1;
    }

    private SceneObject Put(ItemDropInEvent kind) =>
        BattlePools.ItemPool.Spawn(kind.itemDrop, Object.Position + new Vector2(Rng.Play.Range(-Spread.X, Spread.X), Rng.Play.Range(-Spread.Y, Spread.Y)));
}
