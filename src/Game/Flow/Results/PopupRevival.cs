namespace Quorvel.Game.Flow;

/// <summary>The squad is lost: ten seconds to bring it back for gems or a video.</summary>
public sealed class PopupRevival : BasePopup<PopupRevival>
{
    /// <summary>A price that no membership waives.</summary>
    public const int DearRevival = 30;

    private const float Seconds = 11, SecondsBefore = 1.5f, SecondsToRefusal = 2;
    private const int FirstNumber = 10;

    public Label lTime = null!, lNumCoinBtn = null!, lRemain = null!, lReplay = null!, lRevival = null!;
    public Picture Clock = null!;
    public Button btnGem = null!;
    public SceneObject btnWatchAds = null!, objIconVideoAds = null!, btnBack = null!, btnReplay = null!;
    public SceneObject lfree = null!, sGem = null!, iconAdsRoyalty = null!;

    /// <summary>Shown while another of the player's ships can come.</summary>
    public SceneObject btnBackup = null!;

    /// <summary>Gems that the player has.</summary>
    public Label lOwnGems = null!;

    private RevivalOffer _offer = new(0);
    private float _left = SecondsBefore + Seconds;
    private bool _isOver, _isWatching;

    /// <summary>What is charged: members revive once for nothing.</summary>
    public int numGemRevivalUse { get; private set; }

    private bool IsOfRun => _offer.Remaining != null;

    private bool IsVideoWaived => Clips.AreWaived && numGemRevivalUse != DearRevival;

    private bool CanAct => !_isOver && !_isWatching && !PopupStageManager.isWaiting;

    /// <summary>Back from the list of backup ships, the offer goes on where it stopped.</summary>
    protected override void OnEnable()
    {
        (_isOver, _isWatching) = (false, false);
        Listen(MessageID.ON_CHANGE_RESOURCE_GEM, _ => ChangeBtnVideoByPPack());
    }

    /// <summary>A reward that opens over the offer takes none of its seconds, and neither does a look away from the game.</summary>
    protected override void OnUpdate()
    {
        if (_isOver || _isWatching || World.IsPaused || !PopupStack.IsTopType(this)) return;
        _left -= Time.RealDelta;
        // Eleven numbers, from ten to nought, for a second each.
        (lTime.Number, Clock.Amount) = (Math.Clamp((long)_left, 0, FirstNumber), Math.Clamp(_left / Seconds, 0, 1));
        if (_left <= Seconds + SecondsBefore - SecondsToRefusal) (btnReplay.Active, btnBack.Active) = (true, !IsOfRun);
        if (_left <= 0) BackListLevel();
    }

    public PopupRevival SetGemRevival(int gem, bool allowsBackup = false) => Offer(new RevivalOffer(gem, AllowsBackup: allowsBackup));

    /// <summary>For a run with so many revivals left.</summary>
    public PopupRevival SetDataEvent(int gem, int numRemain) => Offer(new RevivalOffer(gem, numRemain));

    public void Btn_UseGem()
    {
        if (!CanAct) return;
        if (LevelPurse.PayGems(numGemRevivalUse, Why_SourceSink.Campaign_Revival)) Revive();
        else TellTooFewGems();
    }

    public void TellTooFewGems() => Notifier.Tell(ScriptLocalization.notifi_not_enough_gem, clickSuccess: false, 1.3f);

    /// <summary>The countdown waits for the video, and goes on if it is broken off.</summary>
    public void ButtonVideoAds()
    {
        if (!CanAct) return;
        if (IsVideoWaived)
        {
            LevelVideos.Waive(CallBackFinishVideoAds);
            return;
        }
        _isWatching = true;
        if (!LevelVideos.Watch(LevelVideos.Place.Revival, CallBackFinishVideoAds, CallBackClosedVideoAds)) _isWatching = false;
    }

    public void CallBackFinishVideoAds()
    {
        if (Object.Alive()) _ = Run(ReviveWhenFree());
    }

    public void CallBackClosedVideoAds() => _isWatching = false;

    public void ButtonBackup() => Refuse(_ => InGameUIManager.Instance?.ShowOverLevel(InGameUIManager.Instance.GetPopup<PopupCallingBackup>()?.From(this)));

    /// <summary>Gives up, and shows what the level brought.</summary>
    public void BackListLevel() => Refuse(session => session.GiveUp());

    /// <summary>A campaign's level is prepared anew, as from its pause and its result; a run is over.</summary>
    public void ButtonRetry() => Refuse(session => session.Leave(rules =>
    {
        if (IsOfRun) rules.Dismiss();
        else session.LeaveForHome(CampaignWayHome.AfterGivingUp(ReloadPopupEnum.LevelCampaignRetry));
    }));

    /// <summary>Home opens what the way here has asked for: after a campaign level nothing but itself.</summary>
    public override void OnClickBtnBack()
    {
        // Before the buttons that refuse stand there, the key was meant for the pause.
        if (!btnReplay.Active) return;
        if (CanAct) SoundManager.PlayClickButton();
        if (IsOfRun) ButtonRetry();
        else Refuse(session => session.Leave(_ => session.LeaveForHome(CampaignWayHome.AfterGivingUp(PopupStackReload.HeadStackReload), map: null)));
    }

    private PopupRevival Offer(RevivalOffer offer)
    {
        _offer = offer;
        (btnWatchAds.Active, lRemain.Object.Active) = (!IsOfRun, IsOfRun);
        btnBackup.Active = offer.AllowsBackup && PopupCallingBackup.HasShip;
        lRemain.Text = $"{ScriptLocalization.remain.Caption()}{offer.Remaining}";
        lRevival.Text = IsOfRun ? ScriptLocalization.msg_revival_with_hp.Replace("%{num_1}", PercentText.Number(Aircraft21Guardian.ShareAfterRevival))
            : ScriptLocalization.msg_revival;
        lReplay.Text = IsOfRun ? ScriptLocalization.give_up : ScriptLocalization.replay;
        ChangeBtnVideoByPPack();
        StartTimeRevival();
        return this;
    }

    private void ChangeBtnVideoByPPack()
    {
        var isFree = !IsOfRun && _offer.Gems != DearRevival && LevelVideos.RevivesForNothing;
        numGemRevivalUse = isFree ? 0 : _offer.Gems;
        (lNumCoinBtn.Number, lOwnGems.Number) = (_offer.Gems, CacheGame.GetTotalGem());
        (sGem.Active, lfree.Active, objIconVideoAds.Active) = (!isFree, isFree, !IsVideoWaived);
        iconAdsRoyalty.Active = !IsOfRun && _offer.Gems != DearRevival;
        btnGem.Usable = CacheGame.GetTotalGem() >= numGemRevivalUse;
    }

    private void StartTimeRevival()
    {
        _isOver = false;
        _isWatching = false;
        _left = SecondsBefore + Seconds;
        btnBack.Active = false;
        btnReplay.Active = false;
    }

    // The video's own screen may still be on its way out.
    private System.Collections.IEnumerator ReviveWhenFree()
    {
        if (_isOver) yield break;
        _isOver = true;
        while (PopupStageManager.isWaiting || !PopupStack.IsTopType(this)) yield return null;
        Revive();
    }

    private void Revive()
    {
        _isOver = true;
        Choose(PopupAnswer.Confirmed);
        // Without a click: the end of a video is no tap.
        _ = Chain.Start().Play(CoClickBtnBack());
        MainScene.Instance?.GoOnAfterRevival();
    }

    private void Refuse(Action<MainScene> way)
    {
        if (!CanAct) return;
        _isOver = true;
        if (MainScene.Instance is { } session) way(session);
    }
}
