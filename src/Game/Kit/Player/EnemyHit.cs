namespace Quorvel.Game.Kit;

/// <summary>The plainest way to be hit: the player's bullets hurt, the dead zone ends it.</summary>
public class EnemyHit : Behaviour
{
    public BaseEnemy m_BaseEnemy = null!;

    protected override void OnWake() => m_BaseEnemy ??= Object.Need<BaseEnemy>();

    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Tag == BattleTags.DeadZone) m_BaseEnemy.Die(EnemyKilledBy.DeadZone);
        else if (contact.Tag == BattleTags.PlayerBullet) TakeBullet(contact.Object);
    }

    protected virtual void TakeBullet(SceneObject bullet)
    {
        if (bullet.Get<BulletPlayerValue>() is not { } value) return;
        if (bullet.ActiveInTree) m_BaseEnemy.OnTakeDamage(int.CreateSaturating(value.bulletDataBase.powerTotal));
        value.Despawn();
    }
}
