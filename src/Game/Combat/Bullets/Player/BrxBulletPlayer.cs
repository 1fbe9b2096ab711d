namespace Quorvel.Game.Combat;

/// <summary>A bullet of the player's side.</summary>
public class BrxBulletPlayer : BrxBullet, IPlayerBullet
{
    /// <summary>What it does on a hit; found on the bullet and on its parts.</summary>
    private readonly List<BulletPlayerValue> _values = [];

    protected override void OnWake()
    {
        base.OnWake();
        Object.GetAll(_values, alsoInactive: true);
    }

    public void SetPower(string? sprite, BulletDataBase record, IShotOwner? owner, TypeGunPlayerShotBulletHell gun)
    {
        if (owner != null) record.startPos = owner.ShipPosition;
        foreach (var value in _values)
        {
            value.Object.Active = true;
            value.SetValueStart(sprite, record, owner, gun);
        }
    }
}
