using System.Collections;

namespace GAME_ZIZUR._5Pello.Scripts.BossOwl.Boss;

/// <summary>The Owl's animations. Most come twice: with its shield, and without it under a name that begins with "B_".</summary>
public sealed class BossChangeAnim : RigFront
{
    private const string Bare = "B_", Wince = "B_Dmg";

    private readonly Dictionary<string, string> _bareOf = [];
    private Routine? _sequence;

    protected override string FirstIdle => "idle";

    protected override void OnWake()
    {
        base.OnWake();
        foreach (var clip in skeletonAnimation.Figure.Clips)
            if (clip.Name.StartsWith(Bare, StringComparison.Ordinal)) _bareOf[clip.Name[Bare.Length..]] = clip.Name;
    }

    /// <summary>Takes over from a sequence that still runs.</summary>
    public void PlayFor(bool isWithShield, string animation, bool loops = false)
    {
        _sequence?.Stop();
        Set(isWithShield, animation, loops);
    }

    public void PlayAnimIdle(bool isWithShield) => PlayFor(isWithShield, "idle", loops: true);

    /// <summary>Idle at once. Blended, a figure that has leapt out of the field would fall through it again.</summary>
    public void CutToIdle(bool isWithShield)
    {
        _sequence?.Stop();
        _ = skeletonAnimation.Play(isWithShield ? "idle" : _bareOf["idle"], loops: true, mix: 0);
    }

    /// <summary>It begins above the field; blended, it would begin within.</summary>
    public void PlayAnimAppear(float timeScale, int track)
    {
        SetTimeScale(timeScale);
        _ = skeletonAnimation.Play("appear", track: track, mix: 0);
    }

    public void PlayAnimAttack(bool isWithShield) => PlayFor(isWithShield, "skill 0_1");

    public void PlayAnimRestoreShield() => PlayFor(true, "skill 0_3");

    public void PlayAnimBreakShield()
    {
        PlayAnimIdle(isWithShield: false);
        PlayAnim(Wince, 1);
    }

    public void PlayAnimDefend() => Begin(StartAnimDefend());

    public void PlayAimBallFire(bool isWithShield) => Begin(StartAnimBallFire(isWithShield));

    protected override void OnComplete(string nameAnim)
    {
        // A skill may have begun meanwhile. It must not be left under the last pose of the wince.
        if (nameAnim == Wince) skeletonAnimation.PlayEmpty(1);
        if (nameAnim is Wince or "Ov_skill 2" or "B_Ov_skill 2") return;

        Set(nameAnim != "skill 0_2" && !nameAnim.StartsWith(Bare, StringComparison.Ordinal), "idle", loops: true);
    }

    private void Set(bool isWithShield, string animation, bool loops = false) => PlayAnim(isWithShield ? animation : _bareOf[animation], 0, loops);

    private void Begin(IEnumerator sequence)
    {
        _sequence?.Stop();
        _sequence = Run(sequence);
    }

    private IEnumerator StartAnimBallFire(bool isWithShield)
    {
        Set(isWithShield, "skill 1");
        yield return Wait.Seconds(2.5f);
        Set(isWithShield, "idle", loops: true);
    }

    private IEnumerator StartAnimDefend()
    {
        PlayAnim("skill 0_3");
        yield return Wait.Seconds(1);
        Loop("skill 0_1_idle");
        yield return Wait.Seconds(2);
        Loop("idle");
    }
}
