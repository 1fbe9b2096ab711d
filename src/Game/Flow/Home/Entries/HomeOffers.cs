using Simple;

namespace Quorvel.Game.Flow;

/// <summary>What features have for the player just now, by name. Icons, red dots, highlights and the start-up queue follow it.</summary>
public sealed class HomeOffers
{
    public const string Changed = "M_OnChangeHomeOffers";

    private readonly Dictionary<string, (long End, object? Data, Func<bool>? Suits)> _offers = [];
    private readonly HashSet<string> _dots = [];

    private static HomeOffers Known => Center.Instance.GetOrCreate<HomeOffers>()!;

    /// <summary>There until it is withdrawn or its time is up, while it suits the player. The data goes to the popup that it opens.</summary>
    public static void Offer(string name, long? secondsLeft = null, object? data = null, Func<bool>? suits = null)
    {
        Known._offers[name] = (secondsLeft is { } left ? TimeServer.totalSeconds + left : long.MaxValue, data, suits);
        Messages.Send(Changed);
    }

    public static void Withdraw(string name)
    {
        if (Known._offers.Remove(name)) Messages.Send(Changed);
    }

    public static void SetDot(string name, bool waits)
    {
        if (waits ? Known._dots.Add(name) : Known._dots.Remove(name)) Messages.Send(Changed);
    }

    public static bool IsOffered(string name) =>
        Known._offers.TryGetValue(name, out var offer) && offer.End > TimeServer.totalSeconds && offer.Suits?.Invoke() != false;

    /// <summary>Something waits there, and the server that hands it over is there.</summary>
    public static bool HasDot(string name) => Known._dots.Contains(name) && NetworkUtil.HasServer;

    public static object? DataOf(string name) => Known._offers.GetValueOrDefault(name).Data;
}
