using System.Text;
using System.Text.Json;
using System.Threading.Channels;

namespace Quorvel.Server;

/// <summary>
/// Takes the messages of all lines one after the other and answers them. What arrived together is stored together; the answers leave
/// when it is on the disk, so nobody is told of something that a power cut can undo.
/// </summary>
public sealed class GameServer : IDisposable
{
    public const int LongestMessage = 1 << 20;

    private const int MostAtOnce = 64;
    private const int MostWaiting = 4096;
    private const int MostFailedLogins = 5;

    private readonly Dictionary<string, Handler> _handlers;
    private readonly Channel<Arrival> _arrivals = Channel.CreateBounded<Arrival>(new BoundedChannelOptions(MostWaiting) { SingleReader = true });
    private readonly List<(Session To, string Event, byte[] Body)> _answers = [];
    private readonly Task _work;

    public GameServer(PlayerStore players)
    {
        Players = players;
        _handlers = typeof(GameServer).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Handler)) && !type.IsAbstract)
            .Select(type => (Handler)Activator.CreateInstance(type)!)
            .ToDictionary(handler => handler.Event, StringComparer.Ordinal);
        _work = Task.Factory.StartNew(Work, CancellationToken.None, TaskCreationOptions.LongRunning, TaskScheduler.Default).Unwrap();
    }

    public PlayerStore Players { get; }

    /// <summary>What every game is told at its login: settings that need no new version.</summary>
    public IReadOnlyList<(string Event, byte[] Body)> Configurations { get; init; } = [];

    /// <summary>The first word of a new line comes from the server.</summary>
    public ValueTask Welcome(Session session) => _arrivals.Writer.WriteAsync(new Arrival(session, "", []));

    /// <summary>Waits while the server has too much to do.</summary>
    public ValueTask Receive(Session session, string eventName, byte[] body)
    {
        if (session.IsClosed) return default;
        if (body.Length <= LongestMessage && session.MaySend(body.Length)) return _arrivals.Writer.WriteAsync(new Arrival(session, eventName, body));
        Log.Warn($"Line {session.Id[..6]} sends too much and is closed");
        session.Close("too much");
        return default;
    }

    /// <summary>Leaves together with the answers to what is being handled.</summary>
    public void Tell(Session session, Answer message) => _answers.Add((session, message.Event, message.Write()));

    public void TellConfigurations(Session session)
    {
        foreach (var (name, body) in Configurations) _answers.Add((session, name, body));
    }

    public void Dispose()
    {
        _arrivals.Writer.TryComplete();
        _work.Wait();
        Players.Dispose();
    }

    private async Task Work()
    {
        while (await _arrivals.Reader.WaitToReadAsync().ConfigureAwait(false))
        {
            try
            {
                Players.Together(() =>
                {
                    for (var left = MostAtOnce; left > 0 && _arrivals.Reader.TryRead(out var arrival); left--) Handle(arrival);
                });
                foreach (var (to, name, body) in _answers) to.Send(name, body);
            }
            catch (Exception e)
            {
                Log.Error(e, "The server could not store what it was told");
            }
            _answers.Clear();
        }
    }

    private void Handle(Arrival arrival)
    {
        var session = arrival.Session;
        if (session.IsClosed) return;
        if (arrival.Event.Length == 0)
        {
            Tell(session, new SCSessionInfo { state = SCSessionInfo.NOT_LOGGED_IN });
            return;
        }
        if (!_handlers.TryGetValue(arrival.Event, out var handler))
        {
            // What the game may say but nothing listens to yet is no fault of the player.
            if (!KnownEvents.Contains(arrival.Event)) Refuse(session, $"unknown event \"{Printable(arrival.Event)}\"");
            return;
        }
        if (session.PlayerId == 0 && !handler.IsForStrangers) return;
        Answer(handler, session, arrival.Body);
    }

    private void Answer(Handler handler, Session session, byte[] body)
    {
        var told = _answers.Count;
        try
        {
            Players.AllOrNothing(() =>
            {
                using var document = JsonDocument.Parse(body);
                if (handler.Handle(this, session, document.RootElement) is { } answer) Tell(session, answer);
            });
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or FormatException or NotSupportedException)
        {
            _answers.RemoveRange(told, _answers.Count - told);
            Refuse(session, $"{handler.Event} cannot be read");
        }
        catch (Exception e)
        {
            _answers.RemoveRange(told, _answers.Count - told);
            Log.Error(e, handler.Event);
        }
        if (session.FailedLogins >= MostFailedLogins) Refuse(session, "too many failed logins");
    }

    private static void Refuse(Session session, string why)
    {
        Log.Warn($"Line {session.Id[..6]} is closed: {why}");
        session.Close(why);
    }

    /// <summary>Strangers do not write the log.</summary>
    private static string Printable(string text)
    {
        var clean = new StringBuilder();
        foreach (var c in text.AsSpan(0, Math.Min(text.Length, 40))) clean.Append(char.IsAsciiLetterOrDigit(c) || c is '_' or ' ' ? c : '?');
        return clean.ToString();
    }

    private readonly record struct Arrival(Session Session, string Event, byte[] Body);
}
