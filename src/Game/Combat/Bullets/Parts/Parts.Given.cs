namespace Quorvel.Game.Combat;

// What these classes offer besides, and the game itself never calls.

/// <summary>Aims fans anew each time the object appears.</summary>
public sealed class RandomAngleShootBullet : Behaviour
{
    public float minAngle;
    public float maxAngle;
    public BrxNwayShot[] listGunShotBullet = [];

    protected override void OnEnable()
    {
        foreach (var shot in listGunShotBullet) shot.m_centerAngle = Rng.Play.Range(minAngle, maxAngle);
    }
}

/// <summary>Each time it appears: when its effect has played out it fires, and hurts for a moment.</summary>
public sealed class ShootGunOnFxComplete : Behaviour
{
    public BrxShotCtrl gun = null!;
    public Shape collider = null!;
    public Particles fxComplete = null!;

    protected override void OnEnable()
    {
        collider.Enabled = false;
        _ = Delay(fxComplete.Life.Max, Fire);
    }

    private void Fire()
    {
        gun.StartShotRoutine();
        collider.Enabled = true;
        _ = Delay(0.05f, () => collider.Enabled = false);
    }
}
