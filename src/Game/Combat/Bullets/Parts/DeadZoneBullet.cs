namespace Quorvel.Game.Combat;

/// <summary>An edge of the field: bullets that reach it leave play.</summary>
public sealed class DeadZoneBullet : Behaviour
{
    public TypeZone typeZone;

    public enum TypeZone { LeftRight, Top, Bottom }

    protected override void OnTriggerEnter(Contact contact)
    {
        switch (contact.Tag)
        {
            case "PlayerBullet":
                LeaveByZone(contact.Object.Get<BulletPlayerValue>());
                break;
            case "EnemyBullet" or "BulletBoss7_Stone":
                contact.Object.GetInParent<BrxBullet>()?.Release();
                break;
            // These come back from the sides.
            case "PlayerBulletWindSlash" or "PlayerBulletIceShard" when typeZone != TypeZone.LeftRight:
                contact.Object.GetInParent<BrxBullet>()?.Release();
                break;
            case "PlayerBulletBurstShot" or "PlayerBulletStarbomb" or "PlayerBulletChainsaw" when typeZone != TypeZone.LeftRight:
            case "PlayerBulletHoming" or "PlayerBullet_AtomicBlaster":
                contact.Object.Get<BulletPlayerValue>()?.Despawn();
                break;
        }
    }

    private static void LeaveByZone(BulletPlayerValue? value)
    {
        if (value is not { isDestroyByZone: true }) return;
        if (value._isExploreByZone) value.Despawn();
        else value.Object.GetInParent<BrxBullet>()?.Release();
    }
}
