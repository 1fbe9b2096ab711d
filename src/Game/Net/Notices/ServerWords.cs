namespace Quorvel.Game.Net;

/// <summary>A short word from the server.</summary>
public sealed class SCToastMessage : SCMessage
{
    public override string GetEvent() => Events.TOAST_MESSAGE;

    public override void OnData() => Notifier.Tell(message ?? "", clickSuccess: true);
}

/// <summary>A present with a text and a picture. Number 1 and negative ones were never meant for this game.</summary>
public sealed class SCNotifyMessage : SCMessage
{
    public long id;
    public string? url;
    public string? urlImage;
    public int type;
    public List<PromotionItem> promotionItems = [];

    public override string GetEvent() => Events.NOTIFY_MESSAGE;

    /// <summary>The gift that was shown last, by the name that the server gave it.</summary>
    private static string Gift { get; set; } = "";

    private static string LastTaken { get => AntiCheat.GetString("notice_gift_taken"); set => AntiCheat.SetString("notice_gift_taken", value); }

    public override void OnData()
    {
        if (!ScreenReload.IsHome || id is not (0 or > 1)) return;
        Gift = messageId ?? "";

        // The line broke before the server heard of it.
        if (Gift.Length > 0 && Gift == LastTaken) TellTaken();
        else PopupManager.Instance.ShowNotifyPopup(id, url, message, urlImage, type, promotionItems);
    }

    /// <summary>Inside the gift's own write, so that it is never given twice.</summary>
    public static void Take()
    {
        LastTaken = Gift;
        TellTaken();
    }

    private static void TellTaken() => new CSNotifyClick { ok = PopupNotify.CLICK_OK }.Send(false);
}

public sealed class PromotionItem : IPlainReward
{
    public int itemIndex;
    public int volume;

    IReadOnlyList<IReward> IReward.GrantBy(BaseCollector collector, Type from, Where_SourceSink where, Why_SourceSink why, string detail) =>
        collector.Claim(this, from, where, why, detail);
}

/// <summary>What became of a present: 1 it was taken, 0 it was closed.</summary>
public sealed class CSNotifyClick : CSMessage
{
    public long id;
    public int ok;

    public override string GetEvent() => Events.NOTIFY_CLICK;
}

/// <summary>A new feature was announced.</summary>
public sealed partial class SCNewFeatureNotify : SCMessage
{
    public string? action;
    public string? image;

    public override string GetEvent() => Events.NEW_FEATURE_NOTIFY;

    public override void OnData()
    {
    }
}

/// <summary>The player's answer to the question for a rating.</summary>
public sealed class CSRatingApp : CSMessage
{
    public const int OK = 1;
    public const int CANCEL = 0;

    public int type;

    public override string GetEvent() => Events.RATING_APP;
}

public sealed class SCRatingAppOk : SCMessage
{
    public static readonly News<int> News = new(nameof(EventName.PopupRatingApp.RatingAppOK));

    public int type;

    public override string GetEvent() => Events.RATING_APP_OK;

    public override void OnData() => Messages.Send(News, type);
}

public sealed class CSRating : CSMessage
{
    public int star;

    public override string GetEvent() => Events.STAR_RATE;
}

/// <summary>Which protocol of the duels this game speaks, and where its notices go.</summary>
public sealed class CSClientInfo : CSMessage
{
    public int pvpVersion = CachePvp.PvpVersion;
    public string fcmToken = CachePvp.FcmToken;

    public override string GetEvent() => Events.CS_CLIENT_INFO;
}

public sealed class CSUpdateFirebaseToken : CSMessage
{
    public string? token;

    public override string GetEvent() => Events.FIREBASE_TOKEN;
}
