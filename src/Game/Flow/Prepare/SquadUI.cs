namespace Quorvel.Game.Flow;

/// <summary>The squad that will fly: ship, drones and wing with their levels. A tap leads to the hangar.</summary>
public sealed class SquadUI : Behaviour
{
    public Picture Ship = null!, LeftDrone = null!, RightDrone = null!, Wing = null!;
    public Label ShipLevel = null!, LeftLevel = null!, RightLevel = null!, WingLevel = null!;

    /// <summary>Something in it can be made stronger right now.</summary>
    public SceneObject Notice = null!;

    public bool HasAircraft => Current.AircraftType > 0;

    private static SquadData Current => LentSquad.Current ?? CacheGame.GetSquadData(CacheGame.GetStartSquad());

    public void ShowSquad()
    {
        var squad = Current;
        Show(Ship, ShipLevel, squad.AircraftType, HangarShelf.Ships);
        Show(LeftDrone, LeftLevel, squad.LeftDroneType, HangarShelf.Drones);
        Show(RightDrone, RightLevel, squad.RightDroneType, HangarShelf.Drones);
        Show(Wing, WingLevel, squad.WingType, HangarShelf.Wings);
        Notice.Active = LentSquad.Current == null && HangarUpgrade.HasNews();
        if (LentSquad.Current != null) (ShipLevel.Text, LeftLevel.Text, RightLevel.Text) = ($"{LentSquad.ShipLevel}", $"{LentSquad.LeftDroneLevel}", $"{LentSquad.RightDroneLevel}");
    }

    public void OpenHangar()
    {
        if (LentSquad.Current == null && !PopupStageManager.isWaiting) HomeUIManager.Instance?.GetPopup<PopupSquad>()?.ShowPopup();
    }

    protected override void OnEnable()
    {
        Listen("M_OnChangeSquadData", _ => ShowSquad());
        Listen("M_OnChangeHangarItemLevel", _ => ShowSquad());
        ShowSquad();
    }

    private static void Show(Picture picture, Label label, int type, HangarShelf shelf)
    {
        picture.Object.Active = type > 0;
        label.Text = type > 0 ? $"{shelf.LevelOf(type)}" : "";
        if (type > 0) picture.Sprite = shelf.PictureOf(type, shelf.RankOf(type));
    }
}
