namespace Quorvel.Game.Ui;

/// <summary>What stands beside a player's portrait: name, flag and the badge of the VIPs.</summary>
public static class PlayerSigns
{
    public static string NameOf(Player player) => string.IsNullOrEmpty(player.name) ? player.code ?? "" : player.name;

    public static void ShowVip(Picture badge, int level)
    {
        badge.Object.Active = level > 0;
        if (level > 0) badge.Sprite = $"Icon__VIP_{level - 1}";
    }

    /// <summary>Hidden for a country that has none.</summary>
    public static void ShowFlag(Picture flag, string? country)
    {
        var known = InfiniteItemGeneralInfo.FlagOf(country, "");
        if (flag.Object.Active = known.Length > 0) flag.Sprite = known;
    }
}
