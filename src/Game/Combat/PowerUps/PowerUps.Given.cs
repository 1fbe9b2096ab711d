namespace Quorvel.Game.Combat;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PowerupItemController
{
    /// <summary>A moment's item at once, without waiting for its second or for a kill.</summary>
    public void DropItemByTime(int index, Vector2 position)
    {
        if (Draw(index) is not { } drop) return;
        _ = Spawn(drop.itemDrop, drop.level, position);
        _dropCount++;
    }
}

/// <summary>Rarity label of a power-up.</summary>
public enum powerupRarity
{
    none = 0,
    common = 1,
    uncommon = 2,
    rare = 3,
}

/// <summary>What a power-up does, as a label.</summary>
public enum powerupType2
{
    stats = 0,
    support = 1,
    shot = 2,
}

public sealed partial class EffectItemPowerup
{
    /// <summary>The words move as soon as they are shown.</summary>
    public static void StartTween() { }
}

public sealed partial class PUController
{
    /// <summary>The template of a kind's item: "ItemAtk", "ItemBulletLaserBeam".</summary>
    public static string TemplateOf(powerupName name)
    {
        var word = name == powerupName.engineItem ? "Engine" : name.ToString().Replace("item", "", StringComparison.Ordinal);
        return $"Item{char.ToUpperInvariant(word[0])}{word[1..]}";
    }

    public static void Pool_EffectTriggerDiamond(SceneObject ship) => ShowOn(ship, EffectList.Instance?.PlayerTriggerDiamond);

    public static void Pool_EffectTriggerSock(SceneObject ship) => ShowOn(ship, EffectList.Instance?.PlayerTriggerSock);
}
