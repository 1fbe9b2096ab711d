namespace Quorvel.Game.Combat;

/// <summary>Fires saws one by one; they find their own way.</summary>
public sealed class Aircraft12GunController : VelkorShootSetData
{
    /// <summary>Degrees clockwise from the gun's right side: -90 is straight ahead.</summary>
    public int angle = -90;
    public float timeNextMissile = 0.2f;

    protected override float RestBefore(int bullet) => RestBetween(bullet, timeNextMissile);

    protected override void ShotBullet(BrxBullet bullet, in BulletAim aim) =>
        bullet.Object.Need<Aircraft12BulletController>().BulletMove(Angles.Direction(Object.Rotation - angle), aim.Speed);
}
