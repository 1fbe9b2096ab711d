namespace Quorvel.Game.Social;

/// <summary>The player's own latest requests for cards, and who gave to them.</summary>
public sealed partial class PopupDonateInfo : Behaviour
{
    public SceneObject lNoInfo = null!;

    /// <summary>As many as it has rows are shown.</summary>
    public AidHistoryItem[] listWrapperDonate = [];

    private List<ClanDonateData> _logs = [];

    public void OnDonateLog(Message<SCDonateLog> message)
    {
        _logs = [.. (message.Data.logs ?? []).OrderByDescending(log => log.startTime)];
        lNoInfo.Active = _logs.Count == 0;
        Fill(CachePvp.clanInfo?.Everybody());
        // Nobody tells a game who has joined its clan.
        if (_logs.Count > 0) new CSClanMember(CachePvp.clanId).Send(false);
    }

    protected override void OnEnable()
    {
        Listen(SCDonateLog.News, OnDonateLog);
        Listen(ClanNews.ClanMember, message => Fill(message.Data));
        lNoInfo.Active = false;
        _logs = [];
        Fill(null);
        new CSDonateLog(CachePvp.clanId).Send(false);
    }

    private void Fill(IEnumerable<Player>? members)
    {
        var names = (members ?? []).Where(member => member.code != null).DistinctBy(member => member.code)
            .ToDictionary(member => member.code!, member => member.name);
        foreach (var (i, row) in listWrapperDonate.Index()) row.Show(_logs.ElementAtOrDefault(i), names);
    }

    /// <summary>The labels of those who gave to one request.</summary>
    [SettingsGroup]
    public sealed class Contributer
    {
        public List<Label> names = [];

        /// <summary>By name while they are in the clan, else by ID.</summary>
        public void Show(List<string> donors, Dictionary<string, string?> members)
        {
            foreach (var (i, label) in names.Index())
                label.PlainText = i < donors.Count ? $"{i + 1}.{ClanUtil.NameOf(members.GetValueOrDefault(donors[i]), donors[i])}" : "";
        }
    }
}

/// <summary>One past request.</summary>
public sealed class AidHistoryItem : Behaviour
{
    public Label lDate = null!, lStatus = null!, lProgress = null!;
    public Picture sItem = null!;
    public SceneObject nobody = null!, info = null!;
    public PopupDonateInfo.Contributer donors = new();

    public void Show(ClanDonateData? log, Dictionary<string, string?> members)
    {
        Object.Active = log != null;
        if (log == null) return;

        lDate.Text = DateText.Of(DateTime.UnixEpoch.AddMilliseconds(log.startTime)).Replace('/', '-');
        lStatus.Text = log.IsFull ? ScriptLocalization.completed : ScriptLocalization.ongoing;
        (lProgress.Text, sItem.Sprite) = ($"{log.received}/{log.maxCanReceive}", QuorvelMail.GetSpriteName(log.cardType, 1));
        (nobody.Active, info.Active) = (log.received == 0, log.received != 0);
        donors.Show(log.donaters ?? [], members);
    }
}
