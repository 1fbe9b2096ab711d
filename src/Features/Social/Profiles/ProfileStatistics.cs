/*
 * Fills the statistics tab from a player and his profile data. SetStatistic is the entry: it
 * writes the campaign and side modes itself, then hands the duels to Set1v1Statistic and
 * Set2v2Statistic. Own numbers for all but the 1v1 part come from the local caches, others' from
 * the arguments, where a null profile counts as 0.
 */
namespace Quorvel.Game.Social;

/// <summary>How far a player has come in the campaign, the side modes and the duels.</summary>
public sealed class ProfileStatistics : Behaviour
{
    private const int WavesOfABoss = 5;

    /// <summary>Normal, Hard, Hell.</summary>
    public Label[] Levels = [], Stars = [];

    public Label lTotalStar = null!, lLvEndless = null!, lLvBoss = null!;
    public Label lRank11 = null!, lElo11 = null!, lWin11 = null!, lRate11 = null!, lRank22 = null!, lElo22 = null!, lWin22 = null!, lRate22 = null!;
    public Picture sMedal11 = null!, sChestName22 = null!;

    public void SetStatistic(Player player, PlayerDataUtil.PlayerProfileData? profile)
    {
        var isOwn = ProfileHeader.IsOwn(player);
        var campaign = isOwn ? ProfileHeader.OwnCampaign() : ProfileHeader.Campaign(player);
        // Stars must be at least as long as Levels. A difficulty missing from the campaign shows 0
        // and 0.
        for (var i = 0; i < Levels.Length; i++) (Levels[i].Number, Stars[i].Number) = campaign.ElementAtOrDefault(i);
        lTotalStar.Number = campaign.Sum(one => one.Stars);
        lLvEndless.Number = isOwn ? WexoCacheGame.GetHighestWaveEndless() : profile?.highestWaveEndless ?? 0;
        // Whole division counts only finished bosses: wave 13 gives 2, and wave 4 gives 0.
        lLvBoss.Number = (isOwn ? WexoCacheGame.GetCurrentWaveBossAssault() : profile?.highestWaveBossAssault ?? 0) / WavesOfABoss;
        Set1v1Statistic(player);
        // A player without season data gets an empty season, so the labels are still written.
        var season = (isOwn ? CachePvp.PvP2vs2SeasonData : player.pvP2vs2SeasonData) ?? new PvP2vs2SeasonData();
        // For the own player, the chest of the running tournament goes before the one in the
        // season data.
        Set2v2Statistic(season, isOwn && CachePvp.coopPvPTournamentInfo?.info is { } running ? running.chestName : season.chestName);
    }

    private static void ShowWins(Label wins, Label rate, int won, string percent) =>
        (wins.Text, rate.Text) = ($"{ScriptLocalization.total_win.Caption()}{won}", ScriptLocalization.win_rate.Replace("%{percent_number}", percent));

    private void Set1v1Statistic(Player player)
    {
        ProfileHeader.ShowRank(player.playerLevel, lRank11, sMedal11);
        lElo11.Text = $"{ScriptLocalization.elo_key.Caption()}{player.playerLevel?.elo ?? 0}";
        ShowWins(lWin11, lRate11, player.win, player.GetWinrateText());
    }

    private void Set2v2Statistic(PvP2vs2SeasonData season, string? chestName)
    {
        // Null, blank and the word "NONE" all mean no rank, which brings the fallback title and
        // chest picture.
        var hasRank = !string.IsNullOrWhiteSpace(chestName) && chestName != "NONE";
        // A chest that only a newer game knows stands under its own name.
        lRank22.PlainText = !hasRank ? ScriptLocalization.title_you_have_no_rank : CachePvp.MedalRank2v2Title(chestName) is { Length: > 0 } title ? title
            : chestName!;
        sChestName22.Sprite = hasRank ? CachePvp.GetSpriteNameChest(chestName) : "2vs2Chest_1";
        // Half transparent without a rank and full with one; if no sprite name was found for the
        // chest, the picture is made invisible.
        sChestName22.Alpha = !hasRank ? 0.5f : sChestName22.Sprite.Length > 0 ? 1 : 0;
        lElo22.Text = $"{ScriptLocalization.score.Caption()}{season.score}";
        ShowWins(lWin22, lRate22, season.win, season.GetWinrateText2v2());
    }
}
