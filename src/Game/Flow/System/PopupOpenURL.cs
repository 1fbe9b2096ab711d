/*
 * Holds one offer at a time and pays it only after the server has answered. ShowPopup stores the
 * offer, Yes hides the popup and sends OK, and the server's message comes back to
 * OnLoadRatingAppOK, which hands out the gift and then opens the page. No sends CANCEL and leads
 * to neither.
 */
namespace Quorvel.Game.Flow;

/// <summary>Offers a gift for a visit to a page. The server has the last word on the gift.</summary>
public sealed class PopupOpenURL : Behaviour
{
    private const float SecondsOfToast = 1.5f;

    public Label lMessage = null!, lAmount = null!;
    public Picture sIcon = null!;

    private string _url = "";
    private ItemTypeEnum _reward;
    private int _rewardAmount;
    /// <summary>
    /// True from a Yes until its OK is handled; without it, an OK that no Yes had asked for would
    /// pay.
    /// </summary>
    private bool _isAsked;

    /// <summary>Type 1 offers gold, 2 gems, any other nothing.</summary>
    public void ShowPopup(string url, int type, int amount, string message)
    {
        (_url, _rewardAmount, _reward) = (url, amount, type switch { 1 => ItemTypeEnum.Gold, 2 => ItemTypeEnum.Gem, _ => ItemTypeEnum.None });
        (lMessage.Text, lAmount.Number) = (message, amount);
        // Types other than 1 get the gem picture, but the next line hides it unless the type is 2.
        sIcon.Sprite = type == 1 ? "icon_coin" : "icon_daily_quest_gem";
        sIcon.Object.Active = _reward != ItemTypeEnum.None;
        Object.Active = true;
    }

    public void OnClickBtnYes()
    {
        // The gift hangs on the server's answer, so without a connection the popup stays open and
        // nothing is sent.
        if (!Reachability.IsReachable || !CachePvp.isConnectServer)
        {
            Notifier.Tell(ScriptLocalization.notifi_network_not_found, clickSuccess: false, SecondsOfToast);
            return;
        }

        (_isAsked, Object.Active) = (true, false);
        new CSRatingApp { type = CSRatingApp.OK }.Send(false);
    }

    public void OnClickBtnNo()
    {
        Object.Active = false;
        new CSRatingApp { type = CSRatingApp.CANCEL }.Send(false);
    }

    /// <summary>Pays what was offered, once for a Yes.</summary>
    public void OnLoadRatingAppOK(Message<int> message)
    {
        if (message.Data != CSRatingApp.OK || !_isAsked) return;

        // Cleared before paying, so a repeated OK ends at the check above.
        _isAsked = false;
        // An offer of type 0, or one with amount 0, skips the reward and still opens the page.
        if (_reward != ItemTypeEnum.None && _rewardAmount > 0)
            PopupRegistry.Current?.GetPopup<PopupRewardItem>()?.SetWhyWhere(Why_SourceSink.SocialReward, Where_SourceSink.Home)
                .SetOneReward(new RewardInfo(_reward, _rewardAmount)).ShowPopup();
        WebPages.Open(_url);
    }

    protected override void OnWake() => Listen(SCRatingAppOk.News, OnLoadRatingAppOK);
}
