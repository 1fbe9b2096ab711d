using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Flies the ship in play: follows the finger, brings squads in and out, and answers to hits.</summary>
public sealed class PlayerController : Behaviour
{
    private const float Edge = 0.45f;
    private const float SecondsOfDefeat = 1.4f;

    /// <summary>Units a second at most; a flick of the finger must not leave the ship behind.</summary>
    public float playerSpeed = 30;

    /// <summary>Units a second when flown by keys.</summary>
    public float KeySpeed = 8;
    public SceneObject? PlayerDieEffect;
    public SceneObject? PlayerDieAllLife;

    private PlayerInit _side = null!;
    private Vector2? _place;
    private int _finger = -1;
    private Vector2 _lastTouch;
    private Vector2 _owed;
    private Routine? _shieldEnd;
    private Routine? _entry;
    private bool _levelBegan;

    public static PlayerController? Instance { get; private set; }

    /// <summary>How far the ship goes for a drag: 1 is as far as the finger.</summary>
    public float speedSensitivity { get; private set; } = 1;

    /// <summary>Told once, when the first ship has arrived and the waves may come.</summary>
    public event Action? LevelBegins;

    protected override void OnWake()
    {
        Instance = this;
        _side = Object.Need<PlayerInit>();
        ReadSensitivity();
        Listen("M_OnChangeSensitivity", _ => ReadSensitivity());
    }

    protected override void OnDestroy()
    {
        if (Instance == this) Instance = null;
    }

    protected override void OnUpdate()
    {
        if (_side.aircraft is not { } ship || ship.aircraftIsStopMove || BattleState.GameStopping || Time.Scale == 0)
        {
            (_finger, _owed) = (-1, Vector2.Zero);
            return;
        }
        var place = ship.Object.Position;
        // What a quick drag leaves over is flown in the next steps; beyond the edge there is nothing to fly to.
        _owed = Keep(place + _owed + Drag() + Keys()) - place;
        var most = playerSpeed * Time.RealDelta;
        var way = _owed.Length() > most ? Vector2.Normalize(_owed) * most : _owed;
        _owed -= way;
        if (way != Vector2.Zero) ship.Object.Position = place + way;
    }

    /// <summary>Remembers where the ship is, for the one that takes its place.</summary>
    public void OnBeforeChangeSquad() => _place = _side.aircraft?.Object.Position ?? _place;

    /// <summary>Another ship comes into play: in place when the player chose it, else from below.</summary>
    public void SetAircraftTrans(bool isChangeSquad)
    {
        EndShields();
        var ship = _side.aircraft!;
        if (isChangeSquad && _place is { } place)
        {
            ship.Object.Position = place;
            _side.wingmanMoveScript.JumpTo(place);
            Release(ship);
            _side.StartShoot();
            return;
        }
        _entry = Run(FlyIn(ship, again: _levelBegan));
    }

    public void PlayerStartShoot() => Delay(0.25f, _side.StartShoot);

    public void PlayerStopShoot() => _side.StopShoot();

    /// <summary>The ship was hit: it blinks behind a shield, or the squad is lost.</summary>
    public void PlayerDie()
    {
        var ship = _side.aircraft!;
        if (ship.CurrentHP > 0)
        {
            Sound.Play("PlayerHit");
            Explode(PlayerDieEffect, ship);
            CameraShake.Small();
            _side.leftWingman?.Revenge();
            _side.rightWingman?.Revenge();
            Shield(ship, 1 + (_side.wing?.percentActiveShieldBonus ?? 0));
            return;
        }
        Sound.Play("PlayerDie");
        Explode(PlayerDieAllLife ?? PlayerDieEffect, ship);
        CameraShake.Big();
        _side.StopShoot();
        _side.Squads.SquadDie(ship);
        if (Squad.current != null) return;
        (ship.aircraftIsReloading, ship.aircraftIsStopMove) = (true, true);
        SlowForDefeat();
    }

    // The end is seen, not missed; the offer that follows stops the game anyway.
    private void SlowForDefeat()
    {
        var slow = Time.Slow(0.5f, "the last squad falls");
        _ = Tweens.Later(SecondsOfDefeat, slow.Dispose, Clock.Real);
    }

