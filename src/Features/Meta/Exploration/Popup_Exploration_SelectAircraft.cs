/*
 * Lets the player pick one ship, either for a slot of his own mission or to lend to a friend. A
 * Set overload stores the slot, the stars asked and the ship already there;
 * UIExporation_SelectAircraft reads them when it fills its list. Taps only change the local choice
 * through Toggle. OnClose compares it with the ship already there and, if it differs, sends the
 * message that fits useType.
 */
namespace Exploration;

/// <summary>Chooses a ship for a slot of the player's own mission, or for a friend's.</summary>
public sealed class Popup_Exploration_SelectAircraft : SimplePopup<Popup_Exploration_SelectAircraft>
{
    /// <summary>
    /// OwnSlot also travels to the server as useType; Lending here leads to a different message
    /// that does not carry it.
    /// </summary>
    public const int OwnSlot = 1, Lending = 2;

    public SceneObject btnInvite = null!;
    public Label Demand = null!;

    /// <summary>The ship that is there already; 0 is none.</summary>
    public int includeId { get; private set; }

    public int slotId { get; private set; } = -1;

    public int useType { get; private set; }

    public int starRequire { get; private set; }

    public int missionId { get; private set; }

    /// <summary>
    /// Set by the overload for own missions and not cleared by the other, so useType decides which
    /// of the two caches counts.
    /// </summary>
    public ExplorationMission? missionCache { get; private set; }

    public ExplorationInvitation? invitaionCache { get; private set; }

    public bool onInvitation => useType == Lending;

    /// <summary>
    /// The slot must be a valid index into the mission's starRequire.
    /// </summary>
    public Popup_Exploration_SelectAircraft Set(ExplorationMission mission, int slotId, int includeId, bool inviteFriend) =>
        Set((missionCache = mission).starRequire[slotId], mission.id, slotId, includeId, OwnSlot, inviteFriend);

    /// <summary>
    /// A friend's call has no slot to choose, so 0 is passed; the ship already lent, if any,
    /// becomes includeId.
    /// </summary>
    public Popup_Exploration_SelectAircraft Set(ExplorationInvitation invitation) =>
        Set((invitaionCache = invitation).starRequire, invitation.idMission, 0, invitation.aircraft, Lending, inviteFriend: false);

    /// <summary>
    /// Passes on the mission kept by Set, which the request popup needs before it can ask for
    /// friends.
    /// </summary>
    public Popup_Exploration_SendRequest OnCreate(Popup_Exploration_SendRequest request)
    {
        request.mission = missionCache;
        return request;
    }

    /// <summary>
    /// Stores the values and updates the labels, but does not refill a list that is already drawn.
    /// </summary>
    private Popup_Exploration_SelectAircraft Set(int starRequire, int missionId, int slotId, int includeId, int useType, bool inviteFriend)
    {
        this.starRequire = starRequire;
        this.missionId = missionId;
        this.slotId = slotId;
        this.includeId = includeId;
        this.useType = useType;
        btnInvite.Active = inviteFriend;
        Demand.Text = ScriptLocalization.exploration_needs_stars.Replace("%{star}", $"{starRequire}");
        return this;
    }
}

/// <summary>A ship in that choice.</summary>
public sealed class ItemAircraft : Behaviour
{
    public Label lStar = null!;
    public UISpriteAnimation2 animation = null!;
    public SceneObject sSelected = null!;

    public Action? onClick { get; set; }

    public void OnClick()
    {
        if (Presses.MayAct()) onClick?.Invoke();
    }
}

