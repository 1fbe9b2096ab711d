/*
 * Collects handlers and flags through chained calls, until Do hands them to the TutorialManager
 * with the button, resets them for the next step and counts up. The handlers run later, after the
 * press.
 */
namespace Quorvel.Game.Flow;

/// <summary>Numbered steps, each one press of a button. A screen chains its options and ends with <see cref="Do"/>.</summary>
public abstract partial class TutSequence(Tutorial tut)
{
    /// <summary>Carries the number of the step that comes next.</summary>
    public static readonly News<int> StepFinished = MessageID.ON_FINISH_STEP;

    private readonly List<Action> _extraDelegates = [];
    private int _step;
    private bool _activeBG = true, _activeClickFX = true;

    public abstract void OnFinish();

    public abstract bool BeEligible();

    public bool ValidateSteps(params int[] steps) => steps.Contains(_step);

    public bool IsStarted() => _step > 0;

    /// <summary>
    /// The number is read at the press, after Do has counted up: a step shown at 0 sends 1.
    /// </summary>
    public TutSequence AddBroadcast() => With(_ => _extraDelegates.Add(() => Messages.Send(StepFinished, _step)));

    public TutSequence AddFinishAction() => With(runner => _extraDelegates.Add(() =>
    {
        runner.ActiveBackground(false);
        OnFinish();
        tut.DeQueueSequence(this);
    }));

    public TutSequence DisableBackground() => With(_ => _activeBG = false);

    public TutSequence DisableClickFX() => With(_ => _activeClickFX = false);

    public TutSequence StatusFocusPilot(bool isActive) => With(runner => runner.StatusFxFocus(isActive));

    public TutSequence Do(Vector2 deltaPos, Button button, params SceneObject[] objs) => With(runner =>
    {
        runner.ActiveBackground(_activeBG);
        runner.FocusFXPos(button.Object.Position);
        // The handlers go over as a copy, since the list is emptied below while the button still
        // waits for its press.
        runner.ChangeLayerObjects(deltaPos, button, [.. _extraDelegates], _activeClickFX, objs);
        _extraDelegates.Clear();
        (_activeBG, _activeClickFX) = (true, true);
        _step++;
    });

    /// <summary>
    /// Without a manager the change is skipped, so the step does not advance either, yet the chain
    /// goes on.
    /// </summary>
    private TutSequence With(Action<TutorialManager> change)
    {
        if (TutorialManager.Instance is { } runner) change(runner);
        return this;
    }
}
