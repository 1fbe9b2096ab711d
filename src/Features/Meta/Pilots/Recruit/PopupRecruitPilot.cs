using Simple;

namespace Quorvel.Game.Meta;

/// <summary>Where pilots are recruited: the week's featured ones above, the basic draw below.</summary>
public sealed class PopupRecruitPilot : BasePopup<PopupRecruitPilot>
{
    private const float SecondsToHint = 0.25f;
    private const int StepOfFreeRecruit = 3;

    public Button btnFree1 = null!, btnBack = null!;
    public UIRecruitBasic basic = null!;
    public UIRecruitAdvance advance = null!;

    private Action? _action;

    private static NewUserTut? Lesson => Center.Instance.Get<NewUserTut>();

    protected override void OnEnable()
    {
        Listen(PopupReceivePilot.RecruitLesson, message =>
        {
            if (message.Data) Delay(SecondsToHint, PointAtBack, Clock.Real);
        });
        Delay(SecondsToHint, PointAtFreeRecruit, Clock.Real);
    }

    /// <summary>Told once, when the player leaves.</summary>
    public PopupRecruitPilot SetAction(Action? back)
    {
        _action = back;
        return this;
    }

    public void OnClickInfo()
    {
        if (Presses.MayAct()) PopupRegistry.Current?.GetPopup<PopupRecruitRate>()?.ShowPopup();
    }

    /// <summary>A lesson holds the player only while it has something to point at, so one that broke off leaves no dead end.</summary>
    public override void OnClickBtnBack()
    {
        if (PopupStageManager.isWaiting || TutorialManager.HoldsInput || Lesson?.By<PilotRecruit>(StepOfFreeRecruit) != null) return;
        _action?.Invoke();
        _action = null;
        if (Lesson?.By<PilotRecruitPart2>(1) != null)
        {
            TutorialManager.Instance?.SetButtonCanBack(false);
            Messages.Send(PopupPilot.EquipLesson, true);
        }
        base.OnClickBtnBack();
    }

    private void PointAtFreeRecruit() =>
        Lesson?.By<PilotRecruit>(StepOfFreeRecruit)?.StatusFocusPilot(true).AddFinishAction().Do(TutorialManager.HandOffset, btnFree1);

    private void PointAtBack() => Lesson?.By<PilotRecruitPart2>(0)?.StatusFocusPilot(true).Do(TutorialManager.HandOffset, btnBack);
}