/// <summary>The ships that are free and good enough; the choice is sent when the player is done.</summary>
public sealed class UIExporation_SelectAircraft : GeneratorBehaviour<ExplorationAircraftInfo, ItemAircraft>,
    ILoader<List<ExplorationAircraftInfo>>, ICreator<ItemAircraft>, IFilter<ExplorationAircraftInfo, ItemAircraft>
{
    public Popup_Exploration_SelectAircraft popup = null!;
    public SceneObject item = null!;
    public ScrollView scrollView = null!;
    public Grid root = null!;

    /// <summary>Says that no ship is free, or that one who explores flies on.</summary>
    public SceneObject Empty = null!, Flies = null!;

    public Picture Done = null!;

    private ItemAircraft? selected;
    private int aircraftId;

    protected override void OnEnable()
    {
        Simple.Messenger.Subscribe<SCExplorationAircraftInfo>(OnShipsTold);
        Fill();
    }

    protected override void OnDisable() => Simple.Messenger.UnSubscribe<SCExplorationAircraftInfo>(OnShipsTold);

    private void OnShipsTold(SCExplorationAircraftInfo ships)
    {
        // Refills only an empty list, since Fill drops the choice and would undo what the player
        // has ticked.
        if (data.Count == 0) Fill();
    }

    private void Fill()
    {
        (aircraftId, selected) = (0, null);
        // The choice is reset before this, because drawing the ship already in the slot toggles it
        // on. ShowChoice comes last to set the button even when nothing was toggled.
        LoadData();
        CreateItem();
        Generate();
        ShowChoice();
    }

    public List<ExplorationAircraftInfo> Load()
    {
        // The slot that is being filled may keep its own.
        var free = ExplorationCenter.Known?.FreeShips((mission, slot) => popup.onInvitation || mission.id != popup.missionId || slot != popup.slotId);
        // Ships with too few stars are dropped. The list is empty while the center is unknown.
        return [.. free?.Where(ship => ExplorationCenter.StarsOf(ship.id) >= popup.starRequire) ?? []];
    }

    public ItemAircraft Get() => root.Object.AddChildKeepState(item).Need<ItemAircraft>();

    public override void Generate()
    {
        // Views are reused, so those beyond the data are hidden: with 8 views and 5 ships, places
        // 5 to 7 go dark.
        foreach (var (place, view) in items.Index()) view.Object.Active = place < data.Count;
        base.Generate();
        // Before the server has told them nobody knows whether one is free.
        Empty.Active = data.Count == 0 && ExplorationCenter.Known?.aircraftInfo.Count > 0;
        Flies.Active = data.Count > 0;
        root.Arrange();
        scrollView.ResetPosition();
    }

    public void Fill(ExplorationAircraftInfo data, ItemAircraft item)
    {
        (item.sSelected.Active, item.lStar.Number, item.onClick) = (false, ExplorationCenter.StarsOf(data.id), () => Toggle(data.id, item));
        // Stars count from 1 and ranks from 0, so a ship of 3 stars plays the frames of rank value
        // 2.
        item.animation.Play(HangarShelf.Ships.FramesOf(data.id, (Rank)(ExplorationCenter.StarsOf(data.id) - 1)));
        // Starts with the present ship ticked, so closing without a tap changes nothing.
        if (data.id == popup.includeId) Toggle(data.id, item);
    }

    public void OnClose()
    {
        if (!Presses.MayAct()) return;

        // Sends only a real change. If ship 12 was there, keeping it sends nothing, while
        // unticking it sends 0 to empty the slot. The popup then closes without waiting for the
        // answer.
        if (aircraftId != popup.includeId) Choice().Send(false);
        popup.OnClickBtnBack();
    }

    /// <summary>
    /// A tap on the ticked view clears the choice; a tap on another moves it. The old tick goes out
    /// before the fields change, as selected is the only link to it.
    /// </summary>
    private void Toggle(int ship, ItemAircraft view)
    {
        selected?.sSelected.Active = false;
        (aircraftId, selected) = selected == view ? (0, null) : (ship, view);
        selected?.sSelected.Active = true;
        ShowChoice();
    }

    // Grey while there is neither a ship to send nor one to take back.
    private void ShowChoice() => Done.Sprite = aircraftId == 0 && popup.includeId == 0 ? "UI5_Exp_Btn_Grey" : "UI5_Exp_Btn_Yellow";

    private CSMessage Choice()
    {
        if (!popup.onInvitation)
            return new CSExplorationSelectAircraft
            {
                oldIdAircraft = popup.includeId, idAircraft = aircraftId, idMission = popup.missionId, slot = popup.slotId,
                star = ExplorationCenter.StarsOf(aircraftId), useType = popup.useType,
            };

        // Works on a copy, so the cached call keeps its former ship whatever the server answers.
        var help = popup.invitaionCache!.Clone();
        (help.aircraft, help.starAircraft) = (aircraftId, ExplorationCenter.StarsOf(aircraftId));
        return new CSExplorationHelpInvitation { invitation = help };
    }
}
