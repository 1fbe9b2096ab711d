namespace Quorvel.Game.Social;

/// <summary>Pays what a kept mail carries: once, in one write with its mark, whether or not a row shows it. What cannot be paid yet stays in it.</summary>
public static class MailPrizes
{
    /// <summary>Of "claim all". A step has time for so many, and to a game that lost a line older hosts repeat no more than their last 32 answers.</summary>
    private const int AskedAtOnce = 20;

    /// <summary>Each change of these is a word to the server. They can always be paid, so all letters of one kind pay one sum.</summary>
    private static readonly int[] AddedUp = [QuorvelMail.ITEM_GOLD, QuorvelMail.ITEM_GEM, QuorvelMail.ITEM_ENERGY];

    private static readonly PerRun<Batch?> _batch = new(() => null);

    public static string? FindWhyMailWithId(string? id) => DataJsonMail.Stored.listQuorvelMail.Find(mail => mail.id == id)?.why;

    /// <summary>The server has agreed.</summary>
    public static bool SetClaimedQuorvelMailWithId(string? id) => Pay([id], isClaimed: true);

    /// <summary>Gifts behind a link or the shop's button need nobody's word.</summary>
    public static bool SetReceivedQuorvelMailWithId(string? id) => Pay([id], isClaimed: false);

    /// <summary>Its prize only waits to be taken. A link has to be followed first.</summary>
    public static bool IsClaimable(QuorvelMail mail) => mail.HasGift() && mail.action != QuorvelMail.ACTION_GO_URL && !SCClaimMail.IsAsked(mail.id);

    /// <summary>What they pay is shown together, when the server has answered for each.</summary>
    public static void ClaimAll()
    {
        var mails = DataJsonMail.Stored.listQuorvelMail.FindAll(IsClaimable);
        // What another server was asked is never answered here.
        if (_batch.Value is not { } batch || !batch.Asked.Exists(SCClaimMail.IsAsked)) batch = _batch.Value = new([], [], [], []);
        batch.Left.Clear();
        foreach (var mail in mails.Where(mail => mail.action == QuorvelMail.ACTION_CLAIM)) batch.Left.Enqueue(mail.id);
        _ = Pay(mails.FindAll(mail => mail.action != QuorvelMail.ACTION_CLAIM).ConvertAll(mail => (string?)mail.id), isClaimed: false, batch);
        if (batch.Asked.Count == 0) AskNext(batch);
    }

    /// <summary>Keeps an answer until those that were asked for with it have come too, and pays all in one write. False for a letter claimed alone.</summary>
    internal static bool Collect(string? id, bool isGranted)
    {
        if (id == null || _batch.Value is not { } batch || !batch.Asked.Contains(id)) return false;
        batch.Answers[id] = isGranted;
        if (batch.Answers.Count < batch.Asked.Count) return true;
        Prefs.Together(() =>
        {
            batch.Asked.ForEach(SCClaimMail.Close);
            _ = Pay(batch.Asked.FindAll(one => batch.Answers[one]).ConvertAll(one => (string?)one), isClaimed: true, batch);
        });
        var (granted, refused) = (batch.Asked.Find(one => batch.Answers[one]), batch.Asked.Find(one => !batch.Answers[one]));
        batch.Asked.Clear();
        batch.Answers.Clear();
        AskNext(batch);
        if (granted != null) SCClaimMail.Tell(granted, isGranted: true);
        if (refused != null) SCClaimMail.Tell(refused, isGranted: false);
        return true;
    }

    private static void AskNext(Batch batch)
    {
        // Some may have been claimed alone meanwhile.
        var open = batch.Left.Count == 0 ? [] : DataJsonMail.Stored.listQuorvelMail.FindAll(mail => mail.HasGift()).Select(mail => mail.id).ToHashSet();
        while (batch.Asked.Count < AskedAtOnce && batch.Left.TryDequeue(out var id))
            if (open.Contains(id)) batch.Asked.Add(id);
        // In one write, or each would wait for the disk.
        Prefs.Together(() => batch.Asked.ForEach(SCClaimMail.Ask));
        if (batch.Asked.Count > 0) return;
        _batch.Value = null;
        var (counted, others) = (batch.Got.OfType<RewardInfo>(), batch.Got.Where(reward => reward is not RewardInfo));
        var sums = counted.GroupBy(reward => (reward.rs, reward.dt))
            .Select(same => new RewardInfo(same.Key.rs, int.CreateSaturating(same.Sum(reward => (long)reward.ra)), same.Key.dt));
        _ = RewardDesk.Claim([.. others, .. sums], Why_SourceSink.Mail, Where_SourceSink.Mail, isAutoClaim: false);
    }

