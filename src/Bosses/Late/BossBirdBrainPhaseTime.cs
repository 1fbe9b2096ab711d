/*
 * Fires the attacks of a boss whose phases follow a clock, finding each action by the name of the
 * skill method. Plain skills go through Fire, and the lit ones through LightAndFire, which shows
 * its lights one by one, starts the guns and hides the lights again. SetTimerBoss decides when the
 * boss is spent, and Perform then drops its steps.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The bird brain: its phases follow a clock, and after the last it does nothing more.</summary>
public sealed class BossBirdBrainPhaseTime : TimedPhaseBoss
{
    public Particles[] effectSkill2 = [], effGun2Phase2 = [];

    private bool _isSpent;

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        _isSpent = false;
    }

    /// <summary>
    /// The method's own name is the key to its action, so renaming the method also changes what is
    /// looked up.
    /// </summary>
    public void ShootSkill1() => Fire(nameof(ShootSkill1));

    public void ShootSkill3() => Fire(nameof(ShootSkill3));

    public void ShootSkill4() => Fire(nameof(ShootSkill4));

    public void ShootSkill2Phase1() => _ = Run(LightAndFire(nameof(ShootSkill2Phase1), effectSkill2, secondsBetweenLights: 0.2f, secondsBetweenGuns: 0.2f));

    public void ShootSkill2Phase2() => _ = Run(LightAndFire(nameof(ShootSkill2Phase2), effGun2Phase2, secondsBetweenLights: 0.1f, secondsBetweenGuns: 0));

    protected override void SetTimerBoss(float seconds)
    {
        BossTimeLimit.Show(MathF.Max(0, seconds));
        // Phase counts from 0: of three phases only number 2 can end in this state.
        _isSpent = seconds <= 0 && phase == phaseData.Count - 1;
    }

    /// <summary>
    /// A LightAndFire that is cut short does not reach its own clean-up, so the lights are put out
    /// here.
    /// </summary>
    protected override void OnBossActionStart() => Darken();

    protected override void OnDeathBegins() => Darken();

    protected override void Perform(BossStep entry)
    {
        if (!_isSpent) base.Perform(entry);
    }

    private void Darken()
    {
        foreach (var light in effectSkill2) light.StopAndHide();
        foreach (var light in effGun2Phase2) light.StopAndHide();
    }

    private void Fire(string name)
    {
        Animate("attack1");
        ShootGunInAction(name);
    }

    private IEnumerator LightAndFire(string name, Particles[] lights, float secondsBetweenLights, float secondsBetweenGuns)
    {
        // A missing action or an empty bullet list ends the routine before animation or lights
        // start.
        if (GetActionInPhase(name)?.bulletData is not [_, ..] shots) yield break;
        Animate("attack2");
        foreach (var light in lights)
        {
            light.ShowAndPlay();
            yield return Wait.Seconds(secondsBetweenLights);
        }

        foreach (var shot in shots)
        {
            foreach (var child in (shot.bulletInfo?.Object.Children).Each())
            {
                child.Need<BrxShotCtrl>().StartIfIdle();
                // With 0 there is no yield, so the guns all start in one frame; with 0.2, five
                // guns take a second.
                if (secondsBetweenGuns > 0) yield return Wait.Seconds(secondsBetweenGuns);
            }
        }

        foreach (var light in lights) light.StopAndHide();
    }
}

/// <summary>One bar; the fatal hit itself begins the death.</summary>
public sealed class BossBirdBrandPhaseTimeCollision : BossCollisionBase
{
    public BossBirdBrandPhaseTimeCollision() => (Bar, DiesInDeadZone, SecondsToBurst) = (BossBar.Single, true, 0.8f);
}
