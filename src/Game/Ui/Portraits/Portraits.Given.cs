using MorvaneGame.Tools;

namespace Quorvel.Game.Social;

// What these classes offer besides, and the game itself never calls.

public sealed partial class CacheAvatarManager
{
    public void SetImageCachedByCode(Picture picture, string code) =>
        SetImageCached(picture, dicCodeUrl.GetValueOrDefault(code)?.Find(url => dicUrlAvt[url] != null));
}
