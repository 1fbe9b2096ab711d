/*
 * Starts the figure's animations on one track and chains them: when one completes, After names its
 * follower and PlayAnim starts it. Callers thus start only the opening or closing animation of a
 * skill.
 */
namespace Quorvel.Game.Bosses;

/// <summary>Plays the Stone Guardian's figure, and knows what follows each animation.</summary>
public sealed partial class BossStoneGuardianChangeAnim : Behaviour
{
    public const int Track = 1;

    private static readonly string[] Punches = ["Skill5_1", "Skill5_2", "Skill5_3"];

    private Rig skeletonAnimation = null!;
    private int _punchesTried;

    protected override void OnWake()
    {
        skeletonAnimation = Object.Need<Rig>();
        skeletonAnimation.Completed += done =>
        {
            if (After(done.Name) is var (next, isLoop)) PlayAnim(next, Track, 0, isLoop);
        };
    }

    protected override void OnUpdate()
    {
        // Steps through the three punches in turn, starting over after Skill5_3.
        if (DeveloperKeys.IsPressed(GameKey.Confirm)) PlayAnim(Punches[_punchesTried++ % Punches.Length], Track, 0, false);
    }

    /// <summary>At once, whatever the delay says.</summary>
    public void PlayAnim(string nameAnim, int indexTrack, float delay, bool isLoop, bool isRemoveMix = false, int[]? indexRemoveMix = null)
    {
        skeletonAnimation.Play(nameAnim, isLoop, indexTrack);
        if (!isRemoveMix) return;
        // Clears other tracks only if isRemoveMix is set; a null list then clears none.
        foreach (var track in indexRemoveMix ?? []) skeletonAnimation.PlayEmpty(track, 0.2f);
    }

    /// <summary>
    /// Null lets the track be. Skill5_1 and Skill5_3 have no follower because the next punch plays
    /// over them.
    /// </summary>
    private static (string Name, bool IsLoop)? After(string animation) => animation switch
    {
        "Skill1_open" => ("Skill1_active", true),
        "Skill2_open" => ("Skill2_active", true),
        "Skill4_open" => ("Skill4_active", false),
        "Skill4_active" => ("Skill4_close", false),
        "Skill1_close" or "Skill2_close" or "Skill3" or "Skill4_close" or "Skill5_2" or "Skill6_appear" => ("Idle", true),
        _ => null,
    };
}
