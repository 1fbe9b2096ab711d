using System.Collections;

namespace Quorvel.Game.Combat;

public interface IRepairWing
{
    /// <summary>Health that one use gives back.</summary>
    int restoreHP_power { get; }
}

public interface IHealingWing
{
    /// <summary>The share of the ship's full health that each second gives back.</summary>
    float percentHPRestorePerSecond { get; }
}

/// <summary>Heals the ship once, and by more the longer the skill has become.</summary>
public sealed class WingRepair : WingEffect<IRepairWing>
{
    private const float MoreForASecond = 0.2f;

    public Particles fx_wingHealing = null!;

    protected override void Begin() => WingHealing();

    protected override void End() => fx_wingHealing.Stop();

    private void WingHealing()
    {
        fx_wingHealing.Play();
        var secondsAdded = Wing.SkillSeconds - WingSheetSource.Get((int)Wing.wingType).using_skill_time;
        Ship.ChangeHpCurrent((int)(Numbers.restoreHP_power * (1 + MoreForASecond * secondsAdded)));
    }
}

/// <summary>Heals the ship every second, from some moment of the skill to its end.</summary>
public sealed class WingHealOverTime : WingEffect<IHealingWing>
{
    public Moment Starts;
    public Particles fx_wingHealing = null!;

    private readonly Wait _second = Wait.Seconds(1);
    private Routine? _healing;

    public enum Moment { AtOnce, WhenAnEnemyIsHit, WhenTheShipIsHit }

    public void HealingWing()
    {
        StopWaiting();
        _healing?.Stop();
        _healing = Wing.Run(IEHealing());
    }

    protected override void Begin()
    {
        if (Starts == Moment.WhenAnEnemyIsHit) Ship.callBackWhenCauseDamage += HealingWing;
        else if (Starts == Moment.WhenTheShipIsHit) Ship.callBackWhenTakeDamage += HealingWing;
        else HealingWing();
    }

    protected override void End()
    {
        StopWaiting();
        _healing?.Stop();
        fx_wingHealing.Stop();
    }

    private void StopWaiting()
    {
        Ship.callBackWhenCauseDamage -= HealingWing;
        Ship.callBackWhenTakeDamage -= HealingWing;
    }

    // The hit that starts it may have been the ship's last: that one is not undone.
    private IEnumerator IEHealing()
    {
        for (var left = Wing.SkillSeconds; left > 0 && Ship.CurrentHP > 0; left--)
        {
            Ship.ChangeHpCurrent((int)(Ship.maxHP * Numbers.percentHPRestorePerSecond * MathF.Min(1, left)));
            fx_wingHealing.Play();
            yield return _second;
        }
    }
}
