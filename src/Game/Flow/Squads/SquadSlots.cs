namespace Quorvel.Game.Meta;

/// <summary>A squad's four slots outside the hangar; a tap on one opens the hangar there.</summary>
public abstract class SquadSlots : Behaviour
{
    /// <summary>Whatever may let a badge come or go.</summary>
    public static readonly IReadOnlyList<string> BadgeChanges =
    [
        MessageID.ON_CHANGE_RESOURCE_GOLD.Name, MessageID.ON_CHANGE_RESOURCE_GEM.Name, MessageID.ON_CHANGE_RESOURCE_ENERGY.Name,
        MessageID.ON_CHANGE_HANGAR_ITEM_RANK.Name, MessageID.ON_CHANGE_HANGAR_ITEM_LEVEL.Name,
        .. NetworkUtil.ServerNews,
    ];

    public BtnSquadAircraft btnAircraft = null!;
    public BtnSquadDrone btnLeftDrone = null!, btnRightDrone = null!;
    public BtnSquadWing btnWing = null!;

    /// <summary>Redraws when a look or a badge may have changed.</summary>
    protected void FollowHangar(Action redraw)
    {
        foreach (var change in BadgeChanges) Listen(change, _ => redraw());
    }

    protected void Show(SquadData squad, HangarPage.OpenFrom mode, Action<HangarType> open)
    {
        btnAircraft.Show(squad, mode, () => open(HangarType.Aircraft));
        btnLeftDrone.Show(squad, DroneType.Left, mode, () => open(HangarType.LeftDrone));
        btnRightDrone.Show(squad, DroneType.Right, mode, () => open(HangarType.RightDrone));
        btnWing.Show(squad, mode, () => open(HangarType.Wing));
    }
}
