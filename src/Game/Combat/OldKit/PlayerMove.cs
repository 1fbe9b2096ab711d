namespace Quorvel.Game.Combat;

/// <summary>Drags a plain ship: up to twice as far as the finger goes, as the player has set it.</summary>
public sealed class PlayerMove : TwlSingleton<PlayerMove>
{
    public PlayerControllerOld planeUse = null!;

    private static readonly Vector2 Bounds = new(View.Width / 2 - 0.21f, View.Height / 2 - 0.5f);

    private Vector2? _last;

    protected override void OnUpdate()
    {
        if (Input.Touches.Count == 0 || planeUse.IsHeld || BattleState.GameStopping)
        {
            _last = null;
            return;
        }
        var (touch, ship) = (Input.Touches[0], planeUse.Object);
        if (_last is { } last) ship.Position = Vector2.Clamp(ship.Position + (touch.World - last) * (1 + CacheGame.GetSpeedPlayer()), -Bounds, Bounds);
        _last = touch.Phase == TouchPhase.Ended ? null : touch.World;
    }
}
