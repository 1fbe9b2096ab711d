/*
 * Both the numbers and the names are relied on elsewhere. PUDataAdapter takes hpUp to heart as one
 * range, and PowerupItemController finds table rows by number. Names form the save keys and the
 * item template names, so renaming or renumbering a kind breaks those links.
 */
namespace Quorvel.Game.Combat;

/// <summary>Kinds of pick-ups in a level and of power-ups chosen before it.</summary>
public enum powerupName
{
    gem = 0, coin = 1, powerUp = 2, activeSkill = 3, life = 4, speedShot = 5, cardAircraft = 6, cardWing = 7,
    energy = 8, itemEvents = 9, itemBulletHeatMissile = 10, itemBulletLaserBeam = 11, itemBulletWaveCutter = 12,
    itemBulletSuperArmor = 13, itemBulletSuperBoom = 14, engineItem = 15, itemGiftSock = 16, itemTimer = 17,
    itemEventWeekly = 18, hp = 19, atk = 20, spd = 21, bulletLine = 22, shield = 23, aircraftActiveSkill = 24,
    droneActiveSkill = 25, wingActiveSkill = 26, boom = 27, star = 28, homingMissile = 29, hpUp = 30, atkUp = 31,
    spdUp = 32, defUp = 33, cdrUp = 34, goldUp = 35, minionDefDown = 36, minionBossDefDown = 37, bossDefDown = 38,
    heart = 39, superAttack = 40, zeziRuvuzedCard = 41, cardDrone = 42, cardCollectionPiece = 43, itemEgg = 44,
    itemChicken = 45, itemBoxAds = 46,
}
