using System.Text;
using System.Text.Json;
using System.Threading.Channels;

namespace Quorvel.Server;

/// <summary>
/// Takes the messages of all lines, and the ticks of the clock, one after the other. What arrived together is stored together; the
/// answers leave when it is on the disk, so nobody is told of something that the program's end can undo.
/// </summary>
public sealed class GameServer : IDisposable
{
    /// <summary>In bytes, of one that carries a save.</summary>
    public const int LongestMessage = 1 << 20;

    /// <summary>Of any other.</summary>
    internal const int LongestWord = 128 << 10;

    internal const int LongestOfStranger = 32 << 10;

    private const int MostAtOnce = 64;
    private const int MostToldTogether = 2;
    private const int MostFailedLogins = 5;
    private const double SecondsToSendByte = 5e-9;

    /// <summary>A message that takes so long is told to whoever runs the host: all others have waited for it.</summary>
    private const double SecondsThatOthersNotice = 0.5;

    private static readonly TimeSpan TickEvery = TimeSpan.FromSeconds(1);

    private readonly Feature[] _features;
    private readonly Dictionary<Type, Feature> _byType = [];
    private readonly Listener[] _onLogin, _onClosed, _onTick;
    private readonly Dictionary<string, Handler> _handlers = new(StringComparer.Ordinal);
    private readonly Channel<Job> _jobs = Channel.CreateUnbounded<Job>(new UnboundedChannelOptions { SingleReader = true });
    private readonly List<Job> _batch = [];
    private readonly List<(Session To, string Event, Written Body, bool IsLast)> _answers = [];
    private readonly Queue<(long Player, Action<long> Tell)> _toTell = [];
    private readonly HashSet<string> _faultsTold = [];
    private double _faultsToldSince;
    private readonly Chores _chores;
    private readonly Task? _work;
    private readonly Timer? _ticker;
    private Task _tick = Task.CompletedTask;
    private bool _isServing;
    private (string? Season, IReadOnlyList<(string Event, byte[] Body)> Told) _configurations;

    /// <summary>The id of the request that is dealt with, if it has one.</summary>
    internal string? Request { get; private set; }

    /// <summary>Features and handlers of this assembly are found; a test may bring more.</summary>
    public GameServer(PlayerStore players, ServerContent? content = null, params Feature[] more) : this(players, content, null, more)
    {
        _work = Task.Run(Work);
        _ticker = new Timer(_ => _tick = _tick.IsCompleted ? Tick() : _tick, null, TimeSpan.Zero, TickEvery);
    }

    /// <summary>
    /// For play that repeats itself. It has no thread and no clock: whatever it is told, ticks too, is dealt with before the call returns, and the dice decide
    /// all draws.
    /// </summary>
    public GameServer(PlayerStore players, Rng dice, ServerContent? content = null) : this(players, content, dice, [])
    {
    }

    private GameServer(PlayerStore players, ServerContent? content, Rng? dice, Feature[] more)
    {
        (Players, Content, Luck, IsInStep) = (players, content ?? new ServerContent(), new Luck(dice), dice != null);
        _features = [.. MakeAll<Feature>(), .. more];
        foreach (var feature in _features) _byType.TryAdd(feature.GetType(), feature);
        _onLogin = ListenersOf(nameof(Feature.OnLogin), "login");
        _onClosed = ListenersOf(nameof(Feature.OnClosed), "closed line");
        _onTick = ListenersOf(nameof(Feature.OnTick), "tick");
        _configurations = (null, Content.Configurations(null));
        try { _chores = Start(); }
        catch
        {
            players.Dispose();
            throw;
        }
    }

    public PlayerStore Players { get; }

    public ServerContent Content { get; }

    public Presence Online { get; } = new();

    public Luck Luck { get; }

    /// <summary>It works on the thread of its one game, and within the game's step.</summary>
    internal bool IsInStep { get; }

    /// <summary>The store lies in one player's data folder: a game without a save is that player, whatever its device is called.</summary>
    public bool IsPersonal { get; init; }

    /// <summary>Where the relay listens once a match needs it; port 0 is any free one.</summary>
    public System.Net.IPEndPoint RelayAt { get; set; } = new(System.Net.IPAddress.Loopback, 0);

    /// <summary>Given one, the server notes there what everything costs.</summary>
    public PriceList? Prices { get; set; }

    /// <summary>UTC; stands still while one message or tick is handled.</summary>
    public DateTime Now { get; private set; } = WallClock.UtcNow;

    /// <summary>What is thrown away because it is old goes by this: on a wrong date all is old. It is where the clock was before it leaped ahead.</summary>
    public DateTime SureNow => _chores.SureNow;

