using System.Net;
using System.Security.Cryptography;
using Quorvel.Game.Modes;

namespace Quorvel.Server;

/// <summary>A player's place at the relay; a computer pilot's has no address.</summary>
internal sealed class RelaySeat(int code, IPAddress? address)
{
    /// <summary>Room for a datagram a hit.</summary>
    public Allowance Datagrams = new(3000, 1500);

    /// <summary>Each is told on the teammate's line too, which must not be flooded.</summary>
    public Allowance KillsTold = new(100, 50);

    public int Code => code;
    public IPAddress? Address { get; set; } = address?.MapToIPv6();
    public ulong Token { get; } = BitConverter.ToUInt64(RandomNumberGenerator.GetBytes(sizeof(ulong)));
    public IPEndPoint? Pinned { get; set; }
    public int Score { get; set; }
    public int Bonus { get; set; }

    /// <summary>What both can come to by now.</summary>
    public int MostScore { get; set; }

    public ComputerWingman? Wingman { get; set; }
}

/// <summary>Four seats at the relay: who hears what, and the sums of their kills.</summary>
internal sealed class RelayRoom(Relay relay, RelaySeat[] seats, Action<int, int> killed)
{
    private const int MostKills = 20_000;

    private readonly HashSet<int>[] _dead = [[], []];
    private bool _hasBegun;
    private double _scoresToldAt;

    public IEnumerable<int> Codes => seats.Select(seat => seat.Code);

    public ulong TokenOf(int place) => seats[place].Token;

    public (int Score, int Bonus) ScoreOf(int place)
    {
        lock (relay.Gate) return (seats[place].Score, seats[place].Bonus);
    }

    public void Begin()
    {
        lock (relay.Gate) _hasBegun = true;
    }

    public void Allow(int place, int mostScore)
    {
        lock (relay.Gate) seats[place].MostScore = mostScore;
    }

    /// <summary>A computer pilot shoots at its teammate's enemies, for so many points a second; 0 takes it out of the fight.</summary>
    public void Fly(int place, double pace)
    {
        lock (relay.Gate) seats[place].Wingman = pace > 0 ? seats[place].Wingman ?? new ComputerWingman(seats[place].Code, pace) : null;
    }

    public void Raise(int place, int score)
    {
        lock (relay.Gate)
        {
            if (Math.Min(score, seats[place].MostScore) <= seats[place].Score) return;
            seats[place].Score = Math.Min(score, seats[place].MostScore);
            TellScores();
        }
    }

    public void Unseat(int place)
    {
        lock (relay.Gate) (seats[place].Address, seats[place].Pinned) = (null, null);
    }

    /// <summary>The code in a datagram proves nothing: a seat is pinned by its token, from the address of its player's line.</summary>
    internal void Take(RelayDatagram datagram, IPEndPoint from)
    {
        Guard();
        var place = Array.FindIndex(seats, seat => seat.Code == datagram.Sender);
        var seat = seats[place];
        if (datagram == RelayDatagram.Pin(seat.Code, seat.Token))
        {
            if (from.Address.MapToIPv6().Equals(seat.Address)) seat.Pinned ??= from;
        }
        else if (from.Equals(seat.Pinned) && seat.Datagrams.Take(1)) Pass(place, datagram);
    }

    internal void Advance(double now)
    {
        Guard();
        if (!_hasBegun) return;
        for (var place = 0; place < seats.Length; place++)
            foreach (var datagram in seats[place].Wingman?.Advance(now) ?? []) Pass(place, datagram);
        if (Math.Abs(now - _scoresToldAt) < 1) return;
        _scoresToldAt = now;
        TellScores();
    }

    /// <summary>A missing lock would show only when a match opens or ends in the moment of a datagram.</summary>
    private void Guard()
    {
        if (!relay.Gate.IsHeldByCurrentThread) throw new SynchronizationLockException("Whoever touches a room holds the relay's gate.");
    }

    private void Pass(int place, RelayDatagram datagram)
    {
        var mate = place ^ 1;
        for (var other = 0; other < seats.Length; other++)
            if (other == mate || (other != place && datagram.Command == CachePvp.PLAYER_SQUAD_ALIVE)) relay.Send(datagram, seats[other].Pinned);
        seats[mate].Wingman?.Hear(datagram);
        if (datagram.Command == CachePvp.ENEMY_DIE && _hasBegun) CountKill(place, datagram.First, datagram.Second, datagram.Fourth);
    }

    /// <summary>Both games of a team may report the same kill, and any datagram may come twice. What lifts a seat above its most is a lie.</summary>
    private void CountKill(int place, int enemy, int score, int bonus)
    {
        var (seat, dead) = (seats[place], _dead[place / 2]);
        if (score < 0 || bonus < 0 || (long)seat.Score + seat.Bonus + score + bonus > seat.MostScore) return;
        if (dead.Count >= MostKills || !dead.Add(enemy)) return;
        (seat.Score, seat.Bonus) = (seat.Score + score, seat.Bonus + bonus);
        TellScores();
        if (seats[place ^ 1].Address != null && seat.KillsTold.Take(1)) killed(place ^ 1, enemy);
    }

    private void TellScores()
    {
        var scores = new RelayDatagram(CachePvp.SCORE, 0, Sum(0) + Sum(1), Sum(2) + Sum(3));
        foreach (var seat in seats) relay.Send(scores, seat.Pinned);

        int Sum(int place) => seats[place].Score + seats[place].Bonus;
    }
}
