using System.Collections;
using Simple;

namespace Quorvel.Game.Flow;

/// <summary>A feature's own way back to its screens after a level. Home finds these classes by itself.</summary>
public interface IWayBack
{
    /// <summary>False for a kind that is somebody else's. The path's other popups wait in <see cref="PopupStackReload.CurrentStack"/>.</summary>
    bool Reopen(ReloadPopupEnum kind, HomeUIManager home);
}

/// <summary>Leads the player back to the popup that a level was started from, or into a lesson that is due.</summary>
public static class ReturnPath
{
    private const float SecondsToUnlockOffer = 1;
    private const float LongestWayBack = 1.5f, SecondsOfCalm = 0.15f;

    /// <summary>False when there is nothing to go back to.</summary>
    public static bool Reopen(PopupHome home)
    {
        var kind = PopupStackReload.HeadStackReload;
        _ = new PopupStackReload(kind, clearHead: true);
        Flight.Choose(Flight.LastOnMap);
        if (HomeUIManager.Instance is not { } popups) return false;

        // A lesson belongs to one level: whoever flew straight on would never get its gift.
        var isCampaign = kind is ReloadPopupEnum.SelectLevelHome or ReloadPopupEnum.LevelCampaignNext or ReloadPopupEnum.LevelCampaignRetry;
        if (isCampaign && TutorialManager.HasLessonOnMap) kind = ReloadPopupEnum.SelectLevelHome;
        else if (isCampaign && TutorialManager.HasLesson) PopupStackReload.TerminateStack();
        if (!PopupStackReload.CurrentStack.TryPop(out var first))
        {
            BeginLessons(home);
            return false;
        }

        if (!Classes.That<IWayBack>().Any(way => ((IWayBack)Activator.CreateInstance(way)!).Reopen(kind, popups))) Open(first, kind, popups);
        return true;
    }

    /// <summary>A path of several popups opens one after the other, which nobody needs to see. Some ask the server before they open the next.</summary>
    public static IEnumerator Settle()
    {
        if (PopupStackReload.CurrentStack.Count == 0) yield break;

        for (var (waited, calm) = (0f, 0f); waited < LongestWayBack && calm < SecondsOfCalm; waited += Time.RealDelta)
        {
            yield return null;
            calm = PopupStackReload.CurrentStack.Count > 0 || PopupStageManager.isWaiting ? 0 : calm + Time.RealDelta;
        }
    }

    /// <summary>Who has just tried a ship, drone or wing is offered one, if there is such a sale.</summary>
    public static IEnumerator IeShowUnlockPack(ItemTypeEnum tried)
    {
        yield return Wait.Seconds(SecondsToUnlockOffer);
        HomeWays.Prepare("PopupSaleUnlockAircraft", tried)?.ShowPopup();
    }

    private static void BeginLessons(PopupHome home)
    {
        if (TutorialManager.Instance is not { } runner) return;

        if (NewUserTut.IsPilotLessonDue)
        {
            Center.Instance.GetOrCreate<NewUserTut>()!.InitTutorialPilot();
            runner.SetButtonCanBack(false);
            runner.SpineWhenSeen(home.btnAirCraft, 0, ScriptLocalization.msg_introduce_pilot);
        }
        else if (TutorialManager.HasLesson)
        {
            _ = Center.Instance.GetOrCreate<TutorialQuib>();
        }
    }

    private static void Open(Type first, ReloadPopupEnum kind, HomeUIManager popups)
    {
        if (first == typeof(PopupSelectLevelHome)) ReopenMap(kind, popups);
        else if (kind == ReloadPopupEnum.HangarToUpgrade) HangarPage.Open(HangarUpgrade.SlotToUpgrade() ?? HangarType.Aircraft, CacheGame.GetStartSquad());
        else if (first.IsSubclassOf(typeof(HangarPage))) ReopenHangar();
        else if (first.Name == TabNavigator.ClanPage) popups.PopupHome.tabNavigator.OnClickBtnClan();
        else if (first.Name == "WinLosePvP")
        {
            Log.Info("Show winlose pvp");
            HomeWays.Prepare(first.Name, kind)?.ShowPopupReplace(canBack: true);
        }
        else HomeWays.Prepare(first.Name, kind)?.ShowPopup();
    }

    private static void ReopenHangar()
    {
        var tried = GameContext.typeOpenPopupFromTry;
        var type = HangarPage.ButtonTryType switch
        {
            HangarType.Aircraft => CacheGame.GetZizurShipUserTry(),
            HangarType.Wing => CacheGame.GetWingUserTry(),
            _ => CacheGame.GetWingManUserTry(),
        };
        HangarPage.Open(HangarPage.ButtonTryType, HangarPage.squadIndexTry, chosen: type);
        Chain.Start().Play(IeShowUnlockPack(tried switch
        {
            GameContext.TypeOpenPopupFromTry.Aircraft => ItemTypeEnum.Aircraft,
            GameContext.TypeOpenPopupFromTry.Wingman => ItemTypeEnum.Drone,
            _ => ItemTypeEnum.Wing,
        }));
    }

    private static void ReopenMap(ReloadPopupEnum kind, HomeUIManager popups)
    {
        // What opens above the map is found by its kind. A name left on the stack would hold back the week's result in the clan's lobby.
        PopupStackReload.TerminateStack();
        var map = popups.GetPopup<PopupSelectLevelHome>()!;
        var side = ModeRules.All.Select(rules => rules.SideMode).FirstOrDefault(way => way?.Back == kind);
        var (hideCase, mode, popup) = side != null ? (side.Leaving, side.Mode, side.Popup)
            : kind is ReloadPopupEnum.LevelCampaignRetry or ReloadPopupEnum.LevelCampaignNext
                ? (PopupSelectLevelHome.OnHidePopupCase.ClickLevelObj, GameContext.modeGamePlay, nameof(PopupLevelPrepareInfo))
            : (default, default, "");
        if (HomeWays.Prepare(popup, mode) is not { } above)
        {
            map.ShowPopupReplace(canBack: true);
            return;
        }

        popups.PopupHome.NeedBack = true;
        map.PushToStack(hideCase, mode, kind == ReloadPopupEnum.LevelCampaignRetry ? GameContext.levelCampaignMode : GameContext.LevelCampaignMode.Normal);
        if (above is PopupLevelPrepareInfo prepare) prepare.ShowPopup(PopupLevelPrepareInfoType.Campaign, canBack: true);
        else above.ShowPopupReplace(canBack: true);
    }
}
