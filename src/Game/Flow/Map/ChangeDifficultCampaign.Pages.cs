/*
 * Moves the campaign map between worlds with three page objects and tells listeners which world is
 * in front. A swipe or an arrow comes in through TurnPage, a world chosen in the list through
 * GoTo; both set World first and then call Slide. Slide starts the tweens and, after a delay,
 * ResetPositionTab reorders the array so that index 1 is the middle page again.
 */
namespace Quorvel.Game.Flow;

/// <summary>Three pages side by side: the world in front and its neighbours.</summary>
public sealed partial class ChangeDifficultCampaign
{
    private const float PageWidth = 800;
    private const float SecondsToTurn = 0.1f, SecondsToTell = 0.05f, SecondsToSettle = 0.15f;

    /// <summary>Swipes count in this band of the screen, in canvas pixels from the middle.</summary>
    private const float LowestSwipe = -384, HighestSwipe = 256;
    private const float LeastSwipe = 67;

    private Vector2 _pressed;
    /// <summary>
    /// True from Slide until ResetPositionTab; a turn asked for in between is dropped, not queued.
    /// </summary>
    private bool _turns;

    private void TurnPage(int step)
    {
        if (_turns || CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL) <= LevelOfArrows) return;
        World = TabLevelController.Wrapped(World + step);
        Slide(step);
    }

    private void GoTo(int world)
    {
        if (_turns || world == World) return;
        World = world;
        // The right page takes the chosen world, so it slides in from the right even when its
        // number is lower.
        listTabLevelController[^1].ChangeWorld(world);
        Slide(1);
    }

    private void Slide(int step)
    {
        _turns = true;
        foreach (var page in listTabLevelController)
        {
            // With step 1 the right page goes from 800 to 0, and the middle one to -800.
            var end = page.Object.LocalPosition - new Vector2(step * PageWidth, 0);
            page.Object.MoveLocalTo(end, SecondsToTurn).Ease(Ease.Linear).Real();
        }
        ShowTitle();
        Delay(SecondsToTell, TellWorld, Clock.Real);
        // Longer than SecondsToTurn, so the tweens are due to end before the pages are placed
        // anew.
        Delay(SecondsToSettle, () => ResetPositionTab(step), Clock.Real);
    }

    private void ResetPositionTab(int step)
    {
        _turns = false;
        SetDataTab(step);
    }

    /// <summary>Puts the pages back to left, middle and right; the one in front keeps its things as they are.</summary>
    private void SetDataTab(int turned = 0)
    {
        var pages = listTabLevelController;
        // The page that left the screen is reused on the other side: [a, b, c] becomes [b, c, a].
        if (turned > 0) listTabLevelController = pages = [pages[1], pages[2], pages[0]];
        if (turned < 0) listTabLevelController = pages = [pages[2], pages[0], pages[1]];
        for (var i = 0; i < pages.Length; i++)
        {
            pages[i].Object.LocalPosition = new Vector2((i - 1) * PageWidth, pages[i].Object.LocalPosition.Y);
            // After a turn the middle page is reloaded only if it shows another world. Going from
            // 3 to 7, it already has 7, and its neighbours get 6 and 8.
            if (turned == 0 || i != 1 || pages[i].World != World) pages[i].ChangeWorld(World + i - 1);
        }
    }

    private void WatchSwipe()
    {
        foreach (var touch in Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began) _pressed = touch.Place;
            if (touch.Phase != TouchPhase.Ended || touch.Place.Y is < LowestSwipe or > HighestSwipe) continue;
            var way = touch.Place.X - _pressed.X;
            if (_turns || MathF.Abs(way) <= LeastSwipe || map.IsCovered || !PopupStageManager.isTop(typeof(PopupSelectLevelHome))) return;
            SoundManager.PlayClickButton();
            // A swipe to the right brings back the world before.
            TurnPage(way > 0 ? -1 : 1);
            return;
        }
    }
}
