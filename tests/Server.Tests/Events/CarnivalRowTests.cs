/*
 * Checks when a player is told that the carnival's prize board is new. ComeOn moves the clock to
 * noon of a given day, logs the same device in and counts the messages; the test calls it on four
 * rising days and changes the prizes once between them.
 */
using Quorvel.Game.Events;

namespace Quorvel.Server.Tests;

public sealed class CarnivalRowTests : MatchTest
{
    [Fact]
    public async Task Only_a_board_with_other_prizes_is_told_apart()
    {
        Assert.Equal((0, 17), await ComeOn(2));
        // A new day with the same 17 prizes is no news. Neither is the first sight of the board,
        // the day before.
        Assert.Equal((0, 17), await ComeOn(3));
        var folder = Directory.CreateDirectory(Path.Combine(Meeting.Folder, "events")).FullName;
        Assert.Equal((1, 6), await ComeOn(4, () => File.WriteAllText(Path.Combine(folder, "carnival.json"), """
            { "definition": { "homeRewards": [{ "rs": "Gem", "ra": 1 }, { "rs": "Gem", "ra": 2 }, { "rs": "Gem", "ra": 3 }, { "rs": "Gem", "ra": 4 },
                { "rs": "Gem", "ra": 5 }, { "rs": "Gem", "ra": 6 }] } }
            """)));
        // The six prizes are still there but were told the day before, so the count returns to 0.
        Assert.Equal((0, 6), await ComeOn(5));
    }

    /// <summary>How many new boards the player is told of, and how many prizes the carnival has.</summary>
    private async Task<(int News, int Prizes)> ComeOn(int day, Action? meanwhile = null)
    {
        // Restart takes a span, so the target is turned into its distance from now. Days must rise
        // from call to call, or the span would be negative.
        await Meeting.Restart(new DateTime(2027, 3, day, 12, 0, 0, DateTimeKind.Utc) - Meeting.Now, meanwhile);
        var line = (await TestLine.Register(Meeting.Server, "the-device-of-Ann     ")).Item1;
        await Say(line, Events.UPDATE_PLAYER,
            new { sequence = 2, player = new { name = "Ann" }, clientData = new { profile = new { currentLevel3Mode = (int[])[30] } } });
        var heard = line.TakeHeard();
        var carnival = heard.Last(message => message.Event == Events.EVENT_RIO_CARNAVAL).Body.GetProperty("server");
        return (heard.Count(message => message.Event == Events.EVENT_RIO_CARNAVAL_RESET_REWARD), carnival.GetProperty("homeRewards").GetArrayLength());
    }
}
