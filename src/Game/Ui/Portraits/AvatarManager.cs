namespace Quorvel.Game.Social;

/// <summary>Turns the key in a player's record into a portrait.</summary>
public sealed class AvatarManager : ImageManager<AvatarManager, IAvatar, string>
{
    private const int Registered = 29, Free = 12, FirstAnimated = 26;
    private const int LongestKey = 15, ShortestAddress = 11;

    public AvatarManager()
    {
        for (var id = 0; id < Registered; id++)
            filters[AvatarExtension.id_to_avatar_key(id)] = id < FirstAnimated ? new QuorvelAvatar(id) : new QuorvelAnimAvatar(id);
    }

    public override IAvatar defaultFilter { get; } = new QuorvelAvatar(0);

    public override IReadOnlyList<int> isFree { get; } = [.. Enumerable.Range(0, Free)];

    public override CacheGame.CacheList<int> Status => CacheGame.my_list_avatar_status;

    public override CacheGame.CacheList<long> Expiry => CacheGame.my_list_avatar_time;

    public static IAvatar? GetMyFaceBookAvatar() => CachePvp.Avatar.Length >= ShortestAddress ? new FacebookAvatar(CachePvp.Avatar, CachePvp.Code) : null;

    public IAvatar Get(string? avatar, string? code) =>
        filters.GetValueOrDefault(avatar ?? "") ?? (avatar is { Length: > LongestKey } ? new FacebookAvatar(avatar, code) : defaultFilter);

    public IAvatar[] GetMyAvatar() => [.. filters.Values];

    public override List<int> GetInt() => [.. filters.Values.Select(avatar => avatar.ID)];

    protected override (float, float, float, float)? BonusOf(int id) =>
        AvatarSheetSource.GetDictionary().TryGetValue(id, out var row) ? (row.airDmg, row.drDmg, row.wDmg, row.hp) : null;
}

public static class AvatarExtension
{
    public static string id_to_avatar_key(int id) => $"UI_Avt_{id}";

    public static string buildText(int id) => AvatarManager.Instance.Describe(id, $"info_avt_{id}");
}
