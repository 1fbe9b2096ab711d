using System.Collections;
using HuntingSeason;

namespace Quorvel.Game.Events;

/// <summary>A chicken of a hunt: it crosses the field once, unless it is shot.</summary>
public abstract class FlyingChicken : Behaviour
{
    private const float Edge = 468, RigScale = 100;
    private const int LowestStart = -100, StartsBelow = 150, Lowest = -140, Below = 220, ShortClimb = 150;

    private static readonly string[] lsSkinNormal = ["brown", "gray", "white"];

    /// <summary>Seconds of one crossing.</summary>
    public float duration = 5;

    /// <summary>How it climbs or sinks.</summary>
    public Curve curve = null!;

    public Rig spine = null!;

    private float _targetX, _targetY, _targetYCache, _durationY;
    private Tween _tweenX, _tweenY;

    public bool isShot { get; private set; }

    /// <summary>Set before it flies.</summary>
    public int ckID
    {
        set
        {
            var skin = TakeKind(value);
            Object.LocalScale = new Vector2(skin == null ? Rng.Play.Range(0.8f, 1.5f) : 1);
            Object.LocalPosition = new(Rng.Play.Range(0, 2) == 0 ? Edge : -Edge, Rng.Play.Range(LowestStart, StartsBelow));
            spine.Skin = skin ?? lsSkinNormal[Rng.Play.Range(0, lsSkinNormal.Length)];
        }
    }

    /// <summary>What the screen is told of a hit.</summary>
    protected abstract int Load { get; }

    protected override void OnEnable()
    {
        (_targetX, isShot) = (-Object.LocalPosition.X, false);
        _targetY = _targetYCache = Rng.Play.Range(Lowest, Below);
        _tweenX = Tweens.To(() => Object.LocalPosition.X, x => Object.LocalPosition = Object.LocalPosition with { X = x }, _targetX, duration)
            .Ease(Ease.OutQuad).WhenDone(() => Object.Active = false);
        spine.Play("fly", loops: true, mix: 0);
        spine.Object.LocalScale = new(_targetX > 0 ? -RigScale : RigScale, RigScale);
        MoveY();
    }

    protected override void OnDisable()
    {
        Object.LocalPosition = new(_targetX, _tweenY.Finished ? Object.LocalPosition.Y : _targetY);
        _tweenX.Kill();
        _tweenY.Kill();
    }

    public virtual void OnClick()
    {
        if (isShot) return;

        isShot = true;
        Messages.Send(MessageID.ON_SHOT_CHICKEN_HUNTING, (Object, Load, Die));
    }

    public void MoveY() =>
        _tweenY = Tweens.To(() => Object.LocalPosition.Y, y => Object.LocalPosition = Object.LocalPosition with { Y = y }, _targetY, _durationY).Ease(curve)
            .WhenDone(RandomY);

    /// <summary>Draws how quickly it finds its height on the next flight.</summary>
    public void RandomY()
    {
        (_targetYCache, _targetY) = (_targetY, Rng.Play.Range(Lowest, Below));
        _durationY = MathF.Abs(_targetY - _targetYCache) < ShortClimb ? Rng.Play.Range(0.5f, 1f) : Rng.Play.Range(1f, 2f);
    }

    /// <summary>It was hit, and has not come down yet.</summary>
    public bool IsFallingAt(Vector2 world) => isShot && Object.ActiveInTree && Object.Need<Button>() is var box
        && Vector2.Abs(Object.ToLocal(world)) is var away && away.X < box.Size.X / 2 && away.Y < box.Size.Y / 2;

    public void OnPause() => _tweenX.Paused = _tweenY.Paused = true;

    public void OnResume() => _tweenX.Paused = _tweenY.Paused = false;

    /// <summary>Nothing happens to one that got away meanwhile and flies anew.</summary>
    public void Die()
    {
        if (!isShot || !Object.Alive()) return;
        if (Object.ActiveInTree) Run(Fall());
        else Object.Active = false;
    }

    /// <summary>Answers the skin of a special chicken, none for a normal one.</summary>
    protected abstract string? TakeKind(int kind);

    private IEnumerator Fall()
    {
        yield return spine.Play("die");
        Object.Active = false;
    }
}

/// <summary>A chicken of the hunting season; what it carries is drawn when it sets off.</summary>
public sealed class ChickenMove : FlyingChicken
{
    private const int Penalty = -10;

    public Button box = null!;

    public int numReward { get; private set; }

    protected override int Load => numReward;

    protected override void OnEnable()
    {
        box.TakesTaps = true;
        base.OnEnable();
    }

    public override void OnClick()
    {
        box.TakesTaps = false;
        base.OnClick();
    }

    protected override string? TakeKind(int kind)
    {
        (numReward, var skin) = kind switch
        {
            WrapperHuntingSeason.GreenChicken => (Penalty, "green"),
            WrapperHuntingSeason.GoldenChicken => (WrapperHuntingSeason.WholeChicken, "yellow"),
            _ => (Simple.Center.Instance.Get<WrapperHuntingSeason>()!.GetRandomRewardShoot(out _), (string?)null),
        };
        return skin;
    }
}
