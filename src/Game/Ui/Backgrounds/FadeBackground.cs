/*
 * Places a dark layer at a popup's sorting order, fades it through its FadeEffectPanel and passes
 * taps to the popup's handler. The order and handler are set as soon as FadeIn is called, but the
 * caller must run the returned enumerator for the fade itself.
 */
using System.Collections;

namespace Quorvel.Game.Ui;

/// <summary>The dimmed layer behind a popup; takes the taps that miss the popup.</summary>
public sealed partial class FadeBackground : Behaviour
{
    public FadeEffectPanel fadeEffect = null!;
    public Panel uiPanel = null!;

    public Action? onClick;

    public IEnumerator FadeIn(int order, float endAlpha, Action? onClick = null)
    {
        this.onClick = onClick;
        Place(order);
        fadeEffect.SetEndAlpha(endAlpha);
        return fadeEffect.FadeIn;
    }

    public IEnumerator FadeOut()
    {
        // Taps during the fade no longer reach the popup that is closing.
        onClick = null;
        return fadeEffect.FadeOut;
    }

    public void FadeInImmediately(int order, float alpha)
    {
        Place(order);
        fadeEffect.FadeInImmediately(alpha);
    }

    public void FadeOutImmediately()
    {
        onClick = null;
        fadeEffect.FadeOutImmediately();
    }

    public void OnClick() => onClick?.Invoke();

    private void Place(int order) => (uiPanel.SortingOrder, uiPanel.Depth) = (order, order);
}
