namespace Quorvel.Game.Social;

/// <summary>Pays what a kept mail carries: once, in one write with its mark, whether or not a row shows it. What cannot be paid yet stays in it.</summary>
public static class MailPrizes
{
    private static readonly PerRun<Batch?> _batch = new(() => null);

    /// <summary>Of letters that are claimed at once, some have no answer yet.</summary>
    public static bool AreAwaited => _batch.Value != null;

    public static string? FindWhyMailWithId(string? id) => Find(id)?.why;

    /// <summary>The server has agreed.</summary>
    public static bool SetClaimedQuorvelMailWithId(string? id) =>
        Pay(id, QuorvelMail.ACTION_CLAIMED, PelloGeneralExtension.GetSourceSinkMail(FindWhyMailWithId(id)), FindWhyMailWithId(id) ?? "");

    /// <summary>Gifts behind a link or the shop's button need nobody's word.</summary>
    public static bool SetReceivedQuorvelMailWithId(string? id) => Find(id) is { items.Count: > 0 } && Pay(id, null, Why_SourceSink.Mail, "");

    /// <summary>Its prize only waits to be taken. A link has to be followed first.</summary>
    public static bool IsClaimable(QuorvelMail mail) => mail.HasGift() && mail.action != QuorvelMail.ACTION_GO_URL && !SCClaimMail.IsAsked(mail.id);

    /// <summary>What they pay is shown together, when the server has answered for each.</summary>
    public static void ClaimAll()
    {
        var mails = DataJsonMail.Stored.listQuorvelMail.FindAll(IsClaimable);
        (_batch.Value ??= new([], [])).Asked.UnionWith(mails.Where(mail => mail.action == QuorvelMail.ACTION_CLAIM).Select(mail => mail.id));
        // In one write, or each would wait for the disk.
        Prefs.Together(() => mails.FindAll(mail => mail.action == QuorvelMail.ACTION_CLAIM).ForEach(mail => SCClaimMail.Ask(mail.id)));
        foreach (var mail in mails.Where(mail => mail.action != QuorvelMail.ACTION_CLAIM)) _ = SetReceivedQuorvelMailWithId(mail.id);
        Answered(null);
    }

    internal static void Answered(string? id)
    {
        if (_batch.Value is not { } batch) return;
        _ = batch.Asked.Remove(id ?? "");
        if (batch.Asked.Count > 0) return;
        _batch.Value = null;
        var (counted, others) = (batch.Got.OfType<RewardInfo>(), batch.Got.Where(reward => reward is not RewardInfo));
        var sums = counted.GroupBy(reward => (reward.rs, reward.dt))
            .Select(same => new RewardInfo(same.Key.rs, int.CreateSaturating(same.Sum(reward => (long)reward.ra)), same.Key.dt));
        _ = RewardDesk.Claim([.. others, .. sums], Why_SourceSink.Mail, Where_SourceSink.Mail, isAutoClaim: false);
    }

    private static QuorvelMail? Find(string? id) => DataJsonMail.Stored.listQuorvelMail.Find(mail => mail.id == id);

    private static bool Pay(string? id, int? action, Why_SourceSink why, string detail)
    {
        if (Find(id) is not { hasClaimed: 0 } owed) return false;
        var isPaid = true;
        Prefs.Together(() =>
        {
            Mark(id, 1, action);
            if (owed.items.Count == 0) return;
            isPaid = Grant(owed.items.ConvertAll(item => new KeyValueItem(item.key, item.value, item.item ?? "")), why, detail);
            // Its event does not run, or this game has no such goods. The server agrees only once: from now on the mail is a gift that needs nobody's word.
            if (!isPaid) Mark(id, 0, action == null ? null : QuorvelMail.ACTION_GO_SHOP);
        });
        if (!isPaid) Notifier.Tell(ScriptLocalization.msg_not_available_yet, false);
        return isPaid;
    }

    private static bool Grant(List<KeyValueItem> items, Why_SourceSink why, string detail)
    {
        if (_batch.Value is not { } batch) return RewardDesk.Claim(items, why, Where_SourceSink.Mail, detail);
        var got = new BaseCollector().Claim(items, typeof(MailPrizes), Where_SourceSink.Mail, why, detail);
        batch.Got.AddRange(got);
        return got.Count > 0;
    }

    private static void Mark(string? id, int hasClaimed, int? action) => DataJsonMail.Change(mails =>
        mails.FindAll(mail => mail.id == id).ForEach(mail => (mail.hasClaimed, mail.action) = (hasClaimed, action ?? mail.action)));

    /// <summary>Mails that are claimed at once: those whose answer is still to come, and what the others have paid.</summary>
    private sealed record Batch(HashSet<string> Asked, List<IReward> Got);
}

