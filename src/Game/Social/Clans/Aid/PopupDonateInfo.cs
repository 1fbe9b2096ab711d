/*
 * Shows the player's past card requests, newest first, in a fixed set of rows. Enabling the popup
 * blanks the rows and asks the server; the answer comes back as an event to OnDonateLog, which
 * gives each row its log or null. A row passes the donors' codes on to its Contributer, which
 * looks their names up in the cached clan.
 */
namespace Quorvel.Game.Social;

/// <summary>The player's own latest requests for cards, and who gave to them.</summary>
public sealed class PopupDonateInfo : Behaviour
{
    public SceneObject lNoInfo = null!;

    /// <summary>As many as it has rows are shown.</summary>
    public AidHistoryItem[] listWrapperDonate = [];

    public void OnDonateLog(Message message)
    {
        // An answer without logs, or data of another type, becomes an empty list, which shows the
        // notice and hides the rows.
        var logs = ((message.Data as SCDonateLog)?.logs ?? []).OrderByDescending(log => log.startTime).ToList();
        lNoInfo.Active = logs.Count == 0;
        foreach (var (i, row) in listWrapperDonate.Index()) row.Show(logs.ElementAtOrDefault(i));
    }

    public void OnClickClosePopup() => PopupManager.Instance.HideDonateInfoPopup();

    protected override void OnEnable()
    {
        Listen(nameof(EventName.Clan.DonateLog), OnDonateLog);
        // Hidden until the answer is there, so that waiting does not look like having no requests.
        lNoInfo.Active = false;
        foreach (var row in listWrapperDonate) row.Show(null);
        new CSDonateLog(CachePvp.clanId).Send(false);
    }

    /// <summary>The labels of those who gave to one request.</summary>
    [SettingsGroup]
    public sealed class Contributer
    {
        public List<Label> names = [];

        /// <summary>By name while they are in the clan, else by ID.</summary>
        public void Show(List<string> donors)
        {
            // Labels beyond the last donor are emptied, since rows are used again; donors beyond
            // the last label are left out. The second donor reads "2." and the name.
            foreach (var (i, label) in names.Index()) label.PlainText = i < donors.Count ? $"{i + 1}.{NameOf(donors[i])}" : "";
        }

        private static string NameOf(string code) => ClanUtil.NameOf(CachePvp.clanInfo?.Everybody().FirstOrDefault(member => member.code == code)?.name, code);
    }
}

/// <summary>One past request.</summary>
public sealed class AidHistoryItem : Behaviour
{
    public Label lDate = null!, lStatus = null!, lProgress = null!;
    public Picture sItem = null!;
    public SceneObject nobody = null!, info = null!;
    public PopupDonateInfo.Contributer donors = new();

    public void Show(ClanDonateData? log)
    {
        Object.Active = log != null;
        if (log == null) return;

        lDate.Text = DateText.Of(DateTime.UnixEpoch.AddMilliseconds(log.startTime)).Replace('/', '-');
        lStatus.Text = log.IsFull ? ScriptLocalization.completed : ScriptLocalization.ongoing;
        (lProgress.Text, sItem.Sprite) = ($"{log.received}/{log.maxCanReceive}", QuorvelMail.GetSpriteName(log.cardType, 1));
        (nobody.Active, info.Active) = (log.received == 0, log.received != 0);
        // Runs without donors too, which clears the names of the log shown before.
        donors.Show(log.donaters ?? []);
    }
}
