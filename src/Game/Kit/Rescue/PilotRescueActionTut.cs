/*
 * Stops game time for a short lesson and makes sure it runs again. PilotRescueTutorial starts the
 * Teach coroutine, and the held Slowdown marks a lesson in progress, so a second call does
 * nothing. Both the normal end and OnDisable go through EndLesson.
 */
using System.Collections;

namespace Quorvel.Game.Kit;

/// <summary>A drifting pilot who can stop the fight to explain the rescue, until the level has been won once.</summary>
public sealed class PilotRescueActionTut : EnemyAction2017
{
    private const float SecondsToRead = 4;

    public TweenAlpha fade = null!;
    public SceneObject dialogue = null!;
    public PilotRescueChangeAnim pilotRescueChangeAnim = null!;

    private Slowdown? _standstill;

    protected override void OnDisable()
    {
        // Disabled in the middle of a lesson, it would otherwise leave the game standing still.
        if (_standstill != null) EndLesson();
        base.OnDisable();
    }

    [EnemyAction] public void PilotRescueTutorial()
    {
        var isKnown = CacheGame.GetNumStarLevel(GameContext.CURRENTLEVEL, 1, GameContext.DIFFICULT_CAMPAIGN, GameContext.levelCampaignMode) == 1;
        if (!isKnown && _standstill == null) _ = Run(Teach());
    }

    public void OnEndFade() => (dialogue.Position, dialogue.Active) = (Vector2.Zero, true);

    private IEnumerator Teach()
    {
        _standstill = Time.Slow(0, "the rescue is taught");
        (pilotRescueChangeAnim.Object.Active, fade.Object.Position, fade.Object.Active) = (false, Vector2.Zero, true);
        // Game time is stopped, so only a wait in real seconds can end.
        yield return Wait.RealSeconds(SecondsToRead);
        EndLesson();
        // Needs the object that EndLesson has just made active again.
        pilotRescueChangeAnim.PlayAnimAppear();
    }

    private void EndLesson()
    {
        fade.ResetToBeginning();
        (dialogue.Active, fade.Object.Active, pilotRescueChangeAnim.Object.Active) = (false, false, true);
        _standstill?.Dispose();
        _standstill = null;
    }
}
