using System.Numerics;

namespace Quorvel.Engine;

/// <summary>Knows by its look what a button costs. The game has one class that does.</summary>
public interface IPriceReader
{
    /// <summary>What is paid with, in any words; none when a tap costs nothing.</summary>
    string? CurrencyOn(Button button);
}

/// <summary>Keeps taps that were meant for what stood at a place before from a button there that costs something or decides for good.</summary>
internal static class LateTaps
{
    /// <summary>A calm second click comes after half a second, a choice of what has just appeared later than this.</summary>
    private const float SecondsToSee = 1;

    /// <summary>Whoever taps on and on means the first thing all the time.</summary>
    private const float SecondsBetweenTaps = 0.6f;

    /// <summary>Canvas pixels that lie between two taps at one place at most.</summary>
    private const float Reach = 40;

    private static readonly Lazy<IPriceReader?> Reader =
        new(() => Classes.That<IPriceReader>().FirstOrDefault() is { } type ? (IPriceReader)Activator.CreateInstance(type)! : null);

    /// <summary>One for each place that was tapped lately, the last at the end: two thumbs may take turns.</summary>
    private static readonly List<Aim> Aims = [];

    public static void Forget() => Aims.Clear();

    /// <summary>The finger has left what it pressed.</summary>
    public static void Lift()
    {
        if (Aims.Count > 0) Aims[^1] = Aims[^1] with { At = Time.RealNow };
    }

    /// <summary>A finger that steered may come down again just where a screen has come up.</summary>
    public static void Leave(Vector2 place)
    {
        if (Aims.Count > 0 && Aims[^1] is { Hit: null, RefusedAt: 0 } last) Aims[^1] = last with { Place = place, At = Time.RealNow };
    }

    /// <summary>A button that stood there already with the same kind of price may be pressed as quickly as one likes.</summary>
    public static bool Take(Widget? hit, Vector2 place)
    {
        var (now, stake) = (Time.RealNow, hit is Button button ? StakeOf(button) : null);
        Aim? before = null;
        for (var i = Aims.Count - 1; i >= 0; i--)
        {
            var isNear = before == null && Vector2.Distance(place, Aims[i].Place) <= Reach;
            if (isNear) before = Aims[i];
            if (isNear || !Aims[i].Counts(now)) Aims.RemoveAt(i);
        }
        var isRefused = before is { } aim && aim.Counts(now) && stake != null && (hit != aim.Hit || stake != aim.Stake);
        Aims.Add(isRefused ? before!.Value with { RefusedAt = now } : new Aim { Hit = hit, Place = place, Stake = stake, At = now });
        return !isRefused;
    }

    /// <summary>What is paid with, in any words; none when a tap on it can do no harm.</summary>
    public static string? StakeOf(Button button) => Reader.Value?.CurrencyOn(button) ?? (button.Decides ? "" : null);

    private readonly record struct Aim
    {
        public Widget? Hit { get; init; }
        public Vector2 Place { get; init; }
        public string? Stake { get; init; }
        public double At { get; init; }
        public double RefusedAt { get; init; }

        public bool Counts(double now) => now - At < SecondsToSee || now - RefusedAt < SecondsBetweenTaps;
    }
}
