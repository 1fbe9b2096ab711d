/*
 * Gives each test its own Meeting and turns typed messages into named events with JSON bodies and
 * back. Join brings a player in and sets the gold through Change, which edits the stored record on
 * the server. Hear awaits one message of a kind, while Heard takes what has already come. Dispose
 * ends the meeting and checks its log.
 */
using System.Text.Json;
using Quorvel.Game.Modes;

namespace Quorvel.Server.Tests;

/// <summary>Players with gold who meet for matches.</summary>
public abstract class MatchTest : IDisposable
{
    protected Meeting Meeting { get; } = new();

    public virtual void Dispose()
    {
        // The log is checked only after the meeting has closed, so anything logged while closing
        // fails the test too.
        Meeting.Dispose();
        GC.SuppressFinalize(this);
        Assert.Empty(Meeting.Logged);
    }

    protected static Task Say(TestLine line, string eventName, object? message = null) => line.Say(eventName, JsonSerializer.Serialize(message ?? new { }));

    /// <summary>All of that kind that has come; the rest is passed over.</summary>
    protected static List<T> Heard<T>(TestLine line) where T : SCMessage, new() =>
        [.. line.TakeHeard().Where(heard => heard.Event == new T().GetEvent()).Select(heard => heard.Body.Deserialize<T>(Wire.Options)!)];

    protected static async Task<T> Hear<T>(TestLine line) where T : SCMessage, new() => (await line.Hear(new T().GetEvent())).Deserialize<T>(Wire.Options)!;

    protected async Task<TestLine> Join(string name, int gold = 1000, string? version = null)
    {
        var line = await Meeting.Join(name, version: version);
        await Change(line, record => record.gold = gold);
        return line;
    }

    /// <summary>
    /// Looks the account up by the line's player, who must exist, and saves it within the same
    /// server call.
    /// </summary>
    protected Task Change(TestLine line, Action<Player> change) => Meeting.Server.Do(() =>
    {
        var account = Account.Find(Meeting.Server.Players, line.Player)!;
        change(account.Record);
        account.Save(Meeting.Server.Players);
    });

    protected Task<Player> RecordOf(TestLine line) => Meeting.Get(server => Account.Find(server.Players, line.Player)!.Record);

    protected Task Pass(int seconds) => Meeting.Pass(TimeSpan.FromSeconds(seconds));

    /// <summary>
    /// The request must go first, as the other then accepts it by the asker's code.
    /// </summary>
    protected static async Task Befriend(TestLine one, TestLine other)
    {
        await Say(one, Events.REQUEST_FRIEND, new { type = Game.Social.CSRequestFriend.REQUEST, code = $"{other.Player}" });
        await Say(other, Events.REQUEST_FRIEND, new { type = Game.Social.CSRequestFriend.ACCEPT, code = $"{one.Player}" });
    }
}
