using System.Collections;

namespace Quorvel.Game.Ui;

/// <summary>The message box for everything: a title, a text, up to two buttons. Whoever opens it sets it up anew.</summary>
public sealed partial class PopupNotice : BasePopup<PopupNotice>, IConfirm
{
    private const float UsualDim = 0.95f;
    private const float SecondsBetweenPresses = 1;

    public Label lLabelContent = null!;
    public Label lContent = null!;
    public Label? lContentIcon;
    public Picture? sContentIcon;
    public Label lBtnOk = null!, lBtnCancel = null!;
    public SceneObject? bg;
    public SceneObject bOK = null!, bCancel = null!;
    public SceneObject? bClose;
    public Picture? icon;

    private NoticeButton _ok, _cancel, _more;
    private bool _canBack = true;
    private float _alpha;

    // The message has been answered and fades out. What is set up now is the next one.
    private bool _isOld;

    /// <summary>The text on screen, for callers that add to it; empty once the notice was closed.</summary>
    public string oldContent { get; private set; } = "";

    /// <summary>It only tells something, and an answer does nothing.</summary>
    public bool AsksNothing => _ok is { Action: null, Closes: true } && !bCancel.Active;

    /// <summary>A new message with an OK button that closes it. Cancel stays as it is.</summary>
    public PopupNotice SetContent(string? label, string content)
    {
        Write(label, content, withIcon: false);
        lContent.Text = content;
        return this;
    }

    /// <summary>The same beside an item's picture.</summary>
    public PopupNotice SetContentIcon(string? label, string content, ItemTypeEnum itemTypeEnum)
    {
        if (itemTypeEnum == ItemTypeEnum.None || lContentIcon == null || sContentIcon == null) return SetContent(label, content);
        Write(label, content, withIcon: true);
        lContentIcon.Text = content;
        sContentIcon.Sprite = itemTypeEnum.GetSpriteNameNoBackGround() is { Length: > 0 } bare ? bare : QuorvelMail.GetSpriteName((int)itemTypeEnum);
        return this;
    }

    public PopupNotice SetBtnOK(Action? onOK, bool autoClose)
    {
        ForgetOld();
        _ok = new NoticeButton(onOK, autoClose, PopupAnswer.Confirmed);
        Offer(bOK, onOK);
        return this;
    }

    public PopupNotice SetBtnCancel(Action? onCancel, bool autoClose)
    {
        ForgetOld();
        _cancel = new NoticeButton(onCancel, autoClose, PopupAnswer.Refused);
        Offer(bCancel, onCancel);
        return this;
    }

    /// <summary>Empty captions become "confirm" and "close" in the player's language.</summary>
    public PopupNotice SetBtnLabel(string? btnOKLabel, string? btnCancelLabel)
    {
        lBtnOk.Text = string.IsNullOrEmpty(btnOKLabel) ? ScriptLocalization.confirm : btnOKLabel;
        lBtnCancel.Text = string.IsNullOrEmpty(btnCancelLabel) ? ScriptLocalization.close : btnCancelLabel;
        return this;
    }

    public PopupNotice SetIconBtnOk(string nameIcon)
    {
        ForgetOld();
        if (icon == null) return this;
        icon.Sprite = nameIcon;
        icon.Object.Active = true;
        return this;
    }

    /// <summary>What yes costs stands on its button. A new text forgets it.</summary>
    public PopupNotice SetPrice(int price, string sign = "Gem_Green_1") =>
        SetBtnLabel($"{GameContext.FormatNumber(price)}  ", ScriptLocalization.cancel).SetIconBtnOk(sign);

    /// <summary>False keeps this showing open until the caller's own action moves on.</summary>
    public PopupNotice SetCanBack(bool canBack)
    {
        ForgetOld();
        _canBack = canBack;
        bClose?.Active = canBack;
        return this;
    }

    /// <summary>How dark it is behind the next showing.</summary>
    public PopupNotice SetShowFade(float alpha)
    {
        ForgetOld();
        _alpha = alpha;
        return this;
    }

    public PopupNotice SetBg(bool active)
    {
        ForgetOld();
        if (bg != null) bg.Active = active;
        return this;
    }

    public void OnOK()
    {
        if (!Hears(_ok)) return;
        if (icon != null) icon.Object.Active = false;
        Press(ref _ok);
    }

    public void OnCancel() => Press(ref _cancel);

    /// <summary>Only what asks nothing: an answer may cost something.</summary>
    public void Confirm()
    {
        if (AsksNothing) OnOK();
    }

    public override void OnClickBtnBack()
    {
        if (!_canBack) return;
        oldContent = "";
        base.OnClickBtnBack();
    }

    public override IEnumerator OnShowPopup()
    {
        Sound.Play("Notice");
        yield return Chain.Start().Parallel(fadeEffect.FadeIn, FadeUtil.ShowFade(uiPanel, _alpha > 0 ? _alpha : UsualDim));
    }

    public override IEnumerator OnHidePopup()
    {
        _isOld = !IsInStack;
        return base.OnHidePopup();
    }

    protected override void OnDisable()
    {
        // First: whoever waits for the answer may write the next message at once.
        _isOld |= !IsInStack;
        ForgetOld();
        base.OnDisable();
    }

    /// <summary>An answer with consequences is none while the question comes up under a finger that is still tapping.</summary>
    private static void Offer(SceneObject button, Action? action)
    {
        button.Active = true;
        button.Get<Button>()?.Decides = action != null;
    }

    private void ForgetOld()
    {
        if (!_isOld) return;
        _isOld = false;
        _canBack = true;
        _alpha = 0;
        oldContent = "";
        (_ok, _cancel, _more) = (default, default, default);
        (bOK.Active, bCancel.Active) = (false, false);
        bClose?.Active = true;
        if (icon != null) icon.Object.Active = false;
        if (bg != null) bg.Active = false;
    }

    private void Write(string? label, string content, bool withIcon)
    {
        ForgetOld();
        lLabelContent.Text = string.IsNullOrEmpty(label) ? ScriptLocalization.label_notice : label;
        oldContent = content;
        lContent.Object.Active = !withIcon;
        if (lContentIcon != null) lContentIcon.Object.Active = withIcon;
        if (sContentIcon != null) sContentIcon.Object.Active = withIcon;
        SetBtnOK(null, autoClose: true);
        SetBtnLabel(null, null);
    }

    /// <summary>
    /// What has been left already and only fades out is no question any more. One that still comes in could not close: it would act and ask again.
    /// </summary>
    private bool Hears(NoticeButton button) => IsInStack && Time.RealNow >= button.DeafUntil && !(button.Closes && PopupStageManager.isWaiting);

    private void Press(ref NoticeButton button)
    {
        if (!Hears(button)) return;

        var (action, closes) = (button.Action, button.Closes);
        Choose(button.Answer);
        action?.Invoke();
        // A double tap answers once, also when the answer has put a new question in this one's place.
        button.DeafUntil = Time.RealNow + SecondsBetweenPresses;
        if (closes) OnClickBtnBack();
    }

    private struct NoticeButton(Action? action, bool closes, PopupAnswer answer)
    {
        public readonly Action? Action = action;
        public readonly bool Closes = closes;
        public readonly PopupAnswer Answer = answer;
        public double DeafUntil;
    }
}
