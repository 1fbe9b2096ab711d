namespace Quorvel.Game.Bosses;

/// <summary>Steers a boss's jointed figure: plays its animations by their place in the rig's file, and hears their ends and one of their marks.</summary>
public abstract class BossRigControl(string markThatFires = "attack") : Behaviour, IBossPart, IWeapon
{
    public string targetEventName = markThatFires;

    private const float SecondsToClose = 0.25f;

    protected Rig skeletonAnimation => field ??= Object.Need<Rig>();

    protected List<RigClip> listAnim => skeletonAnimation.Figure.Clips;

    protected override void OnWake()
    {
        skeletonAnimation.Completed += play => OnComplete(play.Clip?.Index ?? -1);
        skeletonAnimation.Marked += told =>
        {
            if (told.Mark == targetEventName) OnUserDefinedEvent(told.Play.Clip!.Index);
        };
    }

    public virtual void OnBossRestart()
    {
        SetTimeScale(1);
        skeletonAnimation.Clear(1);
        skeletonAnimation.Play(skeletonAnimation.Animation, loops: true, mix: 0);
    }

    public void CeaseFire() => StopAll();

    public void SetTimeScale(float timeScale) => skeletonAnimation.Speed = timeScale;

    public virtual void CloseAnim() => skeletonAnimation.PlayEmpty(1, SecondsToClose);

    /// <summary>Seconds that an animation takes at the present pace.</summary>
    public float GetTimeDuration(int animation) => skeletonAnimation.LengthOf(listAnim[animation].Name);

    protected virtual void OnComplete(int animation) { }

    protected virtual void OnUserDefinedEvent(int animation) { }

    /// <summary>Without a pace it keeps the present one.</summary>
    protected void Play(int animation, float? pace = null, bool loops = false, int track = 0)
    {
        if (pace is { } given) SetTimeScale(given);
        skeletonAnimation.Show(listAnim[animation], loops, track);
    }

    /// <summary>Nothing of what it did before shows through.</summary>
    protected void PlayAlone(int animation, float pace)
    {
        skeletonAnimation.Clear(0);
        Play(animation, pace);
    }
}

/// <summary>A figure whose animations only its template asks for, by name.</summary>
public abstract partial class NamedRigControl : BossRigControl
{
    private const float SecondsToEmpty = 0.2f;

    public void PlayAnimStun() => skeletonAnimation.Play("Stun", loops: true);

    public void PlayAnimIdle() => skeletonAnimation.Play("Idle", loops: true);
}
