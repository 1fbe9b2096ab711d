namespace Quorvel.Game.Modes;

/// <summary>The ring round a pilot of the rescue trial. An arrow shows the ship his way while it stays with him.</summary>
public sealed class AircraftHelper : PilotRescueAction
{
    private const float SpeedOfArrow = 8;

    public SceneObject arrowRotate = null!;

    protected override void OnUpdate()
    {
        base.OnUpdate();
        arrowRotate.Active = isCheck;
        if (isCheck && AllPlayerManager.Ship is { } ship) HelperWexo.LookAtToDirection(Object.Position - ship.Object.Position, arrowRotate, SpeedOfArrow);
    }

    protected override void OnRescued() => PanelReSourceNewModeExtra.Instance?.SetNumberResourceNewModeExtra(Mode_Extra.Rescue, 1);
}

/// <summary>Takes a drifting pilot out of the level, saved or not, so that his wave can end.</summary>
public abstract class PilotExit : Behaviour
{
    /// <summary>None takes that of its own object.</summary>
    public EnemyAction2017? enemyAction2017;

    protected void Leave()
    {
        if ((enemyAction2017 ??= Object.Need<EnemyAction2017>()) is { State: EnemyState.Started } pilot) pilot.Die(EnemyKilledBy.Player);
    }
}

/// <summary>He goes when he reaches the dead zone.</summary>
public sealed class AircraftHelperCollision : PilotExit
{
    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Tag == BattleTags.DeadZone) Leave();
    }
}

/// <summary>He goes when he has sunk out of sight.</summary>
public sealed class CheckRescueInScene : PilotExit
{
    private const float Low = -4;

    protected override void OnUnseen()
    {
        if (Object.ActiveInTree && Object.Position.Y < Low) Leave();
    }
}

/// <summary>Walls that pass on both sides, one length after another.</summary>
public sealed class BackGroundWallExtraMode : Behaviour
{
    public TweenPosition? tweenPosition;

    public void StartLoop() => tweenPosition?.Restart();
}
