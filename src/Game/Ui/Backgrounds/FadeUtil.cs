using System.Collections;

namespace Quorvel.Game.Ui;

/// <summary>Dims what lies behind a popup, in whatever scene it is shown.</summary>
public static class FadeUtil
{
    private const float LeastAlpha = 0.01f;

    /// <summary>The dark of a popup that has gone still lies over the one below.</summary>
    public static bool IsLifting => Pool?.Object.GetInChildren<LiftingDark>()?.IsSeen == true;

    private static FadePool? Pool => PopupRegistry.Current?.fadePool.OrNull();

    /// <summary>The background lies so many sorting orders below the panel.</summary>
    public static IEnumerator ShowFade(Panel panel, float alpha, Action? onClick = null, int subtrahend = 1)
    {
        if (Pool is not { } pool) yield break;
        yield return Lend(pool, panel).FadeIn((panel.SortingOrder ?? 0) - subtrahend, MathF.Max(alpha, LeastAlpha), onClick);
    }

    public static IEnumerator HideFade(Panel panel) => Pool?.ContainFadePopup(panel) == true ? FadeOutAndReturn(panel) : FadePool.IEBreak();

    public static void ShowFadeImmediately(Panel panel, float alpha, int subtrahend = 1)
    {
        if (Pool is { } pool) Lend(pool, panel).FadeInImmediately((panel.SortingOrder ?? 0) - subtrahend, alpha);
    }

    public static void HideFadeImmediately(Panel panel)
    {
        if (Pool is { } pool && pool.ContainFadePopup(panel)) pool.Return(panel)!.FadeOutImmediately();
    }

    /// <summary>For a page that is turned rather than closed: nothing of its dark stays and lifts.</summary>
    public static void HideFadeWithoutTrace(Panel panel)
    {
        HideFadeImmediately(panel);
        if (Pool is { } pool) pool.Object.GetInChildren<LiftingDark>()?.LiftAtOnce();
    }

    private static FadeBackground Lend(FadePool pool, Panel panel)
    {
        var background = pool.GetFade(panel);
        background.Object.Name = "Fade_" + panel.Object.Name;
        return background;
    }

    private static IEnumerator FadeOutAndReturn(Panel panel)
    {
        if (Pool is not { } pool || !pool.TryPeek(panel, out var background)) yield break;
        yield return background.FadeOut();
        // Dimmed again meanwhile, or given back by somebody else: it stays as it is.
        var isStillLent = pool.TryPeek(panel, out var lent) && lent == background;
        if (isStillLent && !background.Object.Active) pool.Return(panel);
    }
}
