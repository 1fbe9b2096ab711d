namespace Quorvel.Game.Flow;

/// <summary>What a version leaves to the tests of all later ones: the save of somebody who flew at home and then on a host, and both stores.</summary>
public static class Heirloom
{
    public const string Home = "server.db", Host = "host.db", Standing = "standing.txt";

    public static readonly IReadOnlyList<string> Files = ["prefs.json", "prefs.key", Home, Host, Standing];

    /// <summary>Where it lay, whoever has made it.</summary>
    public static readonly SavePlace Place = new("5a7e0f0000000000000000000000c0de", "machine", "player", "/home/player/quorvel");

    /// <summary>What he has, in words that never change: <see cref="Standing"/> has them as the version that left it read its own save.</summary>
    public static string Now => string.Create(System.Globalization.CultureInfo.InvariantCulture,
        $"level {CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL)}, gold {CacheGame.GetTotalCoin()}, gems {CacheGame.GetTotalGem()}, "
        + $"ship {CacheGame.GetZizurShipLevel(1)}, drone {CacheGame.GetWingmanLevel(1)}, stars {CacheGame.TotalStar()[0]}");
}
