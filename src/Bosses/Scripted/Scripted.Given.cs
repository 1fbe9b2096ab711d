namespace Quorvel.Game.Bosses;

// What these classes offer besides, and the game itself never calls.

public abstract partial class GunPart
{
    public void StartShootTest() => Test(ShootMainWeaponStep1);
}

public abstract partial class NamedRigControl
{
    public void PlayAnim(string animation, int track, float delay, bool loops, bool emptiesTracks, int[]? tracks = null)
    {
        skeletonAnimation.Play(animation, loops, track);
        foreach (var emptied in emptiesTracks ? tracks ?? [] : []) skeletonAnimation.PlayEmpty(emptied, SecondsToEmpty);
    }
}

public abstract partial class LaserPart
{
    public void StopShootLaserWhenDie() => CeaseFire();

    public virtual void StartShootLaser() => Test(ShootLaserStep1);
}

public abstract partial class WeaponPart
{
    /// <summary>For trying a weapon out: its first step now, and again and again.</summary>
    protected void Test(Action step)
    {
        step();
        _ = Repeat(SecondsBetweenTests, step);
    }
}
