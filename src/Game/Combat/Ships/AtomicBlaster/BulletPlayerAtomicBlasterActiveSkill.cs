namespace Quorvel.Game.Combat;

/// <summary>The first stage: stops where it hits and sets off the second.</summary>
public sealed class BulletPlayerAtomicBlasterActiveSkill : CarrierBullet, IFiresAtObstacle
{
    public TypeBullet typeBullet;

    /// <summary>Its pictures by the ship's rank, from C on.</summary>
    [PictureName] public string[] Fx_Bullet = [];

    public enum TypeBullet { BulletActiveSkill, BulletSecondWeapon }

    public void StartShoot()
    {
        brxBulletIns.StopMoving();
        FireGuns();
    }

    protected override void Step()
    {
        if (Reaches(0) && typeBullet == TypeBullet.BulletActiveSkill) ActiveFxBullet();
    }

    private void ActiveFxBullet() => Object.Need<Sprite>().Name = Fx_Bullet.OfRank(Shooter?.Rank ?? Rank.C);
}

/// <summary>Its carriers fire where they meet an enemy.</summary>
public sealed class AtomicBlasterShots : IShotKinds
{
    public IEnumerable<ShotKind> Kinds => [new("PlayerBullet_AtomicBlaster") { AtEnemy = Fire, AtEdge = ShotKind.Despawn }];

    private static void Fire(EnemyCollisionBase enemy, Contact shot)
    {
        if (!enemy.IsHazard) shot.Object.Get<IFiresAtObstacle>()?.StartShoot();
        enemy.Meet(shot, ShotEnd.UnlessHazard);
    }
}
