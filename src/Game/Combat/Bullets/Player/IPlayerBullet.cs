namespace Quorvel.Game.Combat;

/// <summary>A bullet that carries a record of the player's side.</summary>
public interface IPlayerBullet
{
    void SetPower(string? sprite, BulletDataBase record, IShotOwner? owner, TypeGunPlayerShotBulletHell gun);
}
