/*
 * Carries an item's data to the ship's state, and lets a wingman follow the ship. TwlPlayerState
 * chooses the effect by the object's name, not by itemType.
 */
using Player = Tarnwell.QuickAccess.Player;

namespace Quorvel.Game.Kit;

/// <summary>Something that the kit's ship picks up.</summary>
public class TwlItem : Behaviour
{
    public string itemName = "", description = "";
    public ItemType itemType;
    public int value;

    public enum ItemType { Star = 0, PowerUp = 1, Weapon = 2 }

    public void OnItemHitPlayer() => Player.State?.PickUpItem(this);

    public void Despawn() => BattlePools.ItemPool.Despawn(Object);
}

/// <summary>Trails the kit's ship.</summary>
public sealed class TwlWingman : Behaviour
{
    private static readonly Vector2 Behind = new(0, -0.5f);

    public float wingmanSpeed = 20;

    protected override void OnUpdate()
    {
        // Capped at 1 so a long frame can't overshoot; 0.02 s at speed 20 covers 0.4 of the gap.
        if (Player.Object is { } ship) Object.Position = Maths.Lerp(Object.Position, ship.Position + Behind, Math.Clamp(Time.Delta * wingmanSpeed, 0, 1));
    }
}
