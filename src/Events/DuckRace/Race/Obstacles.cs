using System.Collections;

namespace DuckRace;

/// <summary>The hearts that a hit takes.</summary>
public readonly record struct DamageRace(int damage);

/// <summary>Hurts the duck.</summary>
public interface IAttack
{
    DamageRace Damage { get; set; }
}

/// <summary>An obstacle on the river. A hit does not stop it.</summary>
public abstract class EnemyRaceBase : Behaviour, IAttack, ISpawned
{
    public int damage = 1;

    /// <summary>On top of the river's speed.</summary>
    public float speedMoveDown;

    public DamageRace Damage { get => new(damage); set => damage = value.damage; }

    public Action? actionOnCauseDamage { get; set; }

    protected override void OnUpdate() => Object.LocalPosition -= new Vector2(0, (BGDuckRaceWrapper.Instance!.SpeedBG + speedMoveDown) * Time.Delta);

    protected override void OnTriggerEnter(Contact contact) => contact.Object.GetInParent<IHealth>()?.TakeDamage(Damage, actionOnCauseDamage);

    public void Release() => Die();

    protected virtual void Die()
    {
        ConstDuckRace.GeneralPool.Despawn(Object);
        SpawnEnemy.ListObjAlive.Remove(this);
    }
}

/// <summary>Drifts with the river.</summary>
public sealed class Enemy_Idle : EnemyRaceBase;

/// <summary>Comes faster than the river.</summary>
public sealed class Enemy_Rush : EnemyRaceBase;

/// <summary>Crosses to the other lane once on its way down.</summary>
public sealed class Enemy_Change_Lane : EnemyRaceBase
{
    private const float SecondsToCross = 0.3f;

    public float positionToChangeLane;

    private bool _isArmed;

    protected override void OnEnable() => _isArmed = true;

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!_isArmed || Object.LocalPosition.Y > positionToChangeLane) return;

        _isArmed = false;
        Tweens.To(() => Object.LocalPosition.X, x => Object.LocalPosition = Object.LocalPosition with { X = x }, -Object.LocalPosition.X, SecondsToCross)
            .For(Object);
    }
}

/// <summary>Lurks under the water and rises late; it hurts in either form.</summary>
public sealed class Enemy_Delay_Appear : EnemyRaceBase
{
    private const float SecondsToLurk = 0.2f;

    public Rig spine = null!;
    public float positionToChangeForm;

    protected override void OnEnable() => Run(Appear());

    private IEnumerator Appear()
    {
        yield return Wait.Seconds(SecondsToLurk);
        spine.Play("1", loops: true);
        while (Object.LocalPosition.Y > positionToChangeForm) yield return null;
        yield return spine.Play("2");
        spine.Play("3", loops: true);
    }
}
