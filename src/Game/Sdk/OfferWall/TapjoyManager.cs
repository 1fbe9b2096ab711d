/*
 * Connects to the offer wall service, asks it for content and trades the balance that waits there
 * for gems. The first living manager takes the service's two events and holds them until it is
 * destroyed. OnEvent turns the service's answers into the flags that decide whether the wall can
 * be shown. A balance is asked for when the door message arrives and when the wall closes, and
 * OnBalance pays it out.
 */
namespace Quorvel.Game.Sdk;

/// <summary>Keeps the offer wall ready, shows it, and turns what was earned there into gems.</summary>
public sealed class TapjoyManager : Behaviour
{
    private const string Placement = "OfferWall";

    private static TapjoyManager? _instance;

    public string keyAndroid = "";
    public string keyIos = "";

    private IOfferWall _service = null!;
    private bool _isConnected, _hasPlacement;

    public static TapjoyManager? Instance => _instance.OrNull();

    protected override void OnStart()
    {
        if (_instance.Alive()) return;
        (_instance, _service, CachePvp.isOfferwallAvailable) = (this, Outside.Services.OfferWall, false);
        Object.KeepAcrossScenes();
        _service.Happened += OnEvent;
        _service.BalanceAnswered += OnBalance;

        // What was earned away from home has waited at the service.
        Listen(MessageID.ON_OPEN_DOOR_COMPLETE, _ => _service.AskBalance());
        // A service that is connected already may not report it again, so that event is played by
        // hand to send the user id and the first request.
        if (_service.IsConnected) OnEvent(OfferWallEvent.Connected);
        else Outside.Try(() => _service.Connect(keyAndroid));
    }

    protected override void OnDestroy()
    {
        // A second manager left OnStart early and holds no service, so it has nothing to detach.
        if (_instance != this) return;
        _service.Happened -= OnEvent;
        _service.BalanceAnswered -= OnBalance;
    }

    public void ShowTapjoyOfferwall()
    {
        // Content that was announced but is gone again is requested anew, and this tap shows
        // nothing.
        if (!CachePvp.isOfferwallAvailable) Notifier.Tell(ScriptLocalization.msg_offerwall_notify, clickSuccess: false);
        else if (_service.IsContentReady) Outside.Try(() => _service.ShowContent(Placement));
        else ResetRequestContent();
    }

    public void ResetRequestContent()
    {
        // Before the first connection there is no placement to ask for, and content that is ready
        // needs no second request.
        if (_hasPlacement && !_service.IsContentReady) Outside.Try(() => _service.RequestContent(Placement));
    }

    private void OnEvent(OfferWallEvent what)
    {
        Log.Info($"Offer wall: {what}");
        switch (what)
        {
            case OfferWallEvent.Connected: OnConnected(); break;
            case OfferWallEvent.ConnectFailed: _isConnected = false; break;
            case OfferWallEvent.ContentReady when _isConnected: CachePvp.isOfferwallAvailable = true; break;
            case OfferWallEvent.RequestFailed: CachePvp.isOfferwallAvailable = false; break;
            case OfferWallEvent.ContentDismissed: OnDismissed(); break;
        }
    }

    private void OnConnected()
    {
        _isConnected = true;
        if (CachePvp.Code.Length > 0) _service.SetUserId(CachePvp.Code);
        // A later reconnection renews the flag and the user id, but does not repeat the first
        // request.
        if (_hasPlacement) return;
        _hasPlacement = true;
        _service.RequestContent(Placement);
    }

    private void OnDismissed()
    {
        if (CachePvp.isConnectServer) Outside.Try(Outside.Services.Ads.AskOfferWallCredits);
        QvAdsManager.OnOfferWallClosed();
        _service.AskBalance();
        ResetRequestContent();
    }

    /// <summary>Spent and granted in one write, and only where the player sees it.</summary>
    private void OnBalance(string currency, int balance)
    {
        // Without the home screen nothing is spent, so the balance stays at the service for a
        // later question.
        if (balance < 1 || HomeUIManager.Instance is not { } home) return;
        var (gems, isSpent) = (new RewardInfo(ItemTypeEnum.Gem, balance), false);
        Prefs.Together(() =>
        {
            // The gems depend on the service's yes: with 50 waiting, Spend(50) must return true
            // before 50 gems are claimed.
            isSpent = _service.Spend(balance);
            if (isSpent) new BaseCollector().Claim(gems, typeof(TapjoyManager), Where_SourceSink.Home, Why_SourceSink.Offerwall);
        });
        if (isSpent) home.Run(HomeScene.ShowWhenFree([gems], ""));
    }
}

/// <summary>For the button that opens the offer wall.</summary>
public sealed class OfferWallHandler : Behaviour
{
    public void ShowOfferWall()
    {
        Log.Info($"The mediation has an offer wall: {Outside.Services.Ads.IsOfferWallReady}");
        if (TapjoyManager.Instance is { } wall) wall.ShowTapjoyOfferwall();
        else Notifier.Tell(ScriptLocalization.msg_offerwall_notify, clickSuccess: false);
    }
}