    /// <summary>The clock was put back, or an empty battery did it: what begins now must not take the place of what began on the right date.</summary>
    internal bool IsBehind => _chores.IsBehind;

    /// <summary><see cref="Now"/> as messages and tables have it.</summary>
    public long Milliseconds => (long)(Now - DateTime.UnixEpoch).TotalMilliseconds;

    /// <summary>All that it listens to.</summary>
    public IReadOnlyCollection<Handler> Handlers => _handlers.Values;

    internal IEnumerable<System.Reflection.Assembly> FeatureAssemblies => _features.Select(feature => feature.GetType().Assembly).Distinct();

    public T Get<T>() where T : Feature => (T)_byType[typeof(T)];

    /// <summary>The first word of a new line comes from the server.</summary>
    public Task Welcome(Session session) =>
        Post(session, () => Tell(session, new SCSessionInfo { state = SCSessionInfo.NOT_LOGGED_IN, serverId = Get<StoreIdentity>().Id }));

    /// <summary>Ends when the message is dealt with. A line that waits for that can never fill the queue.</summary>
    public Task Receive(Session session, string eventName, byte[] body)
    {
        if (session.IsClosed) return Task.CompletedTask;
        var handler = _handlers.GetValueOrDefault(eventName);
        if (body.Length > (handler?.LongestMessage ?? LongestMessage) || !session.MaySend(body.Length))
        {
            session.Refuse("it sends too much");
            return Task.CompletedTask;
        }
        if (handler == null) return Post(session, () => PassOver(session, eventName));
        var heard = new Heard(handler, body);
        if (!session.IsOwnGame && (session.PlayerId != 0 || handler.IsForStrangers))
        {
            var since = System.Diagnostics.Stopwatch.GetTimestamp();
            heard.ReadEarly();
            session.Worked?.Invoke(System.Diagnostics.Stopwatch.GetElapsedTime(since).TotalSeconds);
        }
        return Post(session, () => Handle(session, heard));
    }

    /// <summary>Work from outside the queue, whole or not at all like a message.</summary>
    public async Task Do(Action work)
    {
        Exception? fault = null;
        if (!await Post(null, () => fault = Try("work", work)).ConfigureAwait(false))
            throw new InvalidOperationException("The server has ended, or could not store the work");
        if (fault != null) System.Runtime.ExceptionServices.ExceptionDispatchInfo.Throw(fault);
    }

    /// <summary>Comes every second by itself; a test that has moved the clock need not wait for it.</summary>
    public Task Tick() => Post(null, () => Notify(_onTick, feature => feature.OnTick()));

    /// <summary>Leaves together with the answers to what is being handled, and not at all when that fails.</summary>
    public void Tell(Session session, Answer message) => _answers.Add((session, message.Event, message.Write(Now, session.Language), false));

    /// <summary>Tells a line one thing more and closes it.</summary>
    public void End(Session session, Answer lastWord) => _answers.Add((session, lastWord.Event, lastWord.Write(Now, session.Language), true));

    /// <summary>Tells every line of a player. False when there is none: nothing is kept for later.</summary>
    public bool Push(long player, Answer message)
    {
        foreach (var line in Online.LinesOf(player)) Tell(line, message);
        return Online.Has(player);
    }

    /// <summary>
    /// Tells everybody who is there something of his own, a few at a time: a thousand take a second, and meanwhile others want an answer. Who comes later hears
    /// it at his login.
    /// </summary>
    public void TellEach(Action<long> tell)
    {
        var (players, areOthersTold) = (Online.Players.ToList(), _toTell.Count > 0);
        if (players.Count <= MostToldTogether)
        {
            players.ForEach(player => TellOne(player, tell));
            return;
        }
        // All of them later: what a night ends is settled in one piece, and each part of it has something to tell.
        players.ForEach(player => _toTell.Enqueue((player, tell)));
        if (!areOthersTold) _ = Post(null, TellNext);
    }

    /// <summary>One queue for all that is to be told: at midnight many features have something to say.</summary>
    private void TellNext()
    {
        var few = new List<(long Player, Action<long> Tell)>();
        while (few.Count < MostToldTogether && _toTell.TryDequeue(out var next)) few.Add(next);
        // Before the work: whatever becomes of that, the others are told.
        if (_toTell.Count > 0) _ = Post(null, TellNext);
        few.ForEach(next => TellOne(next.Player, next.Tell));
    }

    private void TellOne(long player, Action<long> tell)
    {
        if (Online.Has(player) && Try("A word to everybody", () => tell(player)) is { } fault) TellFault($"A word to player {player}", fault);
    }

