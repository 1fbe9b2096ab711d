/*
 * Resolves portrait keys to objects that draw themselves, and holds what each id needs to be
 * earned. The constructor fills filters with one object per id, and Get searches it before it
 * falls back to a Facebook picture or the default. Free ids, deeds and bonuses go by the same
 * numbers.
 */
namespace Quorvel.Game.Social;

/// <summary>Turns the key in a player's record into a portrait.</summary>
public sealed class AvatarManager : ImageManager<AvatarManager, IAvatar, string>
{
    /// <summary>
    /// Ids run from 0 to 28: 0 to 11 are free, and 26 to 28 are animated.
    /// </summary>
    private const int Registered = 29, Free = 12, FirstAnimated = 26;
    private const int LongestKey = 15, ShortestAddress = 11;

    public AvatarManager()
    {
        for (var id = 0; id < Registered; id++)
            filters[AvatarExtension.id_to_avatar_key(id)] = id < FirstAnimated ? new QuorvelAvatar(id) : new QuorvelAnimAvatar(id);
    }

    /// <summary>
    /// The comparisons differ: 100 waves are enough for id 14, but id 13 needs a level above 50.
    /// </summary>
    protected override (int Id, string Why, int Needed, Func<int, bool> IsEarned)[] Deeds { get; } =
    [
        Deed(12, 50, duels => CachePvp.Win >= duels), Deed(13, 50, level => CacheGame.GetMaxLevel(GameContext.DIFFICULT_HELL) > level),
        Deed(14, 100, waves => WexoCacheGame.GetWavesPassedBossAssault() >= waves), Deed(15, 50, wave => WexoCacheGame.GetHighestWaveEndless() >= wave),
        Deed(26, 7, CachePvp.HasVip), Deed(27, 20, CachePvp.HasVip), Deed(28, 300, level => HomeWays.BestLevel > level),
    ];

    public override IAvatar defaultFilter { get; } = new QuorvelAvatar(0);

    public override IReadOnlyList<int> isFree { get; } = [.. Enumerable.Range(0, Free)];

    public override CacheGame.CacheList<int> Status => CacheGame.my_list_avatar_status;

    public override CacheGame.CacheList<long> Expiry => CacheGame.my_list_avatar_time;

    public static IAvatar? GetMyFaceBookAvatar() => CachePvp.Avatar.Length >= ShortestAddress ? new FacebookAvatar(CachePvp.Avatar, CachePvp.Code) : null;

    /// <summary>
    /// Length decides only for unregistered keys: "UI_Avt_40" has 9 characters, not more than 15,
    /// so it gives the default portrait.
    /// </summary>
    public IAvatar Get(string? avatar, string? code) =>
        filters.GetValueOrDefault(avatar ?? "") ?? (avatar is { Length: > LongestKey } ? new FacebookAvatar(avatar, code) : defaultFilter);

    public IAvatar[] GetMyAvatar() => [.. filters.Values];

    public override List<int> GetInt() => [.. filters.Values.Select(avatar => avatar.ID)];

    protected override (float, float, float, float)? BonusOf(int id) =>
        AvatarSheetSource.GetDictionary().TryGetValue(id, out var row) ? (row.airDmg, row.drDmg, row.wDmg, row.hp) : null;

    private static (int, string, int, Func<int, bool>) Deed(int id, int needed, Func<int, bool> isEarned) => (id, "unlock_avatar", needed, isEarned);
}

public static class AvatarExtension
{
    /// <summary>
    /// This string is registered, recorded and drawn by, so with another format recorded keys would
    /// no longer be found in filters.
    /// </summary>
    public static string id_to_avatar_key(int id) => $"UI_Avt_{id}";

    public static string buildText(int id) => AvatarManager.Instance.Describe(id, $"info_avt_{id}");
}
