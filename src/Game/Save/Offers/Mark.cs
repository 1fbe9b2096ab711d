namespace Quorvel.Game.Save;

/// <summary>One thing that a player has bought or taken: "topic what" in saves and logins, or "topic@server what" where one server alone knows it.</summary>
/// <param name="By">The server whose letter holds it, or that gave it.</param>
public readonly record struct Mark(string Topic, string What, string? By = null)
{
    internal const char At = '@';

    public override string ToString() => By == null ? $"{Topic} {What}" : $"{Topic}{At}{By} {What}";

    /// <summary>All of that topic.</summary>
    public static IEnumerable<Mark> Of(string topic, IEnumerable<string> marks)
    {
        foreach (var mark in marks)
        {
            if (mark.Length <= topic.Length || !mark.StartsWith(topic, StringComparison.Ordinal)) continue;
            var end = mark[topic.Length] == ' ' ? topic.Length : mark[topic.Length] == At ? mark.IndexOf(' ', topic.Length) : -1;
            if (end > 0) yield return new Mark(topic, mark[(end + 1)..], end > topic.Length ? mark[(topic.Length + 1)..end] : null);
        }
    }
}
