using System.Collections;

namespace Quorvel.Game.Combat;

// What lasts on an enemy for a while: slow, fire, immunity.
public partial class EnemyAction2017 : ISlowed
{
    public bool isSlow => _now.IsSlow;

    public void SlowDown(float share, float seconds) => SlowSpeed(seconds, M_SplineMove.Speed * share);

    /// <summary>A second slow neither lengthens nor changes the first.</summary>
    public virtual void SlowSpeed(float timeSlow, float newSpeed)
    {
        if (_now.IsSlow || !InPlay) return;
        (_now.IsSlow, _now.SpeedAfterSlow) = (true, M_SplineMove.Speed);
        SetSpeed(newSpeed);
        _now.SlowEffect = ShowStatus(EffectList.Instance?.FXSlowEnemy);
        Body?.Wear(EffectList.Instance?.colorSlowEnemy ?? Colour.White);
        _ = Delay(timeSlow, EndSlow);
    }

    /// <summary>Fires add up. They wear an enemy down, but only a hit kills it.</summary>
    public virtual void BurnEnemy(float timeBurn, float percentHPBurnInOneSecond)
    {
        if (InPlay) _ = Run(Burn(timeBurn, percentHPBurnInOneSecond));
    }

    [EnemyAction]
    public void DelayTakeDamage(float timeDelay)
    {
        isTakeDamage = false;
        _now.Immunity?.Stop();
        _now.Immunity = Delay(timeDelay, () => isTakeDamage = true, Clock.Real);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // A boss's helper is only put away: frost and flames would still hang on it when it comes back.
        if (!Object.Active) ShedStatus();
    }

    private void ShedStatus()
    {
        if (_now.IsSlow) EndSlow();
        for (var i = Object.Children.Count - 1; i >= 0; i--)
            if (Pools.IsOut(Object.Children[i])) Pools.Return(Object.Children[i]);
    }

    private void EndSlow()
    {
        _now.IsSlow = false;
        Pools.Return(_now.SlowEffect.Object);
        SetSpeed(_now.SpeedAfterSlow);
        Body?.Wear(EffectList.Instance?.colorNormalEnemy ?? Colour.White);
    }

    private IEnumerator Burn(float seconds, float percentPerSecond)
    {
        var flames = ShowStatus(EffectList.Instance?.FXBurnEnemy);
        for (var elapsed = 0; elapsed < seconds; elapsed++)
        {
            if (currentHP > 0)
            {
                currentHP -= (long)(percentPerSecond * (double)maxHP / 100);
                Body?.Flash();
            }
            yield return Wait.Seconds(1);
        }
        Pools.Return(flames.Object);
    }

    private Held ShowStatus(SceneObject? effect) => effect.Alive() ? new Held(BattlePools.ExplosionPool.Spawn(effect, parent: Object)) : default;
}
