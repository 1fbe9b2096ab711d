namespace Quorvel.Game.Ui;

/// <summary>A notice of the server: a text or a picture, perhaps with a link, or with the rewards of a new rank.</summary>
public sealed partial class PopupNotify : BasePopup<PopupNotify>, IConfirm
{
    public const int CLICK_OK = 1;
    public const int CLICK_CANCEL = 0;

    private const int TypeOfRewards = 100;
    private const float SecondsBetweenLinks = 6;
    private const float HeightOfText = 260, HeightBelowEmblem = 80;

    public Label lMessage = null!;
    public Picture sImage = null!;

    /// <summary>The buttons of a mere notice, and of one that leads on.</summary>
    public SceneObject urlNull = null!, urlNotNull = null!;

    public SceneObject btnConfirm = null!, btnClose = null!, btnRefuse = null!;
    public Grid gird = null!;

    /// <summary>A new rank is shown with its emblem.</summary>
    public SceneObject honour = null!;

    public Picture emblem = null!;
    public Label title = null!;

    private long _id;
    private int _type;
    private string _url = "", _urlImage = "";
    private List<PromotionItem>? _promotions;
    private bool _clickYes;

    private bool HasRewards => _id == 0 && _type == TypeOfRewards;

    public void SetUrl(long id, string? url, string? message, string? urlImage, int type, List<PromotionItem>? promotions)
    {
        _id = id;
        _url = url ?? "";
        _urlImage = urlImage ?? "";
        _type = type;
        _promotions = promotions;
        Messages.Send(nameof(EventName.PopupExtra.DisablePopupExtra));
        var leadsOn = _url.Length > 0 || HasRewards;
        urlNull.Active = !leadsOn;
        urlNotNull.Active = leadsOn;
        btnClose.Active = !leadsOn;
        btnConfirm.Active = true;
        btnRefuse.Active = !HasRewards;
        // The text stands there until the picture has come, and stays if it never does.
        (lMessage.Text, lMessage.Object.Active, sImage.Object.Active) = (message ?? "", true, false);
        if (_urlImage.Length > 0) WebPictures.Fetch(_urlImage, name => ShowPicture(urlImage, name));
        ShowHonour();
        ShowRewards(HasRewards ? promotions ?? [] : []);
    }

    public void ButtonYes()
    {
        if (PopupStageManager.isWaiting || !NetworkUtil.IsConnectionAvailable(NetworkUtil.notify_type.connect2_perform_action)) return;
        if (!CachePvp.rewardConfigManager.isClaimEnable(RewardConfigManager.Where.reward_popup_notify_pvp_uprank)) return;
        if (!_clickYes)
        {
            _clickYes = true;
            Delay(SecondsBetweenLinks, () => _clickYes = false);
            if (_url.Length > 0) SCNewNotify.OpenLink(_url);
        }
        if (HasRewards) ClaimReward();
    }

    public void ClaimReward()
    {
        if (_promotions is not { } promotions) return;
        _promotions = null;
        Prefs.Together(() =>
        {
            RewardDesk.ClaimInPlace(promotions.Select(item => new KeyValueItem(item.itemIndex, item.volume)),
                Why_SourceSink.PvpUpRank, Where_SourceSink.Pvp);
            SCNotifyMessage.Take();
        });
    }

    /// <summary>Leaving by the back key takes a rank's rewards along.</summary>
    public override void OnClickBtnBack()
    {
        var isOwed = HasRewards && _promotions != null && PopupStageManager.isTop(PopupUIStage);
        if (isOwed && CachePvp.rewardConfigManager.isClaimEnable(RewardConfigManager.Where.reward_popup_notify_pvp_uprank, showPopupForceUpdate: false))
            ClaimReward();
        else base.OnClickBtnBack();
    }

    public void ButtonNo() => Answer(CLICK_CANCEL);

    public void CallbackReward() => Answer(CLICK_OK);

    public void Confirm()
    {
        if (HasRewards) ButtonYes();
        else if (_url.Length == 0) CallbackReward();
    }

    protected override void OnEnable() => _clickYes = false;

    private void Answer(int ok)
    {
        if (!PopupStageManager.isTop(PopupUIStage)) return;
        OnClickBtnBack();
        new CSNotifyClick { id = _id, ok = ok }.Send(false);
    }

    private void ShowPicture(string? url, string name)
    {
        if (this.Alive() && url == _urlImage) (sImage.Sprite, sImage.Object.Active, lMessage.Object.Active) = (name, true, false);
    }

    private void ShowHonour()
    {
        honour.Active = HasRewards;
        lMessage.Size = lMessage.Size with { Y = HasRewards ? HeightBelowEmblem : HeightOfText };
        title.Text = HasRewards ? ScriptLocalization.congratulations : ScriptLocalization.label_notice;
        emblem.Sprite = $"PVP_rank_{CachePvp.dictionaryRank.GetValueOrDefault(CachePvp.PlayerLevel.code ?? "", 1)}";
    }

    private void ShowRewards(List<PromotionItem> rewards)
    {
        foreach (var old in gird.Object.Children.ToArray()) old.DestroyNow();
        foreach (var reward in rewards) Templates.Spawn("RewardSlot", gird.Object).Need<UIItemReward>().Show(reward);
        gird.Object.Active = rewards.Count > 0;
    }
}
