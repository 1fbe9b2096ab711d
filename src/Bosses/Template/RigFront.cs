namespace Quorvel.Game.Bosses;

/// <summary>Plays a boss's animations by name, and knows what follows which.</summary>
public abstract class RigFront : Behaviour, IBossPart
{
    public Rig skeletonAnimation => field ??= Object.Need<Rig>();

    /// <summary>What it shows when a life begins.</summary>
    protected abstract string FirstIdle { get; }

    protected override void OnWake() => skeletonAnimation.Completed += OnRunOver;

    public virtual void OnBossRestart()
    {
        SetTimeScale(1);
        PlayAnim(FirstIdle, 0, true);
    }

    public void PlayAnim(string nameAnim, int indexTrack = 0, bool isLoop = false)
    {
        if (skeletonAnimation.Figure.Find(nameAnim) is { } clip) skeletonAnimation.Show(clip, isLoop, indexTrack);
        else Assets.Miss("animation", $"{nameAnim} in rig {skeletonAnimation.Sheet}");
    }

    public void Loop(string nameAnim) => PlayAnim(nameAnim, 0, true);

    public void Play(string nameAnim, float timeScale)
    {
        SetTimeScale(timeScale);
        PlayAnim(nameAnim);
    }

    public void SetTimeScale(float timeScale) => skeletonAnimation.Speed = timeScale;

    /// <summary>At the present speed; 0 for a name that the rig lacks.</summary>
    public float GetTimeDuration(string nameAnim) => skeletonAnimation.LengthOf(nameAnim);

    /// <summary>An animation that does not loop has ended.</summary>
    protected virtual void OnComplete(string nameAnim)
    {
    }

    private void OnRunOver(RigPlay play)
    {
        if (play is { Loops: false, Clip: { } clip }) OnComplete(clip.Name);
    }
}
