/*
 * Sends out a ring of illusion balls, spins it and puts it away again. The controller wakes as
 * many balls as asked for, grows the ring, then starts each ball's effects and the turning; after
 * ten seconds it tells them to end. Each ball shrinks by itself and reports back through
 * ResetData, where the first report clears the whole ring. The balls read the phase from the
 * controller's owner, so that owner must be set before they start.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>Whoever sends out illusion balls; they burn in another colour from the third phase on.</summary>
public interface IIllusionOwner
{
    int phase { get; }
}

/// <summary>A ring of balls that grows in, spins for a while and shrinks away.</summary>
public sealed class BossLightKeeperIllusionBallController : Behaviour
{
    public IIllusionOwner bossLightKeeperClanWarAction = null!;
    public BossLightKeeperIllusionBallElement[] bossLightKeeperIllusionBallElements = [];
    public TweenScale tweenScale = null!;
    public TweenRotation tweenRotation = null!;

    private const float SecondsOfSpin = 10;

    private int number;
    /// <summary>
    /// True once the ring has been put away. It turns aside the later reports of balls that shrank
    /// at the same time.
    /// </summary>
    private bool isResetData;

    // A boss that fell while they were out comes back without them.
    protected override void OnEnable()
    {
        foreach (var ball in bossLightKeeperIllusionBallElements) ball.Object.Active = false;
    }

    public void StartAction_Step1(int balls)
    {
        // Drops the delays and the spin of an earlier ring, whose end would otherwise cut this one
        // short.
        StopAll();
        (isResetData, number) = (false, Math.Min(balls, bossLightKeeperIllusionBallElements.Length));
        // Every ball is switched off first, so that one still out from before goes through its
        // OnEnable again and loses its old effects. The scale goes back to one because EndAction
        // shrank it to zero.
        foreach (var ball in bossLightKeeperIllusionBallElements) (ball.Object.Active, ball.Object.LocalScale) = (false, Vector2.One);
        foreach (var ball in bossLightKeeperIllusionBallElements.UpTo(number)) ball.Object.Active = true;
        Resize(tweenScale, 0, 1, tweenScale.Duration);
        // Waits as long as the ring takes to grow, so that the balls light up at full size.
        _ = Delay(tweenScale.Duration, StartAction_Step2);
    }

    public void StartAction_Step2()
    {
        foreach (var ball in bossLightKeeperIllusionBallElements.UpTo(number)) ball.StartAction();
        tweenRotation.Restart();
        _ = Run(StartAction_Step3());
    }

    /// <summary>They shrink away.</summary>
    public void EndAction()
    {
        tweenRotation.Pause();
        foreach (var ball in bossLightKeeperIllusionBallElements) ball.EndAction();
    }

    /// <summary>The first ball that has shrunk away puts the whole ring away.</summary>
    public void ResetData()
    {
        if (isResetData) return;
        isResetData = true;
        foreach (var ball in bossLightKeeperIllusionBallElements) ball.Object.Active = false;
        Resize(tweenScale, 1, 0, 1);
    }

    /// <summary>
    /// Overwrites the tween's range and duration before it restarts, and the new values stay on the
    /// tween afterwards.
    /// </summary>
    internal static void Resize(TweenScale tween, float from, float to, float seconds)
    {
        (tween.From, tween.To, tween.Duration) = (new Vector2(from), new Vector2(to), seconds);
        tween.Restart();
    }

    private IEnumerator StartAction_Step3()
    {
        yield return Wait.Seconds(SecondsOfSpin);
        EndAction();
    }
}

/// <summary>One of those balls, with smaller ones that circle it.</summary>
public sealed class BossLightKeeperIllusionBallElement : Behaviour
{
    public TweenScale tweenScale = null!, tweenScaleChild = null!;
    public TweenRotation tweenRotation = null!;
    public SceneObject[] elementChild = [];
    public Particles? fx_Core1, fx_Core2;
    public Particles[] fx_Side1 = [], fx_Side2 = [];

    private const float SecondsToResize = 0.5f;

    private BossLightKeeperIllusionBallController bossLightKeeperIllusionBallController =>
        field ??= Object.GetInParent<BossLightKeeperIllusionBallController>()!;

    /// <summary>
    /// Read afresh each time through the owner, so the answer can change between the start and the
    /// end of one ring.
    /// </summary>
    private int Phase => bossLightKeeperIllusionBallController.bossLightKeeperClanWarAction.phase;

    protected override void OnEnable()
    {
        foreach (var child in elementChild) child.Active = false;
        fx_Core1.StopAndHide();
        fx_Core2.StopAndHide();
        foreach (var effect in fx_Side1) effect.StopAndHide();
        foreach (var effect in fx_Side2) effect.StopAndHide();
    }

    public void StartAction()
    {
        // Below zero the ball stays bare, with no smaller balls and no effects. Phases 0 and 1 use
        // the first set of effects, 2 and up the second.
        if (Phase < 0) return;
        foreach (var child in elementChild) child.Active = true;
        (Phase < 2 ? fx_Core1 : fx_Core2).ShowAndPlay();
        foreach (var effect in Phase < 2 ? fx_Side1 : fx_Side2) effect.ShowAndPlay();
        tweenRotation.Restart();
        BossLightKeeperIllusionBallController.Resize(tweenScaleChild, 0, 1, SecondsToResize);
    }

    public void EndAction()
    {
        // Balls beyond the number asked for were never switched on, and have nothing to shrink or
        // report.
        if (!InPlay) return;
        tweenRotation.Pause();
        // Both cores are put out, whichever was lit, since the phase may have moved on since
        // StartAction chose.
        fx_Core1.StopAndHide();
        fx_Core2.StopAndHide();
        if (Phase >= 0) BossLightKeeperIllusionBallController.Resize(tweenScaleChild, 1, 0, SecondsToResize);
        BossLightKeeperIllusionBallController.Resize(tweenScale, 1, 0, SecondsToResize);
        // Reports only when the shrinking is over, because ResetData switches every ball off at
        // once.
        _ = Delay(SecondsToResize, () => bossLightKeeperIllusionBallController.ResetData());
    }
}
