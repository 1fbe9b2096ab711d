namespace Quorvel.Game.Social;

/// <summary>What the lists of a clan war know of every member.</summary>
public abstract class ClanWarMemberInfo
{
    public const int MEMBER = 0;
    public const int VICE_MASTER = 1;
    public const int MASTER = 2;

    public string? code;
    public string? name;
    public string? country;
    public int clanMemberType;

    /// <summary>Points, not the level.</summary>
    public int vip;

    public string? currentAvatar;
    public int currentFrame;
}

/// <summary>A member in a past week's line-up.</summary>
public sealed class ClanWarHistoryMemberInfo : ClanWarMemberInfo
{
    public List<string>? runeUsed;

    /// <summary>One for each war day.</summary>
    public List<long>? damages;

    public long TotalDamage() => damages?.Sum() ?? 0;
}

/// <summary>A member who gave runes.</summary>
public sealed class ClanWarContributorMemberInfo : ClanWarMemberInfo;

/// <summary>Who fought for a clan in one week, and how well.</summary>
public sealed class SCClanWarHistoryDetail : SCMessage
{
    public List<ClanWarHistoryMemberInfo>? members;

    public override string GetEvent() => "clan_war_history_detail";

    public override void OnData()
    {
        if (status == SUCCESS) Messages.Send(nameof(EventName.ClanWar.ClanwarHistoryDetail), this);
    }
}
