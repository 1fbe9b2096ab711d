namespace Quorvel.Engine;

/// <summary>The game's time. Nobody sets the scale: who slows or stops the game holds a request and lets go of it.</summary>
public static class Time
{
    public const float StepSeconds = 1f / 60;

    private static readonly List<Slowdown> Requests = new(8);

    /// <summary>Seconds of game time in this step: 0 while the game stands still.</summary>
    public static float Delta { get; private set; }

    public static double Now { get; private set; }

    /// <summary>Seconds in this step whatever the scale.</summary>
    public static float RealDelta { get; private set; } = StepSeconds;

    public static double RealNow { get; private set; }

    /// <summary>The slowest that anybody asks for; 1 when nobody does.</summary>
    public static float Scale { get; private set; } = 1;

    public static long Frame { get; private set; }

    /// <summary>Slows (0.5) or stops (0) the game until the answer is disposed.</summary>
    public static Slowdown Slow(float scale, string why = "")
    {
        var request = new Slowdown(scale, why);
        request.Renew();
        return request;
    }

    /// <summary>Drops every request: a new scene begins at full speed.</summary>
    public static void LetAllGo()
    {
        Requests.Clear();
        Weigh();
    }

    internal static void Ask(Slowdown request)
    {
        if (!Requests.Contains(request)) Requests.Add(request);
        Weigh();
    }

    internal static void Release(Slowdown request)
    {
        Requests.Remove(request);
        Weigh();
    }

    internal static void Weigh()
    {
        Scale = 1;
        foreach (var request in Requests) Scale = MathF.Min(Scale, request.Scale);
    }

    internal static void Advance()
    {
        Delta = StepSeconds * Scale;
        RealDelta = StepSeconds;
        Now += (double)StepSeconds * Scale;
        RealNow += StepSeconds;
        Frame++;
        Clock.AdvanceNamed();
    }

    internal static void Reset()
    {
        LetAllGo();
        Now = 0;
        RealNow = 0;
        Frame = 0;
        Delta = 0;
        Clock.ResetNamed();
    }
}
