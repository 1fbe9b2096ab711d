/*
 * Plays Hades's animations on separate tracks of one rig, so that a pose on the action track can
 * run over the looping body and aura. BossHadesAction asks for poses, and OnComplete answers their
 * end by going back to idle or, after BlinkOut, by disarming the blades. Animation names are
 * compared as text, so they have to match those the boss passes in.
 */
namespace Quorvel.Game.Bosses;

/// <summary>Plays Hades's figure on four tracks (body, aura, rage, action), and owns his blades.</summary>
public sealed partial class BossHadesChangeAnim : Behaviour
{
    public Shape[] collider2DBlade = [], collider2DBaldeBonus = [];

    private const float SecondsToClear = 0.2f, SecondsToClose = 0.25f;

    private Rig skeletonAnimation => field ??= Object.Need<Rig>();

    /// <summary>He has blinked out, and not come back yet.</summary>
    public bool IsOut => skeletonAnimation.Current(3)?.Name == "BlinkOut";

    protected override void OnWake() => skeletonAnimation.Completed += OnComplete;

    /// <summary>
    /// In override the rage track is left running; otherwise it is emptied along with the action
    /// track.
    /// </summary>
    public void PlayAnimIdle(bool isOverride)
    {
        Loop("Idle", 0);
        Loop("Effect", 1);
        if (!isOverride) skeletonAnimation.PlayEmpty(2, SecondsToClear);
        skeletonAnimation.PlayEmpty(3, SecondsToClear);
    }

    public void PlayAnimOverride()
    {
        Loop("Idle", 0);
        Loop("Effect", 1);
        Loop("OverDrive", 2);
    }

    /// <summary>
    /// Other tracks are emptied only when clears is true and a list is given.
    /// </summary>
    public void PlayAnim(string animation, int track, float delay, bool loop, bool clears, int[]? tracks = null)
    {
        skeletonAnimation.Play(animation, loop, track, mix: 0);
        foreach (var cleared in clears ? tracks ?? [] : []) skeletonAnimation.PlayEmpty(cleared, SecondsToClear);
    }

    public void SetStatusColliderBlade(bool isOn)
    {
        foreach (var blade in collider2DBlade) blade.Enabled = isOn;
    }

    public void SetStatusColliderBladeBonus(bool isOn)
    {
        foreach (var blade in collider2DBaldeBonus) blade.Enabled = isOn;
    }

    public void SetTimeScale(float pace) => skeletonAnimation.Speed = pace;

    /// <summary>
    /// Leaves a loop that is already playing alone, so that going idle again does not jump to its
    /// first frame.
    /// </summary>
    private void Loop(string animation, int track)
    {
        if (skeletonAnimation.Current(track)?.Name != animation) skeletonAnimation.Play(animation, loops: true, track);
    }

    /// <summary>
    /// BlinkOut does not lead back to idle: it has to stay on its track for IsOut to hold until the
    /// next action.
    /// </summary>
    private void OnComplete(RigPlay play)
    {
        if (play.Name is "BlinkIn" or "SuprieAtk" or "SupriseAtk1" or "DarkImpact") PlayAnimIdle(isOverride: true);
        if (play.Name != "BlinkOut") return;
        SetStatusColliderBlade(false);
        SetStatusColliderBladeBonus(false);
    }
}
