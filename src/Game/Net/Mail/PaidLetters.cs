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
        foreach (var mail in mails) mail.paid = mail.paid < 0 ? -mail.paid : ++last;
        All = [.. all.Union(mails.Select(mail => mail.paid)).Order().TakeLast(MostKept)];
    }

    /// <summary>
    /// Those whose prizes are in no purse. The server has agreed already, and does so only once: they need nobody's word. They keep their numbers, with a
    /// minus: the save that was paid may come back.
    /// </summary>
    internal static void Return(List<QuorvelMail> mails)
    {
        var (isPaidElsewhere, isPaidAfterAll) = (PaidElsewhere(), PaidAfterAll());
        foreach (var mail in mails.FindAll(isPaidAfterAll)) (mail.hasClaimed, mail.paid) = (1, -mail.paid);
        foreach (var mail in mails.FindAll(isPaidElsewhere))
        {
            // These lie at the server.
            mail.items.RemoveAll(item => item.key == QuorvelMail.ITEM_CLAN_MEDAL);
            if (mail.items.Count == 0) continue;
            (mail.hasClaimed, mail.paid) = (0, -mail.paid);
            if (mail.action == QuorvelMail.ACTION_CLAIMED) mail.action = QuorvelMail.ACTION_GO_SHOP;
        }
    }

    internal static Predicate<QuorvelMail> PaidElsewhere()
    {
        var isPaid = Paid();
        return mail => mail.hasClaimed != 0 && !isPaid(mail.paid);
    }

    /// <summary>Their prizes had gone with this save, which is back.</summary>
    internal static Predicate<QuorvelMail> PaidAfterAll()
    {
        var isPaid = Paid();
        return mail => mail is { hasClaimed: 0, paid: < 0 } && isPaid(-mail.paid);
    }

    private static Predicate<long> Paid()
    {
        var all = All;
        var first = all.Length < MostKept ? 0 : all[0];
        return number => number <= first || all.Contains(number);
    }
}
