/*
 * Adds shorter overloads, state queries and delayed work to the statistics classes. The delayed
 * calls wrap their action in a DelayAction, which the work queue may run once its time has passed.
 */
using Headers = System.Collections.Generic.IReadOnlyDictionary<string, string>;

namespace Quorvel.Game.Sdk;

// What these classes offer besides, and the game itself never calls.

public static partial class QuorvelMain
{
    public static bool InitStarted => Current.Value.HasBegun;

    public static int? MainThreadId => Current.Value.Thread;
}

public sealed partial class QuorvelData
{
    /// <summary>
    /// With no action for an existing value, Compute does not even parse it, so an unreadable text
    /// stays. The action has to save the new value itself.
    /// </summary>
    public void ComputeIfAbsent(string key, Action action) => Compute<object>(key, null, action);
}

public static partial class QuorvelNetUtils
{
    /// <summary>Whether our own services answer at all; nobody else is ever asked.</summary>
    public static bool HasInternet(int timeoutMs, string? url)
    {
        if (string.IsNullOrEmpty(url)) return false;
        // The given url is only checked for being empty. An error that carries a status code, such
        // as 404, still proves that a server answered.
        try { DoRequest(HttpMethod.Get, WebRouter.Address, TimeSpan.FromMilliseconds(timeoutMs)); }
        catch (Exception e) { return e is HttpRequestException { StatusCode: not null }; }
        return true;
    }

    /// <summary>
    /// The download ends before writing begins, so a failed one leaves the old file alone.
    /// </summary>
    public static void GetFile(string url, string destination) => DataSaveLoad.WriteWhole(destination, Get(url));

    public static string DoRequest(HttpMethod method, string url, Headers headers, TimeSpan timeout = default) =>
        DoRequest(method, url, headers, null, timeout);

    public static string DoRequest(HttpMethod method, string url, TimeSpan timeout = default) => DoRequest(method, url, null, null, timeout);
}

public sealed partial class LimitQueue<T>
{
    public void Clear() => _items.Clear();
}

public static partial class QuorvelThreadUtils
{
    /// <summary>
    /// The returned work is done once the action has been handed over, which may be before it has
    /// run.
    /// </summary>
    public static ActionWarp MainThread(Action action, TimeSpan delay) => Execute(() => MainThread(action), delay);

    public static ActionWarp Execute(Action action, TimeSpan delay) => Queue(new DelayAction(action, delay));
}

public sealed class DelayAction(Action action, TimeSpan delay) : ActionWarp(action)
{
    public long CreateTime { get; } = QuorvelThreadUtils.NowMillis;

    public TimeSpan DelayTime { get; } = delay;

    /// <summary>
    /// Strictly later: created at 1000 with a delay of 500 ms, it is due from 1501.
    /// </summary>
    public override bool CanInvoke() => CreateTime + DelayTime.TotalMilliseconds < QuorvelThreadUtils.NowMillis;
}
