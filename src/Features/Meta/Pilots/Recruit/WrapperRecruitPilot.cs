using System.Text;
using Simple;

namespace Quorvel.Game.Meta;

/// <summary>Recruitment: free recruits and the counters towards great pilots, kept in step with the server.</summary>
public sealed partial class WrapperRecruitPilot : IInject<IContext>, IReConnect
{
    public const string EndOfFeatured = "end_in", NextFree = "end_in_reward";

    /// <summary>The week's, among what the player has taken.</summary>
    public const string Free = "free";

    private const string SaveKey = "RecruitPilotClient", FreeMark = $"{Belongings.Recruit} {Free}";
    private const int DaysPerWeek = 7;

    private readonly StringBuilder _builder = new();
    private ObscuredRecruitPilotClient? _client;
    private int _edition = -1;

    public IContext Context { get; set; } = Center.Instance;

    /// <summary>The working copy; none before the server's first word.</summary>
    public ObscuredRecruitPilotClient? client
    {
        get
        {
            // The save was replaced, or a deal was taken back.
            if (_edition != Prefs.Edition)
                client = StoredJson.Read<RecruitPilotClient>(SaveKey, AntiCheat.GetString(SaveKey)) is { } saved ? (ObscuredRecruitPilotClient)saved : null;
            return _client;
        }
        private set => (_client, _edition) = (value, Prefs.Edition);
    }

    public RecruitPilotServer? server { get; private set; }

    public int NumFree
    {
        get => client?.numRecruitFree ?? 0;
        set
        {
            Counters.numRecruitFree = Math.Max(value, 0);
            SetMessage($"[recruit basic free time remain: {value}]");
            SaveAndSend(send: false);
            Announce();
        }
    }

    /// <summary>The week's free recruit was taken, here or on another server.</summary>
    private bool IsFreeTaken => server is { } week && Belongings.DayOf(FreeMark) - FirstDayOf(week) is >= 0 and < DaysPerWeek;

    private ObscuredRecruitPilotClient Counters => client ??= new();

    public static string GetTag(string label) => $"{nameof(WrapperRecruitPilot)}_{label}";

    /// <summary>The week's free recruit is taken on all servers, inside the write that brings the pilot.</summary>
    internal static void MarkFree() => Belongings.Add(FreeMark);

    /// <summary>This machine's copy wins unless the server's is another one, is further, or is forced.</summary>
    public void Initialize(RecruitPilotClient incoming, RecruitPilotServer? week)
    {
        server = week ?? server;
        var ownWins = client is { } own && own.code == incoming.code && own.id == incoming.id && own.sequence >= incoming.sequence && !incoming.forceUpdate;
        if (!ownWins) client = incoming;
        Counters.forceUpdate = false;
        if (week is { isNewWeek: true }) Counters.numRecruitFree = 1;
        if (IsFreeTaken) Counters.numRecruitFree = 0;
        if (ownWins)
        {
            SetMessage("[sync from client]");
            SaveAndSend(send: true);
        }
        else SaveOnClient();

        if (server is { } known)
        {
            CountDown(EndOfFeatured, known.timeEventAdvanceEnd, left => known.timeEventAdvanceEnd = left);
            CountDown(NextFree, known.timeNextFree, left => known.timeNextFree = left);
        }
        Announce();
    }

    /// <summary>The two clocks may differ by some seconds, so the midnight that is nearest.</summary>
    private static long FirstDayOf(RecruitPilotServer week) =>
        (long)Math.Round((TimeServer.totalSeconds + week.timeNextFree) / (double)TimeServer.SecondsPerDay) - DaysPerWeek;

    public void OnReConnect()
    {
        if (client == null) return;
        SetMessage("[reconnect]");
        // It counts as no change, or it would win over a recruit that the server gave while the line was broken.
        Send();
    }

    public void SetMessage(string line) => _builder.Append(line).Append('\n');

    /// <summary>Lines that are not sent wait for the next that are.</summary>
    public void SaveAndSend(bool send)
    {
        Counters.sequence++;
        SaveOnClient();
        if (send) Send();
        else _builder.Append('\n');
    }

    public void SaveOnClient()
    {
        if (client is { } own) AntiCheat.SetString(SaveKey, StoredJson.Write((RecruitPilotClient)own));
    }

    /// <summary>No red dot for a recruit that the player can't reach yet.</summary>
    public void TellHome()
    {
        if (PilotDeals.AreOpen) HomeOffers.Offer("RecruitPilot");
        HomeOffers.SetDot("FreeRecruit", PilotDeals.AreOpen && NumFree > 0);
    }

    private void Send()
    {
        new CSUpdateRecruitPilot($"[Recruit Pilot] {_builder}", Counters).Send(false);
        _builder.Clear();
    }

    private void Announce()
    {
        TellHome();
        Messenger.Send(this);
        Messages.Send(MessageID.ON_UPDATE_NOTICE_PILOT_RECRUIT);
    }

    private void CountDown(string label, long seconds, Action<long> write)
    {
        Context.GetOrCreate<ScheduleManager>(out var schedules);
        schedules!.AddOverride(GetTag(label), seconds, left => left < 1, left =>
        {
            write(left);
            if (left < 1) Messenger.Send(this);
        });
    }
}
