/*
 * Splits the kit's ship into four abstract sides, shooting, moving, pick-ups and lives, so that
 * other code can work with them without knowing the concrete classes. Their setters store first
 * and raise the event afterwards, so a listener that reads the property back gets the new value.
 */
namespace Quorvel.Game.Kit;

/// <summary>
/// HUDManager toggles by 1 minus the value, which relies on there being just 0 and 1.
/// </summary>
public enum MoveMode { Touch = 0, Relative = 1 }

/// <summary>How the kit's ship shoots. Like all its sides it tells a change as new less old.</summary>
public abstract partial class APlayerAttack : Behaviour
{
    public event Action<int>? onBulletLevelChange;

    public virtual bool LockShot { get; set; }

    public virtual int BulletLevel
    {
        get;
        set
        {
            (var change, field) = (value - field, value);
            // Raised even when the value stays the same, with a change of 0; going from 3 to 1
            // gives -2.
            onBulletLevelChange?.Invoke(change);
        }
    }
}

/// <summary>How the kit's ship moves.</summary>
public abstract class APlayerMove : Behaviour
{
    public float speed;
    public MoveMode moveMode;

    public event Action? onLockMoveChange;

    public virtual bool LockMove
    {
        get;
        set
        {
            field = value;
            // Carries no value, and is raised on an equal assignment too, so listeners must read
            // LockMove themselves.
            onLockMoveChange?.Invoke();
        }
    }

    public virtual Tween AutoMove(Vector2 start, Vector2 destination, float t, Action? onComplete = null)
    {
        // Jumps to the start first, because the other overload sets out from wherever the ship is.
        Object.Position = start;
        return AutoMove(destination, t, onComplete);
    }

    public abstract Tween AutoMove(Vector2 destination, float t, Action? onComplete = null);
}

/// <summary>What the kit's ship has picked up.</summary>
public abstract class APlayerState : Behaviour
{
    /// <summary>Seconds that a shield lasts.</summary>
    public float itemActiveTime;

    public event Action<TwlItem>? onPickUpItem;

    public event Action<int>? onAddStar;

    public virtual int Star
    {
        get;
        set
        {
            (var change, field) = (value - field, value);
            onAddStar?.Invoke(change);
        }
    }

    /// <summary>
    /// Only tells listeners; an override that drops the base call silences the event.
    /// </summary>
    public virtual void PickUpItem(TwlItem item) => onPickUpItem?.Invoke(item);

    public abstract void SetShieldActive(float activeTime);
}

/// <summary>The lives of the kit's ship.</summary>
public abstract class APlayerHealth : Behaviour
{
    public int maxHP;
    public bool playerCanTakeDamage;

    public event Action<int>? onCurrentHPChange;

    public virtual int CurrentHP
    {
        get;
        set
        {
            (var change, field) = (value - field, value);
            onCurrentHPChange?.Invoke(change);
        }
    }

    public virtual void Respawn() { }
}
