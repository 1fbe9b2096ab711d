using System.Net;

namespace Quorvel.Server;

/// <summary>Counts what every address takes of the host, so that no single one can take it all.</summary>
public sealed class Admission(HostLimits limits)
{
    private const int Minute = 60;
    private const double LongestPause = 100;

    // To read it and to write the answer, beside the work itself.
    private const double SecondsOfQuestion = 50e-6;
    private const double NewAccountsPerSecond = 1 / 60.0;

    private readonly Lock _lock = new();
    private readonly Dictionary<IPAddress, Caller> _callers = [];
    private readonly Caller _all = new(IPAddress.None, 1, limits);
    private double _sweptAt = WallClock.SteadySeconds;

    public HostLimits Limits => limits;

    /// <summary>None when there is no room for one more connection from there. A silent one may have to make way for it, and is closed.</summary>
    public Pass? Admit(IPAddress address, Action close)
    {
        Pass? inTheWay = null;
        try
        {
            lock (_lock)
            {
                Sweep();
                Caller[] callers = [.. Networks.Of(address).Select(one => CallerAt(one.Network, one.Shares))];
                inTheWay = FindInTheWay(callers, out var isFull);
                if (isFull && inTheWay == null)
                {
                    callers[0].Tell("is turned away: too many connections");
                    return null;
                }
                if (inTheWay != null) inTheWay.Household.Tell("is turned away: its silent connections make way for others");
                inTheWay?.End();
                return new Pass(this, callers, close);
            }
        }
        finally { inTheWay?.Close(); }
    }

    /// <summary>Where one network holds too much, its own silent line goes. When the host is full, that of whoever holds most.</summary>
    private Pass? FindInTheWay(Caller[] callers, out bool isFull)
    {
        var full = Array.Find(callers, caller => caller.Strangers.Count >= limits.StrangersPerAddress * caller.Shares);
        isFull = full != null || _all.Strangers.Count >= limits.Strangers || _all.Lines >= limits.Lines;
        if (!isFull) return null;
        if (full != null) return full.LongestSilent is { } own && own.Silence >= limits.SilenceThatMakesWay ? own : null;
        // Of many who hold as little as a newcomer, it is not the newcomer who goes.
        return _callers.Values.MaxBy(caller => ((double)caller.Strangers.Count / caller.Shares, caller.LongestSilent?.Silence))?.LongestSilent;
    }

    private Caller CallerAt(IPAddress network, int shares)
    {
        if (!_callers.TryGetValue(network, out var caller))
            _callers[network] = caller = new Caller(network, shares, limits);
        return caller;
    }

    private void Sweep()
    {
        if (WallClock.SteadySeconds - _sweptAt < Minute) return;
        _sweptAt = WallClock.SteadySeconds;
        foreach (var (address, caller) in _callers)
            if (caller.Lines == 0 && caller.Accounts.IsUntouched && caller.Work.IsUntouched) _callers.Remove(address);
    }

    /// <summary>What one connection has taken; all of it is given back at its end.</summary>
    public sealed class Pass : IDisposable
    {
        private readonly Admission _host;
        private readonly Caller[] _callers;
        private int _bytes;
        private bool _isOver;
        private long _heardAt = Environment.TickCount64;

        internal Pass(Admission host, Caller[] callers, Action close)
        {
            (_host, _callers, Close) = (host, [.. callers, host._all], close);
            foreach (var caller in _callers)
            {
                caller.Lines++;
                caller.Strangers.Add(this);
            }
        }

        public HostLimits Limits => _host.Limits;

        /// <summary>Nobody has logged in on it.</summary>
        public bool IsStranger { get; private set; } = true;

        public TimeSpan Silence => TimeSpan.FromMilliseconds(Environment.TickCount64 - Volatile.Read(ref _heardAt));

        internal Action Close { get; }

        internal Caller Household => _callers[^2];

        /// <summary>The networks that it comes from, without the host as a whole.</summary>
        private ReadOnlySpan<Caller> Places => _callers.AsSpan(..^1);

        public void Hear() => Volatile.Write(ref _heardAt, Environment.TickCount64);

        public void LogIn()
        {
            lock (_host._lock) Know();
        }

