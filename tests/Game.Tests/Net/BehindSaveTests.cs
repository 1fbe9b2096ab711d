using Quorvel.Game.Tests.Modes;
using Names = Quorvel.Game.Net.Events;

namespace Quorvel.Game.Tests;

/// <summary>A save that comes back after another machine has gone on.</summary>
public sealed class BehindSaveTests : OnlineTest
{
    /// <summary>Each state counts: a second one before the answer would pass for the newer copy, and undo what was done there.</summary>
    [Theory]
    [InlineData(0, 2)]
    [InlineData(2, 1)]
    public void One_that_is_behind_says_a_single_state_before_the_servers_copy_has_come(int changesThere, int states)
    {
        Online();
        Belongings.Add(Belongings.Newcomer);
        // The server has not heard of that yet.
        Belongings.Replace(() => { });
        var told = Asked(Names.UPDATE_PLAYER);
        Say(new SCGetToken { token = "third", code = Me, sequence = CachePvp.sequence + changesThere });
        World.Run(0.1);
        Assert.Equal(states, Asked(Names.UPDATE_PLAYER) - told);
    }
}
