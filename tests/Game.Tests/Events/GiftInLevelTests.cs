/*
 * Sends a gift code's answer while a level is running and checks that its items reach the account
 * there, without the home screen.
 */
using Quorvel.Game.Tests.Flow;

namespace Quorvel.Game.Tests;

public sealed class GiftInLevelTests : LevelTest
{
    [Fact]
    public void A_codes_answer_that_comes_after_the_take_off_is_granted_there()
    {
        Open();
        var (server, gems) = (GoOnline(), CacheGame.GetTotalGem());
        OpenClaims.Ask(new CSGiftcode());
        server.Say(Net.Events.GIFT_CODE, """{"status":0,"data":{"items":[{"id":2,"value":5},{"id":6,"value":7}]}}""");
        World.Run(1);
        Assert.Equal((5, 1), (CacheGame.GetTotalGem() - gems, CacheGame.GetZizurShipIsUnlocked(7)));
    }

    [Fact]
    public void It_pays_all_boxes_of_engines()
    {
        Open();
        var server = GoOnline();
        OpenClaims.Ask(new CSGiftcode());
        server.Say(Net.Events.GIFT_CODE, """{"status":0,"data":{"items":[{"id":57,"value":2,"item":"10"},{"id":58,"value":3}]}}""");
        World.Run(1);
        // The first item asks for 2 engines with "10" and gives two of ten stars; the second gives
        // 3 of one star. Sorting makes the order of granting irrelevant.
        Assert.Equal([1, 1, 1, 10, 10], OrrinCacheGame.ListEngine.Select(engine => engine.StarLevel).Order());
    }
}