        public bool MayRegister()
        {
            lock (_host._lock) return Array.TrueForAll(_callers[..^1], caller => caller.Accounts.Take(1));
        }

        /// <summary>For the log, which names the network and not the line: that can be kept out.</summary>
        public void Warn(string what)
        {
            lock (_host._lock) Household.Tell(what);
        }

        /// <summary>Ends when its question may be asked; to be disposed when it is answered. Whoever asks much waits, and nobody else does.</summary>
        public async ValueTask<IDisposable> TakeTurn(CancellationToken cancel)
        {
            var turn = new Turn();
            try
            {
                for (var i = 0; i < _callers.Length - 1; i++)
                {
                    await _callers[i].Turns.WaitAsync(cancel).ConfigureAwait(false);
                    turn.Add(_callers[i].Turns);
                }
                // In turn: if all waited for this, all would wake together.
                while (Pause is > 0 and var pause) await Task.Delay((int)Math.Ceiling(Math.Min(pause, LongestPause)), cancel).ConfigureAwait(false);
                Spend(SecondsOfQuestion);
            }
            catch
            {
                turn.Dispose();
                throw;
            }
            return turn;
        }

        /// <summary>Counts what its questions cost the others.</summary>
        public void Spend(double seconds)
        {
            lock (_host._lock)
                foreach (var caller in Places) caller.Work.Spend(seconds);
        }

        /// <summary>In milliseconds.</summary>
        private double Pause
        {
            get
            {
                var seconds = 0.0;
                lock (_host._lock)
                    foreach (var caller in Places) seconds = Math.Max(seconds, caller.Work.SecondsInDebt);
                return 1000 * seconds;
            }
        }

        public bool Hold(int bytes)
        {
            lock (_host._lock)
            {
                if (_isOver || bytes > 0 && !HasRoomFor(bytes)) return false;
                _bytes += bytes;
                foreach (var caller in _callers) caller.Bytes += bytes;
                return true;
            }
        }

        public void Release(int bytes) => Hold(-bytes);

        public void Dispose()
        {
            lock (_host._lock) End();
        }

        private bool HasRoomFor(int bytes)
        {
            if (_host._all.Bytes + bytes > Limits.HeldBytes) return false;
            foreach (var caller in Places)
                if (caller.Bytes + bytes > Limits.HeldBytesPerAddress * (long)caller.Shares) return false;
            return true;
        }

        internal void End()
        {
            if (_isOver) return;
            Know();
            _isOver = true;
            foreach (var caller in _callers) (caller.Lines, caller.Bytes) = (caller.Lines - 1, caller.Bytes - _bytes);
        }

        private void Know()
        {
            if (!IsStranger) return;
            IsStranger = false;
            foreach (var caller in _callers) caller.Strangers.Remove(this);
        }
    }

    private sealed class Turn : List<SemaphoreSlim>, IDisposable
    {
        public void Dispose() => ForEach(turns => turns.Release());
    }

    internal sealed class Caller(IPAddress network, int shares, HostLimits limits)
    {
        private const int MostTold = 10;

        public Allowance Accounts = new(limits.NewAccountsPerAddress * shares, NewAccountsPerSecond * shares);
        public Allowance Work = new(limits.SecondsOfWork * shares, limits.ShareOfWork * shares);
        public int Lines, Bytes;

        private readonly HashSet<string> _told = [];
        private double _toldSince;

        public int Shares => shares;

        public SemaphoreSlim Turns { get; } = new(limits.QuestionsAtOnce * shares);

        /// <summary>Each thing once a minute. What the caller has said himself stands in quotes, and makes no new thing of it.</summary>
        public void Tell(string what)
        {
            if (WallClock.SteadySeconds - _toldSince >= Minute)
            {
                _told.Clear();
                _toldSince = WallClock.SteadySeconds;
            }
            if (_told.Count < MostTold && _told.Add(what.Split('"')[0])) Log.Warn($"{Networks.NameOf(network)} {what}");
        }

        public List<Pass> Strangers { get; } = [];

        public Pass? LongestSilent => Strangers.MaxBy(line => line.Silence);
    }
}
