namespace Quorvel.Game.Flow;

/// <summary>The squad that will fly: ship, drones and wing with their levels. A tap leads to the hangar.</summary>
public sealed class SquadUI : Behaviour
{
    public Picture Ship = null!, LeftDrone = null!, RightDrone = null!, Wing = null!;
    public Label ShipLevel = null!, LeftLevel = null!, RightLevel = null!, WingLevel = null!;

    /// <summary>Something in it can be made stronger right now.</summary>
    public SceneObject Notice = null!;

    public bool HasAircraft => Current.AircraftType > 0;

    private static SquadData Current => CacheGame.GetSquadData(CacheGame.GetStartSquad());

    public void ShowSquad()
    {
        var squad = Current;
        Show(Ship, ShipLevel, squad.AircraftType, "aircraft", CacheGame.GetZizurShipLevel);
        Show(LeftDrone, LeftLevel, squad.LeftDroneType, "wingman", CacheGame.GetWingmanLevel);
        Show(RightDrone, RightLevel, squad.RightDroneType, "wingman", CacheGame.GetWingmanLevel);
        Show(Wing, WingLevel, squad.WingType, "wing", CacheGame.GetWingLevel);
        Notice.Active = HangarUpgrade.CanPayAny();
    }

    public void OpenHangar()
    {
        if (!PopupStageManager.isWaiting) HomeUIManager.Instance?.GetPopup<PopupSquad>()?.ShowPopup();
    }

    protected override void OnEnable()
    {
        Listen("M_OnChangeSquadData", _ => ShowSquad());
        Listen("M_OnChangeHangarItemLevel", _ => ShowSquad());
        ShowSquad();
    }

    private static void Show(Picture picture, Label label, int type, string name, Func<int, int> levelOf)
    {
        picture.Object.Active = type > 0;
        label.Text = type > 0 ? $"{levelOf(type)}" : "";
        if (type > 0) picture.Sprite = name + type;
    }
}
