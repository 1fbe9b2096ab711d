namespace Quorvel.Game.Social;

/// <summary>
/// Which letters this save was paid for. Letters are their server's and stay whichever save goes on, but a prize goes with the save that it was paid into: then
/// its letter has it again.
/// </summary>
public static class PaidLetters
{
    private const string Key = "paid_letters";
    private const int MostKept = 100;

    /// <summary>Their numbers, the latest last. Once there are so many, all with lower ones count as paid.</summary>
    private static long[] All
    {
        get => [.. AntiCheat.GetString(Key).Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(long.Parse)];
        set => AntiCheat.SetString(Key, string.Join(' ', value));
    }

    public static void Note(IReadOnlyCollection<QuorvelMail> mails)
    {
        if (mails.Count == 0) return;
        var all = All;
        // No other save has the same number for another letter.
        var last = Math.Max(all.LastOrDefault(), TimeServer.totalSeconds * 1000L);
        foreach (var mail in mails) mail.paid = ++last;
        All = [.. all.Concat(mails.Select(mail => mail.paid)).TakeLast(MostKept)];
    }

    /// <summary>Those whose prizes are in no purse. The server has agreed already, and does so only once: they need nobody's word.</summary>
    internal static void Return(List<QuorvelMail> mails)
    {
        var isPaidElsewhere = PaidElsewhere();
        foreach (var mail in mails.FindAll(mail => isPaidElsewhere(mail)))
        {
            // These lie at the server.
            mail.items.RemoveAll(item => item.key == QuorvelMail.ITEM_CLAN_MEDAL);
            if (mail.items.Count == 0) continue;
            (mail.hasClaimed, mail.paid) = (0, 0);
            if (mail.action == QuorvelMail.ACTION_CLAIMED) mail.action = QuorvelMail.ACTION_GO_SHOP;
        }
    }

    internal static Predicate<QuorvelMail> PaidElsewhere()
    {
        var all = All;
        var first = all.Length < MostKept ? 0 : all[0];
        return mail => mail.hasClaimed != 0 && mail.paid > first && !all.Contains(mail.paid);
    }
}
