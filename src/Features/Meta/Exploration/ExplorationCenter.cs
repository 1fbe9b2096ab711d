/*
 * Keeps the client's maps of missions, ships and friends' calls, and the latest points, level and
 * energy, all filled by bus handlers between MessengerSubscrible and MessengerUnSubscrible. One
 * schedule started in OnInitialize counts down the rest of all ships, and each mission under way
 * has its own, named by GetTag. CanBegin and CanHelp judge from this state which ships FreeShips
 * leaves over. Claim sends a request, and OnClaimMission settles the answer, pays it and marks the
 * mission ended.
 */
using Simple;

namespace Exploration;

/// <summary>The game's copy of what the server knows of the player's exploration. It pays a mission when the server has agreed.</summary>
public sealed class ExplorationCenter : IInject<IContext>, IDisposableOnPlay, IInitialize
{
    public const int MAX_LEVEL = 12;

    private const long Forever = 1000000;

    public static readonly (int Open, int Waiting, int Helped, int Denied) REQUEST = (0, 1, 2, 3);

    /// <summary>
    /// The position is the mission id, so the order must stay: id 2 gives "label_earth", and an id
    /// outside 0 to 8 gives an empty name.
    /// </summary>
    private static readonly string[] Planets = ["mercury", "venus", "earth", "mars", "jupiter", "saturn", "uranus", "neptune", "pluto"];

    private readonly BusLines _bus = new();

    private bool init;

    public static ExplorationCenter? Known => Center.Instance.Get<ExplorationCenter>();

    public IContext Context { get; set; } = Center.Instance;

    public bool available { get; set; }

    /// <summary>
    /// Null until the server has told it and again after DisposeOnPlay; CanHelp is then false and
    /// LogPoints stays silent.
    /// </summary>
    public SCExplorationFriendPoint? scFriendPoint { get; private set; }

    public SCExplorationLevel? scLevel { get; private set; }

    public SCExplorationEnergy? scEnergy { get; private set; }

    public int maxInvitation { get; private set; }

    public Dictionary<string, ExplorationInvitation> myInvitations { get; } = [];

    public Dictionary<int, ExplorationMission> mission { get; } = [];

    public Dictionary<int, ExplorationAircraftInfo> aircraftInfo { get; } = [];

    private static ScheduleManager Schedules => Center.Instance.GetOrCreate<ScheduleManager>()!;

    public static string GetTag(int id) => $"prefix_mission_{typeof(ExplorationCenter).FullName}_{id}";

    /// <summary>None unless the mission is under way.</summary>
    public static Schedule? ClockOf(int id) => Schedules.Get(GetTag(id));

    public static string MissionName(int id) => Planets.ElementAtOrDefault(id) is { } planet ? LocalizationManager.GetTranslation("label_" + planet) : "";

    /// <summary>
    /// Two digits, held within 1 to 12: level 0 ends in 01, level 7 in 07, level 15 in 12.
    /// </summary>
    public static string SpriteByLevel(int level) => $"UI5_Exp_Icon_Level_{Math.Clamp(level, 1, MAX_LEVEL):00}";

    public static string GetHelpMessageByStatus(int status) => status switch
    {
        SCMessage.SUCCESS => ScriptLocalization.success,
        SCExplorationHelpInvitation.IVT_MISSION_HAS_BEEN_STARTED => ScriptLocalization.msg_mission_has_been_started,
        SCExplorationHelpInvitation.IVT_MISSION_HAS_NO_AIRCRAFT_IN_SLOT_1 => ScriptLocalization.mission_has_no_aircraft_in_slot_1,
        SCExplorationHelpInvitation.IVT_EXCEEDED_THE_NUMBER => ScriptLocalization.exceeded_the_number,
        SCExplorationHelpInvitation.IVT_YOUR_FRIEND_NOT_ENOUGH_ENERGY => ScriptLocalization.msg_your_friend_not_enough_energy,
        _ => ScriptLocalization.error,
    };

    /// <summary>A mission's own rewards, and what events add to them.</summary>
    public static List<IReward> RewardsOf(ExplorationMission finished) => [.. finished.reward, .. new RewardBonusCenter().AddBonusReward("exploration", -1)];

    /// <summary>A ship's rank as exploration counts it.</summary>
    public static int StarsOf(int ship) => ship == 0 ? 0 : CacheGame.GetZizurShipRank(ship) + 1;

    public void OnInitialize() => Schedules.AddOverride(nameof(ExplorationCenter), Forever, _ => false, Countdown);

    public void DisposeOnPlay()
    {
        // The schedules go first, because their tags are built from the keys that Clear takes
        // away.
        foreach (var id in mission.Keys) Schedules.Remove(GetTag(id));
        (scFriendPoint, scLevel) = (null, null);
        mission.Clear();
        aircraftInfo.Clear();
        myInvitations.Clear();
    }

