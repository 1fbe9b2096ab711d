namespace Quorvel.Game.Flow;

/// <summary>The squad that will fly first, before any kind of level. The arrows choose another one, and a tap on a slot leads to the hangar.</summary>
public sealed partial class SquadUI : SquadSlots
{
    private const string SQUAD_NUM_BG_YELLOW = "UI5_Prepare_Squad_1", SQUAD_NUM_BG_BLUE = "UI5_Prepare_Squad_0";

    public Picture[] sSquadNums = [];
    public SceneObject btnBack = null!, btnNext = null!, lStartWith = null!;

    /// <summary>The first takes the place of the second while a level lends its own squad.</summary>
    public SceneObject sLockSquad = null!, sNumSquad = null!;

    public Label lMessage = null!;

    private int _numActivedSquad = 1;
    private SquadData? _lent, _shown;
    private Action<SquadData>? _onUpdateUI;

    public HangarPage.OpenFrom openFrom { get; private set; }

    public int SquadIndex { get; private set; }

    public SquadData[] Datas => SquadRoster.Load(openFrom);

    /// <summary>The squad on screen.</summary>
    public SquadData Data => _lent ?? CacheGame.LoadSquadData(SquadIndex, openFrom);

    private bool HasOwnSquads => ModeRules.InHangar(openFrom).HasOwnSquads;

    private static int LastOpenSquad => !SquadLocks.IsOpen(1) ? 0 : SquadLocks.IsOpen(2) ? 2 : 1;

    protected override void OnWake()
    {
        FollowHangar(Refresh);
        Listen(MessageID.ON_CHANGE_SQUAD_DATA, message => OnSquadChanged(message, ofMode: false));
        Listen(MessageID.ON_CHANGE_SQUAD_DATA_TOURNAMENT, message => OnSquadChanged(message, ofMode: true));
        Listen(SquadLocks.Bought, _ =>
        {
            if (InPlay && _numActivedSquad > 1) ShowNumbers();
        });
    }

    /// <summary>Each set-up takes the owner's callback, which is told the squad on screen after every change.</summary>
    public void SetCampainNormalUI(Action<SquadData>? onUpdateUI) => SetUp(HangarPage.OpenFrom.CampaignNormal, onUpdateUI);

    public void SetBossAssaultUI(Action<SquadData>? onUpdateUI) => SetUp(HangarPage.OpenFrom.BossAssault, onUpdateUI);

    public void SetEndlessUI(Action<SquadData>? onUpdateUI) => SetUp(HangarPage.OpenFrom.Endless, onUpdateUI);

    public void SetTrialModeUI(Action<SquadData>? onUpdateUI) => SetUp(HangarPage.OpenFrom.Trial, onUpdateUI, isSingle: true);

    public void SetTournamentUI(Action<SquadData>? onUpdateUI) => SetUp(HangarPage.OpenFrom.Tournament, onUpdateUI);

    /// <summary>The first phase is flown with one squad.</summary>
    public void SetClanUI(int phase, Action<SquadData>? onUpdateUI) => SetUp(HangarPage.OpenFrom.Clan, onUpdateUI, isSingle: phase == 1);

    public void SetEventUI(Action<SquadData>? onUpdateUI) => SetUp(HangarPage.OpenFrom.Event, onUpdateUI);

    public void SetMessage(string text) => lMessage.Text = text;

    /// <summary>For an owner who asks only for a ship: says what is missing, and answers whether the squad can fly.</summary>
    public bool TellIfShipIsMissing()
    {
        var hasShip = (_shown ?? Data).AircraftType > 0;
        SetMessage(hasShip ? "" : ScriptLocalization.msg_you_have_use_one_aircraft);
        return hasShip;
    }

    /// <summary>For a play button; it says so too.</summary>
    public bool NeedToEquipAircraft()
    {
        if (Data.AircraftType > 0) return false;
        Notifier.Tell(ScriptLocalization.msg_you_have_use_one_aircraft, clickSuccess: false);
        return true;
    }

    /// <summary>With a level, it shows what that level lends and offers no choice.</summary>
    public void SetLockSquad(bool isActive, int curLevel)
    {
        (sLockSquad.Active, sNumSquad.Active, _lent) = (isActive, !isActive, LentSquad.LoanOf(curLevel));
        if (curLevel == 0) return;
        Active1Squad();
        Refresh();
    }

    public void Active1Squad()
    {
        _numActivedSquad = 1;
        Choose(0);
    }

    public void Active3Squad()
    {
        _numActivedSquad = SquadRoster.Squads;
        Choose(SquadIndex);
    }

    public void ClickBtnBack() => Step(-1);

    public void ClickBtnNext() => Step(1);

    private void SetUp(HangarPage.OpenFrom mode, Action<SquadData>? onUpdateUI, bool isSingle = false)
    {
        (openFrom, _onUpdateUI) = (mode, onUpdateUI);
        SetLockSquad(false, 0);
        // The player's own begin with the first squad, whichever started last.
        if (HasOwnSquads) SquadIndex = CacheGame.GetStartQuadTournament();
        // An empty squad that was only looked at would leave the level without a way in.
        else if (Data.AircraftType == 0) SquadIndex = CacheGame.GetStartSquad();
        if (isSingle) Active1Squad();
        else Active3Squad();
        Refresh();
    }

    private void Step(int way)
    {
        if (HomeWays.IsBusy) return;
        Choose(SquadIndex + way);
        Refresh();
    }

    private void Choose(int index)
    {
        SquadIndex = Math.Clamp(index, 0, LastOpenSquad);
        if (HasOwnSquads) CacheGame.SetStartQuadTournament(SquadIndex);
        else CacheGame.SetStartQuad(SquadIndex);
        SquadRoster.ChooseEngines();
        ShowNumbers();
    }

    private void ShowNumbers()
    {
        var hasNumbers = _numActivedSquad > 1;
        for (var i = 0; i < sSquadNums.Length; i++)
            (sSquadNums[i].Object.Active, sSquadNums[i].Sprite) = (hasNumbers && i <= LastOpenSquad,
                i == SquadIndex ? SQUAD_NUM_BG_YELLOW : SQUAD_NUM_BG_BLUE);
        (lStartWith.Active, btnBack.Active, btnNext.Active) = (hasNumbers, hasNumbers && SquadIndex > 0, hasNumbers && SquadIndex < LastOpenSquad);
    }

    private void OnSquadChanged(Message<(int Index, SquadData Squad)> message, bool ofMode)
    {
        var (index, squad) = message.Data;
        if (ofMode != HasOwnSquads || index != SquadIndex) return;
        // A mode's squad is told before it is stored.
        Draw(_lent == null ? squad : Data);
    }

    private void Refresh() => Draw(Data);

    private void Draw(SquadData squad)
    {
        if (!Object.ActiveInTree && _onUpdateUI == null) return;
        _shown = squad;
        Show(squad, openFrom, slot => HangarPage.Open(slot, SquadIndex, openFrom, _numActivedSquad));
        if (_lent != null) btnAircraft.TournamentUI(squad.AircraftType, Rank.S);
        _onUpdateUI?.Invoke(squad);
    }
}
