namespace Quorvel.Game.Sdk;

/// <summary>Lets a shop or an event add a word of its own to the reason of the gain that it is about to log.</summary>
public static class CustomWhy_SourceSink
{
    private const float SecondsInForce = 0.15f;

    private static readonly PerRun<Dictionary<Why_SourceSink, string>> _dictionary = new(() => []);

    public static void AddCustom(Why_SourceSink why, string suffix) => _dictionary.Value[why] = suffix;

    /// <summary>The word holds for all that is logged in the same moment, and is gone afterwards.</summary>
    public static string GetCustom(string why)
    {
        var words = _dictionary.Value;
        if (words.Count == 0 || !Enum.TryParse<Why_SourceSink>(why, ignoreCase: true, out var reason) || !words.TryGetValue(reason, out var suffix))
            return why;
        Chain.StartLasting().Wait(SecondsInForce, Clock.Real).Call(() => words.Remove(reason));
        return $"{why}_{suffix}";
    }
}
