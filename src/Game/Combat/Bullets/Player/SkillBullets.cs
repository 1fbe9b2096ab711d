using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A bullet that looks as strong as it is.</summary>
public sealed class MagicBulletController : Behaviour
{
    /// <summary>A picture for each step of power; an empty name keeps the bullet's own.</summary>
    public string[] listSpriteRenderers = [];
    public TweenScale? tweenScale;
    public BulletPlayerValue bulletPlayerValue = null!;

    private const int PowerPerStep = 8300;

    // A step later, when its gun has loaded it; and in every flight, for the gun may have grown stronger.
    protected override void OnEnable()
    {
        tweenScale?.Restart();
        _ = Delay(Time.StepSeconds / 2, GetSpriteMainWeaponUse);
    }

    public void GetSpriteMainWeaponUse()
    {
        if (listSpriteRenderers.Length == 0) return;
        var picture = listSpriteRenderers[Math.Clamp(bulletPlayerValue.bulletDataBase.powerTotal / PowerPerStep, 0, listSpriteRenderers.Length - 1)];
        if (picture.Length > 0) Object.Need<Sprite>().Name = picture;
    }
}

/// <summary>A skill's saw: flies a way up the screen and stands there for as long as the skill lasts.</summary>
public sealed class BulletChainsawController : Behaviour
{
    public Vector2 posMove = new(0, 3.8f);

    private const float SecondsToShrink = 0.25f;

    private float? _stopsAt;

    protected override void OnEnable()
    {
        _stopsAt = null;
        _ = Run(DelayGetPosPause());
    }

    protected override void OnUpdate()
    {
        var free = Object.Position;
        Object.KeepInRange();
        if (_stopsAt is not { } height || (Object.LocalPosition.Y < height && Object.Position.Y >= free.Y)) return;
        _stopsAt = null;
        Get<BrxBullet>()?.StopMoving();
        _ = Run(DelayDespawnBullet());
    }

    public void Despawn() => this.ReleaseOwnBullet();

    private IEnumerator DelayGetPosPause()
    {
        yield return Wait.RealSeconds(0.04f);
        _stopsAt = Object.LocalPosition.Y + posMove.Y;
    }

    private IEnumerator DelayDespawnBullet()
    {
        yield return Wait.Seconds((AllPlayerManager.Ship?.SkillSeconds ?? 0) - SecondsToShrink);
        yield return Object.ScaleTo(0, SecondsToShrink);
        Despawn();
    }
}

/// <summary>A drone's blade of light: wipes the bullets it touches, and hurts each enemy once a swing.</summary>
public sealed class LightBladeCollision : Behaviour
{
    /// <summary>Whose power it has; the drone that it hangs under when none is named.</summary>
    public Wingman? wingman;

    /// <summary>Those of this swing. What became another enemy meanwhile is struck anew.</summary>
    public List<Held> listEnemiesId { get; } = new(32);

    /// <summary>A new swing begins.</summary>
    public void ClearList() => listEnemiesId.Clear();

    protected override void OnTriggerEnter(Contact contact)
    {
        DestroyBulletEnemy.Note(contact);
        _ = HelperHits.WipeBullet(contact);
        if (contact.Object.Get<EnemyCollisionBase>() is not { baseEnemy: not null } enemy || HasStruck(contact.Object)) return;
        if ((wingman ??= Object.GetInParent<Wingman>()) is not { HurtsNobody: false } owner) return;
        listEnemiesId.Add(new Held(contact.Object));
        enemy.TakeDamage(owner.Damage);
    }

    private bool HasStruck(SceneObject enemy)
    {
        foreach (var struck in listEnemiesId)
            if (struck.Object == enemy) return true;
        return false;
    }
}

/// <summary>A ring of bullets that widens while it flies.</summary>
public sealed class ControlRadius : Behaviour
{
    public List<SceneObject> bulletPrefabs = [];

    /// <summary>The ring's middle; this object when none is named.</summary>
    public SceneObject? parentTrans;
    public float radiusStart;
    public float radiusEnd;

    private const float SecondsToWiden = 2;

    private float? _widened;

    protected override void OnWake() => ResetPositionToStart();

    protected override void OnUpdate()
    {
        if (_widened is not < 1) return;
        _widened = MathF.Min(1, _widened.Value + BattleClock.Player.Delta / SecondsToWiden);
        Spread(Maths.Lerp(radiusStart, radiusEnd, Ease.OutQuad.At(_widened.Value)));
    }

    public void BulletMove() => _widened = 0;

    public void ResetPositionToStart()
    {
        _widened = null;
        Spread(radiusStart);
    }

    private void Spread(float radius)
    {
        for (var i = 0; i < bulletPrefabs.Count; i++) bulletPrefabs[i].LocalPosition = PlaceOf(i, radius);
    }

    // In the bullets' own space, so that the ring is right wherever it is made.
    private Vector2 PlaceOf(int bullet, float radius)
    {
        var middle = (parentTrans ?? Object).Position;
        return (bulletPrefabs[bullet].Parent?.ToLocal(middle) ?? middle) + Angles.Direction(360f / bulletPrefabs.Count * bullet) * radius;
    }
}