    /// <summary>Whether the day has a start left, and a mission whose places the player's own ships can fill.</summary>
    public bool CanBegin()
    {
        if (scEnergy is not { energy: > 0 }) return false;

        // Ships already placed in a ready mission are left out, which fits the test below: it asks
        // only about slots that are still empty.
        var ships = FreeShips((_, _) => true).Select(ship => StarsOf(ship.id)).ToArray();
        // Empty slots are sorted by stars, hardest first, and the slot at index i needs more than
        // i ships that are good enough. Slots asking 3 and 1 pass with ships of 3 and 2 stars (1 >
        // 0, 2 > 1), but fail with a single 3-star ship (1 > 1). A ready mission with no empty
        // slot passes at once.
        return mission.Values.Any(planned => planned.IsReady() && planned.starRequire.Where((_, slot) => planned.aircraft[slot] == 0).OrderDescending()
            .Index().All(place => ships.Count(stars => stars >= place.Item) > place.Index));
    }

    /// <summary>Whether the player has not looked at a friend's call yet, and can answer it: with one of the own ships, while the day pays for it.</summary>
    public bool CanHelp() => scFriendPoint is { } points && points.todayPoint + points.oneHelpPoint <= points.todayMaxPoint
        && myInvitations.Values.Any(call => call.aircraft == 0 && !SeenToday.Has(call.key)
            && FreeShips((_, _) => true).Any(ship => StarsOf(ship.id) >= call.starRequire));

    /// <summary>The player's ships that have rested and are in no mission. A friend's ship in the second slot keeps none of them.</summary>
    /// <param name="counts">Whether a mission's slot keeps its ship.</param>
    public IEnumerable<ExplorationAircraftInfo> FreeShips(Func<ExplorationMission, int, bool> counts)
    {
        // With a friend code only the first slot is counted, otherwise the first two. This set is
        // fixed now, while the query returned below runs when the caller enumerates it.
        var inUse = mission.Values.Where(known => known.IsReady() || known.remain > 0)
            .SelectMany(known => known.aircraft.Take(string.IsNullOrEmpty(known.friendCode) ? 2 : 1).Where((_, slot) => counts(known, slot))).ToHashSet();
        return aircraftInfo.Values.Where(ship => CacheGame.GetZizurShipIsUnlocked(ship.id) == 1 && ship.remainTime < 1 && !inUse.Contains(ship.id));
    }

    /// <summary>Before any screen does: those read its maps in their handlers.</summary>
    public void MessengerSubscrible()
    {
        // A second call would attach each handler twice, and help given to a friend would then be
        // logged twice.
        if (init) return;

        init = true;
        _bus.Hear<SCExplorationFriendPoint>(OnFriendPoint).Hear<SCExplorationLevel>(OnExplorationLevel).Hear<SCExplorationEnergy>(OnEnergy)
            .HearMissions(OnExplorationMission).Hear<SCExplorationAircraftInfo>(OnAircraftInfo).Hear<SCExplorationSelectAircraft>(OnSelectAircraft)
            .Hear<SCExplorationMyInvitation>(OnMyInvite).Hear<ExplorationInvitation>(OnMyInvitation)
            .Hear<SCExplorationDeleteInvitation>(OnDeleteInvitation).Hear<SCExplorationHelpInvitation>(OnHelpInvitation);
    }

    public void MessengerUnSubscrible()
    {
        // Only the handlers go; the maps keep their content, and the next MessengerSubscrible can
        // attach again.
        init = false;
        _bus.HangUp();
    }

    /// <summary>
    /// The id as text is the key that OnClaimMission repeats to settle the answer, so both must
    /// build it alike.
    /// </summary>
    public static void Claim(ExplorationMission finished) => OpenClaims.Ask(new CSExplorationClaimMission { missionId = finished.id }, $"{finished.id}");

    /// <summary>The server's clock decides, not the countdown here.</summary>
    public void OnClaimMission(SCExplorationClaimMission answer)
    {
        const Why_SourceSink Why = Why_SourceSink.ExplorationMission;
        IReadOnlyList<IReward> got = [];
        // The mission in the answer comes first, since the map may have been emptied meanwhile.
        // Null means that the claim was refused or the mission is known to neither side.
        var done = answer.claimStatus == SCExplorationClaimMission.Claimed ? answer.mission ?? mission.GetValueOrDefault(answer.missionId) : null;
        var isAnswered = OpenClaims.Settle(answer, $"{answer.missionId}", () =>
        {
            if (done == null) return;
            // Plain reward data is turned into real rewards before the collector gets it; event
            // bonuses and other kinds pass unchanged.
            var rewards = RewardsOf(done).Concat(done.lucky).Select(reward => reward is RewardInfo plain ? HBP_UI_Generator.GetReward(plain) : reward)
                .ToList();
            got = new BaseCollector().Claim(rewards, GetType(), Where_SourceSink.Exploration, Why);
        });
        if (!isAnswered || done == null) return;

        Center.Instance.GetOrCreate<Quest>()!.Add("exploration_a_times", 1, Why_SourceSink.Event_InGame, Where_SourceSink.EndGame);
        // The reward popup appears only if the detail panel still shows this mission; elsewhere a
        // short notice is enough.
        if (Center.Instance.Get<UIExploration_PanelMissionDetail>()?.mission?.id == done.id)
            PopupRegistry.Current?.GetPopup<PopupRewardItem>()?.AutoClaim(false).SetRewards(got).SetWhyWhere(Why, Where_SourceSink.Exploration).ShowPopup();
        else Notifier.Tell(ScriptLocalization.exploration_claimed.Replace("%{name}", MissionName(done.id)), clickSuccess: true);
        // What the map shows there may be the next day's mission by now.
        if (mission.GetValueOrDefault(done.id) is not { status: ExplorationMission.EXPLORING } shown) return;
        // This may be another object than the one paid, so the map's own entry is changed and then
        // sent, for widgets such as the red dot to recalculate.
        shown.status = ExplorationMission.END;
        Messenger.Send(shown, shown.id);
    }

