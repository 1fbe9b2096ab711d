/*
 * Counts down from Hits with each player shot that touches it, using up the shot, and at zero
 * explodes and releases its BrxBullet.
 */
namespace Quorvel.Game.Combat;

/// <summary>An enemy shot that the player can shoot down.</summary>
public sealed class ShootableBullet : Behaviour, ICountsHits
{
    public int Hits = 2;

    private int _left;

    protected override void OnEnable() => _left = Hits;

    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Object.GetInParent<BulletPlayerValue>() is not { } shot) return;
        shot.Despawn();
        TakeDamage();
    }

    public void TakeDamage()
    {
        Get<Sprite>()?.Flash();
        // With 2 Hits the first leaves 1 and only flashes; the second bursts it.
        if (--_left > 0) return;
        Fu.SpawnExplosion(EffectList.Instance?.EnemyTriggerBullet, Object.Position);
        SoundManager.Play("MissileHit");
        Object.GetInParent<BrxBullet>()?.Release();
    }
}
