namespace Quorvel.Game.Flow;

/// <summary>What the player may ask "where do I get more?" about.</summary>
public enum ResourceType
{
    None = 0, Gold = 1, Gem = 2, Card = 3, Energy = 4, Engine = 5, Aircraft = 6, Drone = 7, Wing = 8, Pilot = 9,
    LuckyWheel = 10, EngineKey = 11, MysticKey = 12, GoldenKey = 13, DiamondChest = 14,
}

/// <summary>Places where things are earned.</summary>
public enum NavigateTo
{
    ShopCurrency = 0, SelectLevel = 1, Endless = 2, BossAssault = 3, TrailShop = 4, Quest = 5, EventTab = 6, Exploration = 7, Inventory = 8,
    PVP = 9, RecruitPilot = 10, ShopCard = 11, DiamondChest = 12, EngineChest = 13, DailyLogin = 14, BattlePass = 15, Clan = 16,
}
