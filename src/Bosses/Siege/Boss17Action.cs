using System.Collections;

namespace GAME_ZIZUR._7Zelto.Scripts.CongThanhChien.Boss17;

/// <summary>The iron reaper. Its shields only fire: they do not cover it.</summary>
public sealed class Boss17Action : BossDeathAction
{
    protected override bool HasTenBars => true;
}

public sealed class Boss17Collision : SiegeCollision;

public sealed class BlackHold : BossDeathBlackHoldController;

/// <summary>The heart of its field fires on the beat that its table asks for.</summary>
public sealed class Crystal : BossDeathCrystal
{
    protected override void OnShootSphereLoop(float timeLoop) => _ = Run(StartShootSphereLoop(timeLoop));

    private IEnumerator StartShootSphereLoop(float timeLoop)
    {
        while (timeLoop > 0)
        {
            yield return Wait.Seconds(timeLoop);
            if (!fxDie) gunShpere?.StartIfIdle();
        }
    }
}

/// <summary>It bursts at once.</summary>
public sealed class CrystalCollision : BossDeathCrystalCollision
{
    protected override float SecondsToShatter => 0;
}

public sealed class CrystalShieldCollision : BossDeathCrystalShieldCollision;

/// <summary>The burning sky of the iron reaper's set piece.</summary>
public sealed class BossDeathBG : Quorvel.Game.Bosses.BossDeathBG;
