namespace Quorvel.Game.Combat;

// What these classes offer besides, and the game itself never calls.

/// <summary>Does nothing either, and no item leads to it; the laser that is picked up is <see cref="PuItemBulletLaserBeam"/>.</summary>
[MadeByCode]
public sealed class PuLaserBeam() : PUBase2021(powerupName.itemBulletLaserBeam);
