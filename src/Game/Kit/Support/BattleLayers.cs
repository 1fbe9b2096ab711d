namespace Quorvel.Game.Kit;

/// <summary>Who can touch whom in a battle. Tags say what a thing is, layers only which pairs are tested at all.</summary>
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

    private static readonly (int Layer, string Name, int[] Touches)[] Matrix =
    [
        (Enemy, "Enemy", [Player, PlayerBullet, PlayerGuard, DeadZone]),
        (Player, "Player", [Enemy, EnemyBullet, ShootableBullet, Item]),
        (PlayerBullet, "PlayerBullet", [Enemy, ShootableBullet, DeadZone, Wall]),
        (EnemyBullet, "EnemyBullet", [Player, PlayerGuard, DeadZone, Wall]),
        (ShootableBullet, "ShootableBullet", [Player, PlayerBullet, PlayerGuard, DeadZone, Wall]),
        (Item, "Item", [Player, PickUpZone, DeadZone]),
        (PickUpZone, "PickUpZone", [Item]),
        (DeadZone, "DeadZone", []),
        (Wall, "Wall", []),
        (PlayerGuard, "PlayerGuard", [Enemy, EnemyBullet, ShootableBullet]),
    ];

    /// <summary>Sets names and pairs; call it once at start-up, before any template is read. The default layer touches nothing.</summary>
    public static void Apply()
    {
        Layers.TouchNothing();
        foreach (var (layer, name, _) in Matrix) Layers.Name(layer, name);
        foreach (var (layer, _, touches) in Matrix)
            foreach (var other in touches) Layers.Touch(layer, other);
    }
}
