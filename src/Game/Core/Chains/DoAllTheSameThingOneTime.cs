using System.Collections;

namespace Quorvel.Game.Core;

/// <summary>Joins a burst of requests of one kind: the last one is carried out once, a tenth of a second after the first.</summary>
public static class DoAllTheSameThingOneTime
{
    private static readonly Dictionary<string, DoAllTheSameThing> Kinds = [];

    /// <param name="key">The kind of request.</param>
    /// <param name="everyTime">Runs at once, for each request.</param>
    /// <param name="once">Runs at the end of the burst; a later request replaces it, also by nothing.</param>
    public static void DoAction(string key, Action? everyTime, Action? once)
    {
        if (!Kinds.TryGetValue(key, out var kind)) Kinds.Add(key, kind = new DoAllTheSameThing());
        kind.DoAction(everyTime, once);
    }
}

/// <summary>The burst of one kind of request.</summary>
public sealed class DoAllTheSameThing
{
    private const float BurstSeconds = 0.1f;

    private Action? _once;
    private Chain? _wait;

    public void DoAction(Action? everyTime, Action? once)
    {
        everyTime?.Invoke();
        _once = once;
        if (_wait is not { Finished: false }) _wait = CoroutineChain.StartUnstoppable().Play(EndBurst());
    }

    private IEnumerator EndBurst()
    {
        yield return Wait.RealSeconds(BurstSeconds);
        _wait = null;
        _once?.Invoke();
    }
}
