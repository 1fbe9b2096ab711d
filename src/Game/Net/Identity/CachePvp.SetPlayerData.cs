namespace Quorvel.Game.Net;

/// <summary>Takes over what the server knows of the player.</summary>
public static partial class CachePvp
{
    /// <summary>Forgets everything that belongs to an account; the save's number stays.</summary>
    public static void ClearPlayerPref()
    {
        Prefs.DeleteAll(SaveKeys.BelongsToAccount);
        (PlayerLevel, PlayerLevel2vs2, MegaPlayerLevel) = (new PlayerLevel(), new PlayerLevel(), new PlayerLevel());
        (PvP2vs2SeasonData, FriendshipStats, PlayerClan, OldMyInfo) = (new PvP2vs2SeasonData(), new FriendshipStats(), null, null);
    }

    /// <summary>Stores the public record without reporting any of it back. A forced clear first forgets the account that was here.</summary>
    public static void SetPlayerData(Player player, string? token, bool forceClear)
    {
        var (device, unique, time, oldToken) = (deviceId, uniqueId, Talk.TimeFromServer, Token);
        var (socialId, socialToken) = (SocialManager.FBGetUserID(), SocialManager.FBGetUserToken());
        var wasForced = isForceUpdate;
        isForceUpdate = true;
        try
        {
            if (forceClear)
            {
                ClearPlayerPref();
                Token = oldToken;
            }
            SocialManager.FBSetUserID(socialId);
            SocialManager.FBSetUserToken(socialToken);
            timeFromServer = time;
            (deviceId, uniqueId) = (device, unique);
            if (!string.IsNullOrEmpty(token)) Token = token;
            SetIdentity(player);
            SetRecord(player);
            FLogger.Log($"{nameof(SetPlayerData)} data null: {player.profile == null}");
        }
        finally { isForceUpdate = wasForced; }
    }

    /// <summary>Takes over the server's profile: hangar, campaign, modes and the day's counters. None changes nothing.</summary>
    public static void ForceSetPlayerData(PlayerDataUtil.PlayerProfileData? profile)
    {
        if (profile == null) return;
        FLogger.Log(nameof(ForceSetPlayerData));
        PlayerDataUtil.SetPlayerProfileData(profile);
        QuibCacheGame.isForceUpdatePilot = true;
        Messages.Send(nameof(EventName.LoadProfile.LoadedProfile));
        GetIDVersion.Refresh();
    }

    /// <summary>Who the server says this is.</summary>
    public static void SetIdentity(Player player)
    {
        Code = player.code ?? "";
        FacebookId = player.facebookId ?? "";
        Avatar = player.avatar ?? "";
        // A record that was lost, or is from before the player had a name, does not take it away.
        if (!string.IsNullOrEmpty(player.name)) TakeName(player.name);
        Country = player.country ?? Country;
        GetIDVersion.Refresh();
    }

    /// <summary>Ranks, clan and friends, as far as the record carries them.</summary>
    public static void SetStandings(Player player)
    {
        Ranking = player.ranking;
        PlayerLevel = player.playerLevel ?? PlayerLevel;
        MegaPlayerLevel = player.megaPlayerLevel ?? MegaPlayerLevel;
        PlayerLevel2vs2 = player.pvp2vs2PlayerLevel ?? PlayerLevel2vs2;
        PvP2vs2SeasonData = player.pvP2vs2SeasonData ?? PvP2vs2SeasonData;
        FriendshipStats = player.friendshipStats ?? new FriendshipStats();
        if (player.friendshipStats != null) CountFriendsOrrin = player.friendshipStats.numFriendFb;
        (PlayerClan, TypeMemberClan) = (player.playerClan, player.playerClan?.type ?? HAS_NO_CLAN);
        Ranking = player.ranking;
    }

    private static void SetRecord(Player player)
    {
        if (!string.IsNullOrEmpty(player.currentAvatar)) CurrentAvatar = player.currentAvatar;
        CurrentFrame = player.currentFrame;
        GamecenterId = player.appCenterId ?? "";
        (Win, Lose) = (player.win, player.lose);
        SetStandings(player);
        RestoreVip = 1;
        try { myVipPoint = player.vip; }
        finally { RestoreVip = 0; }
        CacheGame.SetTotalCoinRuvoQB(player.gold);
        CacheGame.SetTotalGemRuvoQB(player.diamond);
        CacheGame.SetTotalEnergyRuvoQB(player.energy);
        CacheGame.SetCreateDate(player.createDate);
        EndlessValue = player.endlessValue;
    }
}
