using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>Plays a figure's animations in timed chains: each for so many of its own lengths, and then whatever follows.</summary>
public abstract class ChainFront(float idlePace = 1) : RigFront, IWeapon
{
    private const float SecondsToClose = 0.25f;

    protected override string FirstIdle => "Idle";

    /// <summary>A death has hidden it.</summary>
    public override void OnBossRestart()
    {
        StopAll();
        Object.Active = true;
        CloseAnim();
        base.OnBossRestart();
        SetTimeScale(idlePace);
    }

    /// <summary>An earlier chain must not return to rest in the middle of the death.</summary>
    public void CeaseFire() => StopAll();

    public void PlayAnimIdle() => Show("Idle", idlePace, loops: true);

    public void CloseAnim() => skeletonAnimation.PlayEmpty(1, SecondsToClose);

    protected void Show(string animation, float pace, bool loops = false)
    {
        SetTimeScale(pace);
        PlayAnim(animation, 0, loops);
    }

    /// <summary>Shows it for as many of its lengths as given, counted at its natural pace.</summary>
    protected void Chain(string animation, float pace, float lengths, Action then, bool loops = false)
    {
        Show(animation, pace, loops);
        _ = Run(Then(SecondsOf(animation) * lengths, then));
    }

    /// <summary>Shows it, whatever ran before, and hides the figure afterwards.</summary>
    protected void Die(string animation, float pace, float seconds, bool loops)
    {
        StopAll();
        Show(animation, pace, loops);
        _ = Run(Then(seconds, () => Object.Active = false));
    }

    /// <summary>At its natural pace.</summary>
    protected float SecondsOf(string animation) => skeletonAnimation.Figure.Find(animation)?.Seconds ?? 0;

    protected static IEnumerator Then(float seconds, Action then)
    {
        yield return Wait.Seconds(seconds);
        then();
    }
}

/// <summary>The body or the head of a figure in two pieces: both play the same attacks, under names of their own.</summary>
public abstract class PieceFront(string piece, float idlePace, float attackPace) : ChainFront(idlePace)
{
    private readonly string _phase1 = "Attack_Phase_1_" + piece, _phase2 = "Attack_Phase_2_" + piece;

    /// <summary>Two animations, each once.</summary>
    protected void PlayPhases() => Chain(_phase1, attackPace, 1 / attackPace, PlaySecondPhase);

    private void PlaySecondPhase() => Chain(_phase2, attackPace, 1 / attackPace, PlayAnimIdle);
}
