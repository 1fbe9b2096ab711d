/*
 * Builds one frame object for each id listed in gFrames and answers for them by id. The base class
 * works out ownership, bonuses and texts from Deeds, the saved Status and Expiry lists and the
 * sheet rows that BonusOf returns. The same id indexes those lists and goes into picture and text
 * names, so its meaning must stay put.
 */
namespace Quorvel.Game.Social;

/// <summary>Frames that are shown together, under the title "name_frame_group_" and the id.</summary>
public sealed record GFrame(string gFrameId, params int[] frameId);

/// <summary>Turns the number in a player's record into a frame.</summary>
public sealed class FrameManager : ImageManager<FrameManager, IFrame, int>
{
    private static readonly int[] Animated = [FrameExtension.PVP_TOP_1, FrameExtension.COMPETITIVE_TOP_1, FrameExtension.VIP_20];

    public FrameManager()
    {
        // Property initializers run before this body, so gFrames is already filled when GetInt
        // reads it.
        foreach (var id in GetInt()) filters[id] = Animated.Contains(id) ? new QuorvelAnimFrame(id) : new QuorvelFrame(id);
    }

    /// <summary>
    /// The ids cover 0 to 22 without a gap, 23 in all. Pad fills the saved lists up to that count,
    /// so with 23 places the last index is 22; skipping a number could leave an id without a place.
    /// </summary>
    public GFrame[] gFrames { get; } =
    [
        new("default", FrameExtension.DEFAULT),
        new("vip", FrameExtension.VIP_7, FrameExtension.VIP_10, FrameExtension.VIP_15, FrameExtension.VIP_20),
        new("pvp", FrameExtension.PVP_TOP_1, FrameExtension.PVP_TOP_2, FrameExtension.PVP_TOP_3_TO_10, FrameExtension.PVP_TOP_11_TO_100),
        new("competitive", FrameExtension.COMPETITIVE_TOP_1, FrameExtension.COMPETITIVE_TOP_2, FrameExtension.COMPETITIVE_TOP_3_4,
            FrameExtension.COMPETITIVE_TOP_5_TO_8),
        new("halloween", 13, 19), new("christmas", 14, 20), new("lunar", 15, 21), new("summer", 16, 22), new("anniversary", 17), new("thanksgiving", 18),
    ];

    /// <summary>
    /// Id and level are separate numbers: VIP_15 is frame 11 and needs level 15.
    /// </summary>
    protected override (int Id, string Why, int Needed, Func<int, bool> IsEarned)[] Deeds { get; } =
    [
        (FrameExtension.VIP_7, "unlock_frame_vip_7", FrameExtension.LevelOfFirstVip, CachePvp.HasVip),
        (FrameExtension.VIP_10, "unlock_frame_vip_10", 10, CachePvp.HasVip),
        (FrameExtension.VIP_15, "unlock_frame_vip_15", 15, CachePvp.HasVip), (FrameExtension.VIP_20, "unlock_frame_vip_20", 20, CachePvp.HasVip),
    ];

    public int FrameCount => filters.Count;

    public override IFrame defaultFilter { get; } = new QuorvelFrame(FrameExtension.DEFAULT);

    public override IReadOnlyList<int> isFree { get; } = [FrameExtension.DEFAULT];

    public override CacheGame.CacheList<int> Status => CacheGame.my_list_frame_status;

    public override CacheGame.CacheList<long> Expiry => CacheGame.my_list_frame_time;

    public IFrame Get(int id) => filters.GetValueOrDefault(id) ?? defaultFilter;

    public override List<int> GetInt() => [.. gFrames.SelectMany(group => group.frameId)];

    /// <summary>
    /// The four values are matched by position, as ship, drone, wing and health; null means no
    /// bonus.
    /// </summary>
    protected override (float, float, float, float)? BonusOf(int id) =>
        FrameSheetSource.GetDictionary().TryGetValue(id, out var row) ? (row.airDmg, row.drDmg, row.wDmg, row.hp) : null;
}

public static class FrameExtension
{
    public const int DEFAULT = 0;
    public const int PVP_TOP_1 = 1, PVP_TOP_2 = 2, PVP_TOP_3_TO_10 = 3, PVP_TOP_11_TO_100 = 4;
    public const int COMPETITIVE_TOP_1 = 5, COMPETITIVE_TOP_2 = 6, COMPETITIVE_TOP_3_4 = 7, COMPETITIVE_TOP_5_TO_8 = 8;
    public const int VIP_7 = 9, VIP_10 = 10, VIP_15 = 11, VIP_20 = 12;

    /// <summary>The golden name on the leaderboards begins there too.</summary>
    public const int LevelOfFirstVip = 7;

    public static string buildText(int id) => FrameManager.Instance.Describe(id, $"info_frame_{id}");
}