    /// <summary>What every game hears before its login's answer: settings that need no new version.</summary>
    public void TellConfigurations(Session session)
    {
        if (Get<EventCalendar>().HomeSeason is var season && season != _configurations.Season) _configurations = (season, Content.Configurations(season));
        foreach (var (name, body) in _configurations.Told) _answers.Add((session, name, new Written(body), false));
    }

    /// <summary>What was said so far is still dealt with.</summary>
    public void Dispose()
    {
        _ticker?.Dispose();
        _jobs.Writer.TryComplete();
        _work?.Wait();
        foreach (var feature in _features.OfType<IDisposable>()) feature.Dispose();
        Players.Dispose();
    }

    /// <summary>False when the work failed: then it has changed and told nothing. A fault that comes again is logged once a minute.</summary>
    internal bool Guard(string what, Action work)
    {
        if (Try(what, work) is not { } fault) return true;
        TellFault(what, fault);
        return false;
    }

    private static IEnumerable<T> MakeAll<T>() => Parts<T>.Types.Select(type => (T)Activator.CreateInstance(type)!);

    // Most have nothing to say to most calls, and each call is a step of its own in the store.
    private Listener[] ListenersOf(string hook, string what) =>
        [.. _features.Where(feature => feature.GetType().GetMethod(hook)!.DeclaringType != typeof(Feature))
            .Select(feature => new Listener($"{feature.GetType().Name}, {what}", feature))];

    private Chores Start()
    {
        foreach (var feature in _features) feature.Server = this;
        foreach (var tables in _features.Select(feature => feature.Tables).OfType<Tables>().Prepend(Account.Tables).Append(Chores.Tables))
            Players.Bring(tables);
        foreach (var handler in MakeAll<Handler>().Concat(_features.SelectMany(feature => feature.Handlers()))) _handlers.Add(handler.Event, handler);
        var chores = new Chores(this, _features.SelectMany(feature => feature.Chores()));
        chores.Plan();
        return chores;
    }

