namespace Quorvel.Engine;

/// <summary>Where labels find their texts. The game gives the source and tells when the language changes.</summary>
public static class Terms
{
    private static Func<string, string?>? _source;

    /// <summary>Raised with each term that was asked for and has no text.</summary>
    public static event Action<string>? Missed;

    /// <summary>Goes up with each change, so that labels read their terms again.</summary>
    public static int Version { get; private set; }

    public static void UseSource(Func<string, string?> source)
    {
        _source = source;
        Version++;
    }

    /// <summary>To be called when the language has changed.</summary>
    public static void ReadAgain() => Version++;

    /// <summary>Also true while nobody gave a source.</summary>
    public static bool Has(string term) => _source == null || _source(term) != null;

    /// <summary>A term without a text shows itself.</summary>
    public static string Find(string term)
    {
        if (_source == null) return term;
        if (_source(term) is { } text) return text;
        Miss(term);
        return term;
    }

    public static void Miss(string term) => Missed?.Invoke(term);
}
