/*
 * StartAutoSkill runs the waves in a routine beside the base skill's own, and EndAutoSkill has to
 * stop it, because WavesOf loops without end. A subclass supplies that routine through Waves and
 * can hand its power to WavesOf. Each wave comes from a pool as an FxAutoSkillAircraft25, which
 * spreads and then returns itself.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>An auto skill that sends out a wave every second.</summary>
public abstract class WaveSkill<T> : ShipAutoSkill<T> where T : ShipModel
{
    public SceneObject fxToPool = null!;
    public int amountToPool = 3;

    private Routine? _waves;

    protected override void OnStart() => BattlePools.EffectPool.Prepare(fxToPool, amountToPool);

    protected override IEnumerator StartAutoSkill()
    {
        SendWaves();
        return base.StartAutoSkill();
    }

    protected override void EndAutoSkill() => _waves?.Stop();

    protected void SendWaves()
    {
        // Stopping the old loop first means that a second call starts the rhythm again and doesn't
        // double the waves.
        _waves?.Stop();
        _waves = Run(Waves());
    }

    protected abstract IEnumerator Waves();

    /// <summary>The power is asked anew for each wave.</summary>
    protected IEnumerator WavesOf(Func<GunPower> power)
    {
        var second = Wait.Seconds(1);
        while (true)
        {
            // While the ship may not fire, the second passes without a wave but the loop lives on.
            if (aircraft.MayFire) GetPooledObject().Spread(aircraft, power());
            yield return second;
        }
    }

    private FxAutoSkillAircraft25 GetPooledObject() => BattlePools.EffectPool.Spawn(fxToPool, Object.Position).Need<FxAutoSkillAircraft25>();
}

/// <summary>One of those waves; it goes home when it has spread.</summary>
public sealed class FxAutoSkillAircraft25 : Behaviour
{
    public ShockWave wave = null!;
    public float Radius = 8;

    private const float SecondsToGrow = 2.6f;

    protected override void OnLateUpdate()
    {
        // A wave that isn't growing goes back at once, so Spread has to follow the spawn before
        // the next late update.
        if (!wave.IsGrowing) Pools.Return(Object);
    }

    public void Spread(Aircraft ship, GunPower power)
    {
        // A pooled wave may still hold the record of its last use, so the power is written before
        // it grows.
        _ = ship.MakeRecord(wave.Record, power);
        wave.ScaleCollider(0, Radius, SecondsToGrow, Ease.OutQuad);
        Sound.Play("ShipWave");
    }
}
