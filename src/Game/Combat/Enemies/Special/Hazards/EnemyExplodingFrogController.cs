/*
 * Turns a frog's death into a delayed blast that hurts the enemies around it. The collision's Kill
 * starts two delays at once: after 0.65 seconds the frog explodes, and after 1.35 the enemy really
 * dies. In between, its body is hidden but it has not yet been put to death.
 */
namespace Quorvel.Game.Combat;

/// <summary>A frog that was shot swells up and takes its neighbours with it: good players aim at it first.</summary>
public sealed class EnemyExplodingFrogController : EnemyTrick
{
    public float radiusExplode = 1;
    public Particles fx_Explode = null!;

    internal const float SecondsToExplode = 0.65f;
    private const double ShareOfHealth = 1.1;

    private readonly BulletDataBase _blast = new();
    private readonly List<Shape> _near = new(16);

    protected override void OnEnable() => Enemy.ShowBody(true);

    public void ChangeAnimAttack_Step1()
    {
        Enemy.Announce(SecondsToExplode);
        _ = Delay(0.45f, () => Enemy.Pose("isAttack2", true));
    }

    public void Explode()
    {
        fx_Explode.Play();
        _ = Delay(0.05f, () => Enemy.ShowBody(false));
        // The blast is measured by the frog's own full health, not by its neighbours': a maxHP of
        // 1000 deals 1100 to each.
        var amount = (long)(Enemy.maxHP * ShareOfHealth);
        _near.Clear();
        Contacts.Circle(Object.Position, radiusExplode, _near, 1u << BattleLayers.Enemy);
        // InPlay is asked again before each hit, as an earlier hit in this loop may have taken a
        // neighbour out.
        foreach (var shape in _near)
            if (shape.InPlay && shape.Object != Object) shape.Object.Get<EnemyCollisionBase>()?.TakeDamage(_blast.Fill(amount, amount));
    }
}

/// <summary>The last hit lights the frog's fuse.</summary>
public sealed class EnemyExplodingFrogCollision() : SpecialCollision(connectedDivisor: 3, connectorShares: 2)
{
    private const float SecondsToGo = 1.35f;

    protected override void Kill(bool fromServer)
    {
        var frog = Object.Need<EnemyExplodingFrogController>();
        enemyObj.fxDie = true;
        enemyObj.CannotDoActionWhenDoPath();
        frog.ChangeAnimAttack_Step1();
        _ = Delay(EnemyExplodingFrogController.SecondsToExplode, () =>
        {
            ShakeCamera.Instance?.DoShakeCamera(new Vector2(0.25f, 0.5f), 0.35f);
            SoundManager.SoundEnemyDie(enemyObj.audioClipDie);
            enemyObj.isSoundDie = true;
            enemyObj.Hold(true);
            frog.Explode();
        });
        // Counted from the kill and not from the blast, so it falls 0.7 seconds after Explode.
        _ = Delay(SecondsToGo, () => enemyObj.Die(KilledBy(fromServer)));
    }
}
