namespace Quorvel.Game.Combat;

/// <summary>Drags a plain ship: up to twice as far as the finger goes, as the player has set it.</summary>
public sealed class PlayerMove : TwlSingleton<PlayerMove>
{
    public PlayerControllerOld planeUse = null!;

    private static readonly Vector2 Bounds = new(View.Width / 2 - 0.21f, View.Height / 2 - 0.5f);

    private Vector2? _last;

    /// <summary>Where the finger has dragged the ship, beyond the bounds too: it leaves an edge only when the finger is back.</summary>
    private Vector2 _dragged;

    protected override void OnUpdate()
    {
        if (Input.Touches.Count == 0 || planeUse.IsHeld || BattleState.GameStopping)
        {
            _last = null;
            return;
        }
        var (touch, ship) = (Input.Touches[0], planeUse.Object);
        if (_last is { } last) ship.Position = Vector2.Clamp(_dragged += (touch.World - last) * (1 + CacheGame.GetSpeedPlayer()), -Bounds, Bounds);
        else _dragged = ship.Position;
        _last = touch.Phase == TouchPhase.Ended ? null : touch.World;
    }
}
