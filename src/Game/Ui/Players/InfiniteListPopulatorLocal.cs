namespace Quorvel.Game.Ui;

/// <summary>The board of the player's own country, from lists that its owner keeps filled; it also notes which board was asked for last.</summary>
public sealed partial class InfiniteListPopulatorLocal : OwnerFedRankList<InfiniteItemBehaviorLocal>
{
    public List<Player> listLocalPlayer { get; set; } = [];

    public List<Player> listLocalPlayerPVP { get; set; } = [];
}

/// <summary>A row of the local board.</summary>
public sealed class InfiniteItemBehaviorLocal : SlidingLeaderboardRow;

/// <summary>A header of the local board.</summary>
public sealed class InfiniteSectionBehaviorLocal : RecordSection;
