using System.Collections;

namespace Quorvel.Game.Ui;

public abstract partial class PopupBase
{
    public virtual void ShowPopup() => Open(CoShowPopup());

    /// <summary>Takes the place of the top popup and of so many below it; the bottom one always stays.</summary>
    public virtual void ShowPopupRemoveStack(int remove)
    {
        if (!CanOpen) return;
        if (PopupStack.PopupStackCount < 2)
        {
            ShowPopup();
            return;
        }
        var top = PopupStack.Pop()!;
        for (; remove > 0 && PopupStack.PopupStackCount > 1; remove--) Begin(Leave(PopupStack.Pop()!));
        var below = PopupStack.Peek()!.GetType();
        Open(InTurn(Leave(top), CoShowPopup()));
        PreviousPopup = below;
    }

    /// <summary>Takes the place of the top popup, which comes back later if it can.</summary>
    public virtual void ShowPopupReplace(bool canBack) => Open(Replace(canBack));

    /// <summary>The same with several at once; they come back in their old order.</summary>
    public virtual void ShowPopupReplaceManyPopup(bool canBack, int numPopup) => Open(ReplaceMany(canBack, numPopup));

    private bool CanOpen => !_opens && !PopupStageManager.isTop(PopupUIStage);

    private static bool IsHome => Scenes.Current?.Name is "Home" or "HomeAB";

    private void Open(IEnumerator steps)
    {
        if (!CanOpen) return;
        Log.Info($"{PopupUIStage.Name} opens");
        _opens = true;
        PreviousPopup = PopupStageManager.Current;
        Transit(steps, () =>
        {
            _opens = false;
            // A screen that is being left shows nothing new; whoever asked still gets an answer.
            AnswerIfGone();
        });
    }

    /// <summary>Keeps input waiting until the steps have ended, by whatever way: also an error or a scene change.</summary>
    private static Chain Transit(IEnumerator steps, Action? ended = null)
    {
        var held = PopupStageManager.Lock();
        return Begin(Hold());

        IEnumerator Hold()
        {
            try { yield return steps; }
            finally
            {
                ended?.Invoke();
                PopupStageManager.GiveToTop();
                held.Dispose();
            }
        }
    }

    private static Chain Begin(IEnumerator steps) => Chain.Start().Play(steps);

    private static IEnumerator InTurn(params IEnumerator[] steps)
    {
        foreach (var step in steps) yield return step;
    }

    private IEnumerator CoShowPopup()
    {
        // At home an empty stack means that the screen is being left.
        if (PopupStack.PopupStackCount == 0 && IsHome) yield break;
        yield return Enter(this);
    }

    private IEnumerator Replace(bool canBack)
    {
        if (PopupStack.PopupStackCount > 0)
        {
            // The screen's own one always comes back: what was to be replaced may have closed by now.
            var comesBack = canBack || PopupStack.PopupStackCount == 1 && PopupRegistry.Current is { HasBottom: true };
            var top = comesBack ? PopupStack.Peek()! : PopupStack.Pop()!;
            if (comesBack) top.NeedBack = true;
            yield return Leave(top);
        }
        yield return Enter(this);
    }

    private IEnumerator ReplaceMany(bool canBack, int numPopup)
    {
        for (; numPopup > 0 && PopupStack.PopupStackCount > 0; numPopup--)
        {
            var top = PopupStack.Pop()!;
            if (canBack) PopupStackNext.Push(top);
            yield return Leave(top);
        }
        yield return Enter(this);
    }

    /// <summary>Puts a popup on top and runs its way in. If that fails, it stands there all the same, so that it can be closed.</summary>
    private static IEnumerator Enter(IPopup popup)
    {
        PopupStack.Push(popup);
        popup.NeedBack = false;
        return (popup as PopupBase)?.Move(popup.OnShowPopup, isIn: true) ?? popup.OnShowPopup();
    }

    /// <summary>Runs a popup's way out. Whatever happens on it, the popup is away afterwards.</summary>
    private static IEnumerator Leave(IPopup popup) => (popup as PopupBase)?.Move(popup.OnHidePopup, isIn: false) ?? popup.OnHidePopup();

    /// <summary>One way at a time: a popup that is called back while it leaves comes in when it is out.</summary>
    private IEnumerator Move(Func<IEnumerator> way, bool isIn)
    {
        while (_moves) yield return null;
        (_moves, _isOver) = (true, !isIn && !IsInStack);
        if (isIn) RiseAboveOthers();
        var done = false;
        try
        {
            yield return way();
            done = true;
        }
        finally
        {
            _moves = false;
            if (Object.Alive()) Arrive(isIn, done);
        }
    }

    private void Arrive(bool isIn, bool done)
    {
        // Closed by force meanwhile: a way in that went on must leave nothing behind.
        if (!isIn || !PopupStack.Contains(this)) VanishAtOnce();
        else if (!done) AppearAtOnce();
    }

    public void AppearAtOnce()
    {
        (Object.Active, NeedBack) = (true, false);
        fadeEffect.ResetFadeOut();
    }

    public void VanishAtOnce()
    {
        FadeUtil.HideFadeImmediately(uiPanel);
        fadeEffect.ResetFadeIn();
        Object.Active = false;
        AnswerIfGone();
    }
}
