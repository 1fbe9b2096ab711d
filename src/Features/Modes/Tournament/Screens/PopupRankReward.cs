/*
 * Shows the season's rewards by cutting one flat list into groups of five, one group for each row
 * of _rankRewards. PopupRankReward works out medal and division from the row's position, and
 * ItemRankReward fills its slots and hides those without a reward.
 */
namespace Quorvel.Game.Modes;

/// <summary>What a season of the duels pays in each division, from the lowest to the highest.</summary>
public sealed class PopupRankReward : SocialPopup<PopupRankReward>
{
    private const int Slots = 5, Divisions = 5;

    public ItemRankReward[] _rankRewards = [];
    public ScrollView _uiScrollView = null!;
    public Label lYourRank = null!;

    private static readonly string[] Names = ["V", "IV", "III", "II", "I"];

    protected override void OnShown()
    {
        var own = CachePvp.PlayerLevel;
        // A code that the table does not know counts as medal 1.
        var medal = CachePvp.dictionaryRank.GetValueOrDefault(own.code ?? "", 1);
        lYourRank.Text = ScriptLocalization.msg_your_rank.Replace("%{rank_number}", $"[EE9D44FF]{(MedalRankTitle)medal} {own.name}[-]");
        var rewards = CachePvp.SCPvPSeasonReward.rewardInfos ?? [];
        foreach (var (row, item) in _rankRewards.Index())
        {
            // The first rank has one division less than all others.
            var (rank, division) = Math.DivRem(row + 1, Divisions);
            // Row 0 gives 1 / 5 = 0 rest 1, so medal 1, division IV; row 4 gives 1 rest 0, so
            // medal 2, division V, with the rewards 20 to 24.
            item.Show(rank + 1, Names[division], rewards.Skip(Slots * row).Take(Slots).ToArray(), _uiScrollView);
        }
        _uiScrollView.ResetPosition();
    }
}

/// <summary>One division: its medal, its name, and five rewards.</summary>
public sealed class ItemRankReward : Behaviour
{
    public UIItemAdapter[] RankUIItemAdapters = [];
    public Label RankLabel = null!;
    public Picture RankUISprite = null!;

    public void Show(int medal, string division, RewardInfo[] rewards, ScrollView table)
    {
        (RankLabel.Text, RankUISprite.Sprite) = ($"{(MedalRankTitle)medal} {division}", $"PVP_rank_{medal}");
        foreach (var (place, slot) in RankUIItemAdapters.Index())
        {
            slot.Object.Active = place < rewards.Length;
            if (place >= rewards.Length) continue;
            // The handles need the popup's scroll view, so that a drag begun on a reward moves the
            // list.
            foreach (var handle in slot.Create(rewards[place].CreateRewardDisplay()).GetAll<DragScrollView>(alsoInactive: true)) handle.View = table;
        }
    }
}
