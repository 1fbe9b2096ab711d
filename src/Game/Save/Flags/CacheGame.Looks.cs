namespace Quorvel.Game.Save;

/// <summary>Avatars and frames that the player owns: 0 not, 1 until a time in seconds of the server's clock, -1 for good.</summary>
public static partial class CacheGame
{
    public static CacheList<int> my_list_avatar_status { get; } = new("my_list_avatar_status", 0, () => AvatarManager.Instance.filters.Count);

    public static CacheList<long> my_list_avatar_time { get; } = new("my_list_avatar_time", 0, () => AvatarManager.Instance.filters.Count);

    public static CacheList<int> my_list_frame_status { get; } = new("my_list_frame_status", 0, () => FrameManager.Instance.FrameCount);

    public static CacheList<long> my_list_frame_time { get; } = new("my_list_frame_time", 0, () => FrameManager.Instance.FrameCount);
}
