namespace Quorvel.Game.Combat;

/// <summary>Brings a drawn enemy to life: it breathes, leans into its way, swells before a shot, kicks back, and flinches at hits.</summary>
public sealed class EnemyBody : Behaviour
{
    /// <summary>How fast and how much it breathes; wings beat fast and little.</summary>
    public float BreathsPerSecond = 1.4f;
    public Vector2 Breath = new(0.03f, 0.05f);

    /// <summary>Degrees it leans for each unit a second of sideways speed.</summary>
    public float Lean = 3;

    /// <summary>Degrees a second that it spins.</summary>
    public float Spin;

    /// <summary>For those whom one meets in many worlds: each world gives them other colours.</summary>
    public bool WearsWorld;

    private const float FlinchBack = 9;
    private const double SecondsBetweenFlashes = 0.13;

    /// <summary>When the rigs' animation "attack" lets go.</summary>
    private const float SecondsToRelease = 0.5f;

    /// <summary>Units a second that the enemy flies.</summary>
    public Vector2 Flight => _life.Flight;

    private readonly Rng _own = new(0);
    private Part[] _flashing = [];
    private Rig? _rig;
    private Life _life;

    protected override void OnWake()
    {
        _flashing = [.. Object.GetAll<Sprite>(alsoInactive: true).Select(sprite => new Part(sprite, sprite.Tint))];
        _rig = Object.GetInChildren<Rig>();
    }

    protected override void OnEnable()
    {
        _life = new Life { Last = Object.Parent?.Position ?? default, Swell = 1 };
        Wear(Colour.White);
        if (_rig == null) return;
        _rig.Speed = 1;
        _rig.Hue = WearsWorld ? WorldLook.HueOfEnemies(ChangeBackground.Instance?.World ?? 0) : 0;
    }

    protected override void OnUpdate()
    {
        var seconds = Time.Delta;
        if (seconds <= 0) return;
        _life.Phase += seconds * BreathsPerSecond;
        var place = Object.Parent?.Position ?? default;
        (_life.Flight, _life.Last) = ((place - _life.Last) / seconds, place);
        var lean = Math.Clamp(_life.Flight.X * Lean, -25, 25);
        _life.Lean += (lean - _life.Lean) * MathF.Min(1, seconds * 8);
        _life.Spin += Spin * seconds;
        _life.Flinch -= _life.Flinch * MathF.Min(1, seconds * FlinchBack);
        _life.SwellLeft -= seconds;
        var goal = _life.SwellLeft > 0 ? _life.SwellTo : 1;
        _life.Swell += (goal - _life.Swell) * MathF.Min(1, seconds * (_life.SwellLeft > 0 ? 6 : 16));

        var breath = MathF.Sin(_life.Phase * MathF.Tau);
        Object.LocalScale = new Vector2(1 + Breath.X * breath, 1 - Breath.Y * breath) * _life.Swell;
        Object.LocalPosition = _life.Flinch;
        Object.LocalRotation = _life.Lean + _life.Spin;
    }

    /// <summary>
    /// A swarm that beats its wings in step looks like one thing. Guns hang on what moves here, so the pace follows from the enemy's number: it is the same
    /// in both games of a match, and takes no dice from the fight.
    /// </summary>
    public void FindPace(int number)
    {
        _own.Seed((ulong)number);
        _life.Phase = _own.Range(0f, 1f);
        _rig?.Speed = _own.Range(0.85f, 1.2f);
    }

    /// <summary>For this life it moves exactly as all others that are told so in the same step.</summary>
    public void FallIntoStep(bool restartsFigure)
    {
        _life.Phase = 0;
        if (_rig == null) return;
        _rig.Speed = 1;
        if (restartsFigure && _rig.Current() is { } playing) _ = _rig.Play(playing.Name, playing.Loops, mix: 0);
    }

    /// <summary>The player sees a shot coming.</summary>
    public void WindUp(float seconds)
    {
        (_life.SwellLeft, _life.SwellTo) = (seconds, 1.22f);
        if (_rig == null) return;
        _rig.Play("attack", track: 1).Speed = SecondsToRelease / MathF.Max(seconds, 0.1f) / _rig.Speed;
    }

    public void Recoil()
    {
        (_life.SwellLeft, _life.Swell) = (0, 0.86f);
        _life.Flinch += new Vector2(0, 0.16f);
    }

    /// <summary>A hit: white for a moment, and a little push.</summary>
    public void Flinch(Vector2 push)
    {
        Flash();
        _life.Flinch += push;
        if (_life.Flinch.Length() > 0.16f) _life.Flinch = Vector2.Normalize(_life.Flinch) * 0.16f;
    }

    public void Flash()
    {
        // Under steady fire it blinks; it must not stay white.
        if (Time.RealNow < _life.NextFlash) return;
        _life.NextFlash = Time.RealNow + SecondsBetweenFlashes;
        Blink();
    }

    /// <summary>White for a moment whenever it is asked: a warning has a rhythm of its own.</summary>
    public void Blink()
    {
        foreach (var part in _flashing) part.Sprite.Flash();
        _rig?.Flash();
    }

    /// <summary>The colour of cold or nothing.</summary>
    public void Wear(Colour tint)
    {
        foreach (var part in _flashing) part.Sprite.Tint = part.Own * tint;
        if (_rig != null) _rig.Tint = tint;
    }

    private readonly record struct Part(Sprite Sprite, Colour Own);

    private struct Life
    {
        public float Phase, Lean, Spin, Swell, SwellTo, SwellLeft;
        public Vector2 Flinch, Last, Flight;
        public double NextFlash;
    }
}
