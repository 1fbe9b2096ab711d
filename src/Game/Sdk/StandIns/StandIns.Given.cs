namespace Quorvel.Game.Sdk;

// What these classes offer besides, and the game itself never calls.

public sealed partial class ClipPlayer
{
    public bool IsPlaying => _clip is { IsRunning: true };
}

public sealed partial class LocalSocial
{
    public void LogEvent(string name, float? value, IReadOnlyDictionary<string, object>? parameters) =>
        journal.Write("social", name, new { value, parameters });

    public void LogPurchase(float price, string currency, IReadOnlyDictionary<string, object> parameters) =>
        journal.Write("social", "purchase", new { price, currency, parameters });
}
