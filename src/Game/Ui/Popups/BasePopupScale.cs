using System.Collections;

namespace Quorvel.Game.Ui;

/// <summary>A popup of which one part jumps in and out, rather than the whole.</summary>
public abstract class BasePopupScale<T> : BasePopup<T> where T : BasePopupScale<T>
{
    private const float Small = 0.4f;
    private const float Seconds = 0.2f;

    /// <summary>The part that grows; none leaves the usual way.</summary>
    public SceneObject? trans;

    public override IEnumerator OnShowPopup() => AnimShow();

    public override IEnumerator OnHidePopup() => AnimHide();

    protected virtual IEnumerator AnimShow()
    {
        if (trans.Alive())
        {
            trans.LocalScale = new Vector2(Small);
            trans.ScaleTo(1, Seconds).Ease(Ease.OutBack).Real();
        }
        yield return base.OnShowPopup();
    }

    protected virtual IEnumerator AnimHide()
    {
        if (trans.Alive()) trans.ScaleTo(Small, Seconds).Ease(Ease.InBack).Real();
        yield return base.OnHidePopup();
    }
}
