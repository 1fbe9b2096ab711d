/*
 * Gathers the player's public record from three places: values stored through AntiCheat, values
 * stored through Prefs, and ranks, season and clan held in Heard. Most properties only pass a
 * value through, but Medal also sends a message and PlayerClan also updates the older record.
 * MyShortInfo builds a small Player from these, and MyInfo starts from that one and adds the rest.
 * Both are assembled at each get, so setting a plain field on the result does not change what is
 * stored.
 */
using System.Globalization;

namespace Quorvel.Game.Net;

/// <summary>What other players see of this one.</summary>
public static partial class CachePvp
{
    /// <summary>The own record as it was before the last answer of the server.</summary>
    public static ObscuredPlayer? OldMyInfo { get => Heard.OldMyInfo; set => Heard.OldMyInfo = value; }

    public static string CurrentAvatar
    {
        // Until an avatar is stored, "UI5_Avt_0" is returned.
        get => AntiCheat.GetString("avatar_id", "UI5_Avt_0");
        set => AntiCheat.SetString("avatar_id", value);
    }

    public static int CurrentFrame
    {
        get => AntiCheat.GetInt("frame_id");
        set => AntiCheat.SetInt("frame_id", value);
    }

    public static int Win
    {
        get => AntiCheat.GetInt("pvp_win");
        set => AntiCheat.SetInt("pvp_win", value);
    }

    public static int Lose
    {
        get => Prefs.GetInt("pvp_lose");
        set => Prefs.SetInt("pvp_lose", value);
    }

    /// <summary>The clan shop's money.</summary>
    public static int Medal
    {
        get => AntiCheat.GetInt("medal_shop_clan");
        set
        {
            // The store comes first, so whoever answers ChangeMedal by reading Medal sees the new
            // amount. The message goes out even when the amount is the same.
            AntiCheat.SetInt("medal_shop_clan", value);
            Messages.Send("ChangeMedal");
        }
    }

    public static int Ranking
    {
        get => Prefs.GetInt("pvp_ranking");
        set => Prefs.SetInt("pvp_ranking", value);
    }

    public static long EndlessValue
    {
        // Kept as text because it is a long and can exceed what an int entry holds. The invariant
        // culture on both sides keeps the text readable after the device's language changes. A
        // leading sign is accepted, so "-5" gives -5, while "1,000" or an empty text gives 0.
        get => long.TryParse(Prefs.GetText("endless_value", "0"), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var value) ? value : 0;
        set => Prefs.SetText("endless_value", value.ToString(CultureInfo.InvariantCulture));
    }

    public static int Exp
    {
        get => Prefs.GetInt("pvp_exp");
        set => Prefs.SetInt("pvp_exp", value);
    }

    /// <summary>Friends from the social network.</summary>
    public static int CountFriendsOrrin
    {
        get => Prefs.GetInt("count_friends_orrin");
        set => Prefs.SetInt("count_friends_orrin", value);
    }

    public static ObscuredPlayerLevel PlayerLevel { get => Heard.PlayerLevel; set => Heard.PlayerLevel = value; }

    public static ObscuredPlayerLevel PlayerLevel2vs2 { get => Heard.PlayerLevel2vs2; set => Heard.PlayerLevel2vs2 = value; }

    public static ObscuredPlayerLevel MegaPlayerLevel { get => Heard.MegaPlayerLevel; set => Heard.MegaPlayerLevel = value; }

    public static PvP2vs2SeasonData PvP2vs2SeasonData { get => Heard.PvP2vs2SeasonData; set => Heard.PvP2vs2SeasonData = value; }

    /// <summary>None for a player without a clan.</summary>
    public static PlayerClan? PlayerClan
    {
        get => Heard.PlayerClan;
        set
        {
            Heard.PlayerClan = value;
            // The older record gets the new clan as well, so that a comparison with it shows no
            // clan change. With no older record this step does nothing.
            OldMyInfo?.playerClan = value;
        }
    }

    public static FriendshipStats FriendshipStats { get => Heard.FriendshipStats; set => Heard.FriendshipStats = value; }

    /// <summary>The whole record, written anew at each call.</summary>
    public static ObscuredPlayer MyInfo
    {
        get
        {
            // The record is filled as a plain Player and turned into an ObscuredPlayer on return.
            // A field added to MyShortInfo therefore appears here too.
            var player = MyShortInfo;
            player.appCenterId = GamecenterId;
            (player.win, player.lose, player.medal) = (Win, Lose, Medal);
            (player.gold, player.diamond, player.energy) = (CacheGame.GetTotalCoin(), CacheGame.GetTotalGem(), CacheGame.GetTotalEnergy());
            (player.pvp2vs2PlayerLevel, player.megaPlayerLevel) = (PlayerLevel2vs2, MegaPlayerLevel);
            (player.playerClan, player.pvP2vs2SeasonData) = (PlayerClan, PvP2vs2SeasonData);
            (player.levelValue, player.levelValueData) = (PvpUtil.LevelValue, PvpUtil.LevelValueData);
            (player.ranking, player.endlessValue) = (Ranking, EndlessValue);
            player.canReceiveNotify = CanReceiveNotify;
            // The dots are taken out and "a." is put in front: version 1.2.3 becomes "a.123".
            player.version = "a." + AppConfig.Version.Replace(".", "", StringComparison.Ordinal);
            return player;
        }
    }

    /// <summary>Enough for invitations and lists.</summary>
    public static Player MyShortInfo => new()
    {
        code = Code,
        name = Name,
        country = Country,
        facebookId = FacebookId,
        avatar = Avatar,
        playerLevel = PlayerLevel,
        currentAvatar = CurrentAvatar,
        currentFrame = CurrentFrame,
        vip = myVipPoint,
    };
}
