using System.Diagnostics;

namespace Quorvel.Game.Net;

/// <summary>After a login, asks for what the home screen shows from the start: most of it once for each account.</summary>
public sealed partial class CSSCInitManager : Behaviour
{
    private static CSSCInitManager? _instance;

    private Heard? _askedFor;

    public static CSSCInitManager? Instance => _instance.OrNull();

    public static bool validatedToken { get; set; }

    public static bool validatedDeviceId { get; set; }

    /// <summary>Picked up in the next step.</summary>
    public static bool isScValidateDeviceIdReceived { get; set; }

    /// <summary>Asked at the login; later at each start of the home screen.</summary>
    public BaseCallbackSC? callbackSCEventShopSale;

    protected override void OnWake()
    {
        if (!this.IsFirst(ref _instance)) return;
        Listen(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, _ => OnValidateToken());
        Listen(MessageID.ON_HOME_START, _ => OnHome());
        Listen(SecondTicker.NewDay, _ =>
        {
            // Without a line the next login does it: the server has to hear of it.
            if (NetManager.Instance.IsOnline) TakeOffOldPrizes();
        });
    }

    protected override void OnUpdate()
    {
        if (!isScValidateDeviceIdReceived) return;
        isScValidateDeviceIdReceived = false;
        Log.Info("On validate device id CSSC init");
        validatedDeviceId = true;
        SendOnlineMode();
    }

    private static void OnHome()
    {
        if (CachePvp.timeSinceStartUp == 0)
            CachePvp.timeSinceStartUp = (long)(WallClock.Now - WallClock.Shift - Process.GetCurrentProcess().StartTime).TotalMilliseconds;
        HomeMarker.Send();
    }

    private static void TakeOffOldPrizes()
    {
        AvatarManager.Instance.TakeOffIfOver(AvatarManager.Instance.Get(CachePvp.CurrentAvatar, CachePvp.Code));
        FrameManager.Instance.TakeOffIfOver(FrameManager.Instance.Get(CachePvp.CurrentFrame));
    }

    private void OnValidateToken()
    {
        Log.Info("On validate token CSSC init");
        validatedToken = true;
        TakeOffOldPrizes();
        if (callbackSCEventShopSale is { source: BaseCallbackSC.SourceSend.NONE } shop)
        {
            shop.Send();
            shop.source = BaseCallbackSC.SourceSend.VALIDATE_TOKEN;
        }
        SendOnlineMode();
    }

    /// <summary>The answers take the place of another account's clan and friends.</summary>
    public void SendOnlineMode()
    {
        if (_askedFor != CachePvp.Heard) BeginAccount();
        if (CachePvp.Code.Length > 0)
        {
            if (!CachePvp.HasHeardOfClan) new CSMyClan().Send(false);
            AskUnlessAnswered(new CSBlockUser(CSBlockUser.WholeList));
        }
        AskUnlessAnswered(new CSCoopPvPTournamentInfo());
        AskUnlessAnswered(new CSPvpSeasonRewardInfo());
        // Friends and requests also come and go while the line is broken.
        new CSMyRequests().Send(false);
        new CSMyFriends().Send(false);
    }

    /// <summary>The last line may have broken before the answer came.</summary>
    private static void AskUnlessAnswered(CSMessage question)
    {
        if (!CachePvp.Heard.Events.Contains(question.GetEvent())) question.Send(false);
    }

    private void BeginAccount()
    {
        _askedFor = CachePvp.Heard;
        Log.Info("Send cs online mode");
        if (CachePvp.Code.Length > 0) CachePvp.OldMyInfo = CachePvp.MyInfo;
        foreach (var line in ISideLine.All) line.Open();
    }
}

public sealed class CSMyClan : CSMessage
{
    public int version = 1;

    public override string GetEvent() => Events.MY_CLAN;
}

public sealed class CSCoopPvPTournamentInfo : CSMessage
{
    public override string GetEvent() => Events.COOP_PVP_TOURNAMENT_INFO;
}

public sealed class CSPvpSeasonRewardInfo : CSMessage
{
    public override string GetEvent() => Events.PVP_SEASON_REWARD_INFO;
}

public sealed class CSMyRequests : CSMessage
{
    public int version = 1;

    public override string GetEvent() => Events.MY_REQUEST;
}

public sealed class CSMyFriends : CSMessage
{
    public int version = 1;

    public override string GetEvent() => Events.MY_FRIENDS;
}
