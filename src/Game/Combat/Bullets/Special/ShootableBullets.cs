namespace Quorvel.Game.Combat;

/// <summary>A bomb of the player's that goes off where something stops it.</summary>
public interface IExplodesOnTouch
{
    void StartExplosive(float delay);
}

/// <summary>An enemy shot that breaks after so many hits, whatever their power.</summary>
public sealed partial class BulletHitColision : Behaviour, ICountsHits
{
    public int maxHit = 5;
    public int decreaseHit = 1;

    /// <summary>Only weapons that ask for it count; touches don't.</summary>
    public bool isNotCollider;

    /// <summary>Off: nothing harms it.</summary>
    public bool isHit = true;

    private const ShotAnswer Hit = ShotAnswer.Counts | ShotAnswer.Sparks;

    private static readonly ShotRouting Shots = new(
        (Hit | ShotAnswer.Ends, ["PlayerBullet", "PlayerBulletHoming", "BulletItem"]),
        (ShotAnswer.Counts | ShotAnswer.Bursts | ShotAnswer.Ends, ["PlayerBulletBurstShot"]),
        (Hit, ["PlayerBulletUndestroy", "PlayerBulletWindSlash", "BulletItemUndestroy", "Wing2SmallBird", "Wing4Destruction", "Wing3Skill"]),
        (ShotAnswer.Counts | ShotAnswer.Explodes, ["PlayerBulletStarbomb"]),
        (Hit | ShotAnswer.Fires | ShotAnswer.Ends, ["PlayerBullet_AtomicBlaster"]),
        (ShotAnswer.TakesMissile, ["PlayerMissile"]));

    private bool _broken;

    public int currentHit { get; private set; }

    /// <summary>Told once when it breaks.</summary>
    public Action? action { get; set; }

    protected override void OnEnable() => (currentHit, _broken) = (maxHit, false);

    protected override void OnTriggerEnter(Contact contact)
    {
        if (isHit && !isNotCollider && Shots.Meet(contact.Object)) TakeDamage();
    }

    public void TakeDamage()
    {
        if (!isHit || _broken) return;
        currentHit -= decreaseHit;
        if (currentHit > 0)
        {
            Get<Sprite>()?.Flash();
            SoundManager.SoundBullet_Enemy();
            return;
        }
        _broken = true;
        action?.Invoke();
        _ = Fu.SpawnExplosion(EffectList.Instance?.EnemyDie, Object.Position);
        this.ReleaseOwnBullet();
    }
}

/// <summary>The hit side of a bullet that has health like an enemy. Its enemy behaviour stands before it on the same object.</summary>
public abstract class BulletEnemyCollision : EnemyCollisionBase
{
    protected override void OnEnable()
    {
        base.OnEnable();
        baseEnemy.GetDataNew();
        baseEnemy.FillWithoutTurn();
        baseEnemy.fxDie = false;
    }

    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        baseEnemy.currentHP -= BeforeTakeDamage(damage);
        (baseEnemy as EnemyAction2017)?.enemyHpBarIns?.ChangeHPBar(baseEnemy.currentHP, baseEnemy.maxHP);
        if (baseEnemy.currentHP < 1) Break();
        else SoundManager.SoundBullet_Enemy();
        AfterTakeDamage(damage, fromServer);
    }

    protected virtual void Break()
    {
        if (!baseEnemy.fxDie) baseEnemy.Pool_EffectDie();
        baseEnemy.fxDie = true;
        this.ReleaseOwnBullet();
    }
}

/// <summary>A bullet with health that takes a shot's plain power, without the squad's bonuses.</summary>
public sealed class BulletHealthCollision : BulletEnemyCollision
{
    protected override long BeforeTakeDamage(BulletDataBase damage) => damage.powerTotal;

    protected override void OnTriggerEnter(Contact contact)
    {
        base.OnTriggerEnter(contact);
        if (contact.Tag != BattleTags.DeadZone) return;
        baseEnemy.Die(EnemyKilledBy.Player);
        this.ReleaseOwnBullet();
    }
}

/// <summary>A bullet with health that may burst instead of breaking.</summary>
public sealed class BulletExploreHealthCollision : BulletEnemyCollision
{
    public BulletExploreBossW36? bulletExploreBossW36;

    protected override void Break()
    {
        if (bulletExploreBossW36 != null) bulletExploreBossW36.StartShoot();
        else base.Break();
        SoundManager.SoundEnemyDie(null);
    }
}
