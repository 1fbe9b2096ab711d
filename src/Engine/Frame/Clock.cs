namespace Quorvel.Engine;

/// <summary>What a wait, a delay or a tween counts on.</summary>
public sealed class Clock
{
    private static readonly Dictionary<string, Clock> ByName = [];

    private readonly Func<double>? _now;
    private readonly Func<float>? _delta;
    private double _own;

    private Clock(string name, Func<double>? now = null, Func<float>? delta = null) => (Name, _now, _delta) = (name, now, delta);

    /// <summary>Stands still while the game does.</summary>
    public static Clock Game { get; } = new("Game", () => Time.Now, () => Time.Delta);

    /// <summary>Never scaled: popups, curtains, toasts.</summary>
    public static Clock Real { get; } = new("Real", () => Time.RealNow, () => Time.RealDelta);

    public string Name { get; }

    /// <summary>How fast a named clock runs against game time.</summary>
    public float Rate { get; set; } = 1;

    public double Now => _now?.Invoke() ?? _own;

    public float Delta => _delta?.Invoke() ?? Time.Delta * Rate;

    /// <summary>A clock of its own speed, such as "Player"; made at the first call.</summary>
    public static Clock Named(string name)
    {
        if (!ByName.TryGetValue(name, out var clock)) ByName[name] = clock = new Clock(name);
        return clock;
    }

    internal static void AdvanceNamed()
    {
        foreach (var clock in ByName.Values) clock._own += clock.Delta;
    }

    internal static void ResetNamed()
    {
        foreach (var clock in ByName.Values) (clock._own, clock.Rate) = (0, 1);
    }
}
