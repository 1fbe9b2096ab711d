using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>How a match ended whose end the player has not seen. The news waits until home is there to show it and no other word is on screen.</summary>
public static class MissedEnd
{
    private const float SecondsToRead = 4;

    public static void Tell(string news) => Chain.StartLasting().Play(WhenHome(news));

    private static IEnumerator WhenHome(string news)
    {
        while (!LoadingSceneManager.isHomeActive || LoadingSceneManager.IsCovering || Notifier.Instance is null or { Showing: true }) yield return null;
        Notifier.Tell(news, clickSuccess: true, SecondsToRead);
    }
}
