using System.Globalization;

namespace Quorvel.Game.Net;

/// <summary>Which copy of the save holds once an account of a social network is tied to this one.</summary>
public static class DataSyncType
{
    public const int ClientToServer = 1;
    public const int ServerToClient = 2;
}

/// <summary>Asks whether a social account already has a player.</summary>
public sealed class CSValidateFacebookId(string facebookId) : CSMessage
{
    public string facebookId = facebookId;
    public string deviceId = CachePvp.deviceId;
    public string uniqueId = CachePvp.uniqueId;
    public string code = CachePvp.Code;
    public int sequence = CachePvp.sequence;

    public override string GetEvent() => Events.VALIDATE_FACEBOOK_ID;
}

/// <summary>Ties the social account to this player.</summary>
public sealed class CSFacebookConnect(int dataSyncType) : CSMessage
{
    public int dataSyncType = dataSyncType;
    public string facebookToken = SocialManager.FBGetUserToken();
    public string facebookId = SocialManager.FBGetUserID();
    public string name = CachePvp.facebookUser?.name ?? "";
    public string code = CachePvp.Code;
    public string deviceId = CachePvp.deviceId;
    public string uniqueId = CachePvp.uniqueId;

    public override string GetEvent() => Events.FACEBOOK_CONNECT;
}

public sealed class SCValidateFacebookId : SCMessage
{
    /// <summary>The social account belongs to another player.</summary>
    public const int FB_HAS_CONNECTED = 9;

    private static readonly PerRun<Action<SCValidateFacebookId>?> Asking = new(() => null);

    /// <summary>The picture's address, kept between signing in and this answer.</summary>
    public static string avatarUrl { get; set; } = "";

    public Player? player;
    public int countSwitchDevice = -1;
    public int sequence;
    public ClientData? clientData;

    /// <summary>Whose the code is, before anything is done about it. A later question takes the place of this one.</summary>
    public static void LookUp(string code, Action<SCValidateFacebookId>? answer)
    {
        Asking.Value = answer;
        if (answer != null) new CSValidateFacebookId(code).Send(false);
    }

    public override string GetEvent() => Events.VALIDATE_FACEBOOK_ID;

    public override void OnData()
    {
        CachePvp.SetServerTime(this);
        if (Asking.Value is { } asking)
        {
            Asking.Value = null;
            asking(this);
            return;
        }
        if (player != null) Meet(player);
        else if (status == FB_HAS_CONNECTED) SocialManager.FBLogOut();
        else Connect();
        avatarUrl = "";
    }

    private static void Connect()
    {
        new CSFacebookConnect(DataSyncType.ClientToServer).Send(false);
        if (avatarUrl.Length > 0) new CSSendFacebookAvatarUrl(avatarUrl).Send(false);
    }

    private void Meet(Player player)
    {
        CachePvp.facebookUser ??= new FBUser();
        CachePvp.facebookUser.id = player.facebookId ?? "";
        SocialManager.FBSetUserID(player.facebookId ?? "");
        if (int.TryParse(player.code, NumberStyles.None, CultureInfo.InvariantCulture, out var code)) CachePvp.MyCode = code;
        if (player.debug) NetManager.LogEverything();
        if (!ScreenReload.IsHome) return;
        if (CachePvp.FacebookId.Length > 0)
        {
            new CSFacebookConnect(DataSyncType.ClientToServer).Send(false);
            return;
        }

        if (player.code == CachePvp.Code || clientData == null) Follow(player, CachePvp.sequence < sequence);
        else if (SaveChoice.TakeAnswer(player.facebookId) is { } isOther) GoOn(player, isOther);
        else SaveChoice.Ask(SaveGlance.Here, SaveGlance.Of(player, clientData), chosen => GoOn(player, chosen), SocialManager.FBLogOut);
    }

    /// <summary>Home hears which copy holds, and completes the link.</summary>
    private void Follow(Player player, bool isBehind)
    {
        if (isBehind)
        {
            GoOn(player, isOther: true);
            return;
        }
        (CachePvp.Code, CachePvp.FacebookId, CachePvp.Avatar) = (player.code ?? "", player.facebookId ?? "", player.avatar ?? "");
        Messages.Send(Login.FromClient, new DataSync { player = player, token = "", clientData = clientData });
    }

    /// <summary>As the profile's player, with his save or with the one that is here. The other one is kept.</summary>
    private void GoOn(Player player, bool isOther)
    {
        var comesBack = !isOther && CachePvp.sequence > 0;
        Messages.Send("deactive_event_home");
        if (!ServerCopy.TakeOver(player, clientData, "", sequence, comesBack: comesBack)) return;
        Messages.Send(Login.FromServer, new DataSync { player = player, token = "", clientData = clientData });
        new CSUpdateDeviceId().Send(false);
        if (comesBack) _ = KeptSaves.GoOnWith(ServerCopy.LeftAt!);
        // Its number was raised for this choice: what another machine does next would look older, unless the server has heard of it.
        else PvpUtil.SendUpdatePlayer("Profile", "");
        ScreenReload.Home();
    }
}

public sealed class SCFacebookConnect : SCMessage
{
    public Player? player;
    public string? token;

    public override string GetEvent() => Events.FACEBOOK_CONNECT;

    public override void OnData()
    {
        // Before the screens hear of the link: they ask for both.
        if (status == SUCCESS && player != null) (CachePvp.FacebookId, CachePvp.Avatar) = (player.facebookId ?? "", player.avatar ?? "");
        if (!AccountLink.TakeOver(this, player, token)) return;
        if (CachePvp.OldMyInfo != null) CachePvp.OldMyInfo.code = CachePvp.Code;
        if (CachePvp.facebookUser is { picture.data.url.Length: > 0 } user)
            CacheAvatarManager.Instance.GetImageFormUrl(user.id, user.picture.data.url, isForced: false);
        if (player!.createDate > 0) CacheGame.SetCreateDate(player.createDate);
        if (TimeServer.ToDay - CachePvp.CreateDay > SCLeaderboardNewbie.Days) CachePvp.scLeaderboardNewbie = null;
        Reconnection.Tell();
        RoyaltyCache.InitRoyaltyPackData();
        new CSHomeOK().Send(false);
        CachePvp.ReadMyCode();
    }
}
