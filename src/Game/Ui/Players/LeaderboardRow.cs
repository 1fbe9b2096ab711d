/*
 * Fills one board row from a Player, and SetData is the way in. It stops any running animation,
 * writes rating, season, place and campaign through the Show methods, then makes the figures
 * opaque and hands the player to the base row. Mode, shared by the whole board, decides which
 * rating is read. Subclasses extend SetData and use Fade to animate the same figures.
 */
namespace Quorvel.Game.Ui;

/// <summary>What every row of a players' board shows: the place, the campaign, the rating with its pips, the season of two against two.</summary>
public abstract class LeaderboardRow : PlayerRow
{
    private const int HighestLevel = 301;

    /// <summary>
    /// Indexed by place minus one, so it needs an entry for each place that ShowPlace treats as
    /// top.
    /// </summary>
    private static readonly (Vector2 Size, float Y)[] TopFrames = [(new(710, 126), 3), (new(704, 126), 3), (new(691, 116), 0)];

    public Label lNumber = null!;
    public Picture sOrdinal = null!, sBigFrame = null!;
    public SceneObject item = null!;
    public Label lLevelNormal = null!, lLevelHard = null!, lLevelHell = null!;
    public Label lStarNormal = null!, lStarHard = null!, lStarHell = null!;
    public List<Picture> sLevelsAndStar = [];
    public Label lElo = null!, lWinrate = null!, lTournamentScore = null!;
    public List<Picture> sMedals = [];
    public Label lSeasonScore = null!, lWinrate2v2 = null!, lMedalRank2v2 = null!;
    public Picture sMedalRank2v2 = null!;

    /// <summary>Around the player's own row.</summary>
    public SceneObject? Mine;

    private Widget[]? _figures;

    protected static LeaderboardMode Mode => SCLeaderboard.leaderboardMode;

    public override void SetData(Player shown)
    {
        // A slide still running would go on writing X and opacity over the values set below.
        Tweens.KillAll(this);
        Object.LocalPosition = Object.LocalPosition with { X = 0 };
        // A tournament shows its own level and falls back to the usual one when the player has
        // none there.
        ShowRating((Mode == LeaderboardMode.tournament ? shown.megaPlayerLevel : null) ?? shown.playerLevel);
        ShowSeason(shown.pvP2vs2SeasonData);
        ShowPlace(shown.ranking);
        ShowCampaign(string.IsNullOrEmpty(shown.levelValueData)
            ? PvpUtil.LevelValueDecode(shown.levelValue) : PvpUtil.LevelValueDecodeData(shown.levelValueData));
        lTournamentScore.Text = shown.megaPlayerLevel is { } level ? GameContext.FormatNumber(level.elo) : "";
        // Left blank here; SlidingLeaderboardRow writes it after this call, except in a
        // tournament.
        lWinrate.Text = "";
        Fade(1);
        Mine?.Active = shown.code == CachePvp.Code;
        base.SetData(shown);
    }

    /// <summary>The opacity of the place and of all figures.</summary>
    protected void Fade(float alpha)
    {
        // Gathered on the first call and kept, so pips or stars added to the lists later would not
        // fade.
        _figures ??= [lNumber, sBigFrame, lLevelNormal, lLevelHard, lLevelHell, lStarNormal, lStarHard, lStarHell, lElo, lWinrate,
            lSeasonScore, lWinrate2v2, lMedalRank2v2, .. sMedals, .. sLevelsAndStar];
        foreach (var figure in _figures) figure.Alpha = alpha;
        // Follows the title's text, so ShowSeason must run before Fade; without a title the medal
        // stays invisible.
        sMedalRank2v2.Alpha = lMedalRank2v2.Text.Length > 0 ? alpha : 0;
    }

    private void ShowRating(PlayerLevel? level)
    {
        lElo.Text = level == null ? "" : $"{ScriptLocalization.elo_key.Caption()}{GameContext.FormatNumber(level.elo)}";
        // No level counts as BRONZE. SILVER with medal 2 shows four pips, the first two lit;
        // without a level three unlit ones remain.
        var pips = (level?.code ?? "BRONZE") switch { "BRONZE" => 3, "SILVER" => 4, _ => 5 };
        for (var i = 0; i < sMedals.Count; i++)
        {
            sMedals[i].Object.Active = i < pips;
            sMedals[i].Sprite = i < level?.medal ? "PVP_rank_medal_1" : "PVP_rank_medal_0";
        }
    }

    private void ShowSeason(PvP2vs2SeasonData? season)
    {
        lSeasonScore.Text = season == null ? "" : $"{ScriptLocalization.season_score.Caption()}{GameContext.FormatNumber(season.score)}";
        lWinrate2v2.Text = season == null ? "" : $"{ScriptLocalization.win.Caption()}{season.GetWinrateText2v2()}";
        lMedalRank2v2.Text = CachePvp.MedalRank2v2Title(season?.chestName);
        sMedalRank2v2.Sprite = CachePvp.GetSpriteNameChest(season?.chestName);
    }

    private void ShowPlace(int place)
    {
        var isTop = place is >= 1 and <= 3;
        lNumber.Object.Active = !isTop;
        sBigFrame.Object.Active = sOrdinal.Object.Active = isTop;
        lNumber.Number = place;
        // Other places leave the frame's sprite and size as they were, since it is hidden; this
        // also keeps the TopFrames index within 0 to 2.
        if (!isTop) return;
        (sBigFrame.Sprite, sOrdinal.Sprite) = ($"UI5_Leaderframe_{place}", $"UI5_TopPlayer_Num_{place}");
        (sBigFrame.Size, sBigFrame.Object.LocalPosition) = (TopFrames[place - 1].Size, new Vector2(0, TopFrames[place - 1].Y));
    }

    private void ShowCampaign(int[] progress)
    {
        // Progress holds pairs of level and stars, one per difficulty, so six entries are needed.
        Show(lLevelNormal, lStarNormal, 0);
        Show(lLevelHard, lStarHard, 2);
        Show(lLevelHell, lStarHell, 4);

        void Show(Label level, Label stars, int at)
        {
            // One less than the stored level, within bounds: 0 and 1 both give 0, 400 gives 301.
            // It is set before the stars because their cap is read back from it.
            level.Number = Math.Clamp(progress[at] - 1, 0, HighestLevel);
            stars.Number = Math.Min(progress[at + 1], PvpUtil.MaxStar((int)level.Number));
        }
    }
}
