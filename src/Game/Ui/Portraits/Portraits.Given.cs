using MorvaneGame.Tools;

namespace Quorvel.Game.Social;

// What these classes offer besides, and the game itself never calls.

public sealed partial class CacheAvatarManager
{
    public void SetImageCachedByCode(Picture picture, string code) =>
        SetImageCached(picture, dicCodeUrl.GetValueOrDefault(code)?.Find(url => dicUrlAvt[url] != null));
}

/// <summary>A new name; an empty avatar leaves the old one.</summary>
public sealed class CSChangeProfile(string avatar, string name) : CSMessage
{
    public string avatar = avatar;
    public string name = name;

    public override string GetEvent() => Net.Events.CHANGE_PROFILE;
}
