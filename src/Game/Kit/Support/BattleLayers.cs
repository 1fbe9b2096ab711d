namespace Quorvel.Game.Kit;

/// <summary>Who can touch whom in a battle. Tags say what a thing is, layers only which pairs are tested at all.</summary>
[Layer(Enemy, "Enemy", "Player PlayerBullet PlayerGuard DeadZone")]
[Layer(Player, "Player", "Enemy EnemyBullet ShootableBullet Item")]
[Layer(PlayerBullet, "PlayerBullet", "Enemy ShootableBullet DeadZone Wall")]
[Layer(EnemyBullet, "EnemyBullet", "Player PlayerGuard DeadZone Wall")]
[Layer(ShootableBullet, "ShootableBullet", "Player PlayerBullet PlayerGuard DeadZone Wall")]
[Layer(Item, "Item", "Player PickUpZone DeadZone")]
[Layer(PickUpZone, "PickUpZone")]
[Layer(DeadZone, "DeadZone")]
[Layer(Wall, "Wall")]
[Layer(PlayerGuard, "PlayerGuard")]
[Layer(Juggled, "Juggled", "PlayerBullet Juggled DeadZone")]
[Layer(EndOfRange, "EndOfRange", "PlayerBullet")]
public static class BattleLayers
{
    public const int Enemy = 8;
    public const int Player = 9;
    public const int PlayerBullet = 10;
    public const int EnemyBullet = 11;

    /// <summary>Enemy shots that can be shot down.</summary>
    public const int ShootableBullet = 12;
    public const int Item = 13;
    public const int PickUpZone = 14;
    public const int DeadZone = 15;

    /// <summary>Borders that some shots bounce off.</summary>
    public const int Wall = 16;

    /// <summary>Shields, blades and whatever else of the player's stops enemy shots.</summary>
    public const int PlayerGuard = 17;

    /// <summary>What the player's shots push about, and where it has to go; the ship never touches it.</summary>
    public const int Juggled = 24;

    /// <summary>Where only the player's shots leave play.</summary>
    public const int EndOfRange = 25;
}
