/*
 * Turns wins and losses into a percentage and its text, for a player's duels or a season of two
 * against two.
 */
namespace Quorvel.Game.Net;

/// <summary>Figures of a player record as screens show them.</summary>
public static partial class QVNetExtensions
{
    public static float GetWinrate(this Player player) => Rate(player.win, player.lose);

    public static string GetWinrateText(this Player player) => Text(player.GetWinrate());

    public static float GetWinrate2v2(this PvP2vs2SeasonData? season) => season == null ? 0 : Rate(season.win, season.lose);

    public static string GetWinrateText2v2(this PvP2vs2SeasonData? season) => Text(season.GetWinrate2v2());

    /// <summary>
    /// No wins returns early, which also avoids 0 / 0 for somebody without matches. 3 wins and 1
    /// loss give 300 / 4 = 75.
    /// </summary>
    private static float Rate(int win, int lose) => win == 0 ? 0 : win * 100f / (win + lose);

    private static string Text(float rate) => PercentText.Of($"{rate:0.00}");
}
