using System.Collections;

namespace Quorvel.Game.Flow;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PopupLevelPrepareInfo
{
    /// <summary>At three levels a pack is offered before the fight, if it is on sale.</summary>
    public static IEnumerator WaitForFrames(int frames)
    {
        for (; frames > 0; frames--) yield return null;
        var pack = CacheGame.GetMaxLevel3Difficult() switch { 11 => "PopupStarterPack", 27 => "PopupVipPack", 28 => "PopupPremiumPack", _ => null };
        if (pack != null) HomeWays.Prepare(pack)?.ShowPopup();
    }
}

public sealed partial class PopupSelectLvCampaign
{
    public void Button_Back() => PopupRegistry.Current?.GetPopup<PopupLevelPrepareInfo>()?.OnClickBtnBack();

    /// <summary>A tap on the pointer at the drones only sounds.</summary>
    public static void OnClickBtnDroneFxTut() => SoundManager.PlayClickButton();

    public static void OnClickBtnStartFxTut() { }

    public static void showFx() { }

    /// <summary>Lessons point at PLAY by themselves: the page adds nothing to their steps, pointers and effects.</summary>
    public static void OnFinishStep(Message message) { }
}

public sealed partial class PopupLevelInfo
{
    /// <summary>In place of all that is open above home.</summary>
    public void ShowPopup2(PopupLevelInfoType kind, bool canBack) => SetPage(kind).ShowPopupReplaceManyPopup(canBack, PopupStack.PopupStackCount - 1);
}
