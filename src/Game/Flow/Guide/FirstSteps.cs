namespace Quorvel.Game.Flow;

/// <summary>What a new player is shown, each thing once and when it is there: the hangar, the first drone, the harder roads.</summary>
public static class FirstSteps
{
    private const int LevelOfHangar = 2;
    private const int LevelOfDrone = 5;
    private const int LevelOfHard = 15;

    /// <summary>Asked when the player has come home. A later step does not bring back one that was missed.</summary>
    public static void ShowAtHome(HomeUIManager home)
    {
        var level = CacheGame.GetMaxLevel3Difficult();
        if (level is >= LevelOfHangar and < LevelOfDrone && IsNew("Hangar"))
            Say(home, ["m_tutorial_level_2"], () => home.GetPopup<PopupSquad>()?.ShowPopup());
        else if (level is >= LevelOfDrone and < LevelOfHard && !HasDrone && IsNew("Drone"))
            Say(home, ["m_tutorial_level_5_1", "m_tutorial_level_5_2"], () => home.GetPopup<PopupSquad>()?.OnDrones().ShowPopup());
        else if (level >= LevelOfHard && IsNew("Hard")) Say(home, ["m_tutorial_level_15"], null);
    }

    /// <summary>Two levels are announced while the player gets ready for them.</summary>
    public static void ShowBefore(int level)
    {
        if (level is 10 or 25 && level == CacheGame.GetMaxLevel3Difficult() && HomeUIManager.Instance is { } home && IsNew($"Level{level}"))
            Say(home, [$"m_tutorial_level_{level}"], null);
    }

    private static bool HasDrone => CacheGame.GetSquadData(CacheGame.GetStartSquad()) is { LeftDroneType: > 0 } or { RightDroneType: > 0 };

    private static bool IsNew(string step)
    {
        if (Prefs.GetInt("FirstSteps_" + step) == 1) return false;
        Prefs.SetInt("FirstSteps_" + step, 1);
        return true;
    }

    private static void Say(HomeUIManager home, string[] terms, Action? then) =>
        home.GetPopup<PopupGuide>()?.Say(terms).WhenClosed(_ => then?.Invoke()).ShowPopup();
}
