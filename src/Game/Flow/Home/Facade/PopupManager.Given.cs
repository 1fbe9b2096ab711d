namespace Quorvel.Game.Flow;

/// <summary>Calls for screens that their features now open by themselves. They open nothing and find nothing open.</summary>
public sealed partial class PopupManager
{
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
}
