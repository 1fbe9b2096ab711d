namespace Quorvel.Game.Save;

// What these classes offer besides, and the game itself never calls.

public static partial class OrrinCacheGame
{
    public static int GetTotalZizurShipCard() => ShipCards.Total;

    public static int GetTotalWingCard() => WingCards.Total;

    public static int GetTotalWingmanCard() => DroneCards.Total;
}
