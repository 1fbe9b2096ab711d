namespace Quorvel.Game.Social;

/// <summary>The mails that this machine keeps, the newest first.</summary>
public sealed class DataJsonMail
{
    public static readonly News<DataJsonMail> News = new(nameof(EventName.LoadMailBox.LoadedMailBox));

    /// <summary>Under this and its id a mail's prize is asked for.</summary>
    public const string Claims = "mail ";

    private const int MostKept = 200;

    public List<QuorvelMail> listQuorvelMail = [];

    public static DataJsonMail Stored => ToJsonObject(CachePvp.QuorvelMailJson);

    public static DataJsonMail ToJsonObject(string text)
    {
        try { return text.Length == 0 ? new() : System.Text.Json.JsonSerializer.Deserialize<DataJsonMail>(text, Wire.Options) ?? new(); }
        catch (System.Text.Json.JsonException e)
        {
            Log.Warn($"The kept mails cannot be read: {e.Message}");
            return new();
        }
    }

    public static DataJsonMail Change(Action<List<QuorvelMail>> change)
    {
        var mails = Stored;
        change(mails.listQuorvelMail);
        ClaimedPrizes.Note(mails.listQuorvelMail);
        // They travel with the save, and the server takes only so much. A prize never makes room.
        var settled = mails.listQuorvelMail.Skip(MostKept).Where(mail => mail.hasClaimed != 0 || mail.items.Count == 0).ToHashSet();
        mails.listQuorvelMail.RemoveAll(settled.Contains);
        CachePvp.QuorvelMailJson = mails.ToJson();
        return mails;
    }

    /// <summary>
    /// Another save of the same player takes this one's place, inside that write. The server only says that a prize is his, and only once: its letter has to be
    /// there too.
    /// </summary>
    internal static void Outlast(Action change)
    {
        var mine = Stored.listQuorvelMail;
        change();
        var isPaidElsewhere = PaidLetters.PaidElsewhere();
        mine.RemoveAll(mail => !isPaidElsewhere(mail) && (mail.hasClaimed != 0 || !OpenRequests.IsOpen(Claims + mail.id)));
        if (mine.Count == 0) return;
        Change(kept =>
        {
            kept.RemoveAll(old => old.hasClaimed == 0 && mine.Exists(mail => mail.id == old.id && isPaidElsewhere(mail)));
            kept.InsertRange(0, mine.FindAll(mail => !kept.Exists(other => other.id == mail.id)));
            PaidLetters.Return(kept);
        });
    }

    /// <summary>This server's letters have met a save that may lack some of their prizes, or has some that another lacked.</summary>
    internal static void ReturnPrizes()
    {
        var mails = Stored.listQuorvelMail;
        if (mails.Exists(PaidLetters.PaidElsewhere()) || mails.Exists(PaidLetters.PaidAfterAll())) Change(PaidLetters.Return);
    }

    public string ToJson()
    {
        CachePvp.NeedReloadMailBox = true;
        return System.Text.Json.JsonSerializer.Serialize(this, Wire.Options);
    }

    public void Announce(SCMessage? batch = null) => Messages.Send(News, this, batch);
}
