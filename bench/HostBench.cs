/*
 * Measures a server first inside this process and then as a separate process that is asked over
 * web sockets. Run takes the waits of HostWaits, lets Prepare fill a database and price logins and
 * requests, and then starts a host on the same folder. Measure logs all players in with the tokens
 * from Prepare and lets some of them talk, draw whole saves and crowd in from one address. During
 * the last two, another player's small questions show how long others wait. Results go to
 * SpeedTable with the limits below, or to the console.
 */
using System.Diagnostics;
using System.Globalization;
using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;
using Quorvel.Game.Net;
using Quorvel.Game.Save;
using Quorvel.Server;

namespace Quorvel.Bench;

/// <summary>
/// A real host, held to one core, under many players from this machine. Needs Linux, where every player can have a loopback address of their own.
/// </summary>
public static class HostBench
{
    private const string Key = "_keyOfTheBench";
    private const int AtOnce = 64;
    private const int Priced = 500;
    private const int Talkers = 1000;
    private const int SecondsOfTalk = 10;
    private const int Drawers = 30;
    private const int TimesAsked = 9;
    private const int MostOfCrowd = 300;
    /// <summary>
    /// The crowd logs in with this one number, which Connect turns into 127.1.240.1. Players' own
    /// numbers count from 0, so with fewer than 60,000 of them nobody else has that address.
    /// </summary>
    private const int AddressOfCrowd = 60_000;
    private const int ScoresOnBoard = 100_000;
    private const double MostOfLogin = 1.5;
    private const double MostOfWait = 50;
    private const double MostOfRequest = 5;
    private const double MostMegabytes = 400;

