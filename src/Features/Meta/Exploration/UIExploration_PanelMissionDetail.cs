/*
 * Shows one mission: its slots with start button or countdown while it is ready or under way, and
 * its rewards afterwards. The map sets mission and uiDetail and then calls Track, which draws
 * everything and may join the mission's clock; Clear leaves that clock and has to run before the
 * next Track. Taps on start, claim or a slot only send a request or open a popup. The panel is
 * drawn again when the server answers, through Retrack, or when the map hands it a mission once
 * more.
 */
namespace Exploration;

/// <summary>A slot of a mission.</summary>
public sealed class UIExploration_Aircraft : Behaviour
{
    public SceneObject oLock = null!, oPlus = null!;
    public Picture sAircraft = null!;
    public Label lStar = null!;
    public Button btn = null!;
}

/// <summary>The chosen mission: its slots and its start, its countdown, or what it has brought.</summary>
public sealed class UIExploration_PanelMissionDetail : ExplorationWidget
{
    /// <summary>
    /// With fewer lucky rewards than this the lucky box stays hidden.
    /// </summary>
    private const int LeastLucky = 3;
    /// <summary>
    /// Widths of the arrow: the short one leaves room for a second slot, the long one goes with a
    /// single slot.
    /// </summary>
    private const float ShortArrow = 70, LongArrow = 210;

    public Picture sBg = null!, sArrow = null!, sBgStart = null!, Planet = null!;
    public UIExploration_Aircraft[] uiAircraft = [];
    public SceneObject uiReward = null!, uiMission = null!, btnClaim = null!, uiLucky = null!, uiBase = null!, gStart = null!, gExploring = null!;

    /// <summary>The rewards before the start, after the end, and the lucky ones.</summary>
    public List<UIItemReward> uiIR1 = [], uiIR2 = [], uiIR3 = [];

    public List<SceneObject> uiTick2 = [], uiTick3 = [];
    public Label lRemainExploring = null!, lRemainStart = null!, lMessageInfo = null!, Title = null!;

    private Schedule? _clock;

    public ExplorationMission? mission { get; set; }

    public UIExploration_MissionDetail? uiDetail { get; set; }

    /// <summary>
    /// False also while the center or its energy is not there yet, since a comparison with null is
    /// false.
    /// </summary>
    private static bool HasEnergy => center?.scEnergy?.energy > 0;

    protected override void OnEnable()
    {
        Context.Add(this);
        Bus.Hear<SCExplorationSelectAircraft>(UpdateSlot).Hear<SCExplorationClaimMission>(OnClaim);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Clear();
        Context.Remove<UIExploration_PanelMissionDetail>();
    }

    /// <summary>
    /// Does nothing without a mission. With one, uiDetail must be set too, because the planet's
    /// picture is taken from it.
    /// </summary>
    public void Track()
    {
        if (mission == null) return;

        (Title.Text, Planet.Sprite) = (ExplorationCenter.MissionName(mission.id), uiDetail!.planet.Object.Need<Picture>().Sprite);
        lMessageInfo.Text = mission.aircraft.Length > 1
            ? ScriptLocalization.msg_fill_required_aircrafts_or_call_your_friend : ScriptLocalization.msg_fill_required_aircrafts;
        // The two halves exclude each other: slots for a ready or running mission, the haul for
        // any other state.
        uiReward.Active = !(uiMission.Active = mission.IsReady() || mission.IsUnderWay());
        if (uiMission.Active) ShowSlots(mission);
        else ShowHaul(mission);
        sBg.Sprite = mission.IsClaimable() ? "UI5_Target_BG_2" : "UI5_Target_BG_3";
    }

    /// <summary>
    /// Can be called at any time, also twice or without a clock.
    /// </summary>
    public void Clear()
    {
        _clock?.action -= ExploringCountDown;
        _clock = null;
    }

    public void StartMission()
    {
        // A 0 among the aircraft is an empty slot. The two notices come before the check on
        // presses, and the request is sent only when energy, slots and press all allow it.
        if (!HasEnergy) Notifier.Tell(ScriptLocalization.notifi_not_enough_resources, clickSuccess: false);
        else if (mission!.aircraft.Contains(0)) Notifier.Tell(ScriptLocalization.msg_fill_required_aircrafts, clickSuccess: false);
        else if (Presses.MayAct()) new CSExplorationStartMission { mission = mission }.Send(false);
    }

    public void OnClickClaim()
    {
        if (Presses.MayAct() && mission?.IsClaimable() == true) ExplorationCenter.Claim(mission);
    }

