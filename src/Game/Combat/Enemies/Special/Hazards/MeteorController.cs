namespace Quorvel.Game.Combat;

/// <summary>The older meteor: fires as it flies, and is as tough as the remote settings and the server say.</summary>
public sealed partial class MeteorController : EnemyAction2017
{
    public override void Restart()
    {
        base.Restart();
        currentHP = maxHP = Math.Max(1, (long)(maxHP * ModeRules.Now.ToughnessOfMeteors));
    }

    /// <summary>At once, and only where it is seen.</summary>
    [EnemyAction] public override void Shoot()
    {
        Pose("isAttack1");
        if (enemyInScreen) FireGuns();
    }

    public override void OnTransformShapeComplete(int shapeIndex, string shapeName) { }

    public override void OnHoldPositionStart(int shapeIndex, string shapeName) { }

    public override void OnHoldPositionEnd(int shapeIndex, string shapeName) { }

    public override void OnChoosingMe() { }
}

/// <summary>A meteor breaks in a last burst, and one that flies out of the field counts for the player.</summary>
public sealed class MeteorCollision : SpecialCollision
{
    private const float SecondsToBurst = 0.5f, SecondsOfBurst = 0.1f;

    private EnemyKilledBy _killer;

    public override EnemyKilledBy LostAs => EnemyKilledBy.Player;

    /// <summary>It stops, fires, and only then breaks by itself.</summary>
    public void ShootSelf()
    {
        enemyObj.M_SplineMove.Pause();
        enemyObj.Announce(SecondsToBurst);
        this.After(SecondsToBurst, static meteor => meteor.enemyObj.FireGuns());
        this.After(SecondsToBurst + SecondsOfBurst, static meteor =>
        {
            if (!meteor.enemyObj.fxDie) meteor.Pool_EffectDie();
            meteor.enemyObj.Die(EnemyKilledBy.Player);
        });
    }

    protected override void Kill(bool fromServer)
    {
        if (enemyObj.fxDie) return;
        enemyObj.fxDie = true;
        enemyObj.FireGuns();
        Pool_EffectDie();
        _killer = KilledBy(fromServer);
        this.After(SecondsOfBurst, static meteor => meteor.enemyObj.Die(meteor._killer), Clock.Real);
    }
}

/// <summary>A rock swallows the enemies' lasting bullets.</summary>
public sealed class ColliderMeteor : Behaviour
{
    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Tag == "BulletEnemyUndestroy") contact.Object.GetInParent<BrxBullet>()?.Release();
    }
}
