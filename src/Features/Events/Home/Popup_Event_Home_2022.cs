/*
 * Switches the Event tab on and off at once together with its dimming, while opening it as a popup
 * runs its fade-in and the dimming's fade-out side by side.
 */
using System.Collections;

namespace Quorvel.Game.Events;

/// <summary>Home's Event tab.</summary>
public sealed class Popup_Event_Home_2022 : SimplePopup<Popup_Event_Home_2022>, ITabNavigator
{
    public void Active()
    {
        Object.Active = true;
        FadeUtil.ShowFadeImmediately(uiPanel, DimAlpha);
    }

    public void DeActive()
    {
        Object.Active = false;
        FadeUtil.HideFadeWithoutTrace(uiPanel);
    }

    public override IEnumerator OnShowPopup()
    {
        yield return Chain.Start().Parallel(fadeEffect.FadeIn, FadeUtil.HideFade(uiPanel));
    }
}