    /// <returns>False when there was nothing to pay, or some of it cannot be paid yet.</returns>
    private static bool Pay(List<string?> ids, bool isClaimed, Batch? batch = null)
    {
        var owed = DataJsonMail.Stored.listQuorvelMail.FindAll(mail => mail.hasClaimed == 0 && (isClaimed || mail.items.Count > 0) && ids.Contains(mail.id));
        if (owed.Count == 0) return false;
        var unpaid = new HashSet<string>();
        Prefs.Together(() =>
        {
            Mark(owed, mail => (1, isClaimed ? QuorvelMail.ACTION_CLAIMED : mail.action));
            var gifts = owed.FindAll(mail => mail.items.Count > 0);
            unpaid = batch == null ? [.. gifts.Where(mail => !Grant(mail, isClaimed)).Select(mail => mail.id)] : GrantTogether(batch, gifts, isClaimed);
            // Its event does not run, or this game has no such goods. The server agrees only once: from now on the mail is a gift that needs nobody's word.
            if (unpaid.Count > 0) Mark(owed.FindAll(mail => unpaid.Contains(mail.id)), mail => (0, isClaimed ? QuorvelMail.ACTION_GO_SHOP : mail.action));
        });
        if (unpaid.Count > 0) Notifier.Tell(ScriptLocalization.msg_not_available_yet, false);
        return unpaid.Count == 0;
    }

    private static bool Grant(QuorvelMail mail, bool isClaimed)
    {
        var (why, detail) = ReasonOf(mail, isClaimed);
        return RewardDesk.Claim(mail.items.ConvertAll(Given), why, Where_SourceSink.Mail, detail);
    }

    /// <summary>The server hears of all of them once.</summary>
    /// <returns>Those of which nothing can be paid yet.</returns>
    private static HashSet<string> GrantTogether(Batch batch, List<QuorvelMail> mails, bool isClaimed)
    {
        var unpaid = new HashSet<string>();
        BaseCollector.isUpdatePlayer = false;
        try { LogServerManager.AddUp(Grant); }
        finally { BaseCollector.isUpdatePlayer = true; }
        _ = new BaseCollector().Claim([], typeof(MailPrizes), Where_SourceSink.Mail, Why_SourceSink.Mail);
        return unpaid;

        void Grant()
        {
            foreach (var same in mails.GroupBy(mail => ReasonOf(mail, isClaimed)))
            {
                foreach (var mail in same)
                {
                    var others = mail.items.FindAll(item => !IsAddedUp(item));
                    if (!Claim(others.ConvertAll(Given), same.Key) && others.Count == mail.items.Count) _ = unpaid.Add(mail.id);
                }
                _ = Claim([.. same.SelectMany(mail => mail.items).Where(IsAddedUp)
                    .GroupBy(item => item.key, (key, items) => new KeyValueItem(key, int.CreateSaturating(items.Sum(item => (long)item.value))))], same.Key);
            }
        }

        bool Claim(List<KeyValueItem> items, (Why_SourceSink Why, string Detail) reason)
        {
            if (items.Count == 0) return false;
            var got = new BaseCollector().Claim(items, typeof(MailPrizes), Where_SourceSink.Mail, reason.Why, reason.Detail);
            batch.Got.AddRange(got);
            return got.Count > 0;
        }
    }

    private static bool IsAddedUp(KeyValueItem item) => item.value > 0 && AddedUp.Contains(item.key);

    private static KeyValueItem Given(KeyValueItem item) => new(item.key, item.value, item.item ?? "");

    private static (Why_SourceSink Why, string Detail) ReasonOf(QuorvelMail mail, bool isClaimed) =>
        isClaimed ? (PelloGeneralExtension.GetSourceSinkMail(mail.why), mail.why ?? "") : (Why_SourceSink.Mail, "");

    private static void Mark(List<QuorvelMail> meant, Func<QuorvelMail, (int HasClaimed, int Action)> how)
    {
        var ids = meant.Select(mail => mail.id).ToHashSet();
        DataJsonMail.Change(mails =>
        {
            var marked = mails.FindAll(mail => ids.Contains(mail.id));
            marked.ForEach(mail => (mail.hasClaimed, mail.action) = how(mail));
            PaidLetters.Note(marked.FindAll(mail => mail.hasClaimed != 0 && mail.items.Count > 0));
        });
    }

    /// <summary>Mails that are claimed at once: those that are to be asked for, those that were, their answers so far, and what all have paid.</summary>
    private sealed record Batch(Queue<string> Left, List<string> Asked, Dictionary<string, bool> Answers, List<IReward> Got);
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

    internal const string Topics = DataJsonMail.Claims;

    public string? id;

    /// <summary>Until the server has answered: it pays a mail once, whether or not the game hears of it.</summary>
    public static void Ask(string id) => OpenRequests.Ask(Topics + id, new CSClaimMail(id));

    public static bool IsAsked(string id) => OpenRequests.IsOpen(Topics + id);

    public override string GetEvent() => Net.Events.QUORVEL_CLAIM_MAIL;

    internal static void Close(string? id) => OpenRequests.Close(Topics + id);

    public override void OnData()
    {
        if (MailPrizes.Collect(id, status == SUCCESS)) return;
        Prefs.Together(() =>
        {
            Close(id);
            if (status == SUCCESS) MailPrizes.SetClaimedQuorvelMailWithId(id);
        });
        Tell(id, status == SUCCESS);
    }

    /// <summary>Once for all that were settled together.</summary>
    internal static void Tell(string? id, bool isGranted)
    {
        // The answer may come on the next line, with the mailbox closed.
        CachePvp.NewMailNumberForce = Math.Min(CachePvp.NewMailNumberForce, PopupMailBox.Unclaimed);
        if (isGranted)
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
