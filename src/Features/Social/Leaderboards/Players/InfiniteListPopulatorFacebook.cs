/*
 * Loads the lists of friends into rows and, as the first three rows are filled, passes their
 * players on to the places above the list through ITopThree.
 */
namespace Quorvel.Game.Social;

/// <summary>The ranking among the player's friends on the social network.</summary>
public sealed partial class InfiniteListPopulatorFacebook : OwnerFedRankList<InfiniteItemBehaviorFacebook>
{
    private const string Friends = "facebook";

    public ITopThree? popupLeaderboard;

    public List<Player> listFacebookPlayer { get; set; } = [];

    public List<Player> listFacebookPlayerPVP { get; set; } = [];

    public void LoadedCacheFacebookRank() => Load(nameof(LoadedCacheFacebookRank), Friends, listFacebookPlayer);

    public void SetTop3(int index, Player player)
    {
        // Only indices 0 to 2 have a place there, and without a popupLeaderboard nothing happens.
        // A player without a name appears under the code.
        if (index is >= 0 and <= 2)
            popupLeaderboard?.SetTopInfo(index, player.currentAvatar, string.IsNullOrEmpty(player.name) ? player.code : player.name, player.code);
    }

    protected override void Fill(InfiniteItemBehaviorFacebook row, Player player, int index)
    {
        base.Fill(row, player, index);
        SetTop3(index, player);
    }
}

/// <summary>A row of the friends' ranking.</summary>
public sealed class InfiniteItemBehaviorFacebook : SlidingLeaderboardRow;

/// <summary>A header of the friends' ranking.</summary>
public sealed class InfiniteSectionBehaviorFacebook : RecordSection;
