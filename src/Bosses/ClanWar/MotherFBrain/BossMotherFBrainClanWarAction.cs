namespace Quorvel.Game.Bosses;

/// <summary>The brain: small moons that fire, a ring of large ones that raise shields, and circles that grow where the ship wants to be.</summary>
public sealed class BossMotherFBrainClanWarAction : ClanWarBoss
{
    public BossMotherFBrainTargetGun bossGunTarger = null!;
    public BossMotherFBrainVeTinhNho bossVeTinhNho = null!;
    public BossMotherFBrainVeTinhTo bossVeTinhTo = null!;

    /// <summary>Where the circles may grow.</summary>
    public Vector2[] listPointAround = [];
    public SceneObject bossCircleScalePrefab = null!;

    private SceneObject bossCircleScale = null!;

    [ReadsEntry("ShootTarget")] public void ShootTarget() => Volley(bossGunTarger);

    [ReadsEntry("ShootVeTinhNho")]
    public void ShootVeTinhNho()
    {
        bossVeTinhNho.bulletDataMainGun = GetBulletDataAction(nameof(ShootVeTinhNho));
        bossVeTinhNho.ShootMainWeaponStep1();
    }

    [ReadsEntry("ShootVeTinhNhoSecondGun")]
    public void ShootVeTinhNhoSecondGun()
    {
        bossVeTinhNho.bulletDataSecondGun = GetBulletDataAction(nameof(ShootVeTinhNhoSecondGun));
        bossVeTinhNho.ShootSecondWeaponStep1();
    }

    public void ChangeSpeedVeTinhTo() => bossVeTinhTo.ChangeDurationRotation();

    /// <summary>Of those that are there already.</summary>
    public void ShowShieldVeTinhTo()
    {
        foreach (var moon in bossVeTinhTo.listVeTinhTo)
            if (moon.InPlay) moon.ShowShieldStep1();
    }

    public void AddVeTinhTo() => bossVeTinhTo.AddVeTinhPhare2();

    /// <summary>Circles that still grow only move.</summary>
    public void CircleScale()
    {
        if (listPointAround.Length > 0) bossCircleScale.Position = listPointAround[Rng.Play.Range(0, listPointAround.Length)];
        bossCircleScale.Active = true;
    }

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        bossCircleScale = this.Make(bossCircleScalePrefab);
    }
}

public sealed class BossMotherFBrainCollision() : BossClanWarCollision(ClanWarHits.OnScreen);
