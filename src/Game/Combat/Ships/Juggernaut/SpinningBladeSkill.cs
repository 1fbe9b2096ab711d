/*
 * Sequences a blade's growth, spin and shrinking in one coroutine, with the damage record filled
 * before the blade is shown.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>An auto skill whose blade grows, spins round the ship and shrinks away.</summary>
public abstract class SpinningBladeSkill<T> : ShipAutoSkill<T> where T : ShipModel
{
    public Aircraft14Blade aircraft14BladeAutoSkill = null!;
    public SceneObject fx_AutoSkill = null!;
    public TweenScale tweenScale = null!;
    public TweenRotation tweenRotation = null!;

    private const float SecondsToGrow = 0.5f;

    protected override IEnumerator StartAutoSkill()
    {
        aircraft14BladeAutoSkill.SetData(aircraft, aircraft.AutoSkillPower);
        fx_AutoSkill.Show(true);
        tweenScale.Restart();
        tweenRotation.Restart();
        // Growing and shrinking come on top of the skill's time: a duration of 5 seconds takes 6
        // in all.
        yield return Wait.Seconds(SecondsToGrow);
        yield return Spin();
        tweenRotation.Pause();
        tweenScale.PlayReverse();
        yield return Wait.Seconds(SecondsToGrow);
    }

    /// <summary>
    /// Subclasses can replace this middle phase; the blade shrinks once it finishes.
    /// </summary>
    protected virtual IEnumerator Spin()
    {
        yield return Wait.Seconds(timeDuration);
    }

    protected override void EndAutoSkill() => fx_AutoSkill.Show(false);
}
