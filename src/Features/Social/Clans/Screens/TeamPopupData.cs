namespace Quorvel.Game.Social;

/// <summary>What a clan screen is opened with.</summary>
public class TeamPopupData;

public sealed class TeamInfoData(ClanInfo ci) : TeamPopupData
{
    public readonly ClanInfo ci = ci;
}

/// <summary>The tab at which the war's rules and rewards open.</summary>
public sealed class TeamInfoCenterData(int tab) : TeamPopupData
{
    public const int rule = 0, season = 1, contributor = 2, rank = 3;

    public readonly int tab = tab;
}

/// <summary>Settings to begin with, in place of those that the clan has.</summary>
public sealed class SettingTeamPopupData(bool isPrivate, int level) : TeamPopupData
{
    public readonly bool isPrivate = isPrivate;
    public readonly int level = level;
}

public sealed class TeamShopResetData(int shopResetPrice) : TeamPopupData
{
    public readonly int shopResetPrice = shopResetPrice;
}

/// <summary>Clan screens know each other only by class: the clan's page finds the one that is asked for.</summary>
public static class ClanScreens
{
    public static void Open<T>(TeamPopupData? data = null, bool closeCurrent = false) => Open(typeof(T), data, closeCurrent);

    public static void Open(Type screen, TeamPopupData? data = null, bool closeCurrent = false) =>
        EventManage.Instance.Execute(EventAttribute.Key.OpenSubPopupTeam, screen, data, closeCurrent);
}
