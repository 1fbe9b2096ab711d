/*
 * Lists a season's chests with what each requires, holds and adds to or takes from the score.
 * OnWake binds the item buttons once; OnShown draws the score and fills the rows from the cached
 * tournament answer, and news of the player later redraws the score alone. Reward labels and
 * buttons are flat arrays of three a row, in the order of PopupMainPvP2v2.ChestItems.
 */
namespace Quorvel.Game.Modes;

/// <summary>The five chests of a season of two against two, and the player's score.</summary>
public sealed class PopupRankReward2v2 : SocialPopup<PopupRankReward2v2>
{
    public Label lSeasonScore = null!;
    public Label[] listChestName = [], listChestRequire = [], listChestWin = [], listChestLose = [];
    public Picture[] listChestSprite = [];

    /// <summary>Three a chest: gold, gems, cards of wings.</summary>
    public Label[] listChestReward = [];

    public Button[] listChestRewardInfo = [];

    protected override void OnWake()
    {
        base.OnWake();
        // Button 7 belongs to the third chest, and 7 % 3 = 1 picks its gems.
        foreach (var (place, button) in listChestRewardInfo.Index())
            button.Clicked.Add(() => UIItemReward.ShowInfo(new RewardInfo(PopupMainPvP2v2.ChestItems[place % 3], 0)));
    }

    protected override void OnShown()
    {
        Listen(nameof(EventName.ChangeProperties.UpdatePlayerInfo), _ => ShowScore());
        ShowScore();
        var chests = CachePvp.coopPvPTournamentInfo?.info?.rewards ?? [];
        // The shorter list decides, so extra chests are passed over and extra rows are not
        // touched. Without a cached answer no row is filled.
        for (var row = 0; row < Math.Min(listChestName.Length, chests.Count); row++) Fill(row, chests[row]);
    }

    private void ShowScore() =>
        lSeasonScore.Text = $"{ScriptLocalization.season_score.Caption()}{Bright(GameContext.FormatNumber(CachePvp.PvP2vs2SeasonData.score))}";

    private static string Bright(object text) => $"[ffff00]{text}[-]";

    private void Fill(int row, PvP2vs2SeasonRewardData chest)
    {
        listChestName[row].Object.Parent!.Active = true;
        (listChestName[row].Text, listChestSprite[row].Sprite) = (CachePvp.MedalRank2v2Title(chest.name), CachePvp.GetSpriteNameChest(chest.name));
        listChestRequire[row].Text = $"{ScriptLocalization.label_require} {Bright(chest.scoreReward)}";
        (listChestWin[row].Text, listChestLose[row].Text) = ($"{ScriptLocalization.win.Caption()}{Bright(chest.scoreWin)}",
            $"{ScriptLocalization.lose.Caption()}{Bright(chest.scoreLose)}");
        // Place 1 of row 2 lands on label 3 * 2 + 1 = 7, beside the button with the same index.
        foreach (var (place, amount) in ((int[])[chest.gold, chest.gem, chest.wing]).Index())
            listChestReward[3 * row + place].Text = GameContext.FormatNumber(amount);
    }
}
