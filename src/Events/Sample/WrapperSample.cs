/*
 * Keeps one record for the event and lends its parts to three logic objects, for missions,
 * collection pieces and the score track. The constructor gives them their fixed tables and
 * callbacks; the properties hand them the record's current data at each access. A change in any of
 * them ends in Changed, which saves, sends and announces. Claiming a mission also feeds the other
 * two through CountClaim.
 */
using BattlePassSlayer;

namespace Quorvel.Game.Events;

/// <summary>The record of the sample event.</summary>
public sealed class SampleClient : CEvent
{
    /// <summary>
    /// The obscured twin has the same fields under the same names. Keep both lists in step, as the
    /// two conversions turn one class into the other.
    /// </summary>
    public int[] progressMission = [], stageMission = [], progressCollection = [], stageCollection = [];
    public int[][] claimed = [];
    public BPTabInfo track;

    public override OCEvent ToOCEvent() => Twin.Of<ObscuredSampleClient>(this);
}

public sealed class ObscuredSampleClient : OCEvent
{
    public int[] progressMission = [], stageMission = [], progressCollection = [], stageCollection = [];
    public int[][] claimed = [];
    public ObscuredBPTabInfo track = new();

    public override CEvent ToCEvent() => Twin.Of<SampleClient>(this);
}

public sealed class SCSampleEvent : SCEvent<SampleClient, WrapperSample>
{
    public override string GetEvent() => "sample_event";
}

public sealed class CSSampleEvent : CSEvent<SampleClient>
{
    public override string GetEvent() => "sample_event_update";
}

/// <summary>The event to copy from: missions, a collection and two tracks. It runs only with QUORVEL_EVENTS=sample.</summary>
public sealed class WrapperSample : WrapperBase<SampleClient, ObscuredSampleClient, PopupSampleEvent, UIESample, WrapperSample, CSSampleEvent>, IMission,
    ICollectPieces, IBattlePassSlayer
{
    public const string MissionsChanged = "M_OnUpdateSampleMissions";

    private static readonly List<CollectionData> Pictures = [new(4, 3, 10, new(ItemTypeEnum.Gem, 20)), new(4, 1, 5, new(ItemTypeEnum.KeyGolden, 1)),
        new(4, -1, 20, new(ItemTypeEnum.Gold, 3000))];

    /// <summary>
    /// Use these through the properties below, not directly: until a property has run, they have no
    /// data from the record.
    /// </summary>
    private readonly MissionEventWrapper _missions;
    private readonly CollectionPiecesLogic _pieces;
    private readonly BattlePassSlayerLogic _track;

    public WrapperSample()
    {
        // The numbers after each title are the targets of its stages, so the first two missions
        // have two stages and the gold mission has one.
        _missions = new()
        {
            SetMessage = SetMessage, SaveAndSend = Changed, MessageString = MissionsChanged, ActionWhenClaimMission = CountClaim,
            sourceMission = [Mission("kill_a_enemies", "title_daily_quest_kill_enemies_time", 100, 300),
                Mission("clear_a_campaign_levels", "quest_clear_a_campaign_levels", 1, 3), Mission("spend_a_gold", "quest_spend_a_gold", 5000)],
        };
        _pieces = new()
        {
            SetMessage = SetMessage, SaveAndSend = Changed, IDCollectionWrapper = "Sample", Source = Pictures,
            ListRateCollection = CollectionPiecesLogic.InitRate(Pictures)
        };
        // One tab with three packs and five levels, and three amounts for each level. Level 3
        // gives Energy at 30, 90 and 240; level 4 gives Gem at 40, 120 and 320.
        _track = new()
        {
            SetMessage = SetMessage, SaveAndSend = Changed, KeyPrice = [["Free", "inapp_15usd", "inapp_30usd"]],
            Source =
                [[.. Enumerable.Range(1, 5)
                    .Select(level => new SourceReward(level % 2 == 0 ? "Gem" : "Energy", [10 * level, 30 * level, 80 * level], [], level))]],
        };
    }

    public MissionEventWrapper MissionWrapper
    {
        // Assigned anew at each read, so the logic follows the record even after client or its
        // arrays have been replaced.
        get
        {
            (_missions.ProgressMission, _missions.StageMission) = (client.progressMission, client.stageMission);
            return _missions;
        }
    }

    public CollectionPiecesLogic CollectionPiecesLogic
    {
        get
        {
            (_pieces.ProgressCollection, _pieces.StageCollection) = (client.progressCollection, client.stageCollection);
            return _pieces;
        }
    }

    public BattlePassSlayerLogic BattlePassSlayerLogic
    {
        get
        {
            // The record has a single track, which becomes tab 0; CountClaim and the screens use
            // that index.
            _track.DataBattlePass = [client.track];
            return _track;
        }
    }

    public int OpenMissions => MissionWrapper.MissionNotify.Sum();

    /// <summary>
    /// Counts open missions and track rewards. The collection adds nothing to the number.
    /// </summary>
    public override int Notices => OpenMissions + BattlePassSlayerLogic.BattlePassNotify.Sum();

    protected override string prefix => "sample";

    protected override string nameBubble => "menu_rocket";

    public void Changed() => SaveAndSend(send: true, Announce);

    /// <summary>
    /// Only logs, saves and sends. No progress is set back here, so missions run on across days.
    /// </summary>
    protected override void GetNewDay()
    {
        SetMessage("[newDay]");
        Changed();
    }

    protected override void OnInitComplete() => Announce();

    /// <summary>
    /// Every mission pays the same: 5 Gem and 200 Energy, with names and amounts paired by
    /// position.
    /// </summary>
    private static MissionSheetSource Mission(string key, string term, params int[] targets) => new()
    {
        NAME_ID = key, key_translation = term, list_Quantity = targets, sprite_key = MissionLooks.IconOf(key), list_Reward_String = ["Gem", "Energy"],
        list_Reward_Amount = [5, 200],
    };

    // Each claim is a step on the tracks, and brings a piece.
    private void CountClaim()
    {
        // Passes the sum over all missions, not a single step: stages 2, 1 and 0 give 3.
        BattlePassSlayerLogic.UpdateScoreCurrent(0, client.stageMission.Sum());
        CollectionPiecesLogic.CollectRewardPieces(new("Sample", CollectionPiecesLogic.GetRandomPieceTrueIndex(), 1), Why_SourceSink.Event,
            Where_SourceSink.Event);
    }
}
