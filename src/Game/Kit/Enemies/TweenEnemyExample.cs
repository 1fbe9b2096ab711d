/*
 * Passes the turn's OnChoosingMe on to an event that a level can bind, and offers Shoot as an
 * action for such bindings; the three formation callbacks do nothing.
 */
namespace Quorvel.Game.Kit;

/// <summary>The plainest enemy of a formation: it fires its gun when it is sent out.</summary>
public class TweenEnemyExample : TweenEnemy
{
    [EnemyEventCustom(displayName = "Sent out")] public EnemyEvent? onChoosingMe;

    private BrxShotCtrl? _shotCtrl;

    protected override void OnWake()
    {
        base.OnWake();
        // Without a gun this stays null, and Shoot does nothing.
        _shotCtrl = Object.GetInChildren<BrxShotCtrl>(alsoInactive: true);
    }

    public override void OnTransformShapeComplete(int shapeIndex, string shapeName) { }

    public override void OnHoldPositionStart(int shapeIndex, string shapeName) { }

    public override void OnHoldPositionEnd(int shapeIndex, string shapeName) { }

    public override void OnChoosingMe() => onChoosingMe?.Invoke();

    [EnemyAction] public void Shoot() => _shotCtrl?.StartShotRoutine();
}
