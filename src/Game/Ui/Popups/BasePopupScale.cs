using System.Collections;

namespace Quorvel.Game.Ui;

/// <summary>A popup of which one part jumps in and out, rather than the whole.</summary>
public abstract class BasePopupScale<T> : BasePopup<T> where T : BasePopupScale<T>
{
    private const float StartScale = 0.4f, SecondsIn = 0.3f;
    private const float EndScale = 0.1f, SecondsOut = 0.4f;

    /// <summary>The part that grows; none leaves the usual way.</summary>
    public SceneObject? trans;

    /// <summary>Off: it only fades out.</summary>
    public bool ShrinksAway = true;

    protected override void OnWake()
    {
        base.OnWake();
        // Where the whole grows, the usual spring would pull at the same size.
        if (trans == Object && fadeEffect is FadeEffectPanel effect) effect.startScale = 1;
    }

    public override IEnumerator OnShowPopup() => AnimShow();

    public override IEnumerator OnHidePopup() => AnimHide();

    protected virtual IEnumerator AnimShow()
    {
        if (trans.Alive())
        {
            trans.LocalScale = new Vector2(StartScale);
            trans.ScaleTo(1, SecondsIn).Ease(Ease.OutBack).Real();
        }
        yield return base.OnShowPopup();
    }

    protected virtual IEnumerator AnimHide()
    {
        if (ShrinksAway && trans.Alive()) yield return trans.ScaleTo(EndScale, SecondsOut).Ease(Ease.InBack).Real();
        yield return base.OnHidePopup();
    }
}
