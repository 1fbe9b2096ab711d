/*
 * Draws one squad at home and plays the breaking of its lock. CheckUnlock runs on enabling and
 * after purchases; it opens a squad whose gate has been reached and may start Break. Break shows
 * the bare lock, then the animation, and sends AnimationEnded, on which EndBreak uncovers the
 * squad and PassLesson lets the tutorial go on. While _breaks is set, CheckUnlock does nothing, so
 * the sequence is not disturbed.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>One of the three squads at home. The later two lie under a lock, which their level breaks and gems open earlier.</summary>
public sealed class HomeSquadUI : SquadSlots
{
    public const string AnimationEnded = MessageID.ANIMATION_END_EVENT;

    /// <summary>
    /// From the end of the loading cover to the passed lesson it takes 0.5 + 0.7 + 2.5 = 3.7
    /// seconds.
    /// </summary>
    private const float SecondsBeforeBreak = 0.5f, SecondsOfBreak = 0.7f, SecondsAfterBreak = 2.5f;

    public int squadIndex;
    public SceneObject goLock = null!, goUnlock = null!, animBreak = null!;

    /// <summary>The lock alone, from when its cover goes until it breaks.</summary>
    public SceneObject BareLock = null!;

    public Label Caption = null!, LockCaption = null!;

    /// <summary>
    /// _breaks lasts until the lesson is passed; _hasBroken is never cleared, so one panel plays
    /// the break at most once.
    /// </summary>
    private bool _breaks, _hasBroken;

    private Gate Gate => SquadLocks.GateOf(squadIndex);

    protected override void OnEnable()
    {
        foreach (var slot in (BtnSquadHangar[])[btnAircraft, btnLeftDrone, btnRightDrone, btnWing]) slot.SetCanHideBackground(true);
        // A panel disabled in mid-break would otherwise keep _breaks set and ignore CheckUnlock
        // from then on.
        _breaks = animBreak.Active = BareLock.Active = false;
        FollowHangar(Draw);
        Listen(MessageID.ON_CHANGE_SQUAD_DATA, _ => Draw());
        Listen(nameof(EventName.IAPTrigger.UnlockWingSlot), _ => CheckUnlock());
        Listen(SquadLocks.Bought, _ => CheckUnlock());
        Listen(AnimationEnded, _ => EndBreak());
        // The lesson may begin to wait only after the lock has gone.
        Listen(TutorialManager.PassAwaited, _ =>
        {
            if (Gate.IsNew && !_breaks) Run(PassLesson(0));
        });
        LocalizationManager.LanguageChanged += Draw;
        CheckUnlock();
    }

    /// <summary>
    /// The event outlives the panel, so each subscription made on enabling is taken back here.
    /// </summary>
    protected override void OnDisable() => LocalizationManager.LanguageChanged -= Draw;

    public void OnClickBtnLock()
    {
        if (!PopupStageManager.isWaiting) SquadLocks.Offer(squadIndex, $"Unlock Squad {squadIndex + 1}", CheckUnlock);
    }

    /// <summary>Between its slots the panel leads to the ship.</summary>
    public void OnClickPanel()
    {
        if (goUnlock.Active) Open(HangarType.Aircraft);
    }

    private void CheckUnlock()
    {
        if (_breaks) return;
        // Must be worked out before Open, after which the squad counts as open. A squad that is
        // open already gives false and appears without the animation.
        var opensNow = !SquadLocks.IsOpen(squadIndex) && Gate.IsOpen;
        if (opensNow) SquadLocks.Open(squadIndex);
        ShowContent(SquadLocks.IsOpen(squadIndex) || AnticheatCache.IsUnlockWingByIAP());
        if (opensNow && !_hasBroken && Gate.IsNew && TutorialManager.Instance?.CheckLevelTutorial() == true) Run(Break());
    }

    private IEnumerator Break()
    {
        _breaks = _hasBroken = true;
        // CheckUnlock has just shown the squad, so it is covered again until the lock has broken.
        ShowContent(false);
        yield return Wait.While(() => LoadingSceneManager.IsCovering);
        (goLock.Active, BareLock.Active) = (false, true);
        yield return Wait.RealSeconds(SecondsBeforeBreak);
        (BareLock.Active, animBreak.Active) = (false, true);
        Sound.Play("Unlock");
        yield return Wait.RealSeconds(SecondsOfBreak);
        Messages.Send(AnimationEnded);
    }

    private void EndBreak()
    {
        // The message names no squad and reaches the other panels too; just the one whose
        // animation is showing goes on.
        if (!animBreak.Active) return;
        animBreak.Active = false;
        ShowContent(true);
        Run(PassLesson(SecondsAfterBreak));
    }

    private IEnumerator PassLesson(float seconds)
    {
        yield return Wait.RealSeconds(seconds);
        yield return null;
        // Cleared before the message, so that what follows from it finds the panel ready again.
        _breaks = false;
        Messages.Send(MessageID.FORCE_PASS_STEP_TUT, true);
        // The last squad, index 2, also records its gate's level as done.
        if (squadIndex == SquadRoster.Squads - 1) AnticheatCache.SetStatusLevelTutorial([Gate.Level, 1]);
    }

    private void ShowContent(bool isOpen)
    {
        (goLock.Active, goUnlock.Active) = (!isOpen, isOpen);
        Draw();
    }

    private void Draw()
    {
        (Caption.Text, LockCaption.Text) = (BtnChangeSquad.NameOf(squadIndex), $"{ScriptLocalization.level} {Gate.Level}");
        Show(CacheGame.GetSquadData(squadIndex), PopupSquad.OpenFrom.Home, Open);
    }

    private void Open(HangarType slot)
    {
        // Taps do nothing while home is busy.
        if (!HomeWays.IsBusy) PopupSquad.Open(slot, squadIndex);
    }
}
