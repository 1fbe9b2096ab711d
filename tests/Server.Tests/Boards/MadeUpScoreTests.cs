/*
 * Checks how far the server trusts an event score told by a player: each board counts what play
 * and purchases could have brought. Join opens one event and sends a save, Tell writes a score
 * straight into the player's event entry, and ScoreOf reads back what the board then shows. Tell
 * looks up an entry that belongs to the player, so Join has to come first. RowOf and BoardIn turn
 * the names in the test data into the server's own rows and boards.
 */
using System.Text.Json;

namespace Quorvel.Server.Tests;

/// <summary>What an event's board takes for a player's score, and what it passes over.</summary>
public sealed class MadeUpScoreTests : IDisposable
{
    private readonly Meeting _meeting = new();

    public void Dispose() => _meeting.Dispose();

    /// <param name="row">The event.</param>
    /// <param name="free">The most that a run brings for nothing, with all that gems buy.</param>
    /// <param name="bought">What 100 dollars may add to it, from the best packs.</param>
    [Theory]
    [InlineData("summer_season", 11_000, 16_000)]
    [InlineData("christmas_season", 16_000, 28_000)]
    [InlineData("zezi_ruvuzed", 26_000, 32_000)]
    [InlineData("lunar_new_year", 23_000, 32_000)]
    [InlineData("halloween_season", 295_000, 77_000)]
    [InlineData("hunting_season", 30_000, 16_000)]
    [InlineData("feast", 17_700, 56_000)]
    [InlineData("mid_autumn", 1200, 400)]
    [InlineData("lucky_draw", 1200, 4000)]
    public async Task An_events_board_believes_what_plays_and_packs_can_bring(string row, int free, int bought)
    {
        var ann = await Join(row, stars: 0, shipLevel: 1);
        Assert.Equal(free, await Tell(ann, row, free));
        // A score over the limit is cut to it, not refused: for summer_season a told 1,000,000
        // leaves 11,000 on the board.
        Assert.Equal(free, await Tell(ann, row, 1_000_000));

        // Its rewards are told before the purchase itself.
        var most = free + bought;
        await Tell(ann, row, most);
        // Nothing new is told after the purchase, so the board must count the earlier score again
        // by itself. For summer_season that lifts it to 11,000 + 16,000 = 27,000.
        await ann.Ask(Events.BUY_IAP, new { transactionID = row, vipPoint = 100 });
        Assert.Equal(most, await ScoreOf(ann, row));
        Assert.Equal(most, await Tell(ann, row, 2_000_000));
    }

    [Theory]
    [InlineData("scoreCampaign", 60, 10, 60, 60)]
    [InlineData("scoreCampaign", 60, 10, 63, 63)] // the last flight's stars come before the save
    [InlineData("scoreCampaign", 60, 10, 200, 0)]
    [InlineData("scoreLevelAircraft", 60, 40, 50, 50)]
    [InlineData("scoreLevelAircraft", 60, 40, 400, 0)]
    public async Task The_first_weeks_boards_go_by_the_save(string board, int stars, int shipLevel, int told, int counted)
    {
        var ann = await Join("seven_days", stars, shipLevel);
        // Here a score too far above the save counts as 0 instead of being cut: with 60 stars 63
        // still counts, but 200 brings nothing.
        Assert.Equal(counted, await Tell(ann, "seven_days", told, board));
    }

    [Fact]
    public async Task The_weekly_board_believes_a_fortune_saved_for_years_and_no_more()
    {
        var ann = await Join("weekly", stars: 0, shipLevel: 1);
        Assert.Equal(8_400_000, await Tell(ann, "weekly", 8_400_000));
        Assert.Equal(8_400_000, await Tell(ann, "weekly", int.MaxValue));
    }

    private async Task<TestLine> Join(string row, int stars, int shipLevel)
    {
        await _meeting.Server.Do(() => _meeting.Server.Get<EventCalendar>().Opened = [row]);
        var line = await _meeting.Join("Ann");
        // Groups of five digits, 30 characters in all: 60 stars give 00030, 00060 and twenty
        // zeros. The 30 in front matches currentLevel3Mode in the profile below.
        var player = new { name = "Ann", levelValueData = $"00030{stars:D5}" + new string('0', 20) };
        var profile = new { currentLevel3Mode = new[] { 30 }, listLevelPlane = new[] { shipLevel, 1, 1 } };
        await line.Say(Events.UPDATE_PLAYER, JsonSerializer.Serialize(new { sequence = 2, player, clientData = new { profile } }));
        return line;
    }

    /// <summary>Answers what the board has then.</summary>
    private async Task<long> Tell(TestLine line, string row, int score, string? board = null)
    {
        // The board's score property is the name of a field in the record, so the same call serves
        // events that keep their scores under different names.
        await _meeting.Server.Do(() => EntryOf(line, row).Change(record => record[BoardIn(row, board).score] = score));
        return await ScoreOf(line, row, board);
    }

    /// <summary>
    /// A player without a score on the board reads as 0, so a refused score and one never told look
    /// alike.
    /// </summary>
    private Task<long> ScoreOf(TestLine line, string row, string? board = null) => _meeting.Get(server =>
        server.Get<Scores>().Of(server.Get<EventCalendar>().BoardOf(EntryOf(line, row).Run, BoardIn(row, board).type), line.Player) ?? 0);

    private EventEntry EntryOf(TestLine line, string row) => _meeting.Server.Get<EventCalendar>().EntryOf(RowOf(row), line.Player)!;

    /// <summary>
    /// Without a name the event's first board is taken; an unknown name makes First throw.
    /// </summary>
    private RowBoard BoardIn(string row, string? score) => RowOf(row).boards.First(board => score == null || board.score == score);

    private EventRow RowOf(string name) => _meeting.Server.Get<EventCalendar>().Rows.Single(row => row.Name == name);
}