    /// <summary>False when it was not stored.</summary>
    private Task<bool> Post(Session? session, Action work)
    {
        var job = new Job(session, work, new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously));
        if (!_jobs.Writer.TryWrite(job)) return Task.FromResult(false);
        if (IsInStep) ServeNow();
        return job.Done.Task;
    }

    private async Task Work()
    {
        while (await _jobs.Reader.WaitToReadAsync().ConfigureAwait(false)) Serve();
    }

    /// <summary>What the work itself causes comes after it.</summary>
    private void ServeNow()
    {
        if (_isServing) return;
        _isServing = true;
        while (_jobs.Reader.TryPeek(out _)) Serve();
        _isServing = false;
    }

    private void Serve()
    {
        while (_batch.Count < MostAtOnce && _jobs.Reader.TryRead(out var job)) _batch.Add(job);
        var isStored = Store();
        if (isStored) SendAnswers();
        foreach (var job in _batch) job.Done.SetResult(isStored);
        _answers.Clear();
        _batch.Clear();
    }

    private void SendAnswers()
    {
        foreach (var (to, name, body, isLast) in _answers)
        {
            to.Send(name, body);
            if (isLast) to.Close("it was ended");
        }
    }

    private bool Store()
    {
        try
        {
            Players.Together(() => _batch.ForEach(Run));
            return true;
        }
        catch (Exception e)
        {
            TellFault("The server could not store what it was told", e);
            _chores.Forget();
            // They wait for answers that will never come; a new login makes good what was lost.
            foreach (var job in _batch) job.Session?.Refuse("its message could not be stored", isToBlame: false);
            return false;
        }
    }

    private void Run(Job job)
    {
        if (job.Session is { IsRefused: true }) return;
        Now = WallClock.UtcNow;
        // Nothing of a new day is handled before the old one is settled.
        _chores.CatchUp();
        job.Work();
    }

    /// <summary>What the game may say but nothing listens to yet is no fault of the player.</summary>
    private static void PassOver(Session session, string eventName)
    {
        if (!KnownEvents.Contains(eventName)) session.Refuse($"unknown event \"{Printable(eventName)}\"");
    }

    private void Handle(Session session, Heard heard)
    {
        using var _ = heard;
        var (handler, eventName) = (heard.Handler, heard.Handler.Event);
        if (session.PlayerId == 0 && !handler.IsForStrangers) return;

        var (player, told, since) = (session.PlayerId, _answers.Count, System.Diagnostics.Stopwatch.GetTimestamp());
        var fault = Try(eventName, () =>
        {
            if (!handler.IsForStrangers && heard.Id is { } id) AnswerOnce(session, heard, id);
            else if (heard.Work(this, session) is { } answer) Tell(session, answer);
            handler.OnAnswered();
        });
        if (fault != null)
        {
            session.PlayerId = player;
            Refuse(session, eventName, fault);
        }
        else if (session.PlayerId != player)
        {
            LetIn(session, player);
        }
        if (session.FailedLogins >= MostFailedLogins) session.Refuse("too many failed logins");
        var bytes = 0;
        for (var i = told; i < _answers.Count; i++)
            if (_answers[i].To == session) bytes += _answers[i].Body.Length;
        session.CountTold(bytes);
        var seconds = System.Diagnostics.Stopwatch.GetElapsedTime(since).TotalSeconds;
        session.Worked?.Invoke(seconds + bytes * SecondsToSendByte);
        if (seconds >= SecondsThatOthersNotice) session.Warn?.Invoke($"has held everybody up as player {session.PlayerId}: {eventName} took {seconds:0.0} s");
    }

    private void AnswerOnce(Session session, Heard heard, string id)
    {
        var receipts = Get<Receipts>();
        if (receipts.Find(session.PlayerId, id) is { } known)
        {
            Tell(session, known);
            return;
        }
        Request = id;
        try
        {
            if (heard.Work(this, session) is not { } answer) return;
            Tell(session, answer.With(nameof(SCMessage.brought), Get<BelongingsBook>().BroughtBy(id, session.PlayerId)));
            if (answer.IsSuccess) receipts.Keep(session.PlayerId, id, answer.Event, _answers[^1].Body.Whole());
        }
        finally { Request = null; }
    }

    private void Refuse(Session session, string eventName, Exception fault)
    {
        if (fault is Refusal { Answer: { } answer })
        {
            session.WarnOnce($"{eventName}: {fault.Message}");
            Tell(session, answer);
            return;
        }
        if (fault is Refusal or JsonException or FormatException)
        {
            session.Refuse(fault is Refusal ? $"{eventName}: {fault.Message}" : $"{eventName} cannot be read");
            return;
        }
        TellFault(eventName, fault);
        session.Refuse($"{eventName} failed");
    }

    private void LetIn(Session session, long before)
    {
        if (before != 0) Leave(session, before);
        else session.WhenClosed(() => Post(null, () => Leave(session, session.PlayerId)));
        Online.Add(session);
        Notify(_onLogin, feature => feature.OnLogin(session));
    }

    private void Leave(Session session, long player)
    {
        if (Online.Remove(session, player)) Notify(_onClosed, feature => feature.OnClosed(session, player));
    }

    private void Notify(Listener[] listeners, Action<Feature> hook)
    {
        foreach (var (name, feature) in listeners) Guard(name, () => hook(feature));
    }

    private Exception? Try(string what, Action work)
    {
        // Whoever begins to ask for prices in the middle of this hears of the next.
        var (prices, told, since) = (Prices, _answers.Count, System.Diagnostics.Stopwatch.GetTimestamp());
        try
        {
            Players.AllOrNothing(work);
            prices?.Add(what, since, _answers.Skip(told).Sum(answer => answer.Body.Length));
            return null;
        }
        catch (Exception e) when (e is not StoreFailure)
        {
            _answers.RemoveRange(told, _answers.Count - told);
            return e;
        }
    }

    private void TellFault(string what, Exception fault)
    {
        if (WallClock.SteadySeconds - _faultsToldSince >= 60)
        {
            _faultsTold.Clear();
            _faultsToldSince = WallClock.SteadySeconds;
        }
        if (_faultsTold.Add($"{what} {fault.GetType()}")) Log.Error(fault, what);
    }

    /// <summary>Strangers do not write the log.</summary>
    private static string Printable(string text)
    {
        var clean = new StringBuilder();
        foreach (var c in text.AsSpan(0, Math.Min(text.Length, 40))) clean.Append(char.IsAsciiLetterOrDigit(c) || c is '_' or ' ' ? c : '?');
        return clean.ToString();
    }

    private readonly record struct Listener(string Name, Feature Feature);

    private readonly record struct Job(Session? Session, Action Work, TaskCompletionSource<bool> Done);

    /// <summary>Looked for once: a program may open many servers.</summary>
    private static class Parts<T>
    {
        public static readonly Type[] Types =
        [
            .. from type in typeof(GameServer).Assembly.GetTypes()
               where type.IsSubclassOf(typeof(T)) && !type.IsAbstract && type.GetConstructor(Type.EmptyTypes) != null
               orderby type.FullName
               select type,
        ];
    }
}
