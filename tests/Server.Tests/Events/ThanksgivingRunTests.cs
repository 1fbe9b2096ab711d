/*
 * Moves the server through November by restarts and checks the Thanksgiving event and the offer
 * for players who come back. Play makes the player and tells its level, while Relogin only
 * registers the same device again, so the server's stored record is what is heard. GoTo sets noon
 * of a day in 2026, and Heard collects what the login brought.
 */
using System.Text.Json;
using Quorvel.Game.Events;
using Quorvel.Game.Social;

namespace Quorvel.Server.Tests;

/// <summary>Thanksgiving from its first day to the prizes, and who is welcomed back during Black Friday.</summary>
public sealed class ThanksgivingRunTests : MatchTest
{
    [Fact]
    public async Task A_run_pays_the_hunters_of_each_day_and_at_its_end_those_of_the_season()
    {
        await GoTo(11, 9);
        Assert.Empty(Heard<SCThanksgiving2023>(await Play("Ann")));
        await GoTo(11, 10);
        var record = Assert.Single(Heard<SCThanksgiving2023>(await Play("Ann"))).client!;
        // From noon of the 10th, 20.5 days reach the midnight that begins December.
        Assert.Equal((20, 3, 20.5), (record.bullets, record.ticketBossFight![0], TimeSpan.FromSeconds(record.remainTimeEnd).TotalDays));

        // The 10th to the 30th are 21 days, hence 21 daily prizes below. The day's score is set to
        // 450 each time, while the season's grows by 450 to 9450.
        for (var day = 10; day <= 30; day++)
        {
            await GoTo(11, day);
            var ann = await Relogin("Ann");
            record = Assert.Single(Heard<SCThanksgiving2023>(ann)).client!;
            (record.day, record.chickenThighsLeaderboardDay) = (Today, 450);
            record.chickenThighsLeaderboard += 450;
            record.sequence++;
            await ann.Say(Events.THANKSGIVING_EVENT_UPDATE, JsonSerializer.Serialize(new { client = record }, Wire.Options));
        }

        await GoTo(12, 1);
        var line = await Relogin("Ann");
        Assert.Empty(Heard<SCThanksgiving2023>(line));
        var mail = await Meeting.Get(server => server.Get<MailBox>().Fetch(line.Player));
        Assert.Equal(21, mail.Count(one => one.message.StartsWith("Place 1: The day's Thanksgiving hunt.", StringComparison.Ordinal)));
        var season = Assert.Single(mail, one => one.message.StartsWith("Place 1: Thanksgiving.", StringComparison.Ordinal));
        Assert.Equal([75, 15_000, 30, 2, 75], season.items.Select(item => item.v));
    }

    /// <summary>
    /// From the 2nd to the 22nd are 20 days, one too few; from the 1st they are 21. An offer ends
    /// as December begins.
    /// </summary>
    [Theory]
    [InlineData(20, 0)]
    [InlineData(21, 1)]
    public async Task Who_comes_in_black_friday_after_three_weeks_is_welcomed(int daysAway, int offers)
    {
        await GoTo(11, 22 - daysAway);
        await Play("Ann");
        await GoTo(11, 22);
        var heard = Heard<SCEventComeBack>(await Relogin("Ann"));
        Assert.Equal(offers, heard.Count);
        Assert.All(heard,
            offer => Assert.Equal((1, 7, 3, new DateTime(2026, 12, 1, 0, 0, 0, DateTimeKind.Utc)),
                (offer.type, offer.client.packTime!.Length, offer.client.stageLogin!.Length, DateTime.UnixEpoch.AddSeconds(offer.client.timeEnd))));
    }

    /// <summary>
    /// The three gifts take three days. Who comes on the 30th gets the 28th as first day, so that
    /// the third is reached before December.
    /// </summary>
    [Theory]
    [InlineData(22, 22)]
    [InlineData(28, 28)]
    [InlineData(30, 28)]
    public async Task Who_comes_back_late_can_still_open_all_three_gifts(int day, int firstDay)
    {
        await GoTo(11, 1);
        await Play("Ann");
        await GoTo(11, day);
        var offer = Assert.Single(Heard<SCEventComeBack>(await Relogin("Ann")));
        Assert.Equal(new DateTime(2026, 11, firstDay), DateTime.UnixEpoch.AddDays(offer.client.dayStart));
    }

    private int Today => (int)(Meeting.Now - DateTime.UnixEpoch).TotalDays;

    private Task GoTo(int month, int day) => Meeting.Restart(new DateTime(2026, month, day, 12, 0, 0, DateTimeKind.Utc) - Meeting.Now);

    private async Task<TestLine> Play(string name)
    {
        var line = await Meeting.Join(name);
        await Say(line, Events.UPDATE_PLAYER,
            new { sequence = 2, player = new { name }, clientData = new { profile = new { currentLevel3Mode = (int[])[30] } } });
        return line;
    }

    /// <summary>
    /// Pads the name to eight characters, since the device name has to match to the last blank to
    /// find the same player.
    /// </summary>
    private async Task<TestLine> Relogin(string name) => (await TestLine.Register(Meeting.Server, $"the-device-of-{name,-8}")).Line;
}
