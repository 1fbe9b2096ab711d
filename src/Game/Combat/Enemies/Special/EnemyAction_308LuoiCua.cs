namespace Quorvel.Game.Combat;

/// <summary>
/// A saw blade: leaves its path after a second, flies straight, and chases a ship that comes near, faster and faster.
/// Once it has passed through the ship's place it flies on and out: nobody carries it about for ever.
/// </summary>
public sealed class EnemyAction_308LuoiCua : Behaviour
{
    public float normalSpeed = 2.5f;
    public float SecondsOnPath = 1;
    public float Reach = 3;

    private const float Growth = 1.2f;

    private EnemyAction2017 _enemy = null!;
    private const float Touch = 0.3f;

    private bool _free;
    private bool _spent;
    private float _pace;

    protected override void OnWake() => _enemy = Object.Need<EnemyAction2017>();

    protected override void OnEnable()
    {
        (_free, _spent, _pace) = (false, false, 1);
        _ = Delay(SecondsOnPath, StartFindPlayerAction);
    }

    public void StartFindPlayerAction()
    {
        _enemy.M_SplineMove.StopMove();
        _free = true;
    }

    protected override void OnUpdate()
    {
        if (!_free) return;
        if (!_spent && BattleTargets.Player is { } ship && Vector2.Distance(ship.Position, Object.Position) is var away && away < Reach)
        {
            if (away < Touch)
            {
                _spent = true;
                return;
            }
            _pace += Growth * Time.Delta;
            var way = ship.Position - Object.Position;
            Object.Position += way / away * MathF.Min(away, normalSpeed * _pace * Time.Delta);
            Object.Rotation = Fu.LookAt2D(-way);
        }
        else
        {
            if (!_spent) _pace = 1;
            Object.Position -= Angles.Direction(Object.Rotation + 90) * normalSpeed * _pace * Time.Delta;
        }
    }
}
