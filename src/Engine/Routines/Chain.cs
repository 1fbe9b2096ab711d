using System.Collections;

namespace Quorvel.Engine;

/// <summary>Steps one after another on a host that outlives scenes: popups, curtains, rewards.</summary>
public sealed class Chain : IAwaited
{
    private static ChainHost? _ordinary;
    private static ChainHost? _lasting;

    private readonly Queue<IEnumerator> _steps = new();
    private readonly Behaviour _host;
    private Routine? _routine;

    private Chain(Behaviour host) => _host = host;

    public bool Finished => _steps.Count == 0 && _routine is not { Finished: false };

    /// <summary>A chain that ends at the next scene change.</summary>
    public static Chain Start() => new(Host(ref _ordinary, "Chains"));

    /// <summary>A chain that nothing but its own end stops.</summary>
    public static Chain StartLasting() => new(Host(ref _lasting, "LastingChains"));

    /// <summary>A chain that ends with the routines of a behaviour.</summary>
    public static Chain StartOn(Behaviour owner) => new(owner);

    /// <summary>One routine on the host of the ordinary chains.</summary>
    public static Routine Run(IEnumerator steps) => Host(ref _ordinary, "Chains").Run(steps);

    /// <summary>Ends all ordinary chains. One that is started right after, in the same call, lives.</summary>
    public static void StopAll()
    {
        if (_ordinary.Alive()) _ordinary.StopAll();
    }

    public Chain Play(IEnumerator steps)
    {
        _steps.Enqueue(steps);
        if (_routine is not { Finished: false }) _routine = _host.Run(Work());
        return this;
    }

    public Chain Wait(float seconds, Clock? clock = null) => Play(Pause(Engine.Wait.Seconds(seconds, clock)));

    public Chain Call(Action action) => Play(Do(action));

    public Chain Sequence(params IEnumerator[] steps) => Play(InTurn(steps));

    /// <summary>All at once; ends with the last.</summary>
    public Chain Parallel(params IEnumerator[] steps) => Play(Together(steps));

    public void Stop()
    {
        _steps.Clear();
        _routine?.Stop();
    }

    internal static void Reset() => (_ordinary, _lasting) = (null, null);

    private static ChainHost Host(ref ChainHost? host, string name)
    {
        if (host.Alive()) return host;
        var holder = new SceneObject(name, Scenes.Kept);
        return host = holder.Add<ChainHost>();
    }

    private IEnumerator Work()
    {
        while (_steps.TryDequeue(out var next)) yield return next;
    }

    private static IEnumerator Pause(object wait)
    {
        yield return wait;
    }

    private static IEnumerator Do(Action action)
    {
        action();
        yield break;
    }

    private static IEnumerator InTurn(IEnumerator[] steps)
    {
        foreach (var step in steps) yield return step;
    }

    private IEnumerator Together(IEnumerator[] steps)
    {
        var running = new Routine[steps.Length];
        for (var i = 0; i < steps.Length; i++) running[i] = _host.Run(steps[i]);
        foreach (var one in running) yield return one;
    }

    private sealed class ChainHost : Behaviour;
}
