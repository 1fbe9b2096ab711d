namespace Quorvel.Game.Ui;

/// <summary>Keeps a trail from drawing the jump to where its object appears.</summary>
public sealed class AdvanceResetTrail : Behaviour
{
    public float time = 0.5f;
    public Trail trail = null!;

    protected override void OnEnable()
    {
        trail.Enabled = false;
        Delay(time, () =>
        {
            trail.Enabled = true;
            trail.Clear();
        }, Clock.Real);
    }
}

/// <summary>Plays a scale tween from its start each time the object appears.</summary>
public sealed class ScaleObject : Behaviour
{
    public TweenScale? tweenScale;

    protected override void OnEnable() => (tweenScale ?? Object.Need<TweenScale>()).Restart();
}

/// <summary>Lets a text fade away in a hundred steps.</summary>
public sealed class FadeText : Behaviour
{
    public Label? textRef;

    protected override void OnStart() => textRef ??= Object.Need<Label>();

    protected override void OnUpdate()
    {
        if (textRef!.Alpha > 0) textRef.Tint = Colour.White.WithAlpha(MathF.Max(0, textRef.Alpha - 0.01f));
    }
}

/// <summary>Several effects at once.</summary>
public sealed class Mix : Behaviour, ITweenEffect
{
    public List<ITweenEffect> eff = [];

    public TweenSequence Get()
    {
        var all = Tweens.Sequence();
        foreach (var effect in eff) all.Insert(0, effect.Get());
        return all;
    }

    public void OnKill()
    {
        foreach (var effect in eff) effect.OnKill();
    }
}

/// <summary>Slides in once, after its anchors have found its place; from then on they hold it no more.</summary>
public sealed class SlideCancelAnchor : Slide
{
    private bool _hasPlayed;

    protected override void OnEnable()
    {
        if (!_hasPlayed) Run(Enter(wait: 0.12f, dropsAnchors: true));
    }

    protected override void OnUpdate() => _hasPlayed = true;
}
