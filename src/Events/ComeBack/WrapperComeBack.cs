/*
 * Keeps one welcome-back offer per kind, merges it with the server's record and reports local
 * changes. SCEventComeBack finds or creates the offer, loads the saved copy with OnInitialize and
 * then merges with Sync, which also starts the countdown. Claims and purchases pass through Count,
 * and a new day through Tick; both call SaveAndSend, which raises the sequence, and then Announce,
 * which lets listening panels repaint.
 */
using System.Text;
using Simple;

namespace Quorvel.Game.Events;

/// <summary>The server's word that the player is welcome back.</summary>
public sealed class SCEventComeBack : SCMessage
{
    public ComeBack client;
    public int type;

    public override string GetEvent() => Net.Events.COME_BACK_EVENT;

    public override void OnData()
    {
        if (status != SUCCESS) return;
        SetClock();
        var kind = (define.come_back_event_type)type;
        Center.Instance.By($"{kind}").GetOrCreate<WrapperComeBack>(out var gifts);
        // This runs for every successful message, not only the first, so a change to client that
        // was not saved is overwritten by the stored copy.
        gifts!.OnInitialize(kind);
        gifts.Sync(client);
    }
}

/// <summary>The whole record after a change, and what changed in words.</summary>
public sealed class CSEventComebackUpdate(ComeBack client, int type, string action) : CSMessage, IEventUpdate
{
    public ComeBack client = client;
    public int type = type;
    public string action = action;

    public override string GetEvent() => Net.Events.COME_BACK_EVENT_UPDATE;
}

/// <summary>An offer to a player who has been away: a gift on each of three days, and packs of gems. Each kind has its own.</summary>
public sealed class WrapperComeBack : IReConnect
{
    public const int Days = 3, DaysAway = 21;

    private const int SequenceOfStranger = -2;

    private readonly StringBuilder builder = new();

    /// <summary>The working copy; there from the first merge on.</summary>
    public ObscuredComeBack client { get; private set; } = null!;

    public define.come_back_event_type type { get; private set; }

    /// <summary>
    /// In seconds, as of the last Sync or Tick; it does not run down between them.
    /// </summary>
    public long timeRemain { get; private set; }

    public ComeBack Client => client;

    private string SaveKey => $"{nameof(ComeBack)}{type}";

    public static WrapperComeBack? Of(define.come_back_event_type kind)
    {
        Center.Instance.By($"{kind}").Get<WrapperComeBack>(out var offer);
        return offer;
    }

    /// <summary>What a player is told who was never away.</summary>
    public static void TellStranger() => PopupRegistry.Current?.GetPopup<PopupNotice>()?.ShowPopup2()
        .SetContent("", ScriptLocalization.des_comeback.Replace("%{day}", $"{DaysAway}")).SetBtnOK(null, autoClose: true);

    public void OnInitialize(define.come_back_event_type kind)
    {
        // SaveKey is built from type, so type has to be set before the saved copy is read.
        type = kind;
        if (StoredJson.ReadValue<ComeBack>(SaveKey, AntiCheat.GetString(SaveKey)) is { } saved) client = saved;
    }

    /// <summary>Of two equal copies the server's is taken.</summary>
    public void Sync(ComeBack server)
    {
        if (MergeRule.WhenAhead.KeepsLocal(client == null ? null : new(client.id, client.sequence, client.code), new(server.id, server.sequence, server.code),
            server.foreUpdate))
        {
            // The local progress is kept, but the end stays the server's. Sending the record back
            // then tells the server of the local copy.
            client!.timeEnd = server.timeEnd;
            SetMessage("[sync from client]");
            SaveAndSend();
        }
        else
        {
            client = server;
            Save();
        }

        timeRemain = server.timeEnd - TimeServer.totalSeconds;
        if (timeRemain < 1)
        {
            Messages.Send(nameof(EventName.Event.OnEventClosed));
            return;
        }

        // The condition reads client afresh, so a later Sync that moves the end is followed.
        Center.Instance.GetOrCreate<ScheduleManager>()!.AddOverride(GetTag(SeasonEvent.EndLabel), timeRemain,
            _ => client.timeEnd - TimeServer.totalSeconds < 1, _ => Tick());
        Messages.Send(nameof(EventName.Event.OnNewEvent));
        Tick();
    }

    /// <summary>Gifts that can be claimed now.</summary>
    public int OpenGifts => timeRemain < 1 ? 0 : Enumerable.Range(0, Days).Count(day => IsOpen(day) && !IsClaimed(day));

    /// <summary>
    /// Gifts open by day, not by visit: with dayStart 100, day 2 opens once dayCurrent is 102, and
    /// a player who next returns on 105 finds all three open. A dayStart of 0 means the count has
    /// not begun.
    /// </summary>
    public bool IsOpen(int day) => client.dayStart > 0 && client.dayCurrent >= client.dayStart + day;

    public bool IsClaimed(int day) => client.stageLogin![day] > 0;

    public void UpdatePackComeBack(int packIndex) => Count("packTime", client.packTime!, packIndex);

    public void UpdateStageLogin(int packIndexLogin) => Count("stageLogin", client.stageLogin!, packIndexLogin);

    public void SetMessage(string text) => builder.Append($"[{type}_come_back] {text}\n");

    public void Save() => AntiCheat.SetString(SaveKey, StoredJson.Write(Client));

    public void SaveAndSend()
    {
        // Raised before saving, so the stored and the sent copy carry the same number into the
        // next merge.
        client.sequence++;
        Save();
        new CSEventComebackUpdate(client, (int)type, builder.ToString()).Send(false);
        builder.Clear();
    }

    public string GetTag(string label) => $"{nameof(WrapperComeBack)}_{type}_{label}";

    public void OnReConnect()
    {
        if (client == null) return;
        builder.Append("on reconnect");
        // A copy under another code is renumbered: -2 here, then -1 once SaveAndSend has raised
        // it.
        if (client.code != CachePvp.Code) (client.sequence, client.code) = (SequenceOfStranger, CachePvp.Code);
        SaveAndSend();
    }

    private void Count(string name, int[] times, int index)
    {
        // The count itself is raised inside this text, after the old value has been read, so a
        // first claim logs 0 and then 1. Removing the message would remove the count.
        SetMessage($"[{name}[{index} {times[index]} -> {++times[index]}]");
        SaveAndSend();
        Announce();
    }

    private void Announce() => Messenger.Send(this, type);

    private void Tick()
    {
        timeRemain = client.timeEnd - TimeServer.totalSeconds;
        if (timeRemain < 1)
        {
            Announce();
            Messages.Send(nameof(EventName.Event.OnEventClosed));
            return;
        }

        if (!TimeServer.IsNewDay(client.dayCurrent)) return;
        // Set once, on the first new day seen. As dayCurrent then becomes the same day, gift 0
        // opens at once.
        if (client.dayStart < 1) client.dayStart = TimeServer.ToDay;
        client.dayCurrent = TimeServer.ToDay;
        SetMessage("[new day]");
        SaveAndSend();
        Announce();
    }
}
