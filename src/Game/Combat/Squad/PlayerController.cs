namespace Quorvel.Game.Combat;

/// <summary>Flies the ship in play: follows the finger, brings squads in and out, and answers to hits.</summary>
public sealed partial class PlayerController : Behaviour, ISteers
{
    /// <summary>Units a second at most.</summary>
    public float playerSpeed = 8;

    /// <summary>Units a second when flown by keys.</summary>
    public float KeySpeed = 8;

    private const float SideMargin = 0.21f;
    private const float TopMargin = 1;
    private const float BottomMargin = 0.5f;

    private readonly Lock _partnerGate = new();
    private Vector2? _partnerPlace;
    private PlayerInit _side = null!;
    private int _finger = -1;
    private Vector2 _lastTouch;
    private Vector2 _owed;

    /// <summary>The one of the player on this machine.</summary>
    public static PlayerController? Instance { get; private set; }

    /// <summary>How far the ship goes for a drag: 1 is as far as the finger.</summary>
    public float speedSensitivity { get; private set; } = 1;

    /// <summary>Reads what the player chose; writing changes only what is in force, so that a curse can be lifted again.</summary>
    public float SpeedSensitive
    {
        get => CacheGame.GetSpeedPlayer() * 1.38f + 1;
        set => speedSensitivity = value;
    }

    private bool IsNimble => speedSensitivity > 1.001f;

    /// <summary>What dulls the finger dulls the keys as much.</summary>
    private float Grip => MathF.Min(1, speedSensitivity / SpeedSensitive);

    public SceneObject? aircraftTrans => _side.aircraft?.Object;

    SceneObject? ISteers.Steered => aircraftTrans;

    private bool IsInHand => _side.aircraft is { aircraftIsStopMove: false } && !BattleState.GameStopping && Time.Scale != 0;

    protected override void OnWake()
    {
        _side = Object.Need<PlayerInit>();
        if (!_side.IsTeammate) ISteers.Now = Instance = this;
        OnChangeSpeedSensitivity();
        Listen(MessageID.ON_CHANGE_SENSITIVITY, _ => OnChangeSpeedSensitivity());
    }

    protected override void OnDestroy()
    {
        if (Instance == this) Instance = null;
        if (ISteers.Now == this) ISteers.Now = null;
    }

    protected override void OnUpdate()
    {
        if (_side.IsTeammate) FollowPartner();
        else if (IsInHand) RelativeMove(_side.aircraft!.Object);
        else (_finger, _owed) = (-1, Vector2.Zero);
    }

    /// <summary>Where the partner is now. May be called from any thread; only the latest place counts.</summary>
    public void PlayerCoOpMove(float x, float y)
    {
        if (!float.IsFinite(x) || !float.IsFinite(y)) return;
        lock (_partnerGate) _partnerPlace = new Vector2(x, y);
    }

    Vector2? ISteers.PlaceAfter(float share)
    {
        if (!IsInHand) return null;
        var place = aircraftTrans!.Position;
        var dragged = _finger >= 0 && Input.ByNow(_finger) is { } touch ? (touch.World - _lastTouch) * speedSensitivity : Vector2.Zero;
        // Each picture looks at the finger, so the next step forgets what a nimble ship owes.
        var owed = IsNimble ? Vector2.Zero : _owed;
        return place + Shortened(Keep(place + owed + dragged + Keys(Input.IsHeldByNow) * share) - place, share);
    }

    public static Touch? GetTouch(int finger)
    {
        for (var i = 0; i < Input.Touches.Count; i++)
            if (Input.Touches[i].Id == finger) return Input.Touches[i];
        return null;
    }

    private void OnChangeSpeedSensitivity() => speedSensitivity = SpeedSensitive;

    private void FollowPartner()
    {
        Vector2? place;
        lock (_partnerGate) (place, _partnerPlace) = (_partnerPlace, null);
        if (place != null && aircraftTrans is { } ship) ship.Position = Keep(place.Value);
    }

    private void RelativeMove(SceneObject ship)
    {
        var place = ship.Position;
        // A ship that goes as far as the finger catches up with it; a nimbler one has no finger to catch, and forgets the rest at the next look at it.
        if (IsNimble && Input.IsNewLook) _owed = Vector2.Zero;
        // Beyond the edge there is nothing to fly to.
        _owed = Keep(place + _owed + Drag() + Keys(Input.IsHeld)) - place;
        var way = Shortened(_owed, steps: 1);
        _owed -= way;
        if (way != Vector2.Zero) ship.Position = place + way;
        if (way != Vector2.Zero || _finger >= 0) CoopRelay.Send(RelayCode.Position, place: ship.Position);
    }

    /// <summary>As much of a way as the ship can cover.</summary>
    private Vector2 Shortened(Vector2 way, float steps)
    {
        var most = playerSpeed * Time.RealDelta * steps;
        return way.Length() > most ? Vector2.Normalize(way) * most : way;
    }

    private Vector2 Drag()
    {
        var isNew = _finger < 0;
        if ((isNew ? Input.Touches.Count > 0 ? Input.Touches[0] : null : GetTouch(_finger)) is not { } touch)
        {
            _finger = -1;
            return Vector2.Zero;
        }
        var moved = isNew ? Vector2.Zero : (touch.World - _lastTouch) * speedSensitivity;
        (_finger, _lastTouch) = (touch.Phase == TouchPhase.Ended ? -1 : touch.Id, touch.World);
        return moved;
    }

    private Vector2 Keys(Func<GameKey, bool> isHeld)
    {
        var way = new Vector2(
            (isHeld(GameKey.Right) ? 1 : 0) - (isHeld(GameKey.Left) ? 1 : 0),
            (isHeld(GameKey.Up) ? 1 : 0) - (isHeld(GameKey.Down) ? 1 : 0));
        return way == Vector2.Zero ? way : Vector2.Normalize(way) * (KeySpeed * Grip * Time.RealDelta);
    }

    private static Vector2 Keep(Vector2 place) => new(
        Math.Clamp(place.X, -View.Width / 2 + SideMargin, View.Width / 2 - SideMargin),
        Math.Clamp(place.Y, -View.Height / 2 + BottomMargin, View.Height / 2 - TopMargin));
}
