namespace Quorvel.Game.Combat;

/// <summary>The member of the squad whose power feeds a shot.</summary>
public enum TypePlaneShot { Aircraft, LeftWingman, RightWingman, LeftWingmanExtra, RightWingmanExtra, Wing }

/// <summary>What a member's gun gives to a bullet.</summary>
public readonly record struct GunPower(long Total, long Base, SpecialDamage Special = default);

/// <summary>A ship, drone or wing that names the power of its guns.</summary>
public partial interface IGetPower
{
    /// <summary>None when it has no gun of that name.</summary>
    GunPower? GetPower(string name);
}

/// <summary>The squad that bullets are fired for.</summary>
public interface IShotOwner
{
    /// <summary>None when that member has no such gun.</summary>
    GunPower? PowerOf(TypePlaneShot member, TypeGunPlayerShotBulletHell gun);

    /// <summary>The bullet's picture; none leaves its own.</summary>
    string? BulletSpriteOf(TypePlaneShot member, TypeGunPlayerShotBulletHell gun);

    /// <summary>Where its ship is.</summary>
    Vector2 ShipPosition { get; }

    /// <summary>A partner on another machine: its bullets are only seen here.</summary>
    bool HurtsNobody { get; }

    /// <summary>A bullet left: time for a muzzle flash and its sound.</summary>
    void OnShotFired();
}
