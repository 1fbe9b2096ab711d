using Quorvel.Game.Net;

namespace Quorvel.Server.Tests;

/// <summary>One player begins a game while another one is open elsewhere.</summary>
public sealed class OneGameTests : IDisposable
{
    private const string Device = "the-device-of-Ann     ";

    private readonly Meeting _meeting = new();

    public void Dispose() => _meeting.Dispose();

    [Fact]
    public async Task The_older_game_ends_with_a_word_and_cannot_come_back_by_itself_while_the_newer_one_is_open()
    {
        var older = await _meeting.Join("Ann");
        var newer = await _meeting.Join("Ann");
        await IsEnded(older);
        for (var tries = 0; tries < 2; tries++)
        {
            older = await ComeBack(older);
            await IsEnded(older);
        }

        // Its own line breaks, and the host has not noticed yet.
        var next = await ComeBack(newer);
        await next.Hear(Events.GET_TOKEN);
        Assert.False(newer.IsClosed);

        foreach (var line in (TestLine[])[newer, next]) await line.Leave();
        older = await ComeBack(older);
        await older.Hear(Events.GET_TOKEN);
        Assert.False(older.IsClosed);
    }

    private static async Task IsEnded(TestLine line)
    {
        var word = await line.Hear(Events.RESET_GAME);
        Assert.Equal((1, "You are now playing on another device."), (word.GetProperty("typeReset").GetInt32(), word.GetProperty("content").GetString()));
        await line.Ended();
    }

    private async Task<TestLine> ComeBack(TestLine before)
    {
        var line = new TestLine(_meeting.Server, before);
        await line.Say(Events.GET_TOKEN, $$"""{ "deviceId": "{{Device}}", "uniqueId": "{{Device}}" }""");
        return line;
    }
}
