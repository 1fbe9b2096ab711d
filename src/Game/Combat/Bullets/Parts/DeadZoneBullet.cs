namespace Quorvel.Game.Combat;

/// <summary>An edge of the field: bullets that reach it leave play.</summary>
public sealed class DeadZoneBullet : Behaviour
{
    public TypeZone typeZone;

    public enum TypeZone { LeftRight, Top, Bottom }

    protected override void OnTriggerEnter(Contact contact) => ShotKinds.Of(contact.Tag)?.AtEdge?.Invoke(typeZone, contact);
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
