using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Quorvel.Game.Save;

namespace Quorvel.Server;

/// <summary>
/// What a player has bought, and which gifts he has taken, is his own: his game says it at each login, and learns what only this server knows. So nothing is
/// sold or paid to him twice, on whichever server he plays, and also after a store came back from its backup.
/// </summary>
public sealed class BroughtAlong : Feature
{
    /// <summary>By which the player's marks name this server. Other servers read them, and must not be able to pass for it.</summary>
    private string Here => field ??= Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Server.Get<StoreIdentity>().Id)).AsSpan(0, 8));

    /// <summary>What the server knows of it, and what the player has brought.</summary>
    /// <param name="topic">One of those that <see cref="Belongings"/> names.</param>
    /// <param name="from">Where it begins anew each season, week or day: only what is from that time on.</param>
    /// <param name="until">Of one that is over; none while it goes on.</param>
    /// <param name="isInLetter">Whether what the player has not heard of waits in a letter of this server, or was claimed from there.</param>
    public HashSet<string> Join(long player, string topic, IEnumerable<string> known, DateTime from = default, DateTime? until = null, bool? isInLetter = null)
    {
        HashSet<string> all = [.. known];
        if (BroughtBy(player) is not { } brought) return all;

        var (first, last) = (DayOf(from), DayOf(until ?? Server.Now));
        var meant = brought.Keys.Where(mark => mark.StartsWith(topic, StringComparison.Ordinal) && IsMeant(brought[mark])).Select(mark => Read(mark, topic))
            .Where(mark => mark.What.Length > 0).ToArray();
        var start = isInLetter == true ? $"{topic}{OwnRecords.Mailed}{Here}" : topic;
        var news = all.Except(meant.Where(mark => mark.MailedBy == null || isInLetter != false).Select(mark => mark.What))
            .ToDictionary(what => $"{start} {what}", _ => last);
        if (news.Count > 0) Server.Push(player, new SCBelongings { belongings = news });
        foreach (var (mark, day) in news) brought[mark] = day;
        // What lies in a letter of this server is no news here, unless that was lost with its store.
        all.UnionWith(meant.Where(mark => mark.MailedBy != Here).Select(mark => mark.What));
        return all;

        bool IsMeant(int day) => day >= first && (until == null ? !Period.Daily.IsFarAhead(day, Server.Now) : day <= last);
    }

    /// <summary>Within one run of an event.</summary>
    internal HashSet<string> Join(EventEntry entry, string topic, IEnumerable<string> known, bool? isInLetter = null) =>
        Join(entry.Player, topic, known, entry.Run.Start, entry.Run.ClaimEnd <= Server.Now ? entry.Run.ClaimEnd.AddTicks(-1) : null, isInLetter);

    /// <summary>Adds what he has bought or taken in this run on other servers. False when all of it was known here.</summary>
    /// <param name="all">There is no more: a game may name anything.</param>
    internal bool TakeIn(EventEntry entry, string topic, HashSet<string> known, HashSet<string> all)
    {
        var count = known.Count;
        known.UnionWith(Join(entry, topic, known).Where(all.Contains));
        return known.Count > count;
    }

    /// <summary>What he has bought and taken in this run on other servers, into his record.</summary>
    internal void Join(long player, string name, long run, JsonObject record)
    {
        if (BroughtBy(player) is { } brought) _ = OwnRecords.Join(name, run, record, brought.Keys, DayOf(Server.Now), Here);
    }

    /// <summary>The same for what is no record of the calendar.</summary>
    internal T Join<T>(long player, string name, long run, T known)
    {
        var record = (JsonObject)JsonSerializer.SerializeToNode(known, Wire.Options)!;
        Join(player, name, run, record);
        return record.Deserialize<T>(Wire.Options)!;
    }

    /// <summary>What was paid here without the game's doing, so that no other server does it too.</summary>
    /// <param name="isInLetter">It is claimed later. Until then this server pays it again if its store comes back from a backup without the letter.</param>
    internal void Tell(long player, string name, long run, JsonObject record, bool isInLetter)
    {
        if (OwnRecords.MarkOf(name, run, record, isInLetter ? Here : null) is { } mark) Tell(player, mark, DayOf(Server.Now));
    }

    /// <summary>The day on which something began that each player has once. None for a player who is not here, or has not had it.</summary>
    internal long? DayOf(long player, string mark) =>
        BroughtBy(player) is { } brought && brought.TryGetValue(mark, out var day) && !Period.Daily.IsFarAhead(day, Server.Now) ? day : null;

    internal void Tell(long player, string mark, long day)
    {
        if (BroughtBy(player)?.TryAdd(mark, (int)day) == true) Server.Push(player, new SCBelongings { belongings = new() { [mark] = (int)day } });
    }

    /// <summary>When the player had this from here, also if this server has forgotten it with its store.</summary>
    internal long? DayHad(long player, string what) => DayOf(player, HadHere(player, what));

    /// <summary>His game hears of it after the answer: a line that dies between the two takes nothing from him.</summary>
    internal void TellHad(long player, string what, long day)
    {
        if (BroughtBy(player) is not { } brought) return;
        var mark = HadHere(player, what);
        brought[mark] = (int)day;
        _ = Server.Do(() => Server.Push(player, new SCBelongings { belongings = new() { [mark] = (int)day } }));
    }

    /// <summary>By the account too: who began with a friend's save, or has played as another, has had nothing yet.</summary>
    private string HadHere(long player, string what) => $"{Belongings.Had}{OwnRecords.Mailed}{Here} {player} {what}";

    private Dictionary<string, int>? BroughtBy(long player) =>
        Server.Online.LinesOf(player).LastOrDefault(line => line.Game?.belongings != null)?.Game?.belongings;

    /// <summary>Nothing for a mark of another topic.</summary>
    private static Said Read(string mark, string topic)
    {
        if (mark.Length <= topic.Length) return new Said("", null);
        if (mark[topic.Length] == ' ') return new Said(mark[(topic.Length + 1)..], null);
        return mark[topic.Length] == OwnRecords.Mailed && mark.IndexOf(' ', StringComparison.Ordinal) is > 0 and var end
            ? new Said(mark[(end + 1)..], mark[(topic.Length + 1)..end]) : new Said("", null);
    }

    private static int DayOf(DateTime time) => (int)Period.Daily.RunAt(time);

    private sealed record Said(string What, string? MailedBy);
}
