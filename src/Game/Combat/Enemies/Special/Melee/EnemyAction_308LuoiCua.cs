namespace Quorvel.Game.Combat;

/// <summary>A saw blade: leaves its path after a second, flies straight, and chases a ship that comes near, faster and faster.</summary>
public sealed class EnemyAction_308LuoiCua : EnemyTrick
{
    public float normalSpeed = 2.5f;

    private const float SecondsOnPath = 1, Reach = 3, Growth = 1.2f;

    private (bool IsFree, bool Chases, float SpeedAdd) _now;

    protected override void OnEnable()
    {
        _now = (false, false, 1);
        _ = Delay(SecondsOnPath, StartFindPlayerAction);
    }

    protected override void OnUpdate()
    {
        if (_now.IsFree && Enemy.State == EnemyState.Started) FollowTarget(BattleTargets.Player, Reach, normalSpeed);
    }

    public void StartFindPlayerAction()
    {
        Enemy.LeavePath();
        _now.IsFree = true;
    }

    /// <summary>One step of its flight. A ship that was just hit or has just come is left alone.</summary>
    public void FollowTarget(SceneObject? target, float distance, float speed)
    {
        var chases = target != null && Vector2.Distance(target.Position, Object.Position) < distance
            && Aircraft.Of(target) is not { aircraftIsReloading: true } && (_now.Chases || LungeTurn.Take(this));
        if (chases != _now.Chases) Enemy.Pose(chases ? "isAttack1" : "isIdle");
        (_now.Chases, _now.SpeedAdd) = (chases, chases ? _now.SpeedAdd + Growth * Time.Delta : 1);
        var goal = chases ? target!.Position : Object.Position - Object.Up;
        if (chases) Object.Face(goal);
        Object.FlyTowards(goal, speed * _now.SpeedAdd);
    }
}
