/*
 * Runs the lobby where a climb is started or continued, and its side panels on the Guardian, its
 * skills and possible rewards. State comes from the running WrapperClimbTower: each announcement
 * refreshes tickets and the start button, while the difficulty buttons are rebuilt when a climb
 * begins or ends. Starting passes through checks for the tower's end, the Guardian and a ticket,
 * then a question whose yes calls StartRun and opens the map. The skill bars write their texts
 * into the lobby's labels and compare their own number with the Guardian's rank.
 */
using Simple;

namespace Quorvel.Game.Modes;

/// <summary>The tower's lobby: a new climb for a ticket at a chosen difficulty, or on with the one under way.</summary>
public sealed class PanelLobbyClimbTower : Behaviour, IClimbLobby
{
    public DifficultyPrefabs[] listDifficulty = [];
    public SceneObject btnContinue = null!, panelMoreInfo = null!, infoActiveSkill = null!, infoPassive = null!;
    public Picture sBtnStart = null!;

    /// <summary>The page that gives the Guardian's cards and tickets, some of them free.</summary>
    public ITab? Packs;
    public Label lTicket = null!, lUpgrade = null!, lNumStar = null!, lInfoSkill = null!;

    /// <summary>
    /// DifficultyPrefabs.Mark hangs this frame under the button that is chosen.
    /// </summary>
    [Setting] public SceneObject sSelected { get; set; } = null!;

    /// <summary>
    /// Set by ShowDifficulties and by a tap on an open difficulty; StartRun reads it when the
    /// question is answered, not when it is asked.
    /// </summary>
    public DifficultModeEnum difficultyIndex { get; set; }

    public bool isContinue { get; private set; }

    public static int numTicket => wrapper?.client.ticket ?? 0;

    public static bool HasGuardian => HangarShelf.Ships.IsOwned((int)AircraftTypeEnum.Guardian);

    private static WrapperClimbTower? wrapper => WrapperClimbTower.Running;

    protected override void OnEnable()
    {
        infoActiveSkill.Active = infoPassive.Active = panelMoreInfo.Active = false;
        lUpgrade.Object.Active = true;
        lUpgrade.Text = ScriptLocalization.info_upgrade_aircraft.Replace("%{aircraft_name}",
            $"[B800FF]{HangarValue.AircraftNames(AircraftTypeEnum.Guardian)}[-]");
        Messenger.Subscribe<WrapperClimbTower>(OnChanged);
        // Called outright because OnChanged rebuilds the buttons just when isContinue differs from
        // the tower, which need not be so on opening. OnChanged(null) then fills in tickets and
        // the start button.
        ShowDifficulties();
        OnChanged(null);
    }

    protected override void OnDisable() => Messenger.UnSubscribe<WrapperClimbTower>(OnChanged);

    public void OnClickStart()
    {
        // The order decides which answer the player gets: the tower's end first, then the missing
        // Guardian, then the missing ticket, so nobody is sent for tickets without the ship to use
        // them.
        if (PopupStageManager.isWaiting || EventScreens.TellsEnd(wrapper)) return;
        if (!HasGuardian) LeadToGuardian();
        else if (numTicket < 1) LeadToPacks(ScriptLocalization.notifi_not_enough_resources);
        else ModeScreens.Popup<PopupNoticeClimbTower>()?.SetContent(ScriptLocalization.msg_notice_play_from_begin, ScriptLocalization.later,
            ScriptLocalization.label_lets_go, StartRun).ShowPopup();
    }

    public void OnClickContinue()
    {
        if (!PopupStageManager.isWaiting) ModeScreens.Popup<PopupMapClimbTower>()?.ShowPopupRemoveStack(0);
    }

    public void OnClickBuyTicket()
    {
        if (Presses.MayAct()) ModeScreens.Popup<PopupClimbShopTicket>()?.ShowPopup();
    }

    public void OnClickMoreInfo() => panelMoreInfo.Active = !panelMoreInfo.Active;

    /// <summary>Whoever has its cards only has to unlock it: packs would look as if it had to be bought.</summary>
    private void LeadToGuardian()
    {
        const int Guardian = (int)AircraftTypeEnum.Guardian;
        var why = ScriptLocalization.msg_own_aircraft
            .Replace("%{aircraft_name}", LocalizationManager.Upper(HangarValue.AircraftNames(AircraftTypeEnum.Guardian)));
        // Both must hold for the hangar: the ship is earned and the squad popup can be had.
        // Otherwise the packs page opens with the same message.
        if (!HangarUpgrade.IsEarned(HangarShelf.Ships, Guardian) || ModeScreens.Popup<PopupSquad>() is not { } hangar)
        {
            LeadToPacks(why);
            return;
        }
        Notifier.Tell(why, clickSuccess: false);
        hangar.SetData(PopupSquad.OpenFrom.Event, 0, SquadRoster.Squads).SetAircraftLogicForce(HangarShelf.Ships.TierOf(Guardian)).ForceSelectItem(Guardian)
            .ShowPopupReplace(canBack: true);
    }

