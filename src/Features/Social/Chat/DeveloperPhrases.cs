namespace Quorvel.Game.Social;

/// <summary>Three phrases that, typed into a private chat, erase the save and end the game. There are none unless a developer sets them.</summary>
public static class DeveloperPhrases
{
    /// <summary>The phrases, parted by "|": plain, for the test server, and for it with a head start.</summary>
    public const string Setting = "QUORVEL_TEST_PHRASES";

    private const int WithHeadStart = 2;
    private const int Levels = 36;
    private const float SecondsToQuit = 2;

    /// <summary>False for any other text.</summary>
    public static bool Obey(string typed)
    {
        var mode = Array.IndexOf((Environment.GetEnvironmentVariable(Setting) ?? "").Split('|'), typed);
        if (typed.Length == 0 || mode is < 0 or > WithHeadStart) return false;

        Prefs.DeleteAll();
        if (mode == WithHeadStart) TestMode.GiveHeadStart(Levels);
        TestMode.Mode = mode;
        Chain.StartLasting().Play(Quit());
        return true;
    }

    private static System.Collections.IEnumerator Quit()
    {
        yield return Wait.RealSeconds(SecondsToQuit);
        World.Quit();
    }
}