    public static async Task Run(int players)
    {
        if (!OperatingSystem.IsLinux()) throw new PlatformNotSupportedException("The host's bench needs Linux");
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        await HostWaits.Measure();
        var folder = Directory.CreateTempSubdirectory("quorvel-bench-").FullName;
        var state = JsonSerializer.Serialize(CacheGame.GetClientData(), Wire.Options);
        try
        {
            // Prepare disposes its own server before it returns, so the database is closed by the
            // time the host opens it.
            var tokens = await Prepare(folder, players, state);
            using var host = StartHost(folder);
            try { await Measure(host, tokens, state); }
            finally { host.Kill(); }
            // Kill only asks for the end; the host must be gone before the folder with its
            // database is deleted.
            await host.WaitForExitAsync();
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    /// <summary>Every player has a whole save on the server already.</summary>
    private static async Task<string[]> Prepare(string folder, int players, string state)
    {
        // It tells of every new player.
        Log.Least = LogKind.Warning;
        using var server = new GameServer(PlayerStore.Open(Path.Combine(folder, "server.db")));
        var tokens = new string[players];
        await Task.WhenAll(Enumerable.Range(0, players).Select(async number =>
        {
            // Other events give null, which leaves the place open, and ??= keeps the first token
            // once GET_TOKEN has been answered.
            var session = new Session((name, body) =>
                tokens[number] ??= name == Events.GET_TOKEN ? JsonSerializer.Deserialize<SCGetToken>(body, Wire.Options)!.token! : null!, _ => { });
            await server.Receive(session, Events.GET_TOKEN, "{}"u8.ToArray());
            await server.Do(() => Account.Find(server.Players, session.PlayerId)!.SaveState(server, state, 1));
        }));
        await server.Do(() => MeasureBoard(server.Get<Scores>()));
        for (var i = 0; i < Math.Min(Priced * 2, players); i++)
        {
            // The second half counts: by then everything has been used once.
            if (i == Priced) server.Prices = new PriceList();
            // The callback needs a number of its own, because the variable of a for loop is shared
            // by all its rounds.
            var number = i;
            var session = new Session((name, body) =>
            {
                // The answer to a login carries a token, which replaces the one just used; the
                // host is later asked with what stands here.
                if (name == Events.VALIDATE_TOKEN) tokens[number] = JsonSerializer.Deserialize<SCValidateToken>(body, Wire.Options)!.token!;
            }, _ => { });
            await server.Receive(session, Events.VALIDATE_TOKEN, Encoding.UTF8.GetBytes($$"""{"token":"{{tokens[i]}}"}"""));
            session.Close("done");
        }
        // This has to come before PriceRequests, which puts a new list into server.Prices for
        // every question.
        PrintPrices(server.Prices!);
        await PriceRequests(server, state);
        return tokens;
    }

    /// <summary>Whatever a game may ask: with nothing in it, and with a little of all that any request reads. The middle of several times counts.</summary>
    private static async Task PriceRequests(GameServer server, string state)
    {
        const string Something = """
            {"type":1,"mode":1,"code":"100005","id":"1","clanId":1,"level":5,"round":1,"season":1,"indexWorld":1,"difficultCampaign":"normal","time":100,
            "name":"a","index":1,"key":"a","country":"de","content":"Hello","day":1,"weekId":1,"timeMatch":1,"score":1,"ticket":1,"amount":1}
            """;
        var told = Log.On;
        Log.On = false;
        // Six times "00150" makes the 30 characters of levelValueData, so the asking player has
        // progress to show.
        var (prices, grown) = (new Dictionary<string, double>(), string.Concat(Enumerable.Repeat("00150", 6)));
        var save = $$"""{"sequence":1,"player":{"name":"Pricer","levelValueData":"{{grown}}"},"clientData":{{state}}}""";
        // Each event is asked with both bodies, one after the other, and ToList fixes the
        // questions before the first of them is sent.
        foreach (var (name, body) in server.Handlers.Where(handler => !handler.IsForStrangers)
            .SelectMany(handler => new[] { (handler.Event, "{}"), (handler.Event, Something) }).ToList())
        {
            // A new player for each event and body keeps what one request changed in a record from
            // changing the price of the next.
            var player = new Session((_, _) => { }, _ => { }, isOwnGame: true);
            await server.Receive(player, Events.GET_TOKEN, "{}"u8.ToArray());
            await server.Receive(player, Events.UPDATE_PLAYER, Encoding.UTF8.GetBytes(save));
            var times = new List<double>();
            for (var i = 0; i < TimesAsked; i++)
            {
                // With a list for each asking, the sum below covers this one request and nothing
                // of the login or the save before it.
                server.Prices = new PriceList();
                await server.Receive(player, name, Encoding.UTF8.GetBytes(body));
                times.Add(server.Prices.Dearest.Where(part => part.What == name).Sum(part => part.Milliseconds));
            }
            player.Close("done");
            // The fifth of nine sorted times is the middle one, so a first, slow run doesn't
            // decide. Of the two bodies the dearer one stays: 0.4 ms for the empty and 1.2 ms for
            // the filled one give 1.2.
            prices[name] = Math.Max(prices.GetValueOrDefault(name), times.Order().ElementAt(TimesAsked / 2));
        }
        Log.On = told;
        var dearest = prices.OrderByDescending(price => price.Value).Take(6).ToArray();
        SpeedTable.Tell($"the dearest of {prices.Count} requests", dearest[0].Value, MostOfRequest, "ms",
            string.Join(", ", dearest.Select(price => $"{price.Key} {price.Value:0.0}")));
    }

    private static void PrintPrices(PriceList prices)
    {
        // Only parts that ran at least 500 times count, about once or more for each priced login;
        // rarer work is left out of the sums too.
        var parts = prices.Dearest.Where(part => part.Times >= Priced).ToList();
        var (time, told) = (parts.Sum(part => part.Milliseconds) / Priced, parts.Sum(part => part.Bytes) / Priced / 1024);
        Console.WriteLine($"a login inside the server: {time:0.00} ms, {told} KB told. The dearest parts:");
        // Totals are divided by the 500 logins: a part that took 250 ms in all shows as 250 * 1000
        // / 500 = 500 µs.
        foreach (var (what, _, milliseconds, bytes) in parts.Take(12))
            Console.WriteLine($"  {milliseconds * 1000 / Priced,6:0} µs {bytes / Priced,7:N0} bytes  {what}");
    }

    private static void MeasureBoard(Scores scores)
    {
        var board = new Board("bench");
        // The score rises with the id, so 200,000 has the lowest one, 0. The 21 timed rounds ask
        // for ids 200,000 to 200,020, all at the far end of the board, and the eleventh of the
        // sorted times is printed.
        for (var i = 0; i < ScoresOnBoard; i++) scores.Set(board, 200_000 + i, i);
        var times = Enumerable.Range(0, 21).Select(last =>
        {
            var began = Stopwatch.GetTimestamp();
            _ = (scores.Top(board, 100), scores.StandingOf(board, 200_000 + last));
            return Stopwatch.GetElapsedTime(began).TotalMilliseconds;
        }).Order().ToArray();
        Console.WriteLine($"the top 100 and the last one's rank among {ScoresOnBoard:N0} scores: {times[times.Length / 2]:0.0} ms");
    }

    private static Process StartHost(string folder)
    {
        // The host is tied to one core by taskset, core 0 unless the variable names another, so
        // that its processor time and waits are those of a single core.
        var core = Environment.GetEnvironmentVariable("QUORVEL_BENCH_CORE") ?? "0";
        // Port 0 leaves the choice of a free port to the system, which is why Measure has to read
        // it from the output. That output must be redirected, and the key must be the one that
        // LogIn puts into its address.
        return Process.Start(new ProcessStartInfo("taskset", ["-c", core, "dotnet", typeof(GameServer).Assembly.Location])
        {
            RedirectStandardOutput = true,
            Environment = { ["QUORVEL_SERVER_DATA"] = folder, ["QUORVEL_PORT"] = "0", ["QUORVEL_CLIENT_KEY"] = Key, ["QUORVEL_CERTIFICATE"] = "" },
        })!;
    }

    private static async Task Measure(Process host, string[] tokens, string state)
    {
        // The host's first line has to contain "port" and a number; without them the group is
        // empty and int.Parse throws.
        var port = int.Parse(Regex.Match((await host.StandardOutput.ReadLineAsync())!, @"port (\d+)").Groups[1].Value, CultureInfo.InvariantCulture);
        // It tells of every login: a full pipe would stop it.
        _ = host.StandardOutput.ReadToEndAsync();
        var players = new BenchPlayer[tokens.Length];
        // Processor time before the host started its logins is subtracted below, so its start-up
        // isn't charged to them.
        var (watch, busy) = (Stopwatch.StartNew(), host.TotalProcessorTime);
        await Parallel.ForAsync(0, tokens.Length, new ParallelOptions { MaxDegreeOfParallelism = AtOnce },
            async (number, _) => players[number] = await BenchPlayer.LogIn(number, port, tokens[number]));
        // Process keeps some values once they are read; Refresh drops them, so that the figures
        // below are current.
        host.Refresh();
        SpeedTable.Tell("a login, of the host's processor time", (host.TotalProcessorTime - busy).TotalMilliseconds / tokens.Length, MostOfLogin, "ms",
            $"{tokens.Length:N0}, each with a save of {state.Length / 1024} KB; {tokens.Length / watch.Elapsed.TotalSeconds:N0} a second");

        var upload = $$"""{"sequence":1,"player":{"gold":5},"clientData":{{state}}}""";
        // The last of the talkers serves as the witness in Draw, and the last of all players in
        // Crowd.
        var talkers = players[..Math.Min(Talkers, players.Length)];
        (watch, busy) = (Stopwatch.StartNew(), host.TotalProcessorTime);
        // All talkers follow one watch, which sets their turns within each second. With 1,000 of
        // them for 10 seconds this gives 10,000 sorted times, of which number 9,900 is told as the
        // 99th percentile.
        var times = (await Task.WhenAll(talkers.Select((player, number) => Talk(player, number, upload, watch)))).SelectMany(own => own).Order().ToArray();
        host.Refresh();
        SpeedTable.Tell($"an answer while {talkers.Length:N0} ask each second, 99th percentile", times[times.Length * 99 / 100], MostOfWait, "ms",
            $"median {times[times.Length / 2]:0.0} ms, every tenth time with the whole save; host busy {(host.TotalProcessorTime - busy) / watch.Elapsed:P0}");
        SpeedTable.Tell($"the host's memory with {players.Count(player => player.IsOpen):N0} logged in", host.WorkingSet64 >> 20, MostMegabytes, "MB",
            $"at most {host.PeakWorkingSet64 >> 20} MB");
        await Draw(talkers[..Math.Min(Drawers, talkers.Length - 1)], talkers[^1], state);
        // The last player stays connected as the one who notices the crowd, and its token is kept
        // out of the crowd's for the same reason.
        foreach (var player in players[..^1]) player.Dispose();
        await Crowd(port, tokens[..Math.Min(MostOfCrowd, tokens.Length - 1)], players[^1]);
        players[^1].Dispose();
    }

    /// <summary>Many players of one address ask for what is dear, as fast as they are answered; somebody else notices it.</summary>
    private static async Task Crowd(int port, string[] tokens, BenchPlayer other)
    {
        var crowd = new BenchPlayer[tokens.Length];
        // The first argument is the same for everybody, unlike in Measure, and that is what puts
        // them all on one address.
        await Parallel.ForAsync(0, tokens.Length, new ParallelOptions { MaxDegreeOfParallelism = 16 },
            async (number, _) => crowd[number] = await BenchPlayer.LogIn(AddressOfCrowd, port, tokens[number]));
        foreach (var question in (string[])[Events.PVP_COMPETITION_HOME, Events.TOP_PLAYER_KILL_BOSS_CAMPAIGN])
        {
            var (watch, answers) = (Stopwatch.StartNew(), 0);
            var waits = await WaitsOf(other, Task.WhenAll(crowd.Select(async player =>
            {
                // Each player asks again as soon as it is answered, until the watch passes ten
                // seconds. The tasks run side by side, so the count needs Interlocked.
                for (; watch.Elapsed.TotalSeconds < SecondsOfTalk; Interlocked.Increment(ref answers)) await player.Ask(question, "{}");
            })));
            SpeedTable.Tell($"an answer while {crowd.Length} of one address ask {question}", waits[waits.Count * 99 / 100], MostOfWait, "ms",
                $"99th percentile, median {waits[waits.Count / 2]:0.0} ms; they get {answers} in {watch.Elapsed.TotalSeconds:0} s");
        }
        foreach (var player in crowd) player.Dispose();
    }

    private static async Task<List<double>> WaitsOf(BenchPlayer other, Task noise)
    {
        var waits = new List<double>();
        // One question at a time, with 20 ms between them, keeps this player's own load small. The
        // noise must last long enough for at least one question, since callers index into the
        // list.
        while (!noise.IsCompleted)
        {
            var began = Stopwatch.GetTimestamp();
            await other.Ask(Events.GET_TIME, "{}");
            waits.Add(Stopwatch.GetElapsedTime(began).TotalMilliseconds);
            await Task.Delay(20);
        }
        // The task is complete here; awaiting it brings out any exception of the noise instead of
        // printing figures from a failed run.
        await noise;
        // Callers read percentiles by index and rely on this order.
        waits.Sort();
        return waits;
    }

    /// <summary>Some ask small questions that draw a whole save, as large as one can be; another player notices it.</summary>
    private static async Task Draw(BenchPlayer[] drawers, BenchPlayer other, string state)
    {
        // The long text is put in front of the state's own members, so the state's opening brace
        // is cut off: {"a":1} becomes {"funnelLog":"xxx…","a":1}. The state must therefore be an
        // object with at least one member.
        var large = $$"""{"sequence":9,"player":{"gold":5},"clientData":{"funnelLog":"{{new string('x', 900_000)}}",{{state[1..]}}}""";
        foreach (var drawer in drawers) await drawer.Ask(Events.UPDATE_PLAYER, large);
        var (watch, drawn) = (Stopwatch.StartNew(), 0);
        var drawing = Task.WhenAll(drawers.Select(async drawer =>
        {
            // Sequence 0 lies behind the 9 uploaded above, so a few bytes of question stand
            // against a large save.
            for (; watch.Elapsed.TotalSeconds < SecondsOfTalk; Interlocked.Increment(ref drawn)) await drawer.Ask(Events.UPDATE_PLAYER, """{"sequence":0}""");
        }));
        var waits = await WaitsOf(other, drawing);
        SpeedTable.Tell($"an answer while {drawers.Length} others draw whole saves, 99th percentile", waits[waits.Count * 99 / 100], MostOfWait, "ms",
            $"median {waits[waits.Count / 2]:0.0} ms; they get {drawn} in {watch.Elapsed.TotalSeconds:0} s");
    }

    private static async Task<List<double>> Talk(BenchPlayer player, int number, string upload, Stopwatch watch)
    {
        var times = new List<double>();
        for (var second = 0; second < SecondsOfTalk; second++)
        {
            // Turns are spread evenly over the second: number 250 asks at 0.25 s, 1.25 s and so
            // on. Whoever is already late asks at once, as the delay never goes below zero.
            await Task.Delay(TimeSpan.FromSeconds(Math.Max(0, second + number / (double)Talkers - watch.Elapsed.TotalSeconds)));
            var began = Stopwatch.GetTimestamp();
            // Number and second together pick the upload, so a tenth of the talkers send one in
            // each second, and each talker sends one in its ten: number 3 does so in second 7.
            await ((number + second) % 10 == 0 ? player.Ask(Events.UPDATE_PLAYER, upload) : player.Ask(Events.GET_TIME, "{}"));
            times.Add(Stopwatch.GetElapsedTime(began).TotalMilliseconds);
        }
        return times;
    }

    /// <summary>Speaks just enough of the line to log in, ask and answer pings.</summary>
    private sealed class BenchPlayer : IDisposable
    {
        private readonly ClientWebSocket _socket = new();
        /// <summary>
        /// There is room for one awaited answer, so a player must finish one exchange before it
        /// begins the next. Exchange writes it and Listen reads it.
        /// </summary>
        private (byte[] Start, TaskCompletionSource<bool> IsFine)? _awaited;

        public bool IsOpen => _socket.State == WebSocketState.Open;

        public static async Task<BenchPlayer> LogIn(int number, int port, string token)
        {
            // Connections go through Connect, which gives each number its own source address; a
            // proxy would hide it.
            using var caller = new HttpMessageInvoker(new SocketsHttpHandler { UseProxy = false, ConnectCallback = (_, _) => Connect(number, port) });
            var player = new BenchPlayer();
            await player._socket.ConnectAsync(
                new Uri($"ws://127.0.0.1:{port}/quorvel/?EIO=4&transport=websocket&quorvelGameKey={Handshake.Key("", "", "", "", "", "", Key)}"), caller,
                default);
            // Listening has to begin before the first exchange, because only Listen completes the
            // answers that Exchange waits for.
            _ = player.Listen();
            await player.Exchange("40", Events.SESSION_INFORMATION);
            await player.Ask(Events.VALIDATE_TOKEN, $$"""{"token":"{{token}}"}""");
            return player;
        }

        /// <summary>
        /// The answer is expected under the name of the question, while the opening "40" in LogIn
        /// is answered by an event of another name.
        /// </summary>
        public Task Ask(string eventName, string json) => Exchange($"42[\"{eventName}\",{json}]", eventName);

        public void Dispose() => _socket.Dispose();

        private static async ValueTask<Stream> Connect(int number, int port)
        {
            var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
            socket.Bind(new IPEndPoint(new IPAddress([127, 1, (byte)(number / 250), (byte)(1 + number % 250)]), 0));
            await socket.ConnectAsync(IPAddress.Loopback, port);
            return new NetworkStream(socket, ownsSocket: true);
        }

        private async Task Exchange(string frame, string answer)
        {
            // Continuations run elsewhere, so that the asker's next steps don't hold up the loop
            // in Listen, which completes this.
            var isFine = new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously);
            // This is set before the frame is sent, as a quick answer could otherwise arrive while
            // nobody waits for it.
            _awaited = (Encoding.UTF8.GetBytes($"42[\"{answer}\""), isFine);
            await _socket.SendAsync(Encoding.UTF8.GetBytes(frame), WebSocketMessageType.Text, endOfMessage: true, default);
            // No answer within 30 seconds throws a TimeoutException; an answer without status 0
            // throws the exception here. Either ends the bench.
            if (!await isFine.Task.WaitAsync(TimeSpan.FromSeconds(30))) throw new InvalidOperationException($"{answer} was refused");
        }

        private async Task Listen()
        {
            var buffer = new byte[4096];
            // The loop ends at the first message that isn't text, such as the closing of the
            // socket.
            while (await _socket.ReceiveAsync(buffer, default) is { MessageType: WebSocketMessageType.Text } part)
            {
                // A message that begins with 2 is a ping and gets 3 back.
                if (buffer[0] == '2') await _socket.SendAsync("3"u8.ToArray(), WebSocketMessageType.Text, endOfMessage: true, default);
                // The start is compared before the rest of a long message is read, since each
                // further part overwrites the buffer. Events that nobody awaits match nothing and
                // are passed over.
                var answered = _awaited is var (start, waiting) && buffer.AsSpan().StartsWith(start) ? waiting : null;
                // Some long ones have it further on.
                var isFine = !part.EndOfMessage || buffer.AsSpan(0, part.Count).IndexOf("\"status\":0,\"message\""u8) >= 0;
                while (!part.EndOfMessage) part = await _socket.ReceiveAsync(buffer, default);
                // The awaited pair isn't cleared afterwards, so a second event of the same name
                // may find it completed already; TrySetResult then does nothing.
                answered?.TrySetResult(isFine);
            }
        }
    }
}
