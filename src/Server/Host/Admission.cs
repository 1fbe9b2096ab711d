using System.Net;
using System.Net.Sockets;

namespace Quorvel.Server;

/// <summary>Counts what every address takes of the host, so that no single one can take it all.</summary>
internal sealed class Admission(HostLimits limits)
{
    private const int SweepEvery = 60_000;
    private const double NewAccountsPerSecond = 1 / 60.0;

    private readonly Lock _lock = new();
    private readonly Dictionary<IPAddress, Caller> _callers = [];
    private readonly Caller _all = new(default);
    private long _sweptAt = Environment.TickCount64;

    public HostLimits Limits => limits;

    /// <summary>None when there is no room for one more connection from there.</summary>
    public Pass? Admit(IPAddress address)
    {
        lock (_lock)
        {
            Sweep();
            var network = NetworkOf(address);
            if (!_callers.TryGetValue(network, out var caller)) _callers[network] = caller = new Caller(new Allowance(limits.NewAccountsPerAddress, NewAccountsPerSecond));
            if (caller.Strangers < limits.StrangersPerAddress && _all.Strangers < limits.Strangers && _all.Lines < limits.Lines)
            {
                Count(caller, lines: 1, strangers: 1, bytes: 0);
                return new Pass(this, caller);
            }
            if (!caller.WasTurnedAway) Log.Warn($"{network} is turned away: too many connections");
            caller.WasTurnedAway = true;
            return null;
        }
    }

    // Whoever has one address of the newer kind has all that begin with the same half.
    private static IPAddress NetworkOf(IPAddress address) =>
        address.IsIPv4MappedToIPv6 ? address.MapToIPv4()
        : address.AddressFamily == AddressFamily.InterNetworkV6 ? new IPAddress([.. address.GetAddressBytes()[..8], .. new byte[8]])
        : address;

    private void Count(Caller caller, int lines, int strangers, int bytes)
    {
        foreach (var counted in (ReadOnlySpan<Caller>)[caller, _all])
            (counted.Lines, counted.Strangers, counted.Bytes) = (counted.Lines + lines, counted.Strangers + strangers, counted.Bytes + bytes);
    }

    private void Sweep()
    {
        if (Environment.TickCount64 - _sweptAt < SweepEvery) return;
        _sweptAt = Environment.TickCount64;
        foreach (var (address, caller) in _callers)
            if (caller.Lines == 0 && caller.Accounts.IsUntouched) _callers.Remove(address);
    }

    /// <summary>What one connection has taken; all of it is given back at its end.</summary>
    internal sealed class Pass(Admission host, Caller caller) : IDisposable
    {
        private int _bytes;
        private bool _isOver;

        public HostLimits Limits => host.Limits;

        public bool IsStranger { get; private set; } = true;

        public void LogIn()
        {
            lock (host._lock)
            {
                if (IsStranger && !_isOver) host.Count(caller, lines: 0, strangers: -1, bytes: 0);
                IsStranger = false;
            }
        }

        public bool MayRegister()
        {
            lock (host._lock) return caller.Accounts.Take(1);
        }

        public bool Hold(int bytes)
        {
            lock (host._lock)
            {
                if (_isOver || bytes > 0 && (caller.Bytes + bytes > Limits.HeldBytesPerAddress || host._all.Bytes + bytes > Limits.HeldBytes)) return false;
                _bytes += bytes;
                host.Count(caller, lines: 0, strangers: 0, bytes);
                return true;
            }
        }

        public void Release(int bytes) => Hold(-bytes);

        public void Dispose()
        {
            lock (host._lock)
            {
                if (!_isOver) host.Count(caller, lines: -1, strangers: IsStranger ? -1 : 0, -_bytes);
                _isOver = true;
            }
        }
    }

    internal sealed class Caller(Allowance accounts)
    {
        public Allowance Accounts = accounts;
        public int Lines, Strangers, Bytes;
        public bool WasTurnedAway;
    }
}