    /// <summary>
    /// Spare widgets are hidden: with three widgets and two rewards the third goes dark. Rewards
    /// beyond the last widget are not shown.
    /// </summary>
    private static void SetReward(List<UIItemReward> widgets, IReadOnlyList<IReward> rewards)
    {
        for (var i = 0; i < widgets.Count; i++)
            if (widgets[i].Object.Active = i < rewards.Count) widgets[i].Show(rewards[i]);
    }

    private void ShowSlots(ExplorationMission shown)
    {
        (gStart.Active, gExploring.Active) = (shown.IsReady(), shown.IsUnderWay());
        // Asks for the same energy and full slots as StartMission. Only the colour changes; a tap
        // on the grey button still gets its notice.
        sBgStart.Sprite = HasEnergy && !shown.aircraft.Contains(0) ? "UI5_Exp_Btn_Yellow" : "UI5_Exp_Btn_Grey";
        SetReward(uiIR1, shown.reward);
        // Views beyond the mission's slots are only hidden. SetSlotAircraft must not run for them,
        // as it indexes the mission's arrays.
        foreach (var (slot, view) in uiAircraft.Index())
            if (view.Object.Active = slot < shown.aircraft.Length) SetSlotAircraft(slot, shown.IsReady(), shown.IsUnderWay(), () => Pick(shown, slot));
        sArrow.Size = sArrow.Size with { X = shown.aircraft.Length > 1 ? ShortArrow : LongArrow };
        (lRemainStart.Text, lRemainExploring.Text) = (shown.totalTime.ToTime("DD:", "hh:mm:ss"), shown.remain.ToTime("DD:", "hh:mm:ss"));
        (_clock = ExplorationCenter.ClockOf(shown.id))?.action += ExploringCountDown;
    }

    private void ShowHaul(ExplorationMission shown)
    {
        // The lucky box needs enough lucky rewards; with it the base box moves aside, without it
        // the base box stands in the middle.
        var (isLucky, isClaimed) = (shown.lucky.Count >= LeastLucky, shown.status == ExplorationMission.END);
        (uiLucky.Active, uiBase.LocalPosition, btnClaim.Active) = (isLucky, new(isLucky ? 160 : 0, 30), shown.IsClaimable());
        SetReward(uiIR2, ExplorationCenter.RewardsOf(shown));
        SetReward(uiIR3, shown.lucky);
        uiTick2.ForEach(tick => tick.Active = isClaimed);
        // These ticks need both, a claim and a lucky box to stand in.
        uiTick3.ForEach(tick => tick.Active = isClaimed && isLucky);
    }

    private void SetSlotAircraft(int index, bool isOpen, bool isExploring, Action onClick)
    {
        var (slot, ship) = (uiAircraft[index], mission!.aircraft[index]);
        (slot.oLock.Active, slot.oPlus.Active, slot.sAircraft.Object.Active) = (isExploring, ship == 0, ship != 0);
        if (ship != 0) slot.sAircraft.Sprite = HangarShelf.Ships.PictureOf(ship, (Rank)(mission.star[index] - 1));
        // A filled slot shows the stars of its ship, an empty one the stars it requires.
        slot.lStar.Number = (ship != 0 ? mission.star : mission.starRequire)[index];
        // The button is kept from one drawing to the next, so without clearing, one tap would also
        // run the actions of earlier drawings.
        slot.btn.Clicked.Clear();
        if (slot.btn.TakesTaps = isOpen) slot.btn.Clicked.Add(onClick);
    }

    /// <summary>
    /// Hands over the ship now in the slot, 0 if none. Only the second slot, index 1, offers to
    /// invite a friend.
    /// </summary>
    private static void Pick(ExplorationMission edited, int slot)
    {
        if (Presses.MayAct())
            PopupRegistry.Current?.GetPopup<Popup_Exploration_SelectAircraft>()?.Set(edited, slot, edited.aircraft[slot], inviteFriend: slot == 1).ShowPopup();
    }

    // At its end the center tells the map, which shows this anew.
    private void ExploringCountDown(long left) => lRemainExploring.Text = left.ToTime("DD:", "hh:mm:ss");

    private void UpdateSlot(SCExplorationSelectAircraft placed) => Retrack();

    private void OnClaim(SCExplorationClaimMission answer)
    {
        // An answer for another mission, or one that did not claim, leaves the panel alone.
        if (answer.missionId == mission?.id && answer.claimStatus == SCExplorationClaimMission.Claimed) Retrack();
    }

    /// <summary>
    /// Clear goes first, or the countdown would be joined twice.
    /// </summary>
    private void Retrack()
    {
        Clear();
        Track();
    }
}
