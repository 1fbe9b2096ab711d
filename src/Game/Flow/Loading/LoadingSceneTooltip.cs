/*
 * Turns the number in WexoCacheGame.indexToolTip into a text whenever the label is enabled;
 * numbers without a case, such as 8 or 13, get new_user_3.
 */
namespace Quorvel.Game.Flow;

/// <summary>A word of advice while the doors are closed.</summary>
public sealed class LoadingSceneTooltip : Behaviour
{
    public static string GetToolTip() => LocalizationManager.GetTranslation(WexoCacheGame.indexToolTip switch
    {
        (>= 1 and <= 7) or (>= 9 and <= 12) => $"tooltip_loading_scene_{WexoCacheGame.indexToolTip}",
        14 => "msg_tooltip_loading_new_user_1",
        15 => "msg_tooltip_loading_new_user_2",
        17 => "msg_tooltip_loading_new_user_4",
        _ => "msg_tooltip_loading_new_user_3",
    });

    public static string Another()
    {
        // Has to come first, since GetToolTip only reads the stored number.
        WexoCacheGame.GetIndexToolTip(CacheGame.GetMaxLevel3Difficult());
        return GetToolTip();
    }

    protected override void OnEnable() => Object.Need<Label>().Text = GetToolTip();
}
