using System.Collections;

namespace Quorvel.Game.Ui;

/// <summary>Brings an object on screen and takes it off again; also switches it on and off.</summary>
public abstract partial class BaseEffect : Behaviour
{
    public EffectStage effectStage = EffectStage.Out;
    public EffectEaseType type;
    public Ease inEase = Ease.OutCubic, outEase = Ease.OutCubic;
    public Curve? inCurve, outCurve;
    public bool ignoreTimeScale = true;

    private Tween? _way;
    private bool _wayIn;

    /// <summary>The way in; asked for on the way out, it turns round.</summary>
    public virtual IEnumerator FadeIn => Go(true);

    public virtual IEnumerator FadeOut => Go(false);

    /// <summary>Its pace comes from a named ease, not from a curve.</summary>
    public bool CheckShowEase() => type == EffectEaseType.Ease;

    /// <summary>As it stands before the way in.</summary>
    public void ResetFadeIn() => Jump(0, EffectStage.Out);

    /// <summary>As it stands after the way in.</summary>
    public void ResetFadeOut() => Jump(1, EffectStage.In);

    /// <summary>How much of the way is done, evenly: 0 is out of sight, 1 is there.</summary>
    protected float Share { get; private set; }

    protected bool IsOnWayIn => _wayIn;

    protected abstract float Seconds(bool isIn);

    /// <summary>Puts the object where it is at that share of its way, its pace included.</summary>
    protected abstract void Show(float share);

    private IEnumerator Go(bool isIn)
    {
        var runs = _way is { Finished: false };
        if (runs ? _wayIn == isIn : effectStage == (isIn ? EffectStage.In : EffectStage.Out))
        {
            if (runs) yield return _way;
            yield break;
        }
        yield return Travel(isIn, setsStage: true);
    }

    private IEnumerator Travel(bool isIn, bool setsStage)
    {
        _way?.Kill();
        if (isIn) Object.Active = true;
        var way = Start(isIn);
        yield return way;
        // Turned round meanwhile: the other way decides.
        if (way != _way) yield break;
        if (setsStage) effectStage = isIn ? EffectStage.In : EffectStage.Out;
        if (!isIn) Object.Active = false;
    }

    private Tween Start(bool isIn)
    {
        // Turned round half way, it needs only the rest of the time.
        var seconds = Seconds(isIn) * (isIn ? 1 - Share : Share);
        var tween = Tweens.To(() => Share, Take, isIn ? 1 : 0, seconds);
        tween.For(this);
        if (ignoreTimeScale) tween.Real();
        tween.Ease(Ease.Linear);
        (_way, _wayIn) = (tween, isIn);
        Take(Share);
        return tween;
    }

    private void Jump(float share, EffectStage stage)
    {
        _way?.Kill();
        _way = null;
        effectStage = stage;
        Take(share);
    }

    private void Take(float share)
    {
        Share = share;
        Show(_wayIn ? Eased(share, inEase, inCurve) : 1 - Eased(1 - share, outEase, outCurve));
    }

    private float Eased(float share, Ease ease, Curve? curve) => !CheckShowEase() && curve != null ? curve.At(share) : ease.At(share);
}
