using Quorvel.Game.Tests.Flow;

namespace Quorvel.Game.Tests;

/// <summary>The player has begun on another machine, and this game ends in the midst of a level.</summary>
public sealed class SentAwayTests : LevelTest
{
    [Theory]
    [InlineData(true, false)] // A gift there outweighs what this level has brought.
    [InlineData(false, true)] // The line comes back after a long way without it.
    public void Only_a_long_way_without_a_server_makes_its_save_the_newer_one(bool wasLetIn, bool isNewer)
    {
        Open();
        Loot.Add(ItemTypeEnum.Gold, 120, default);
        (CachePvp.isConnectServer, CachePvp.sequence, CachePvp.sCUpdatePlayer) = (wasLetIn, 40, new SCUpdatePlayer { sequence = 7 });
        new SCResetGame { typeReset = 1, content = "Closed" }.OnData();
        World.Run(1);
        var gold = CacheGame.GetTotalCoin();
        World.Quit();
        Assert.Equal((isNewer, 1120, 1120), (CachePvp.sequence > 7, gold, CacheGame.GetTotalCoin()));
    }
}
