using System.Security.Cryptography;
using System.Text;

namespace Quorvel.Game.Save;

/// <summary>One thing that a player has bought or taken: "topic what" in saves and logins, or "topic@server what" where one server alone knows it.</summary>
/// <param name="By">The server whose letter holds it, or that gave it.</param>
public readonly record struct Mark(string Topic, string What, string? By = null)
{
    internal const char At = '@';

    /// <summary>
    /// Behind the topic of one that tells the day of the time before: a server may settle last season only after he has had the same in the next one elsewhere.
    /// </summary>
    private const char Before = '~';

    public override string ToString() => By == null ? $"{Topic} {What}" : $"{Topic}{At}{By} {What}";

    /// <summary>With the server, if it names one. That of a season has the event's name in it.</summary>
    internal static ReadOnlySpan<char> TopicOf(string mark) =>
        mark.AsSpan(0, Math.Max(0, mark.IndexOf(' ', mark.StartsWith($"{Belongings.Season} ", StringComparison.Ordinal) ? Belongings.Season.Length + 1 : 0)));

    /// <summary>By which marks name a server. Other servers read them, and must not be able to pass for it.</summary>
    public static string NameOf(string server) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(server)).AsSpan(0, 8));

    /// <summary>
    /// While a request for it waits for its answer: that server alone owes it, whatever becomes of its store, and all others pass over it. None for what no
    /// other one has to give.
    /// </summary>
    /// <param name="by">Its name in marks.</param>
    public static string? OwedBy(string by, string mark) => mark.StartsWith($"{Belongings.Had}{At}", StringComparison.Ordinal) ? null
        : TopicOf(mark) is var topic && topic.Contains(At) ? mark : mark.Insert(topic.Length, $"{At}{by}");

    /// <summary>As it is called once that server has paid it. None where no server is named.</summary>
    public static string? PaidAs(string mark) => TopicOf(mark).IndexOf(At) is > 0 and var at ? mark.Remove(at, TopicOf(mark).Length - at) : null;

    internal static string Earlier(string mark) => mark.Insert(mark.IndexOf(' '), $"{Before}");

    /// <summary>None for one that tells the latest day.</summary>
    public static string? LaterOf(string mark) =>
        mark.IndexOf(' ') is > 0 and var end && mark[end - 1] == Before ? mark.Remove(end - 1, 1) : null;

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
