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
            case "BulletItem":
                contact.Object.Get<BulletItemValue>()?.Despawn();
                break;
            // Nothing else would ever end these. A line or a beam that only reaches out here keeps its bullet.
            case "BulletEnemyUndestroy" or "BulletEnemyDestroyByWing" or "EnemyBulletExtraLife" when contact.Other is not EdgeShape:
                if (contact.Object.GetInParent<BrxBullet>() is { } bullet && !View.Holds(bullet.Object.Position)) bullet.Release();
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

/// <summary>Puts a zone at the top or the bottom of the field; its shape's offset says how far beyond it lies.</summary>
public sealed class DeadZoneBulletAnchor : Behaviour
{
    public DeadZoneBullet.TypeZone typeZone;

    protected override void OnWake()
    {
        if (typeZone != DeadZoneBullet.TypeZone.LeftRight)
            Object.Position = new Vector2(0, typeZone == DeadZoneBullet.TypeZone.Top ? View.Height / 2 : -View.Height / 2);
    }
}
