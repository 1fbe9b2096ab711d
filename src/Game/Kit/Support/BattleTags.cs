namespace Quorvel.Game.Kit;

/// <summary>What things of a battle count as in contacts and searches; compared exactly.</summary>
public static class BattleTags
{
    /// <summary>The ship's hit object. What only looks for the player's side searches <see cref="PlayerSide"/>.</summary>
    public const string Ship = "player";
    public const string PlayerSide = "Player";
    public const string PlayerBullet = "PlayerBullet";
    public const string PlayerMissile = "PlayerMissile";
    public const string Enemy = "Enemy";
    public const string EnemyBullet = "EnemyBullet";
    public const string Hazard = "Hazzard";
    public const string Boss = "Boss";
    public const string Item = "Item";
    public const string PickUpZone = "GetItem_Zone";
    public const string DeadZone = Const.DEAD_ZONE;
    public const string Bound = "Bound";
    public const string BoundHorizontal = "BoundHorizontal";
}
