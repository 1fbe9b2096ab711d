using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Carries what hangs under it in a straight line, and bounces between four limits until its life is over.</summary>
public abstract class ReflectBaseController : BouncingFlight
{
    public float timeLife;
    public float limitedTop = View.Height / 2;
    public float limitedDown = -View.Height / 2;
    public float limitedLeft = -View.Width / 2;
    public float limitedRight = View.Width / 2;

    private static readonly Vector2 Aside = new(6, -6);

    protected override Vector2 Corner => new(limitedRight, limitedTop);

    protected override Vector2 LowCorner => new(limitedLeft, limitedDown);

    /// <summary>Unless forced, it takes only a target that lies more below it than beside it.</summary>
    public void MoveToTarget(Vector2 target, bool isForced)
    {
        StopAll();
        _ = Run(Move(isForced ? target : TargetFor(target, Aside)));
    }

    public void MoveToTargetAfter(float seconds, Vector2 target) => DelayWith(seconds, target, MoveFreely);

    public override void UpdateCheckCol(int index)
    {
        SoundManager.SoundBound();
        base.UpdateCheckCol(index);
    }

    /// <summary>Its life is over.</summary>
    public abstract void Disappear();

    /// <summary>Leaves the gun that carries it; one of a pool is free already.</summary>
    protected virtual void Detach()
    {
        if (!Pools.IsOut(Object)) Object.SetParent(null);
    }

    private void MoveFreely(Vector2 target) => MoveToTarget(target, isForced: false);

    private IEnumerator Move(Vector2 target)
    {
        Detach();
        SetOut(target);
        for (var seconds = 0f; seconds < timeLife; seconds += Time.Delta)
        {
            _ = Bounce();
            FlyOn(moveSpeed);
            yield return null;
        }

        FlyOn(0);
        Disappear();
    }
}

/// <summary>The carrier of a ring of bullets; it goes out in a puff.</summary>
public sealed class FireReflectController : ReflectBaseController
{
    public Particles? fx_disappear;

    public override void Disappear()
    {
        moveSpeed = 0;
        fx_disappear?.Play();
        _ = Delay(0.5f, Hide);
    }

    private void Hide()
    {
        if (Pools.IsOut(Object)) Pools.Return(Object);
        else Object.Active = false;
    }
}
