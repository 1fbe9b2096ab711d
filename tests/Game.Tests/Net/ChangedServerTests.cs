/*
 * Lets server one hand out an account, breaks its line, and has server two answer during a level,
 * to see that the old account's data lasts until the next scene.
 */
using Quorvel.Game.Tests.Flow;

namespace Quorvel.Game.Tests;

/// <summary>Another server than the last one comes into reach in the midst of a level.</summary>
public sealed class ChangedServerTests : LevelTest
{
    [Fact]
    public void It_is_heard_when_the_level_is_over()
    {
        var server = FakeServer.Start();
        server.Say(Net.Events.SESSION_INFORMATION, """{"state":1,"serverId":"one"}""");
        server.Say(Net.Events.GET_TOKEN, """{"status":0,"token":"first","code":"4711"}""");
        CachePvp.Medal = 7;
        server.Break();
        Open();

        server = FakeServer.Start();
        server.Say(Net.Events.SESSION_INFORMATION, """{"state":1,"serverId":"two"}""");
        // Asking for an account now would replace the player's data in the middle of the level.
        Assert.DoesNotContain(Net.Events.VALIDATE_DEVICE_ID, server.TakeHeard());
        Win();
        World.Run(8);
        Assert.Equal((1, 7), (Ends.Count, CachePvp.Medal));

        _ = Scenes.Open("Test");
        World.Run(1);
        // Medal and token belonged to server one, so they go before server two is asked for an
        // account.
        Assert.Equal((0, ""), (CachePvp.Medal, CachePvp.Token));
        Assert.Contains(Net.Events.VALIDATE_DEVICE_ID, server.TakeHeard());
    }
}
