/*
 * Keeps the record of the gift lists: its clocks, the gifts, and the level each list has reached.
 * Set merges what the server sends with the local record, and Init, which needs a record, starts
 * the two countdowns and announces the event. A purchase calls SetLevelPack and then Send, which
 * saves, reports to the server and tells the screens. The screens hear the clocks through the two
 * callbacks.
 */
using Simple;

namespace Quorvel.Game.Events;

/// <summary>Three lists of gifts, taken one after the other. The last three of a list come round for ever.</summary>
[Highlight(HighlightContentType.CyberMonday, "highlight_cyber_monday", "gift_cyber")]
public sealed class WrapperBlackFriday : IEWrapper, IBubbleItem<EventBubble>
{
    /// <summary>
    /// Both the number of gifts on show and the length of the loop at the end of a list, so a list
    /// needs at least three gifts.
    /// </summary>
    public const int Shown = 3;

    /// <summary>
    /// Filled by SetLevelPack and emptied by Send, so the two calls belong together.
    /// </summary>
    private string action = "", message = "";

    public BlackFriday? info { get; private set; } = StoredJson.Read<BlackFriday>(nameof(WrapperBlackFriday), AntiCheat.GetString(nameof(WrapperBlackFriday)));

    public Action<long>? OnEndEvent { get; set; }

    public Action<long>? OnWaitingStartCallBack { get; set; }

    /// <summary>
    /// The wait for the start is tested before the end clock, which may already be running by then.
    /// </summary>
    public EventState State =>
        info == null ? EventState.Ended : OnWaitingStart ? EventState.ComingSoon : info.remainTimeEndEvent > 0 ? EventState.InEvent : EventState.Ended;

    /// <summary>
    /// Looks at the end clock alone, so it can be true before the start as well; OnWaitingStart
    /// tells the two apart.
    /// </summary>
    public bool Available => info is { remainTimeEndEvent: > 0 };

    public bool OnWaitingStart => info is { timeStart: > 0 };

    public bool isShowBubble => true;

    /// <summary>The lists whose next gift is free.</summary>
    public int Notices =>
        OnWaitingStart || !NetworkUtil.HasServer ? 0
            : info?.blackPack.Zip(info.levelPack).Count(list => list.First.ElementAtOrDefault(list.Second)?.productId == "") ?? 0;

    /// <summary>The places of the gifts that a list of so many shows at a level.</summary>
    public static int[] PlacesAt(int level, int count) => [.. Enumerable.Range(level, Shown).Select(place => place < count ? place : place - Shown)];

    /// <summary>Times and lists are always the server's: a kept record would show what is no longer sold.</summary>
    public void Set(BlackFriday server)
    {
        this.OpensFromHighlights(() => HomeWays.Replace(nameof(PopupEvent_BlackFriday), canBack: false));
        // Read and then cleared, so that the force applies to this merge and is not stored with
        // the record.
        var isForced = server.forceUpdate;
        server.forceUpdate = false;
        // When the local record wins, its levels and sequence stay, but clocks and gifts are still
        // taken from the server, and the result is sent back.
        if (MergeRule.WhenAhead.KeepsLocal(info == null ? null : new(info.eventId, info.sequence, $"{info.code}"),
            new(server.eventId, server.sequence, $"{server.code}"), isForced))
        {
            (info!.remainTimeEndEvent, info.timeStart, info.blackPack) = (server.remainTimeEndEvent, server.timeStart, server.blackPack);
            new CSUpdateBlackFriday(info, "sync_data", "sync data").Send(false);
        }
        else
        {
            info = server;
        }

        // Lists without a level start at 0: two levels for three lists become three. Surplus
        // levels are not cut off.
        if (info.levelPack.Length < info.blackPack.Count) info.levelPack = [.. info.levelPack, .. new int[info.blackPack.Count - info.levelPack.Length]];
        SaveOnClient();
    }

    public void Init()
    {
        Count(CountDownType.BlackFriday, info!.remainTimeEndEvent, left =>
        {
            // Written back at each tick, since State and Available are worked out from it.
            info.remainTimeEndEvent = left;
            OnEndEvent?.Invoke(left);
            if (left > 0) return;
            Messenger.Send(this);
            Messages.Send(LiveEventNews.Closed, this);
        });
        Count(CountDownType.BlackFridayStartIn, info.timeStart, left =>
        {
            info.timeStart = left;
            OnWaitingStartCallBack?.Invoke(left);
        });
        Messages.Send(LiveEventNews.Opened, this);
    }

    /// <summary>Prepares the change; <see cref="Send"/> saves and tells it.</summary>
    public WrapperBlackFriday SetLevelPack(int index, int level)
    {
        var count = info!.blackPack[index].Count;
        message = $"levelPack[{index}] from {info.levelPack[index]} to ";
        // Past the end the list goes back three places: with ten gifts, level 10 becomes 7, so 7,
        // 8 and 9 repeat. The message has taken the old level before this line replaces it.
        info.levelPack[index] = level < count ? level : count - Shown;
        (action, message) = ("update_level_pack", message + info.levelPack[index]);
        return this;
    }

    public void Send()
    {
        // Raised first, so that the saved record and the one sent carry the same number.
        info!.sequence++;
        SaveOnClient();
        new CSUpdateBlackFriday(info, action, $"[black friday]{message}").Send(false);
        (action, message) = ("", "");
        // Comes last, so listeners find the new level already stored.
        Messenger.Send(this);
    }

    public void SaveOnClient() => AntiCheat.SetString(nameof(WrapperBlackFriday), StoredJson.Write(info!));

    public void Handle(EventBubble bubble) => bubble.Show("UI5_Home_IconPack_CyberMonday", OpenPopup);

    public void Subscribe(IRoot root, EventSubscriber subscriber) => root.Place<UIEBlackFriday>(subscriber, this, "", OpenPopup);

    public void UnSubscribe(IRoot root) => root.Remove<UIEBlackFriday>();

    private static void Count(CountDownType kind, long seconds, Action<long> tick)
    {
        TimeCountdownManager.Instance.InitCountDown(kind, seconds);
        // A clock with nothing left gets no handler, so its tick is not called at zero on the
        // start. A running one passes its last tick on before it is removed.
        TimeCountdownManager.Instance.AddCountDown(kind, seconds < 1 ? null : left =>
        {
            tick(left);
            if (left < 1) TimeCountdownManager.Instance.RemoveCountdown(kind);
        });
    }

    private void OpenPopup() => this.OpenPopupEvent<PopupEvent_BlackFriday>();
}
