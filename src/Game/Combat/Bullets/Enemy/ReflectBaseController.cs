using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Carries a ring of bullets in a straight line, and bounces between four limits until its life is over.</summary>
public abstract class ReflectBaseController : Behaviour
{
    public float timeLife;
    public float moveSpeed;
    public float limitedTop;
    public float limitedDown;
    public float limitedLeft;
    public float limitedRight;

    private static readonly Vector2 Aside = new(6, -6);

    private Body _body = null!;
    private BorderBounce _borders;

    protected override void OnWake() => _body = Object.Need<Body>();

    /// <summary>Unless forced, it takes only a target that lies more below it than beside it.</summary>
    public void MoveToTarget(Vector2 target, bool isForced)
    {
        var way = target - Object.Position;
        StopAll();
        _ = Run(Move(isForced || -way.Y > MathF.Abs(way.X) ? target : Aside));
    }

    public void UpdateCheckCol(int index)
    {
        SoundManager.SoundBound();
        _borders.Last = index;
    }

    protected abstract void Disappear();

    private IEnumerator Move(Vector2 target)
    {
        _borders = default;
        if (!Pools.IsOut(Object)) Object.SetParent(null);
        Object.Rotation = 0;
        var way = WeaponParts.Unit(target - Object.Position);
        for (var seconds = 0f; seconds < timeLife; seconds += Time.Delta)
        {
            if (_borders.Reached(Object.Position, new(limitedLeft, limitedDown), new(limitedRight, limitedTop)) is { } side)
            {
                way = BorderBounce.Mirror(way, side);
                UpdateCheckCol(side);
            }
            _body.Velocity = way * moveSpeed;
            yield return null;
        }
        moveSpeed = 0;
        Disappear();
    }
}

/// <summary>A carrier that goes out in a puff.</summary>
public sealed class FireReflectController : ReflectBaseController
{
    public Particles? fx_disappear;

    protected override void Disappear()
    {
        fx_disappear?.Play();
        _ = Delay(0.5f, Hide);
    }

    private void Hide()
    {
        if (Pools.IsOut(Object)) Pools.Return(Object);
        else Object.Active = false;
    }
}