    private void LeadToPacks(string why)
    {
        Notifier.Tell(why, clickSuccess: false);
        // Without a packs page the notice alone is shown.
        if (Packs != null) Object.GetInParent<TabSelector>()?.Open(Packs);
    }

    private void StartRun()
    {
        // Asked again because the tower can end while the question is open.
        if (EventScreens.TellsEnd(wrapper)) return;
        // A climb already under way is left as it is, and the map opens on it.
        if (wrapper is { IsClimbing: false, client.ticket: > 0 } tower) tower.StartRun((int)difficultyIndex);
        ModeScreens.Popup<PopupMapClimbTower>()?.ShowPopupRemoveStack(1);
    }

    /// <summary>
    /// The argument is not read, which is why OnEnable may pass null; the state comes from the
    /// running tower.
    /// </summary>
    private void OnChanged(WrapperClimbTower? announced)
    {
        // The pattern binds before the comparison, so this asks whether the climb's state has
        // flipped. A mere ticket change leaves the player's chosen difficulty alone.
        if (isContinue != wrapper is { IsClimbing: true }) ShowDifficulties();
        (lTicket.Number, sBtnStart.Sprite) = (numTicket, numTicket > 0 && HasGuardian ? "btn_start_yellow" : "btn_start_grey");
    }

    private void ShowDifficulties()
    {
        // Must be set before the loop, since SetCanPlay reads it to decide whether the buttons
        // take taps.
        isContinue = wrapper is { IsClimbing: true };
        // During a climb its own difficulty is shown, otherwise the highest open one, or 1 without
        // a tower. With maxLv 2, difficulties 1 and 2 are open, 3 is locked and 2 is marked.
        difficultyIndex = (DifficultModeEnum)(isContinue ? wrapper!.client.curLv : wrapper?.client.maxLv ?? 1);
        (sBtnStart.Object.Active, btnContinue.Active) = (!isContinue, isContinue);
        foreach (var item in listDifficulty)
        {
            item.SetCanPlay(isContinue ? item.typeMode == difficultyIndex : item.typeMode <= difficultyIndex);
            if (item.typeMode == difficultyIndex) item.Mark();
        }
    }
}

/// <summary>The Guardian as it will fly, with the escort of its rank.</summary>
public sealed class UISquadClimbTower : Behaviour
{
    /// <summary>
    /// Ranks count from 0 and stars from 1. The pairs need a rank above their limit, so the first
    /// appears at rank 6 (7 stars) and the second at rank 11 (12 stars).
    /// </summary>
    private const int FirstLook = 3, RankBeforeFirstPair = 5, RankBeforeSecondPair = 10;

    public Picture sAircraft = null!;
    public UISpriteAnimation2 animation = null!;
    public Label lStar = null!;
    public SceneObject drone12 = null!, drone34 = null!;

    /// <summary>
    /// Gives 0 for a ship that is not owned, so callers can compare ranks without asking about
    /// ownership.
    /// </summary>
    public static int RankOfGuardian => PanelLobbyClimbTower.HasGuardian ? (int)HangarShelf.Ships.RankOf((int)AircraftTypeEnum.Guardian) : 0;

    protected override void OnEnable()
    {
        var (isOwned, rank) = (PanelLobbyClimbTower.HasGuardian, RankOfGuardian);
        (lStar.Object.Active, lStar.Number, sAircraft.Tint) = (isOwned, rank + 1, Colour.White.WithAlpha(isOwned ? 1 : 0.6f));
        (drone12.Active, drone34.Active) = (rank > RankBeforeFirstPair, rank > RankBeforeSecondPair);
        // Ranks below FirstLook borrow its frames: rank 1 is drawn as rank 3, rank 8 as itself.
        animation.prefix = HangarShelf.Ships.FramesOf((int)AircraftTypeEnum.Guardian, (Rank)Math.Max(rank, FirstLook));
    }
}

