/*
 * Logs a new player in on several July days and reads the last summer message of that login. Its
 * two remaining times say whether play and claims are still open.
 */
using Quorvel.Game.Events;

namespace Quorvel.Server.Tests;

public sealed class SummerRowTests : MatchTest
{
    /// <summary>Three weeks of play, three days of claims, and one last word.</summary>
    [Theory]
    [InlineData(21, true, true)]
    [InlineData(22, false, true)]
    [InlineData(24, false, true)]
    [InlineData(25, false, false)]
    [InlineData(26, null, null)]
    public async Task The_summer_tells_its_end_once(int day, bool? isPlayed, bool? isClaimed)
    {
        await Meeting.Restart(new DateTime(2027, 7, day, 12, 0, 0, DateTimeKind.Utc) - Meeting.Now, null);
        var line = (await TestLine.Register(Meeting.Server, "the-device-of-Ann     ")).Item1;
        await Say(line, Events.UPDATE_PLAYER,
            new { sequence = 2, player = new { name = "Ann" }, clientData = new { profile = new { currentLevel3Mode = (int[])[30] } } });
        var told = line.TakeHeard().Where(message => message.Event == Events.SUMMER_2022_EVENT).Select(message => message.Body.GetProperty("data")).ToArray();
        // On the 25th a message still comes, with both times run out; on the 26th none does, which
        // stands here as two nulls.
        Assert.Equal((isPlayed, isClaimed), told.Length == 0 ? (null, null) : (Left("remainTimeEndEvent"), Left("remainTimeEndReward")));

        // Zero or less counts as over.
        bool? Left(string member) => told[^1].GetProperty(member).GetInt64() > 0;
    }
}
