using MorvaneGame.Tools;

namespace Quorvel.Game.Flow;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PopupManager
{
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