/// <summary>One of the Guardian's skills in the lobby; a tap tells what it does.</summary>
public sealed class UISkillBarClimbTower : Behaviour
{
    /// <summary>
    /// The number behind the kind serves as opening rank, translation key and, but for Passive4,
    /// the rank of the percentage. Passive1 is 6: it opens at rank 6, reads tower_skill_6 and shows
    /// 7 stars. Renumbering changes all of these together.
    /// </summary>
    public TypeSkill typeSkill = TypeSkill.ActiveSkill;
    public PanelLobbyClimbTower panelLobby = null!;
    public SceneObject sLock = null!;

    /// <summary>Each is the rank that opens it.</summary>
    public enum TypeSkill { ActiveSkill = 3, Passive1 = 6, Passive2 = 7, Passive3 = 9, Passive4 = 11, Passive5 = 12, Passive6 = 13 }

    public bool isLock { get; private set; }

    /// <summary>
    /// The active skill has its own panel and needs no text. Passive4 takes its percentage from
    /// Rank.X3 instead of its own number.
    /// </summary>
    public string textInfoSkill => typeSkill == TypeSkill.ActiveSkill ? "" : LocalizationManager.GetTranslation($"tower_skill_{(int)typeSkill}")
        .Replace("%{percent}", $"{DroneHLW2023.PercentAt(typeSkill == TypeSkill.Passive4 ? Rank.X3 : (Rank)typeSkill)}");

    /// <summary>Two of them come in two steps: the drones' damage grows a rank before their second pair is there.</summary>
    private string Stars => typeSkill switch { TypeSkill.Passive2 => "8-9", TypeSkill.Passive4 => "11-12", _ => $"{(int)typeSkill + 1}" };

    /// <summary>None is chosen: the lobby opens without their words.</summary>
    protected override void OnEnable() =>
        (sLock.Active, Object.Need<Button>().Selected) = (isLock = UISquadClimbTower.RankOfGuardian < (int)typeSkill, false);

    public void OnClickPassiveSkill()
    {
        Choose(isActive: false);
        (panelLobby.lNumStar.Text, panelLobby.lInfoSkill.Text) = (Stars, textInfoSkill);
    }

    public void OnClickActiveSkill() => Choose(isActive: true);

    /// <summary>
    /// Hides the upgrade hint too, which returns when the lobby is next enabled. The buttons under
    /// the same parent act as one group, with the tapped one selected.
    /// </summary>
    private void Choose(bool isActive)
    {
        (panelLobby.infoActiveSkill.Active, panelLobby.infoPassive.Active, panelLobby.lUpgrade.Object.Active) = (isActive, !isActive, false);
        foreach (var button in Object.Parent!.GetAll<Button>()) button.Selected = button.Object == Object;
    }
}

/// <summary>Pictures of what a climb may bring.</summary>
public abstract class RewardIcons : Behaviour
{
    protected static void Show(UIItemAdapter slot, ItemTypeEnum type) => slot.Create(new RewardInfo(type, 0));
}

/// <summary>What the reward rooms sell.</summary>
public sealed class RewardsLobbyClimbTower : RewardIcons
{
    private static readonly ItemTypeEnum[] Rewards =
    [
        ItemTypeEnum.Gem, ItemTypeEnum.Gold, ItemTypeEnum.Energy, ItemTypeEnum.Aircraft21Card, ItemTypeEnum.ExpPilot,
        ItemTypeEnum.AircraftGeneralCard, ItemTypeEnum.DroneGeneralCard, ItemTypeEnum.WingRandomCard,
    ];

    public UIItemAdapter itemPrefab = null!;
    public Grid grid = null!;

    protected override void OnStart()
    {
        // Done on start and not on enable, because each run adds new copies to the grid.
        foreach (var reward in Rewards) Show(itemPrefab.Object.Copy(grid.Object).Need<UIItemAdapter>(), reward);
        grid.Arrange();
    }
}

/// <summary>What the achievements pay.</summary>
public sealed class PanelOfferRewardsClimbTower : RewardIcons
{
    private static readonly ItemTypeEnum[] Rewards = [ItemTypeEnum.Gold, ItemTypeEnum.Gem, ItemTypeEnum.AircraftGeneralCard];

    public UIItemAdapter[] itemAdapters = [];

    protected override void OnEnable()
    {
        // Zip stops at the shorter list, so slots beyond the third stay empty.
        foreach (var (slot, reward) in itemAdapters.Zip(Rewards)) Show(slot, reward);
    }

    /// <summary>
    /// Undoes what Show created, as enabling fills the same slots again.
    /// </summary>
    protected override void OnDisable() => Array.ForEach(itemAdapters, slot => slot.Dispose());
}
