namespace Quorvel.Game.Kit;

/// <summary>What may drop where the player killed an enemy. Whoever wants to drop something hangs a handler here.</summary>
public static class KillDrops
{
    /// <summary>Called once by the next kill, then forgotten.</summary>
    public static Action<Vector2>? PowerUp { get; set; }

    public static Action<Vector2>? WeeklyEventItem { get; set; }
    public static Action<Vector2>? EventCard { get; set; }
    public static Action<Vector2>? Gem { get; set; }
    public static Action<Vector2>? AdsBox { get; set; }
    public static Action<Vector2>? Engine { get; set; }
    public static Action<Vector2>? Energy { get; set; }
    public static Action<Vector2>? Card { get; set; }

    public static void Clear()
    {
        PowerUp = null;
        WeeklyEventItem = null;
        EventCard = null;
        Gem = null;
        AdsBox = null;
        Engine = null;
        Energy = null;
        Card = null;
    }

    public static void Release(BaseEnemy enemy)
    {
        var place = enemy.Object.Position;
        // Some dive past the ship and end below the field, where nobody could fetch a thing: the next kill leaves it.
        if (place.Y < -View.Height / 2) return;
        var powerUp = PowerUp;
        PowerUp = null;
        powerUp?.Invoke(place);
        WeeklyEventItem?.Invoke(place);
        EventCard?.Invoke(place);
        if (BattleContext.IsCampaign) ReleaseInCampaign(enemy.typeEnemyDropResource, place);
        else if (enemy.typeEnemyDropResource != TypeEnemyDropResource.Nhang_Ruoi_Muoi) AdsBox?.Invoke(place);
    }

    private static void ReleaseInCampaign(TypeEnemyDropResource kind, Vector2 place)
    {
        var bossLevel = GameContext.IsBossLevel;
        if (bossLevel ? kind == TypeEnemyDropResource.Boss : kind != TypeEnemyDropResource.Nhang_Ruoi_Muoi) Gem?.Invoke(place);
        if (!bossLevel || kind == TypeEnemyDropResource.Boss) AdsBox?.Invoke(place);
        Engine?.Invoke(place);
        Energy?.Invoke(place);
        Card?.Invoke(place);
    }
}
