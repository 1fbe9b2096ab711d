/*
 * Runs a season with one player, from its opening day to the mail for first place. The server is
 * restarted at each date; the player tells a score of 20,000 once, in the message type of that
 * season, and the rest has to come from stored data.
 */
using System.Text.Json;
using Quorvel.Game.Events;

namespace Quorvel.Server.Tests;

/// <summary>Halloween and Zezi Ruvuzed from the first day to the prizes of their boards.</summary>
public sealed class SeasonBoardTests : MatchTest
{
    [Theory]
    [InlineData(10, 18, "Halloween")]
    [InlineData(9, 27, "Zezi Ruvuzed")]
    public async Task A_season_opens_on_its_first_day_ranks_its_players_and_mails_the_prize_once(int month, int day, string title)
    {
        var first = new DateTime(2026, month, day, 12, 0, 0, DateTimeKind.Utc);
        // The span from the present time to noon of the first day, so the season opens while the
        // server is down.
        await Meeting.Restart(first - Meeting.Now);
        var ann = await Play();
        if (title == "Halloween")
        {
            var data = Heard<SCEventHalloween>(ann)[^1].data;
            await Tell(ann, new CSHalloween_UpdateClient { data = data with { sequence = 1, candiesLeaderBoard = 20_000 } });
        }
        else
        {
            var info = Heard<SCEventZeziRuvuzed>(ann)[^1].info;
            await Tell(ann, new CSUpdateZeziRuvuzed { ZeziRuvuzed = info with { sequence = 1, medalLeaderBoard = 20_000 } });
        }

        await Meeting.Restart(TimeSpan.FromDays(20));
        // Twenty days on the board is still open. The two single days after it pass the end, and
        // the second one would show a prize that is mailed twice.
        Assert.Empty(await Prizes(ann));
        await Meeting.Restart(TimeSpan.FromDays(1));
        await Meeting.Restart(TimeSpan.FromDays(1));
        Assert.StartsWith($"Place 1: {title}.", Assert.Single(await Prizes(ann)).message, StringComparison.Ordinal);

        Task<List<Game.Social.QuorvelMail>> Prizes(TestLine line) => Meeting.Get(server => server.Get<MailBox>().Fetch(line.Player)
            .Where(mail => mail.message.Contains($": {title}", StringComparison.Ordinal)).ToList());
    }

    private static Task Tell<T>(TestLine line, T message) where T : CSMessage => line.Say(message.GetEvent(), JsonSerializer.Serialize(message, Wire.Options));

    private async Task<TestLine> Play()
    {
        var line = await Meeting.Join("Ann");
        await Say(line, Events.UPDATE_PLAYER,
            new { sequence = 2, player = new { name = "Ann" }, clientData = new { profile = new { currentLevel3Mode = (int[])[30] } } });
        return line;
    }
}