public sealed class CSMail : CSMessage
{
    public override string GetEvent() => Net.Events.QUORVEL_MAIL;
}

/// <summary>New mails; one that is kept already stays as it is.</summary>
public sealed class SCMail : SCMessage
{
    public const int Pushed = 1;

    private const string Topic = SCClaimMail.Topics + "box";

    private static readonly PerRun<string> AskedOn = new(() => "");

    public List<QuorvelMail>? listMailbox;
    public int type;

    /// <summary>Until the mails have come: the server sends each one once.</summary>
    public static void Ask()
    {
        AskedOn.Value = Handshake.Session;
        OpenRequests.Ask(Topic, new CSMail());
    }

    public override string GetEvent() => Net.Events.QUORVEL_MAIL;

    public override void OnData()
    {
        if (listMailbox == null) return;
        var batch = listMailbox.OfType<QuorvelMail>().DistinctBy(mail => mail.id).ToList();
        foreach (var mail in batch) (mail.clanId, mail.items) = (mail.player?.playerClan?.id ?? mail.clanId, [.. (mail.items ?? []).OfType<KeyValueItem>()]);
        var had = ClaimedPrizes.Among(batch);
        Prefs.Together(() =>
        {
            if (type != Pushed) OpenRequests.Close(Topic);
            DataJsonMail.Change(kept =>
            {
                // Another server, or one whose store was lost, counts its mails from the start. What could not be paid yet stays in the first letter.
                kept.RemoveAll(old => batch.Exists(mail => mail.id == old.id && mail.eventTime != old.eventTime
                    && !(mail.prize == old.prize && had.Contains(mail))));
                batch.RemoveAll(had.Contains);
                kept.InsertRange(0, batch.FindAll(mail => !kept.Exists(old => old.id == mail.id)));
            });
            // Nothing is paid here. The server has lost its own part of it, such as clan medals.
            foreach (var mail in had) SCClaimMail.Ask(mail.id);
        });
        if (type == Pushed) CachePvp.NewMailNumberForce = batch.Count;
        // What was asked on an earlier line does not bring what this one has counted.
        else if (AskedOn.Value == Handshake.Session) CachePvp.NewMailNumber = 0;
        DataJsonMail.Stored.Announce(this);
        Messages.Send(MessageID.ON_LINK_LUNAR_MAIL);
    }
}

public sealed class CSClaimMail(string id) : CSMessage
{
    public string id = id;

    public override string GetEvent() => Net.Events.QUORVEL_CLAIM_MAIL;
}

public sealed class SCClaimMail : SCMessage
{
    public static readonly News<string?> Claimed = new(nameof(EventName.LoadMailBox.ClaimMailBox));

    /// <summary>Sent with the id of a mail whose claim was refused.</summary>
    public static readonly News<string?> Refused = new("M_OnClaimMailRefused");

    internal const string Topics = "mail ";

    public string? id;

    /// <summary>Until the server has answered: it pays a mail once, whether or not the game hears of it.</summary>
    public static void Ask(string id) => OpenRequests.Ask(Topics + id, new CSClaimMail(id));

    public static bool IsAsked(string id) => OpenRequests.IsOpen(Topics + id);

    public override string GetEvent() => Net.Events.QUORVEL_CLAIM_MAIL;

    public override void OnData()
    {
        Prefs.Together(() =>
        {
            OpenRequests.Close(Topics + id);
            if (status == SUCCESS) MailPrizes.SetClaimedQuorvelMailWithId(id);
        });
        // The answer may come on the next line, with the mailbox closed.
        CachePvp.NewMailNumberForce = Math.Min(CachePvp.NewMailNumberForce, PopupMailBox.Unclaimed);
        MailPrizes.Answered(id);
        if (status == SUCCESS)
        {
            Messages.Send(Claimed, id);
            return;
        }
        Log.Info("Claim mail failed!");
        Notifier.Tell(ScriptLocalization.notifi_claimed_reward, true);
        Messages.Send(Refused, id);
    }
}

/// <summary>The player writes to the makers.</summary>
public sealed class CSMailToServer(string content) : CSMessage
{
    public string content = content;

    public override string GetEvent() => Net.Events.MAIL_TO_SERVER;
}

/// <summary>Whether the letter was taken.</summary>
public sealed class SCMailToServer : SocialAnswer
{
    public static readonly News<SCMailToServer> News = new(Net.Events.MAIL_TO_SERVER);

    public override string GetEvent() => Net.Events.MAIL_TO_SERVER;

    public override void OnData()
    {
        if (status == SUCCESS) Notifier.Tell(ScriptLocalization.msg_thank_send_mail, true, 3);
        else TellRefusal();
        Messages.Send(News, this);
    }
}
