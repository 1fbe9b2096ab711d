using MorvaneGame.Tools;

namespace Quorvel.Game.Flow;

/// <summary>The older features' one door to home's popups. Away from home it opens and closes nothing.</summary>
public sealed partial class PopupManager : PersistentSingleton<PopupManager>
{
    /// <summary>A test device counts as one that has passed the first level.</summary>
    public bool isTest;

    public bool goToPVP { get; set; }

    public bool goToTournament { get; set; }

    public bool goTo2v2 { get; set; }

    public bool goToExtra { get; set; }

    public bool goToClanWar { get; set; }

    public bool goToBossAssault { get; set; }

    public bool goToModeExtra { get; set; }

    public void ShowRankRewardPopup() => Show("PopupRankReward");

    public void HideRankRewardPopup() => HideIfOnTop("PopupRankReward");

    public bool IsRankRewardPopupActive() => IsActive("PopupRankReward");

    public void ShowRankRewardPopup2v2() => Show("PopupRankReward2v2");

    public void HideRankRewardPopup2v2() => HideIfOnTop("PopupRankReward2v2");

    public bool IsRankRewardPopupActive2v2() => IsActive("PopupRankReward2v2");

    public void ShowLiveScorePopup() => Show("PopupLiveScore");

    public void HideLiveScorePopup() => Hide("PopupLiveScore");

    public bool IsLiveScorePopupActive() => IsActive("PopupLiveScore");

    public void ShowMailPopup() => Show("PopupMailBox");

    public void HideMailPopup() => Hide("PopupMailBox");

    public bool IsMailPopupActive() => IsActive("PopupMailBox");

    public void ShowVideoRewardPopup() => Show("PopupVideoReward");

    public void HideVideoRewardPopup() => Hide("PopupVideoReward");

    public void ShowSpecialVideoRewardPopup() => Show("PopupSpecialVideoReward");

    public void HideSpecialVideoRewardPopup() => Hide("PopupSpecialVideoReward");

    public void ShowFriendsRequest() => Show("PopupFriendsRequest");

    public void HideFriendsRequest() => Hide("PopupFriendsRequest");

    public bool IsFriendsRequestPopupActive() => IsActive("PopupFriendsRequest");

    public void HideFollowPopup() => Hide("PopupFollow");

    public bool IsFollowPopupActive() => IsActive("PopupFollow");

    public void HideSelectAircraftPopup() => Hide("PopupSelectAircraftTournament");

    public bool IsSelectAircraftPopupActive() => IsActive("PopupSelectAircraftTournament");

    public void ShowNotifyPopup(long id, string? url, string? message, string? urlImage, int type, List<PromotionItem> promotions) =>
        HomeUIManager.Instance?.GetPopup<PopupNotify>()?.ShowPopup2().SetUrl(id, url, message, urlImage, type, promotions);

    public void HideNotifyPopup() => HideIfOnTop("PopupNotify");

    public bool IsNotifyPopupActive() => IsActive("PopupNotify");

    public void ShowClaimPopup(List<KeyValueItem> items, int why, int where, bool rewardFromPVP = false, bool rewardFromPVP2v2 = false, string label = "") =>
        HomeUIManager.Instance?.GetPopup<PopupRewardItem>()?.SetWhyWhere((Why_SourceSink)why, (Where_SourceSink)where).SetRewards(items).ShowPopup();

    public bool IsClaimPopupActive() => IsActive("PopupClaim");

    public bool IsClanCongratulationPopupActive() => IsActive("PopupClanCongratulation");

    public void ShowClanPopup() => HomeUIManager.Instance?.PopupHome.tabNavigator.OnClickBtnClan();

    public void HideClanPopup()
    {
        if (IsClanPopupActive()) HomeWays.Tabs!.OnClickBtnHome();
    }

    public bool IsClanPopupActive() => HomeWays.Tabs?.NavigatorType == TabNavigatorType.Clan;

    /// <summary>Asks for a name; afterwards the registration opens the target.</summary>
    public void ShowRegisterPopup(string target)
    {
        if (HomeUIManager.Instance == null) Notifier.Tell(ScriptLocalization.msg_choose_name_at_home, clickSuccess: false);
        else if (target is "pvp" or "2vs2" or "tournament") HomeWays.Replace("PopupRegisterPvP", canBack: true, target);
        else HomeWays.Show("PopupRegisterPvP", target);
    }

    protected override void OnWake()
    {
        base.OnWake();
        Listen(nameof(EventName.ChangeProperties.UpdatePlayerInfo), _ => AllowLoading());
    }

    private static void Show(string name) => HomeWays.Prepare(name)?.ShowPopup();

    private static void Hide(string name) => Open(name)?.OnClickBtnBack();

    private static bool IsActive(string name) => Open(name) != null;

    private static void HideIfOnTop(string name)
    {
        if (PopupStageManager.Current?.Name == name) Hide(name);
    }

    private static IPopup? Open(string name) => HomeUIManager.Instance == null ? null
        : Array.Find(PopupStack.ToArray(), popup => popup.GetType().Name == name && popup.GetGameObject().ActiveInTree);
}
