namespace Quorvel.Game.Modes;

/// <summary>One room on the tower's map.</summary>
public sealed class NodeInfo
{
    public int floor;
    public int index;

    /// <summary>The rooms of the floor above that it leads to.</summary>
    public List<int> nextNodeList = [];

    /// <summary>A <see cref="ClimbTowerRoomType"/>.</summary>
    public int type;
}
