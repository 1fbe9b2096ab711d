namespace Quorvel.Game.Flow;

/// <summary>The boosts that run now, each with the time it has left.</summary>
public sealed class BoostBar : Behaviour
{
    /// <summary>One slot for each boost that may run at the same time.</summary>
    public SceneObject Slot = null!;
    public Grid Slots = null!;

    private readonly Dictionary<powerupName, (SceneObject Object, Picture Shade)> _slots = [];

    protected override void OnUpdate()
    {
        if (PUController.instance is not { } boosts) return;
        foreach (var slot in _slots.Values) slot.Object.Active = false;
        foreach (var boost in boosts.Running)
        {
            if (!_slots.TryGetValue(boost.pName, out var slot)) _slots[boost.pName] = slot = Make(boost.pName);
            slot.Object.Active = true;
            slot.Shade.Amount = 1 - (float)(boost.SecondsLeft / boost.Seconds);
        }
    }

    private (SceneObject Object, Picture Shade) Make(powerupName name)
    {
        var made = Slot.Copy(Slots.Object);
        made.Child("icon")!.Need<Picture>().Sprite = PictureOf(name);
        return (made, made.Child("rest")!.Need<Picture>());
    }

    private static string PictureOf(powerupName name) => name switch
    {
        powerupName.atk => "buff_attack",
        powerupName.spd => "buff_speed",
        powerupName.shield => "buff_shield",
        powerupName.bulletLine => "item_powerup",
        _ => "item_skill",
    };
}
