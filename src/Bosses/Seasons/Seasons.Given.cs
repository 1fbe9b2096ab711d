/*
 * Cuts two seasonal attacks short: the summer weapon centre stops both of its gun groups, and the
 * mini Krampus has its children shrink, then runs the callback after SecondsToGrow.
 */
namespace Quorvel.Game.Bosses;

// What these classes offer besides, and the game itself never calls.

public sealed partial class BossEventSummerWeaponCenter
{
    public void FinishTweenShootMainWeapon() => StopShootMainWeapon();

    public void StopShootMainWeapon()
    {
        gunCtrlMixed.StopAll();
        gunCtrlSpawnEnemy.StopAll();
    }
}

public sealed partial class BossChristmasKrampusMiniController
{
    /// <summary>All shrink away.</summary>
    public void EndOverride(Action? whenGone = null)
    {
        foreach (var child in bossChristmasKrampusMiniChild) child.EndOverride();
        _ = Delay(SecondsToGrow, whenGone);
    }
}

public sealed partial class BossChristmasKrampusMiniChild
{
    public void EndOverride()
    {
        // The shape goes off before the shrinking starts, so the child no longer collides while it
        // can still be seen.
        Object.Need<Shape>().Enabled = false;
        tweenScale.Play(Vector2.One, Vector2.Zero);
    }
}
