/*
 * Makes players by arithmetic on their index, so the same index gives the same player, apart from
 * the time of the last update. Take counts from 0 and Make wraps the index round the tables.
 * Members turns the same players into members for a clan war.
 */
namespace Quorvel.Game.Ui;

/// <summary>Made-up players for the gallery: long and short names, all ranks, some online.</summary>
internal static class SamplePlayers
{
    private static readonly string[] Names = ["Starling", "Captain Maximilian of the Outer Rim", "Юпитер", "ほしのパイロット", "", "Nova [FF0000]", "Comet", "Vega"];
    private static readonly string[] Countries = ["DE", "US", "RU", "JP", "VN", "BR", "FR"];
    private static readonly string[] Ranks = ["LEGEND", "MASTER", "DIAMOND", "GOLD", "SILVER", "BRONZE"];
    private static readonly string[] Runes = ["might", "dimension", "reality", "intelligent", "eternal", "spirit"];
    private static readonly int[] VipPoints = [15000, 1000, 200, 5, 0, 0];

    public static List<Player> Take(int count) => [.. Enumerable.Range(0, count).Select(Make)];

    /// <summary>
    /// The first two members get the types 2 and 1, the rest 0. Every third has two days of damage
    /// instead of three, as i % 3 / 2 is 1 only for a remainder of 2. Near the end of Runes fewer
    /// are left to take: two when i % 6 is 4, one when it is 5.
    /// </summary>
    public static List<ClanWarHistoryMemberInfo> Members(int count) =>
    [
        .. Take(count).Select((player, i) => new ClanWarHistoryMemberInfo
        {
            code = player.code, name = player.name, country = player.country, currentAvatar = player.currentAvatar, currentFrame = player.currentFrame,
            vip = player.vip,
            clanMemberType = Math.Max(0, 2 - i), damages = [.. Enumerable.Range(1, 3 - i % 3 / 2).Select(day => 4_812_377L * day / (i + 1))],
            runeUsed = [.. Runes.Skip(i % 6).Take(3)],
        }),
    ];

    private static Player Make(int i)
    {
        var level = new PlayerLevel { code = Ranks[i % Ranks.Length], name = "II", medal = 3 - i % 3, elo = 2900 - i * 7 };
        // Falls by one per player and stops at 1. It feeds the six five-digit fields of
        // levelValueData: 290 gives 00290, 00870, 00145, 00290, 00048 and 00096.
        var reached = Math.Max(1, 290 - i);
        return new Player
        {
            code = $"QV{7919 * (i + 13):X6}", name = Names[i % Names.Length], country = Countries[i % Countries.Length], ranking = i + 1,
            currentAvatar = $"UI_Avt_{i * 5 % 28}", currentFrame = i % 7, vip = VipPoints[i % VipPoints.Length], win = 400 - i, lose = 90 + i,
            playerLevel = level, megaPlayerLevel = level, playerClan = i % 3 == 2 ? null : new PlayerClan { name = "Night Owls" },
            pvP2vs2SeasonData = new PvP2vs2SeasonData { chestName = level.code, score = 9000 - i * 11, win = 80, lose = 20 + i },
            levelValueData = $"{reached:D5}{reached * 3:D5}{reached / 2:D5}{reached:D5}{reached / 6:D5}{reached / 3:D5}",
            offline = i % 2 == 1, lastUpdate = (TimeServer.totalSeconds - i * i * 11_000L) * 1000,
        };
    }
}
