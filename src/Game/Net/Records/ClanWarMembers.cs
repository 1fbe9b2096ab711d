namespace Quorvel.Game.Social;

/// <summary>What the lists of a clan war know of every member.</summary>
public abstract partial class ClanWarMemberInfo
{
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

    /// <summary>One for each round against a boss, nine in all.</summary>
    public List<long>? damages;

    /// <summary>"2/27"; filled in by the line-up.</summary>
    public string? rankLocate;

    public long TotalDamage() => damages?.Sum() ?? 0;
}

/// <summary>A member who has gathered runes.</summary>
public sealed class ClanWarContributorMemberInfo : ClanWarMemberInfo
{
    public List<RuneInfo>? runeInfos;
}

/// <summary>A line of the live log: one finished fight.</summary>
public sealed class ClanWarDayMemberLog
{
    public string? code, name, clanName;
    public long clanId, damage;

    /// <summary>Milliseconds since 1970, UTC.</summary>
    public long time;

    /// <summary>Empty without one.</summary>
    public string? rune;
}
