/*
 * Keeps the season's record on the device and on the server, runs its countdown and missions, and
 * opens its popup from home. OnInitialize loads the saved copy; Initialize then merges it with the
 * server's, starts the countdown and announces the season. A change that goes through Changed is
 * logged, saved, sent and announced, in that order. Lines gathered in builder wait for the next
 * send, which carries them along with the whole record and empties it.
 */
using System.Text;
using Simple;

namespace HuntingSeason;

/// <summary>The hunting season: its record, kept in step with the server, its countdown, its missions, and its icon and bubble at home.</summary>
public sealed partial class WrapperHuntingSeason : IEWrapper, IBubbleItem<EventBubble>, IInject<IContext>, IInitialize, IWrapper<HuntingClient>,
    IMissionReceiver
{
    /// <summary>
    /// The class name is the storage key, so renaming HuntingClient would leave saved records
    /// unread.
    /// </summary>
    private const string SaveKey = nameof(HuntingClient);
    private const int DailyPacks = 4;

    private readonly StringBuilder builder = new();
    private Dictionary<string, int> missionId = [];

    public List<HutingMissionSheetSource> sourceMission { get; } = [.. HutingMissionSheetSource.GetDictionary().Values];

    public IContext Context { get; set; } = Center.Instance;

    /// <summary>The working copy; there from the first merge on.</summary>
    public ObscuredHuntingClient client { get; private set; } = null!;

    public long remainTimeEnd { get; private set; }

    /// <summary>
    /// False until the server's record has come, even with a saved one loaded, since remainTimeEnd
    /// starts at 0.
    /// </summary>
    public bool Available => client != null && remainTimeEnd > 0;

    public EventState State => Available ? EventState.InEvent : EventState.Ended;

    public bool isShowBubble => true;

    public int Notices => Enumerable.Range(0, sourceMission.Count).Count(CanClaim);

    public int Order => 100;

    public static string GetTag(string label) => $"{typeof(WrapperHuntingSeason).FullName}_{label}";

    public void OnInitialize()
    {
        if (StoredJson.Read<HuntingClient>(SaveKey, AntiCheat.GetString(SaveKey)) is { } saved) Adopt(saved);
        // Maps name_id to the index used in progressMission and stageMission; two rows with one
        // name_id would throw.
        missionId = sourceMission.Index().ToDictionary(row => row.Item.name_id, row => row.Index);
    }

    /// <summary>The server's record has come: one of the two copies wins, and the season runs.</summary>
    public void Initialize(HuntingClient server)
    {
        // The device's copy is kept when its sequence is at least the server's: 12 against 10
        // stays and is sent as 13, 12 against 14 gives way. Equality counts too, because
        // ShotBullet saves without raising sequence and its unsent shots would otherwise be lost.
        // Another code or id, or forceUpdate, lets the server win.
        if (client != null && client.code == server.code && client.id == server.id && client.sequence >= server.sequence && !server.forceUpdate)
        {
            SetMessage("[sync from client]");
            SaveAndSend(send: true);
        }
        else
        {
            Adopt(server);
            SaveOnClient();
        }

        remainTimeEnd = server.remainTimeEnd;
        if (remainTimeEnd > 0)
        {
            Context.GetOrCreate<ScheduleManager>(out var schedules);
            schedules!.AddOverride(GetTag("end_in"), remainTimeEnd, left => left < 1, CountDown);
            Messages.Send(LiveEventNews.Opened, this);
        }

        // Runs after the merge, since it writes to the record that won.
        GetNewDay();
        Messenger.Send(this);
    }

    public void Handle(EventBubble bubble) => bubble.Show("UI5_Home_EventLaber_Chicken", OpenPopup);

    public void Subscribe(IRoot root, EventSubscriber subscriber) => root.Place<UIEHunting>(subscriber, this, GetTag("end_in"), OpenPopup);

    public void UnSubscribe(IRoot root) => root.Remove<UIEHunting>();

    public void SetMessage(string message) => builder.Append("[hunting season event] ").Append(message).Append('\n');

    public void SaveOnClient() => AntiCheat.SetString(SaveKey, StoredJson.Write(Twin.Of<HuntingClient>(client)));

    /// <summary>The update leaves at once, so there is no later moment for an action.</summary>
    public void SaveAndSend(bool send, Action? action = null)
    {
        // Raised even when nothing is sent, so that the local copy outranks the server's at the
        // next merge.
        client.sequence++;
        SaveOnClient();
        if (!send)
        {
            builder.Append('\n');
            return;
        }

        new CSUpdateHuntingClient { client = Twin.Of<HuntingClient>(client), action = builder.ToString() }.Send(false);
        builder.Clear();
    }

    /// <summary>Nothing counts after the end.</summary>
    public void AddMission(MissionReport report)
    {
        if (Available) AddMission(report.Key, report.Value);
    }

    public void AddMission(string key, int value)
    {
        if (!missionId.TryGetValue(key, out var index)) return;

        var before = client.progressMission[index];
        // Adds in long and stops at int.MaxValue instead of wrapping to a negative number.
        client.progressMission[index] = int.CreateSaturating((long)before + value);
        Changed($"[ progress mission <{key}>: {before} => {client.progressMission[index]}");
    }

    /// <summary>
    /// Progress is not used up by a claim, so targets count from the start: with 10 and 50, stage 1
    /// needs 50 in all. Stage 2 is past the end and gives false, as does a negative stage, which
    /// the cast to uint makes huge.
    /// </summary>
    public bool CanClaim(int index) =>
        client.stageMission[index] is var stage && (uint)stage < sourceMission[index].list_Quantity.Length
            && client.progressMission[index] >= sourceMission[index].list_Quantity[stage];

    /// <summary>The caller grants the reward.</summary>
    public void ClaimMission(int index, string nameID) =>
        Changed($"[ stage mission <{nameID}:{index}>: {client.stageMission[index]} => {++client.stageMission[index]}");

    /// <summary>
    /// Pads with zeros and never cuts: [3, 1] to length 4 is [3, 1, 0, 0], and null becomes all
    /// zeros.
    /// </summary>
    private static int[] Filled(int[]? counts, int length) => [.. counts ?? [], .. new int[Math.Max(0, length - (counts?.Length ?? 0))]];

    // A record from before a table grew lacks its last rows.
    private void Adopt(HuntingClient record)
    {
        client = Twin.Of<ObscuredHuntingClient>(record);
        (client.packBulletTime, client.packSaleTime) = (Filled(client.packBulletTime, SHOP_KEY.Length), Filled(client.packSaleTime, PACK_KEY.Length));
        (client.progressMission, client.stageMission) = (Filled(client.progressMission, sourceMission.Count),
            Filled(client.stageMission, sourceMission.Count));
        client.exchangeChickenTime = Filled(client.exchangeChickenTime, EXCHANGE_LIMITED_TIME.Length);
        client.bulletTime = Filled(client.bulletTime, NUM_BULLET_TO_GEN_CHICKEN.Length);
    }

    private void GetNewDay()
    {
        if (!TimeServer.IsNewDay(client.day)) return;

        client.day = (int)TimeServer.ToDay;
        // Only the first four counts start over; the later packs keep theirs. The reset is saved
        // now and reaches the server with the next send.
        Array.Clear(client.packBulletTime, 0, DailyPacks);
        SetMessage("[newDay]");
        SaveAndSend(send: false);
        Center.Instance.GetOrCreate<Quest>()!.Add("daily_login", 1, Why_SourceSink.Event_InGame, Where_SourceSink.EndGame);
    }

    private void Changed(string line)
    {
        SetMessage(line);
        SaveAndSend(send: true);
        Messenger.Send(this);
    }

    private void CountDown(long left)
    {
        // Set before the announcement, so that listeners already find Available false.
        remainTimeEnd = left;
        if (left > 0) return;

        Messenger.Send(this);
        Messages.Send(LiveEventNews.Closed, this);
    }

    private void OpenPopup() => this.OpenPopupEvent<PopupHuntingSeason>();
}
