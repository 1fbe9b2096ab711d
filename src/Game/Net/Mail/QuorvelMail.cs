namespace Quorvel.Game.Social;

/// <summary>One mail of the player's mail box, as the server sends it; also knows the pictures of what mails carry.</summary>
public sealed partial class QuorvelMail
{
    public const int ACTION_NOTHING = (int)MailAction.Nothing;
    public const int ACTION_GO_URL = (int)MailAction.GoUrl;
    public const int ACTION_GO_SHOP = (int)MailAction.GoShop;
    public const int ACTION_CLAIM = (int)MailAction.Claim;
    public const int ACTION_CLAIMED = (int)MailAction.Claimed;
    public const int ACTION_CLAN_HOME = (int)MailAction.ClanHome;
    public const int ACTION_CLAN_WAR = (int)MailAction.ClanWar;

    public string id = "";

    /// <summary>Milliseconds since 1970.</summary>
    public long eventTime;

    /// <summary>The sender; none for a mail of the system.</summary>
    public Player? player;

    public long clanId;
    public string message = "";

    /// <summary>For what it is, where there is one such prize: a server whose store came back from a backup sends it again.</summary>
    public string? prize;

    /// <summary>The reason under which its items are claimed.</summary>
    public string? why;

    public string url = "";
    public int action = ACTION_NOTHING;
    public int hasClaimed;

    /// <summary>See <see cref="PaidLetters"/>.</summary>
    [System.Text.Json.Serialization.JsonIgnore(Condition = System.Text.Json.Serialization.JsonIgnoreCondition.WhenWritingDefault)]
    public long paid;

    public int hasConfirm;
    public List<KeyValueItem> items = [];

    /// <summary>Something in it can still be taken.</summary>
    public bool HasGift() => hasClaimed == 0 && items.Count > 0 && action is (ACTION_GO_URL or ACTION_GO_SHOP or ACTION_CLAIM);

    /// <summary>The day it was sent, in UTC.</summary>
    public DateTime Date() => DateTime.UnixEpoch.AddMilliseconds(Math.Clamp(eventTime, 0, DateTimeOffset.MaxValue.ToUnixTimeMilliseconds())).Date;
}
