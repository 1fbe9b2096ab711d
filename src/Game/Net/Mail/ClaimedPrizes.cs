namespace Quorvel.Game.Social;

/// <summary>The prizes that were claimed from this server's letters, with the times of these. They stay known when the letters are deleted.</summary>
public static class ClaimedPrizes
{
    internal const string Key = "claimed_prizes";

    private const int MostKept = 200;

    private static Dictionary<string, long> All => StoredJson.Read<Dictionary<string, long>>(Key, AntiCheat.GetString(Key)) ?? [];

    /// <summary>
    /// Those that are written once more, by a server whose store came back from a backup. One from a date that never came says nothing of them.
    /// </summary>
    public static List<QuorvelMail> Among(List<QuorvelMail> mails)
    {
        if (!mails.Exists(mail => mail.prize != null)) return [];
        // Older saves know only the letters.
        Note(DataJsonMail.Stored.listQuorvelMail);
        var all = All;
        return mails.FindAll(mail => mail.prize != null && all.TryGetValue(mail.prize, out var time) && time <= mail.eventTime);
    }

    internal static void Note(IEnumerable<QuorvelMail> mails)
    {
        var claimed = mails.Where(mail => mail is { prize: not null, hasClaimed: not 0 }).ToList();
        if (claimed.Count == 0) return;
        var all = All;
        if (claimed.TrueForAll(mail => all.ContainsKey(mail.prize!))) return;
        foreach (var mail in claimed) all[mail.prize!] = mail.eventTime;
        AntiCheat.SetString(Key, StoredJson.Write(all.OrderByDescending(prize => prize.Value).Take(MostKept).ToDictionary()));
    }
}
