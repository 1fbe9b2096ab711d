using System.Collections;

namespace Quorvel.Game.Ui;

public abstract partial class PopupBase
{
    /// <summary>The back button and the back key: closes the top popup.</summary>
    public virtual void OnClickBtnBack()
    {
        if (PopupStageManager.isWaiting || PopupStack.PopupStackCount == 0) return;
        SoundManager.PlayClickButton();
        Transit(PopupStack.Pop()!.HidePopup(), () => Log.Info($"|| to {(PopupStack.PopupStackCount > 0 ? PopupStack.Peek()!.GetType().Name : "")}"));
    }

    /// <summary>The same for chains that go on when the popup has closed.</summary>
    public IEnumerator CoClickBtnBack()
    {
        if (PopupStageManager.isWaiting || PopupStack.PopupStackCount == 0) yield break;
        yield return Transit(PopupStack.Pop()!.HidePopup());
    }

    public virtual IEnumerator HidePopup()
    {
        CheckResetPanelLayer();
        ShowBottom();
        // Nobody has seen the dark behind such a page: it would lie over what the page uncovers.
        if (PopupStack.PopupStackCount > 0 && PopupStack.Peek()!.GetGameObject().ActiveInTree && Object.GetInChildren<CoversScreen>() != null)
            FadeUtil.HideFadeWithoutTrace(uiPanel);
        yield return Leave(this);
        if (PopupStack.PopupStackCount == 0)
        {
            if (PopupStackNext.PopupStackCount == 0 && PopupRegistry.Current is { HasBottom: true }) Log.Error("Stack empty but still recall show!");
            yield return BringBackKept();
            yield break;
        }
        var top = PopupStack.Peek()!;
        Log.Info($"from {PopupUIStage.Name} back to {top.GetType().Name}");
        top.PreviousPopup = PopupUIStage;
        if (top.NeedBack)
        {
            PopupStackNext.ClearImmediate();
            yield return Enter(top);
        }
        else if (PopupStackNext.IsDue) yield return BringBackKept();
        else yield return top.OnBackFromPrevious();
    }

    public virtual void OnForceClosePopup()
    {
        FadeUtil.HideFadeImmediately(uiPanel);
        fadeEffect.ResetFadeIn();
        Object.Active = false;
        AnswerIfGone();
    }

    /// <summary>The page below all popups has no way in: it is there before the last one above it has gone, or nothing would be seen in between.</summary>
    private static void ShowBottom()
    {
        if (PopupRegistry.Current is not { HasBottom: true } || PopupStack.ToArray() is not [PopupBase { NeedBack: true } bottom]) return;
        bottom.AppearAtOnce();
        bottom.NeedBack = true;
    }

    private static IEnumerator BringBackKept()
    {
        while (PopupStackNext.PopupStackCount > 0)
        {
            var kept = PopupStackNext.Pop()!;
            kept.PreviousPopup = PopupStageManager.Current;
            yield return Enter(kept);
        }
    }
}
