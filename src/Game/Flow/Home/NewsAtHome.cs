using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>What has happened to the player elsewhere. It waits until home is there to show it and no other word is on screen.</summary>
public static class NewsAtHome
{
    private const float SecondsToRead = 4;

    public static void Tell(string news) => Chain.StartLasting().Play(WhenHome(news));

    private static IEnumerator WhenHome(string news)
    {
        while (!LoadingSceneManager.isHomeActive || LoadingSceneManager.IsCovering || Notifier.Instance is null or { Showing: true }) yield return null;
        Notifier.Tell(news, clickSuccess: true, SecondsToRead);
    }
}
