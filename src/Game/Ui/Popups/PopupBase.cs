using System.Collections;

namespace Quorvel.Game.Ui;

/// <summary>What all popups share whatever their class: their part in the stack, and one answer for each showing.</summary>
public abstract partial class PopupBase : Behaviour, IPopup
{
    /// <summary>The usual darkness behind a popup.</summary>
    protected const float DimAlpha = 0.9f;

    /// <summary>None takes the panel on the popup's own object.</summary>
    public Panel uiPanel = null!;

    /// <summary>None fades and springs in the usual way.</summary>
    public BaseEffect fadeEffect = null!;

    private Action<PopupAnswer>? _asked, _askedNext;
    private PopupAnswer _answer;

    // Between the call that shows it and the end of that showing's way in.
    private bool _opens;

    // Its way in or out is running.
    private bool _moves;

    // It only fades out: whoever asks now waits for the next showing's answer.
    private bool _isOver;

    public Type? PreviousPopup { get; set; }

    public bool NeedBack { get; set; }

    /// <summary>The class that the stage takes for it.</summary>
    public Type PopupUIStage => GetType();

    public SceneObject GetGameObject() => Object;

    /// <summary>What this popup looks like coming in. Base: it springs in over a dimmed background.</summary>
    public virtual IEnumerator OnShowPopup()
    {
        SoundManager.PlayShowPopup();
        yield return Chain.Start().Parallel(fadeEffect.FadeIn, FadeUtil.ShowFade(uiPanel, DimAlpha, OnTapBeside, 1));
    }

    public virtual IEnumerator OnHidePopup()
    {
        Sound.Play("HidePopup");
        yield return Chain.Start().Parallel(fadeEffect.FadeOut, FadeUtil.HideFade(uiPanel));
    }

    public virtual IEnumerator OnBackFromPrevious()
    {
        yield break;
    }

    /// <summary>It shows something else each time, and what it showed before comes back on the way back.</summary>
    public virtual bool KeepsPlaceBelow => false;

    /// <summary>It is on the screen, or comes back when another has gone.</summary>
    protected bool IsInStack => PopupStack.Contains(this) || PopupStackNext.Contains(this);

    /// <summary>A way in that leaves the screen behind it bright; the clear fade only keeps taps from it.</summary>
    protected IEnumerator ComeInBright()
    {
        SoundManager.PlayShowPopup();
        yield return Chain.Start().Parallel(fadeEffect.FadeIn, FadeUtil.ShowFade(uiPanel, 0, OnTapBeside));
    }

    /// <summary>Told once for this showing, however it ends.</summary>
    protected void TellWhenClosed(Action<PopupAnswer> told)
    {
        if (_isOver) _askedNext += told;
        else _asked += told;
    }

    /// <summary>What the player chose; told when the popup has closed.</summary>
    protected void Choose(PopupAnswer answer) => _answer = answer;

    /// <summary>The player tapped the dimmed background.</summary>
    protected virtual void OnTapBeside() { }

    protected override void OnWake()
    {
        uiPanel ??= Object.GetOrAdd<Panel>();
        _usualOrder = uiPanel.SortingOrder ??= OrderStep;
        fadeEffect ??= Object.Get<BaseEffect>() ?? UsualEffect();
    }

    protected override void OnDisable() => AnswerIfGone();

    protected override void OnDestroy()
    {
        Answer();
        Answer();
    }

    /// <summary>Also one that was hidden already gets its answer when it leaves the stack for good.</summary>
    internal void AnswerIfGone()
    {
        if (!Object.ActiveInTree && (_isOver || !IsInStack)) Answer();
    }

    private void Answer()
    {
        var (asked, answer) = (_asked, _answer);
        (_asked, _askedNext, _answer, _isOver) = (_askedNext, null, PopupAnswer.Closed, false);
        asked?.Invoke(answer);
    }

    private FadeEffectPanel UsualEffect()
    {
        var effect = new FadeEffectPanel { inTime = 0.2f, outTime = 0.12f, startScale = 0.8f };
        Object.Add(effect);
        return effect;
    }
}
