using System.Numerics;

namespace Quorvel.Engine;

/// <summary>Throws out many small pictures: sparks, smoke, debris. They move by formula, so that nobody pays for those that nobody sees.</summary>
public sealed partial class Particles : Drawable, ITinted
{
    /// <summary>A picture, or the common name of several: one of them is picked for each.</summary>
    [FramesName] public string Picture = "glow";
    public Blend Blend = Blend.Add;

    /// <summary>How many come a second, and how many at once at the start.</summary>
    public float Rate;
    public int Burst;

    /// <summary>How long new ones come; with Loops it begins again, burst included.</summary>
    public float Seconds = 1;
    public bool Loops;
    public float StartsAfter;
    public MinMax Life = 0.5f;
    public MinMax Speed = 1;
    public MinMax Size = 0.3f;

    /// <summary>Where they fly to, in degrees from the object's right side.</summary>
    public MinMax Direction = new(0, 360);
    public MinMax StartTurn;

    /// <summary>Degrees a second.</summary>
    public MinMax Turn;

    /// <summary>They come from anywhere in this circle, or in this box.</summary>
    public float Radius;
    public Vector2 Box;
    public Vector2 Gravity;

    /// <summary>How quickly they lose their speed; 0 never.</summary>
    public float Drag;

    /// <summary>Over a particle's life, evenly spaced.</summary>
    public Colour[] Colours = [Colour.White, Colour.Clear];
    public float[] Sizes = [1];

    /// <summary>They move along with their object; else they stay in the world.</summary>
    public bool IsLocal;

    /// <summary>Their top points where they fly, stretched by so much for each unit of speed.</summary>
    public bool FacesFlight;
    public float Stretch;
    public bool RunsAtOnce = true;

    /// <summary>Sends the object back to its pool when nothing is left of it and of all emitters below.</summary>
    public bool ReturnsWhenOver;
    public Clock Clock = Clock.Game;

    [Setting] public Colour Tint { get; set; } = Colour.White;

    private Particle[] _particles = [];
    private SpriteInfo[] _pictures = [];
    private string? _picturesOf;
    private int _first;
    private int _count;
    private int _added;
    private float _now;
    private float _owed;
    private float _round;
    private bool _hasBurst;

    /// <summary>A behaviour above it, which enters play first, has started it.</summary>
    private bool _wasStartedEarly;

    public bool IsPlaying { get; private set; }

    /// <summary>New ones come, or old ones still fly.</summary>
    public bool IsAlive => IsPlaying || _count > 0;

    public int Count => _count;

    /// <summary>Begins anew; what flies already goes on.</summary>
    public void Play(bool withChildren = true) => ForAll(withChildren, static (emitter, _) => emitter.Begin());

    /// <summary>Begins anew with all below, but so many seconds into its course: what would be over by then does not come.</summary>
    public void PlayFrom(float seconds) => ForAll(withChildren: true, static (emitter, from) => emitter.Begin(from), seconds);

    /// <summary>No new ones; what flies goes on.</summary>
    public void Stop(bool withChildren = true) => ForAll(withChildren, static (emitter, _) => emitter.IsPlaying = false);

    public void Clear(bool withChildren = true) => ForAll(withChildren, static (emitter, _) => emitter._count = 0);

    /// <summary>So many at once, playing or not.</summary>
    public void Emit(int count)
    {
        // One that was never in play has no room yet, and nothing to show.
        if (_particles.Length == 0) return;

        for (var i = 0; i < count; i++) Add(_now);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        _count = 0;
        MakeRoom();
        var runs = RunsAtOnce || (_wasStartedEarly && IsPlaying);
        (IsPlaying, _wasStartedEarly) = (false, false);
        if (runs) Begin();
    }

    protected internal override void MakeRoom()
    {
        if (_picturesOf != Picture) (_pictures, _picturesOf) = (Sprites.Has(Picture) ? [Sprites.Find(Picture)] : Sprites.FindFrames(Picture), Picture);
        if (_particles.Length == 0) _particles = new Particle[Math.Clamp((int)(Rate * Life.Max) + Burst * 2 + 4, 8, 4096)];
    }

    protected override void OnUpdate()
    {
        var step = Clock.Delta * Object.TimeScale;
        _now += step;
        while (_count > 0 && _now >= _particles[_first].End)
        {
            _first = (_first + 1) % _particles.Length;
            _count--;
        }
        if (IsPlaying) Run(step);
        if (ReturnsWhenOver && !IsPlaying && !AnyAlive()) Pools.Return(Object);
    }

    private void Begin(float from = 0)
    {
        (IsPlaying, _round, _owed, _hasBurst) = (Loops || from < StartsAfter + Seconds, from - StartsAfter, 0, false);
        _wasStartedEarly = !InPlay && Enabled && Object.ActiveInTree;
        if (IsPlaying && _round >= 0) BurstOnce();
    }

    private void Run(float step)
    {
        _round += step;
        if (_round < 0) return;
        BurstOnce();
        _owed += Rate * step;
        for (; _owed >= 1; _owed--) Add(_now - (_owed - 1) / MathF.Max(Rate, 0.001f));
        if (_round < Seconds) return;
        if (Loops) (_round, _hasBurst) = (_round - Seconds, false);
        else IsPlaying = false;
    }

    private void BurstOnce()
    {
        if (_hasBurst) return;
        _hasBurst = true;
        Emit(Burst);
    }

    private void ForAll(bool withChildren, Action<Particles, float> action, float argument = 0)
    {
        action(this, argument);
        if (withChildren) Below(Object, action, argument);
    }

    private static void Below(SceneObject thing, Action<Particles, float> action, float argument)
    {
        for (var i = 0; i < thing.Children.Count; i++)
        {
            var child = thing.Children[i];
            for (var j = 0; j < child.Behaviours.Count; j++)
                if (child.Behaviours[j] is Particles particles) action(particles, argument);
            Below(child, action, argument);
        }
    }

    private bool AnyAlive() => IsAlive || AliveBelow(Object);

    private static bool AliveBelow(SceneObject thing)
    {
        for (var i = 0; i < thing.Children.Count; i++)
        {
            var child = thing.Children[i];
            if (!child.ActiveInTree) continue;
            for (var j = 0; j < child.Behaviours.Count; j++)
                if (child.Behaviours[j] is Particles { IsAlive: true }) return true;
            if (AliveBelow(child)) return true;
        }
        return false;
    }
}
