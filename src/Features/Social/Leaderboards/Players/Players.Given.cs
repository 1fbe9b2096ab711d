/*
 * Adds loading of the friends' PvP list, handlers that set which board and ranking are current,
 * and an avatar helper for PopupLeaderboard.
 */
namespace Quorvel.Game.Social;

// What these classes offer besides, and the game itself never calls.

public sealed partial class InfiniteListPopulatorFacebook
{
    public void LoadedCacheFacebookRankPVP() => Load(nameof(LoadedCacheFacebookRankPVP), FriendsPvp, listFacebookPlayerPVP);

    public void OnLoadedCacheLocalRank(Message message) => typeLoadRank = LocalBoard;

    public void OnLoadedCacheLocalMegaRank(Message message) => (typeLoadRank, loadRank) = (LocalBoard, LocalPvp);

    public void OnLoadedLocalMegaRank(Message message) => loadRank = LocalPvp;

    public void OnLoadedCacheFacebookMegaRank(Message message)
    {
        // With FriendsPvp already in loadRank, the message loads nothing.
        if (loadRank != FriendsPvp) LoadedCacheFacebookRankPVP();
    }
}

public sealed partial class PopupLeaderboard
{
    public static void SetAvatar(Picture sprite, string? url) => CacheAvatarManager.Instance.SetImageCached(sprite, url);
}
