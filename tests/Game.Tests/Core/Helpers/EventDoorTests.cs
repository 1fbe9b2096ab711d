/*
 * Tests when an event may open its popup: from level 8 on, and only while it runs or gives out
 * rewards. Home is loaded and the server started and marked as connected first, so that level and
 * state alone differ between the cases.
 */
using Quorvel.Game.Events;

namespace Quorvel.Game.Tests;

public sealed class EventDoorTests : GameTest
{
    /// <summary>
    /// Carries nothing but the state, which the case chooses.
    /// </summary>
    private sealed record Party(EventState State) : IEWrapper;

    [Theory]
    [InlineData(7, EventState.InEvent, false)]
    [InlineData(8, EventState.InEvent, true)]
    [InlineData(8, EventState.InReward, true)]
    [InlineData(8, EventState.Ended, false)]
    [InlineData(8, EventState.ComingSoon, false)]
    public void A_running_event_opens_from_its_level_on(int highestLevel, EventState state, bool opens)
    {
        _ = Scenes.Load("Home");
        World.Run(1);
        _ = FakeServer.Start();
        CachePvp.isConnectServer = true;
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, highestLevel);
        new Party(state).OpenPopupEvent<PopupSetting>();
        World.Run(1);
        Assert.Equal(opens, PopupStack.IsTopType(typeof(PopupSetting)));
    }
}
