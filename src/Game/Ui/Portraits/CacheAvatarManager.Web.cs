/*
 * Fetches pictures by address and hands out sprite names for them. GetImageFormUrl answers at once
 * with what dicUrlAvt holds, or the default, and starts DownloadImage where one is due. That
 * coroutine passes the bytes to Keep, which registers a sprite, fills the entry and sends
 * RefreshAvatar so that views look again.
 */
using MorvaneGame.Tools;
using System.Collections;

namespace Quorvel.Game.Social;

public sealed partial class CacheAvatarManager
{
    /// <summary>The picture's name, or the default's until "RefreshAvatar" says that it has come.</summary>
    /// <param name="isForced">It is on screen: one that failed is fetched again.</param>
    public string GetImageFormUrl(string? code, string? url, bool isForced)
    {
        if (!PictureSource.IsAllowed(url)) return defaultAvatar;
        if (dicUrlAvt.ContainsKey(url!) ? isForced && _failed.Remove(url!) : dicUrlAvt.Count < MostPictures) Run(DownloadImage(url!, code));
        if (code != null && dicUrlAvt.ContainsKey(url!)) dicCodeUrl[code] = [.. dicCodeUrl.GetValueOrDefault(code, []).Union([url!])];
        return dicUrlAvt.GetValueOrDefault(url!) ?? defaultAvatar;
    }

    public void SetImageCached(Picture picture, string? url) => picture.Sprite = dicUrlAvt.GetValueOrDefault(url ?? "") ?? defaultAvatar;

    private IEnumerator DownloadImage(string url, string? code)
    {
        // The null entry claims the address: later calls find the key and start no second
        // download.
        dicUrlAvt[url] = null;
        var download = PictureSource.Fetch(url);
        while (!download.IsCompleted) yield return null;
        if (download.IsCompletedSuccessfully)
        {
            Outside.Try(() => Keep(url, download.Result));
            yield break;
        }
        _failed.Add(url);
        if (code != CachePvp.Code || logged || CachePvp.server_facebookConnected) yield break;
        logged = true;
        SocialManager.Instance?.FBLogIn();
    }

    private void Keep(string url, byte[] fetched)
    {
        // A refused file keeps its null entry and is not in _failed, so it is not fetched again,
        // even when forced.
        if (PictureSource.ToPng(fetched) is not { } picture) return;
        var name = $"player_picture_{Guid.NewGuid():N}";
        var file = Path.Combine((_folder ??= Directory.CreateTempSubdirectory("quorvel-pictures-")).FullName, name + ".png");
        File.WriteAllBytes(file, picture);
        var page = TexturePage.FromFile(name, file);
        var size = new Vector2(page.Width, page.Height);
        Sprites.Add(new SpriteInfo { Name = name, Page = page, Size = size, TrimSize = size, UvEnd = Vector2.One });
        dicUrlAvt[url] = name;
        // Sent after the entry is filled, since listeners read it.
        Messages.Send(nameof(EventName.LoadProfile.RefreshAvatar));
    }
}
