using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A turning ring of lasers around a safe place. It fires once, and then fades or explodes.</summary>
public sealed class EnemyDroneCircleAction : EnemyAction2017
{
    public TweenRotation tweenRotation = null!;

    /// <summary>The first one's times are the ring's, also when it is switched off.</summary>
    public OrbLaser[] listLaserController = [];
    public Particles fxSafeZone = null!;
    public bool isFadeOut, isExplode;
    public SceneObject? fxFadeOut, fxExplode;

    /// <summary>What the explosion hurts, for a blink.</summary>
    public Shape? blast;

    private const float SecondsOfBlast = 0.05f;

    public override void Restart()
    {
        tweenRotation.ResetToBeginning();
        fxSafeZone.Shine(false);
        blast?.Enabled = false;
        base.Restart();
    }

    [EnemyAction] public void StartAction() => _ = Run(Act());

    private IEnumerator Act()
    {
        fxSafeZone.Shine(true);
        foreach (var drone in listLaserController)
            if (drone.InPlay) drone.ShotLaser();
        yield return Wait.Seconds(listLaserController[0].timeCharge + OrbLaser.SecondsToAim);
        tweenRotation.PlayForward();
        yield return Wait.Seconds(listLaserController[0].timeLaser);
        tweenRotation.Pause();
        fxSafeZone.Shine(false);
        if (isExplode) Warn(Object.Position);
        yield return Wait.Seconds(2);
        if (isFadeOut) Fu.SpawnExplosion(fxFadeOut, Object.Position);
        if (isExplode)
        {
            Fu.SpawnExplosion(fxExplode, Object.Position);
            foreach (var drone in Object.Each<BurstsAlong>()) drone.Burst();
            blast?.Enabled = true;
            yield return Wait.Seconds(SecondsOfBlast);
        }

        if (isFadeOut || isExplode) EndItself();
    }
}
