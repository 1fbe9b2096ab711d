namespace BattlePassSlayer;

/// <summary>One tab of a battle pass that goes by score.</summary>
public struct BPTabInfo
{
    public int scoreCurrent;
    public BPPackInfo[]? lsPack;
}

/// <summary>The same, to work on.</summary>
public sealed class ObscuredBPTabInfo
{
    public int scoreCurrent;
    public ObscuredBPPackInfo[]? lsPack;

    public static implicit operator ObscuredBPTabInfo(BPTabInfo record) => Twin.Of<ObscuredBPTabInfo>(record);

    public static implicit operator BPTabInfo(ObscuredBPTabInfo copy) => Twin.Of<BPTabInfo>(copy);
}

/// <summary>One row of its rewards: whether it is owned, and which levels are claimed.</summary>
public struct BPPackInfo
{
    public bool isActive;
    public int[]? stage;
}

/// <summary>The same, to work on.</summary>
public sealed class ObscuredBPPackInfo
{
    public bool isActive;
    public int[]? stage;

    public static implicit operator ObscuredBPPackInfo(BPPackInfo record) => Twin.Of<ObscuredBPPackInfo>(record);

    public static implicit operator BPPackInfo(ObscuredBPPackInfo copy) => Twin.Of<BPPackInfo>(copy);
}
