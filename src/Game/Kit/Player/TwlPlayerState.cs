/*
 * Applies picked-up items to the ship's lives, stars, gun and shield, and lets the gun's lock
 * follow its real shooting state. Most effects go through the property setters of the other sides,
 * so their change events reach listeners such as the HUD.
 */
namespace Quorvel.Game.Kit;

/// <summary>Gives the kit's ship what an item's name promises.</summary>
public sealed class TwlPlayerState : APlayerState
{
    private const float UsualSeconds = 8;

    public SceneObject shieldObj = null!;

    private APlayerHealth _health = null!;

    protected override void OnWake()
    {
        _health = Object.GetInChildren<APlayerHealth>()!;
        if (itemActiveTime <= 0) itemActiveTime = UsualSeconds;
    }

    public override void PickUpItem(TwlItem item)
    {
        // Listeners hear of the item before its effect is applied.
        base.PickUpItem(item);
        // Names are case-sensitive and the first match wins: one holding both "Shield" and "Star"
        // gives just the shield.
        if (!IsNamed("Item")) return;
        if (IsNamed("Shield")) SetShieldActive(itemActiveTime);
        else if (IsNamed("Live")) _health.CurrentHP++;
        else if (IsNamed("PowerUp")) Object.Need<APlayerAttack>().BulletLevel++;
        else if (IsNamed("Star")) AddStar(item.value);

        bool IsNamed(string word) => item.Object.Name.Contains(word, StringComparison.Ordinal);
    }

    public void AddStar(int number) => Star += number;

    /// <summary>A second shield doesn't extend the first: the first to run out ends both.</summary>
    public override void SetShieldActive(float activeTime)
    {
        (shieldObj.Active, _health.playerCanTakeDamage) = (true, false);
        Delay(activeTime, () => (shieldObj.Active, _health.playerCanTakeDamage) = (false, true));
    }
}

/// <summary>The gun of the kit's ship.</summary>
public sealed class TwlPlayerAttack : APlayerAttack
{
    public BrxShotCtrl shotCtrl = null!;

    public override bool LockShot
    {
        // Read from the gun itself, so there is no stored flag to fall out of step.
        get => !shotCtrl.shooting;
        set
        {
            if (value) shotCtrl.StopShotRoutine();
            else if (!shotCtrl.shooting) shotCtrl.StartShotRoutine();
        }
    }
}
