using MorvaneGame.Tools;

namespace Quorvel.Game.Flow;

// What this class offers besides, and the game itself never calls. Features open their screens by themselves, so the empty ones have nothing to do.

public sealed partial class PopupManager
{
    public bool goToClanWar { get; set; }

    public bool goToModeExtra { get; set; }

    public const string POPUP_REGISTER = "register", POPUP_SYNC_NEW = "sync_new", POPUP_TEXT_RUNNING = "text_running", POPUP_RULE_CLAN_WAR = "rule_clan_war";

    /// <summary>Popups that a scene has handed in by name.</summary>
    public Dictionary<string, SceneObject> cachedPopups { get; } = [];

    /// <summary>A running text that a scene change cut short.</summary>
    public (string Text, float StartPosition, float TimeRemaining)? RunningText { get; private set; }

    public bool needRunAgain => RunningText != null;

    public void RunningTextAgain(string text, float startPosition, float timeRemaining) => RunningText = (text, startPosition, timeRemaining);

    public void HideTextRunningPopup()
    {
        if (PutAside(POPUP_TEXT_RUNNING)) RunningText = null;
    }

    public void HideSyncNewPopup() => PutAside(POPUP_SYNC_NEW);

    public void ChangeDepthRegisterPopup()
    {
        if (cachedPopups.GetValueOrDefault(POPUP_REGISTER).OrNull() is { } popup) popup.IndexInParent = int.MaxValue;
    }

    public bool IsRuleClanWarPopupActive() => cachedPopups.GetValueOrDefault(POPUP_RULE_CLAN_WAR)?.ActiveInTree == true;

    public void ShowSelectAircraftPopup() { }
    public void ShowResetShopClanPopup(int price) { }
    public void HideResetShopClanPopup() { }
    public void ShowRuleClanWarPopup() { }
    public void HideRuleClanWarPopup() { }
    public void ShowLogClanWarPopup() { }
    public void HideLogClanWarPopup() { }
    public void ShowSelectLevelClanWarPopup() { }
    public void HideSelectLevelClanWarPopup() { }
    public void ShowCompleteLevelClanWarPopup() { }
    public void HideCompleteLevelClanWarPopup() { }
    public void ShowDonateInfoPopup() { }
    public void HideDonateInfoPopup() { }
    public void ShowTeamMailPopup() { }
    public void HideTeamMailPopup() { }
    public void ShowSelectCardTypePopup() { }
    public void HideSelectCardTypePopup() { }
    public void ShowSelectWingmanPopup(bool isRight) { }
    public void HideSelectWingmanPopup() { }
    public void ShowSelectWingPopup() { }
    public void HideSelectWingPopup() { }
    public void ShowGloryChestPopup() { }
    public void HideGloryChestPopup() { }
    public void HideArmoryPopup() { }
    public void ShowPromotionPopup() { }
    public void HidePromotionPopup() { }
    public void ShowFollowPopup() { }
    public void ShowToast(string text) { }

    public bool IsResetShopClanPopupActive() => false;
    public bool IsLogClanWarPopupActive() => false;
    public bool IsSelectLevelClanWarPopupActive() => false;
    public bool IsCompleteLevelClanWarPopupActive() => false;
    public bool IsDonateInfoPopupActive() => false;
    public bool IsTeamMailPopupActive() => false;
    public bool IsSelectCardTypePopupActive() => false;
    public bool IsSelectWingmanPopupActive() => false;
    public bool IsSelectWingPopupActive() => false;
    public bool IsGloryChestPopupActive() => false;
    public bool IsArmoryPopupActive() => false;
    public bool IsVideoRewardPopupActive() => false;
    public bool IsSpecialVideoRewardPopupActive() => false;
    public bool IsPromotionPopupActive() => false;

    private bool PutAside(string key)
    {
        if (cachedPopups.GetValueOrDefault(key).OrNull() is not { } popup) return false;

        popup.Active = false;
        popup.SetParent(null);
        popup.KeepAcrossScenes();
        return true;
    }

    public void HideRankRewardPopup() => HideIfOnTop("PopupRankReward");

    public bool IsRankRewardPopupActive() => IsActive("PopupRankReward");

    public void HideRankRewardPopup2v2() => HideIfOnTop("PopupRankReward2v2");

    public bool IsRankRewardPopupActive2v2() => IsActive("PopupRankReward2v2");

    public void ShowLiveScorePopup() => Show("PopupLiveScore");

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

    public void HideNotifyPopup() => HideIfOnTop("PopupNotify");

    public bool IsNotifyPopupActive() => IsActive("PopupNotify");

    public void ShowClaimPopup(List<KeyValueItem> items, int why, int where, bool rewardFromPVP = false, bool rewardFromPVP2v2 = false, string label = "") =>
        HomeUIManager.Instance?.GetPopup<PopupRewardItem>()?.SetWhyWhere((Why_SourceSink)why, (Where_SourceSink)where).SetRewards(items).ShowPopup();

    public bool IsClaimPopupActive() => IsActive("PopupClaim");

    public bool IsClanCongratulationPopupActive() => IsActive("PopupClanCongratulation");

    private static void HideIfOnTop(string name)
    {
        if (PopupStageManager.Current?.Name == name) Hide(name);
    }
}
