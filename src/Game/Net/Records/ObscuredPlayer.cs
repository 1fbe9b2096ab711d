/*
 * Mirrors the Player record as a working copy, with Twin converting in both directions. Player's
 * isComputer and Pilot have no field here, so this copy cannot hold them.
 */
namespace Quorvel.Game.Net;

/// <summary>The own record, to work on.</summary>
public sealed class ObscuredPlayer
{
    public string? code, name, country, facebookId, appCenterId, avatar, currentAvatar, levelValueData, version;
    public int canReceiveNotify, currentFrame, win, lose, medal, gold, diamond, energy, status, vip;
    public int ranking = 1;
    public long endlessValue, levelValue, createDate, lastUpdate, lastDisconnectedDate;
    public bool offline, debug;
    public ObscuredPlayerLevel? playerLevel, megaPlayerLevel, pvp2vs2PlayerLevel;
    public ObscuredPvP2vs2SeasonData? pvP2vs2SeasonData;
    public PlayerClan? playerClan;
    public FriendshipStats? friendshipStats;
    public PlayerDataUtil.PlayerProfileData? profile;

    public static implicit operator ObscuredPlayer(Player record) => Twin.Of<ObscuredPlayer>(record);

    public static implicit operator Player(ObscuredPlayer copy) => Twin.Of<Player>(copy);

    /// <summary>
    /// Only the code counts, so a copy equals a Player or another copy with the same code, whatever
    /// else differs.
    /// </summary>
    public override bool Equals(object? obj) => obj is Player record ? record.code == code : obj is ObscuredPlayer copy && copy.code == code;

    /// <summary>
    /// Computed just as in Player, so equal codes give equal hashes across both types; a missing
    /// code gives 0.
    /// </summary>
    public override int GetHashCode() => code?.GetHashCode(StringComparison.Ordinal) ?? 0;
}