    /// <summary>Only reports a gain or a loss; the balance comes from the server.</summary>
    public void LogPoints(int change, Why_SourceSink why, Where_SourceSink where)
    {
        // With 120 points, a change of -30 is logged as a sink of 30, from 120 to 90.
        if (scFriendPoint is { totalPoint: var before })
            LogServerManager.LogResource(change < 0 ? FlowType_SourceSink.Sink : FlowType_SourceSink.Source, why, where, Currency_SourceSink.CoOpPoint,
                Math.Abs(change), "", before, before + change);
    }

    private void Countdown(long tick)
    {
        // One unit per call whatever the tick says, stopping at 0, where FreeShips counts the ship
        // as rested.
        foreach (var ship in aircraftInfo.Values) ship.remainTime = Math.Max(0, ship.remainTime - 1);
    }

    private void OnFriendPoint(SCExplorationFriendPoint points) => scFriendPoint = points;

    private void OnExplorationLevel(SCExplorationLevel level) => scLevel = level;

    private void OnEnergy(SCExplorationEnergy energy) => scEnergy = energy;

    private void OnExplorationMission(ExplorationMission? changed, int id)
    {
        Log.Info($"[id: {id}] [ status : {changed?.status}]");
        // A null mission means that the planet has none, so its entry goes.
        if (changed == null) mission.Remove(id);
        else mission[id] = changed;

        // The callback below holds this very mission object. A newer one under the same id
        // therefore needs the schedule set anew, or the time left would be written into the old
        // object.
        if (changed?.IsUnderWay() != true) Schedules.Remove(GetTag(id));
        else Schedules.AddOverride(GetTag(id), changed.remain, left => left < 1, left =>
        {
            // The time left is written back because FreeShips reads it. Below 1 the mission is
            // sent once more, so that listeners see it as finished.
            if ((changed.remain = left) < 1) Messenger.Send(changed, id);
        });
    }

    // Types 4 and 5 are no ships of the hangar.
    private void OnAircraftInfo(SCExplorationAircraftInfo ships)
    {
        // Ships are merged by id; those missing from the answer stay as they were.
        foreach (var ship in ships.eai.Where(ship => ship.id is not (4 or 5))) aircraftInfo[ship.id] = ship;
    }

    private void OnSelectAircraft(SCExplorationSelectAircraft placed)
    {
        // The cast turns a negative slot into a huge number, so one comparison rejects both -1 and
        // a slot past the end. The star array must be as long as the aircraft array.
        if (mission.TryGetValue(placed.idMission, out var edited) && (uint)placed.slot < edited.aircraft.Length)
            (edited.aircraft[placed.slot], edited.star[placed.slot]) = (placed.idAircraft, placed.star);
    }

    private void OnMyInvite(SCExplorationMyInvitation list)
    {
        maxInvitation = list.maxInvitation;
        // Each call is merged singly, so one that the list leaves out is not removed here.
        list.invitation.ForEach(OnMyInvitation);
    }

    // A ship can have been lent though the answer to that got lost.
    private void OnMyInvitation(ExplorationInvitation invitation)
    {
        // A call already answered with a ship keeps its object and takes in the news through
        // CopyFrom; an unanswered or unknown one is simply replaced.
        if (myInvitations.GetValueOrDefault(invitation.key) is { aircraft: not 0 } helped) helped.CopyFrom(invitation);
        else myInvitations[invitation.key] = invitation;
    }

    private void OnDeleteInvitation(SCExplorationDeleteInvitation gone) => myInvitations.Remove(gone.invitation.key);

    private void OnHelpInvitation(SCExplorationHelpInvitation help)
    {
        // Stored directly, past the merge above, since this answer is sent on the bus only when
        // the ship was really lent.
        myInvitations[help.invitation.key] = help.invitation;
        // Without known points the amount falls to 0, and LogPoints then writes nothing.
        LogPoints(scFriendPoint?.oneHelpPoint ?? 0, Why_SourceSink.HelpInvtiation, Where_SourceSink.HelpInvtiation);
    }
}
