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

    private static Aim _last;

    public static void Forget() => _last = default;

    /// <summary>The finger has left what it pressed.</summary>
    public static void Lift() => _last.At = Time.RealNow;

    /// <summary>A finger that steered may come down again just where a screen has come up.</summary>
    public static void Leave(Vector2 place)
    {
        if (_last is { Exists: true, Hit: null, RefusedAt: 0 }) (_last.Place, _last.At) = (place, Time.RealNow);
    }

    /// <summary>A button that stood there already with the same kind of price may be pressed as quickly as one likes.</summary>
    public static bool Take(Widget? hit, Vector2 place)
    {
        var (now, stake) = (Time.RealNow, hit is Button button ? StakeOf(button) : null);
        var isLate = _last.Exists && Vector2.Distance(place, _last.Place) <= Reach
            && (now - _last.At < SecondsToSee || now - _last.RefusedAt < SecondsBetweenTaps);
        if (isLate && stake != null && (hit != _last.Hit || stake != _last.Stake))
        {
            _last.RefusedAt = now;
            return false;
        }
        _last = new Aim { Exists = true, Hit = hit, Place = place, Stake = stake, At = now };
        return true;
    }

    /// <summary>What is paid with, in any words; none when a tap on it can do no harm.</summary>
    public static string? StakeOf(Button button) => Reader.Value?.CurrencyOn(button) ?? (button.Decides ? "" : null);

    private struct Aim
    {
        public bool Exists;
        public Widget? Hit;
        public Vector2 Place;
        public string? Stake;
        public double At, RefusedAt;
    }
}
