using System.Text.Json;

namespace Quorvel.Game.Social;

/// <summary>A request for cards, as it stands in a line of the clan's room and in the log.</summary>
public sealed class ClanDonateData
{
    public int cardType, maxCanReceive, received;

    /// <summary>Those of the received cards that their owner has taken already.</summary>
    public int claimed;

    /// <summary>Seconds until its owner may ask again.</summary>
    public long remainTime;

    public List<string>? donaters = [];

    /// <summary>Milliseconds since 1970, UTC.</summary>
    public long startTime;

    internal bool IsFull => received >= maxCanReceive;

    /// <summary>None for other lines, and for those that cannot be read.</summary>
    public static ClanDonateData? In(Chat? line)
    {
        if (line is not { contentType: Chat.CONTENT_TYPE_DONATE, content: { } content }) return null;
        try { return JsonSerializer.Deserialize<ClanDonateData>(content, Wire.Options); }
        catch (JsonException) { return null; }
    }
}

/// <summary>Asks the clan for cards of this item type.</summary>
public sealed class CSDonateRequest(int planeId) : ClanRequest(Net.Events.CLAN_DONATE_REQUEST)
{
    public int planeId = planeId;
}

/// <summary>Gives one card to the request in this line.</summary>
public sealed class CSDonate(string? chatId) : ClanRequest(Net.Events.CLAN_DONATE)
{
    public string? chatId = chatId;
}

/// <summary>Takes the cards that have come so far. It carries the player's code, not the line's id.</summary>
public sealed class CSClaimDonate(string? chatId) : ClanRequest(Net.Events.CLAN_CLAIM_DONATE)
{
    public string? chatId = chatId;
}

public sealed class CSDonateLog(long clanId) : ClanRequest(Net.Events.CLAN_DONATE_LOG)
{
    public long clanId = clanId;
}

public sealed class SCDonateRequest : ClanReply
{
    public const int NOT_JOINED_CLAN = 2, DUPLICATED_REQUEST = 3;

    public int planeId;

    public override string GetEvent() => Net.Events.CLAN_DONATE_REQUEST;

    public override void OnData() => ClanRefusals.Tell(this);
}

/// <summary>The card is gone and the medals are there.</summary>
public sealed class SCDonate : ClanReply
{
    public static readonly News<SCDonate> News = new(nameof(EventName.Clan.SCDonate));

    public const int NOT_EXIST = 2, EXPIRED = 3, FULLY = 4, NOT_ENOUNGH_QUOTA = 5, DUPLICATE = 6;

    private const string Topics = "gift ";

    public string? chatId;
    public int planeId, medal, incrementMedal;

    /// <summary>Their cards are still counted.</summary>
    public static int Unanswered => ClanDeals.CountOf(Topics);

    public static void Ask(string? chatId) => ClanDeals.Ask(TopicOf(chatId), new CSDonate(chatId));

    public override string GetEvent() => Net.Events.CLAN_DONATE;

    public override void OnData()
    {
        Prefs.Together(() =>
        {
            var isOwed = ClanDeals.Close(TopicOf(chatId));
            if (status != SUCCESS) return;
            CachePvp.Medal = medal;
            if (isOwed) AidCard.Of(planeId)?.Add(-1);
        });
        Raise(News, this);
    }

    private static string TopicOf(string? chatId) => Topics + chatId;
}

public sealed class SCClaimDonate : ClanReply
{
    public static readonly News<SCClaimDonate> News = new(nameof(EventName.Clan.ClaimDonate));

    public override string GetEvent() => Net.Events.CLAN_CLAIM_DONATE;

    public override void OnData()
    {
        if (status == SUCCESS) Raise(News, this);
    }
}

/// <summary>The player's own latest requests.</summary>
public sealed class SCDonateLog : ClanReply
{
    public static readonly News<SCDonateLog> News = new(nameof(EventName.Clan.DonateLog));

    public List<ClanDonateData>? logs;

    public override string GetEvent() => Net.Events.CLAN_DONATE_LOG;

    public override void OnData() => RaiseIfFine(News, this);
}

/// <summary>A request in the clan's room is new, has changed or is gone.</summary>
public sealed class SCDonateNotify : ClanReply
{
    public static readonly News<SCDonateNotify> News = new(nameof(EventName.Clan.DonateNotify));

    public const int ACTION_INSERT = 1, ACTION_UPDATE = 2, ACTION_DELETE = 3;

    public string? id;
    public int action;
    public Chat? data;

    public override string GetEvent() => Net.Events.CLAN_DONATE_NOTIFY;

    public override void OnData() => RaiseIfFine(News, this);
}

/// <summary>The game keeps so many of a request's cards: the server sends them until it has heard that.</summary>
public sealed class CSDonateCardQueue(string? chatId, int total) : ClanRequest(Net.Events.CLAN_DONATE_CARD_QUEUE)
{
    public string? chatId = chatId;
    public int total = total;
}

/// <summary>Cards that the clan has given. They may come more than once, and count once.</summary>
public sealed class SCDonateCardQueue : ClanReply
{
    public const string TakenKey = "clan_cards_taken";
    private const int RequestsKept = 8;

    public string? chatId;
    public int cardType, cardAmount;

    /// <summary>All that the request has brought, these included. A server that tells 0 sends each card once.</summary>
    public int total;

    /// <summary>Of the request: another server may have used its id too.</summary>
    public long startTime;

    /// <summary>The player is watching, and needs no popup about it.</summary>
    public bool realTime;

    public override string GetEvent() => Net.Events.CLAN_DONATE_CARD_QUEUE;

    public override void OnData()
    {
        if (status != SUCCESS) return;

        var fresh = Take();
        new CSDonateCardQueue(chatId, total).Send(false);
        if (fresh > 0 && !realTime)
            HomeUIManager.Instance?.EnqueueLate(StartupQueue.Reward,
                new(typeof(PopupReceiveRequest), new ReceiveCardData { cardType = cardType, cardAmound = fresh }));
    }

    /// <summary>Answers how many of them are new.</summary>
    private int Take()
    {
        var (taken, request) = (StoredJson.Read<Dictionary<string, int>>(TakenKey, AntiCheat.GetString(TakenKey)) ?? [], $"{chatId} {startTime}");
        var fresh = total == 0 ? cardAmount : Math.Clamp(total - taken.GetValueOrDefault(request), 0, cardAmount);
        if (fresh == 0) return 0;
        taken[request] = total;
        Prefs.Together(() =>
        {
            AidCard.Of(cardType)?.Add(fresh);
            AntiCheat.SetString(TakenKey, StoredJson.Write(taken.TakeLast(RequestsKept).ToDictionary()));
        });
        return fresh;
    }
}
