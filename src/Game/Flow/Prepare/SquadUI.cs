namespace Quorvel.Game.Flow;

/// <summary>The squad that will fly first: ship, drones and wing with their levels. A tap leads to the hangar, a letter chooses another squad.</summary>
public sealed class SquadUI : Behaviour
{
    public Picture Ship = null!, LeftDrone = null!, RightDrone = null!, Wing = null!;
    public Label ShipLevel = null!, LeftLevel = null!, RightLevel = null!, WingLevel = null!;

    /// <summary>Something in it can be made stronger right now.</summary>
    public SceneObject Notice = null!;

    /// <summary>Shown for a squad without a ship.</summary>
    public SceneObject NoShip = null!;

    /// <summary>One for each squad of the hangar; shown when there is a choice.</summary>
    public Button[] Letters = [];

    /// <summary>Told whenever it shows a squad.</summary>
    public Action? Changed;

    private bool _isLent;

    public bool HasAircraft => Shown.AircraftType > 0;

    private SquadData Shown => _isLent && LentSquad.Current is { } lent ? lent : Own;

    private static SquadData Own => CacheGame.GetSquadData(CacheGame.GetStartSquad());

    protected override void OnEnable()
    {
        Listen("M_OnChangeSquadData", _ => ShowSquad());
        Listen("M_OnChangeHangarItemLevel", _ => ShowSquad());
        ShowSquad();
    }

    /// <summary>Locked, it shows what the level lends and offers no choice.</summary>
    public void SetLockSquad(bool isLocked)
    {
        _isLent = isLocked;
        ShowSquad();
    }

    public void ChooseSquad(int slot)
    {
        CacheGame.SetStartQuad(slot);
        ShowSquad();
    }

    public void OpenHangar()
    {
        if (!_isLent && !PopupStageManager.isWaiting) HomeUIManager.Instance?.GetPopup<PopupSquad>()?.ShowPopup();
    }

    public void ShowSquad()
    {
        var squad = Shown;
        Show(Ship, ShipLevel, squad.AircraftType, HangarShelf.Ships);
        Show(LeftDrone, LeftLevel, squad.LeftDroneType, HangarShelf.Drones);
        Show(RightDrone, RightLevel, squad.RightDroneType, HangarShelf.Drones);
        Show(Wing, WingLevel, squad.WingType, HangarShelf.Wings);
        (Notice.Active, NoShip.Active, Object.Need<Button>().TakesTaps) = (!_isLent && HangarUpgrade.HasNews(), !HasAircraft, !_isLent);
        if (_isLent && LentSquad.Current is { } lent) ShowLentLevels(lent);
        ShowLetters();
        Changed?.Invoke();
    }

    private void ShowLetters()
    {
        var flying = Enumerable.Range(0, Letters.Length).Where(slot => CacheGame.GetSquadData(slot).AircraftType > 0).ToArray();
        var hasChoice = !_isLent && flying.Any(slot => slot != CacheGame.GetStartSquad());
        for (var slot = 0; slot < Letters.Length; slot++)
            (Letters[slot].Object.Active, Letters[slot].Selected) = (hasChoice && flying.Contains(slot), slot == CacheGame.GetStartSquad());
    }

    private void ShowLentLevels(SquadData squad)
    {
        var loan = new LentSquad { Loan = squad };
        ShipLevel.Number = loan.Ship(squad.AircraftType).Level;
        if (squad.LeftDroneType > 0) LeftLevel.Number = loan.Drone(squad.LeftDroneType, isLeft: true).Level;
        if (squad.RightDroneType > 0) RightLevel.Number = loan.Drone(squad.RightDroneType, isLeft: false).Level;
        if (squad.WingType > 0) WingLevel.Number = loan.Wing(squad.WingType).Level;
    }

    private static void Show(Picture picture, Label label, int type, HangarShelf shelf)
    {
        picture.Object.Active = type > 0;
        label.Text = type > 0 ? $"{shelf.LevelOf(type)}" : "";
        if (type > 0) picture.Sprite = shelf.PictureOf(type, shelf.RankOf(type));
    }
}
