namespace Quorvel.Game.Combat;

/// <summary>A bullet that launches missiles of its own some time after it left. No ship fires it yet.</summary>
public sealed partial class MainWeaponPlane28Controller : CarrierBullet
{
    /// <summary>Below 0 it never does.</summary>
    public float timeExplore = 0.4f;

    /// <summary>It flies on without its missiles, and still hits.</summary>
    public override void FinishTweenShootMainWeapon() { }

    protected override void Step()
    {
        if (timeExplore >= 0 && Reaches(timeExplore)) FireGuns();
    }
}