    /// <summary>Flies off through the top of the screen.</summary>
    public IEnumerator PlayerWin()
    {
        yield return Wait.RealSeconds(1);
        PlayerStopShoot();
        yield return Wait.RealSeconds(1.2f);
        if (_side.aircraft is not { } ship) yield break;
        (ship.aircraftIsStopMove, ship.aircraftIsReloading) = (true, true);
        yield return ship.Object.MoveTo(ship.Object.Position + new Vector2(0, 19), 1.4f).Ease(Ease.InCubic).Real();
    }

    private IEnumerator FlyIn(Aircraft ship, bool again)
    {
        var below = new Vector2(_place?.X ?? 0, -View.Height / 2 - 1.8f);
        (ship.aircraftIsStopMove, ship.aircraftIsReloading) = (true, true);
        ship.Object.Position = below;
        _side.wingmanMoveScript.JumpTo(below);
        Sound.Play("PlayerShow");
        yield return ship.Object.MoveTo(new Vector2(below.X, -4.6f), again ? 0.8f : 1.1f).Ease(Ease.OutCubic);
        _side.StartShoot();
        Release(ship);
        if (again) Shield(ship, 3);
        else BeginLevel();
    }

    private void BeginLevel()
    {
        if (_levelBegan) return;
        _levelBegan = true;
        LevelBegins?.Invoke();
    }

    private void Release(Aircraft ship) => (ship.aircraftIsStopMove, ship.aircraftIsReloading) = (false, false);

    private void Shield(Aircraft ship, float seconds)
    {
        _shieldEnd?.Stop();
        ship.aircraftIsReloading = true;
        if (ship.shieldReloadObj.Alive()) ship.shieldReloadObj.Active = true;
        Blink(ship);
        _shieldEnd = Delay(seconds, () => EndShield(ship), Clock.Real);
    }

    private static void Blink(Aircraft ship)
    {
        if (ship.spr == null) return;
        Tweens.KillAll(ship.spr);
        _ = ship.spr.FadeTo(0.35f, 0.12f).Loop(-1, LoopKind.Yoyo).Real();
    }

    private static void EndShield(Aircraft ship)
    {
        if (ship.spr != null)
        {
            Tweens.KillAll(ship.spr);
            ship.spr.Tint = Colour.White;
        }
        ship.DeactiveShieldReload();
    }

    private void EndShields()
    {
        _entry?.Stop();
        if (_shieldEnd is not { Finished: false }) return;
        _shieldEnd.Stop();
        if (_side.aircraft is { } ship) EndShield(ship);
    }

    private static void Explode(SceneObject? effect, Aircraft ship)
    {
        if (effect != null) _ = Pools.Named("ExplosionPool").Spawn(effect, ship.Object.Position);
    }

    private Vector2 Drag()
    {
        foreach (var touch in Input.Touches)
        {
            if (_finger >= 0 && touch.Id != _finger) continue;
            var moved = _finger < 0 ? Vector2.Zero : (touch.World - _lastTouch) * speedSensitivity;
            (_finger, _lastTouch) = (touch.Phase == TouchPhase.Ended ? -1 : touch.Id, touch.World);
            return moved;
        }
        _finger = -1;
        return Vector2.Zero;
    }

    private Vector2 Keys()
    {
        var way = new Vector2(
            (Input.IsHeld(GameKey.Right) ? 1 : 0) - (Input.IsHeld(GameKey.Left) ? 1 : 0),
            (Input.IsHeld(GameKey.Up) ? 1 : 0) - (Input.IsHeld(GameKey.Down) ? 1 : 0));
        return way == Vector2.Zero ? way : Vector2.Normalize(way) * (KeySpeed * Time.RealDelta);
    }

    private static Vector2 Keep(Vector2 place) => new(
        Math.Clamp(place.X, -View.Width / 2 + Edge, View.Width / 2 - Edge),
        Math.Clamp(place.Y, -View.Height / 2 + 0.7f, View.Height / 2 - 1));

    private void ReadSensitivity() => speedSensitivity = CacheGame.GetSpeedPlayer() * 1.38f + 1;
}
