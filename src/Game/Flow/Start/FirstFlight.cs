namespace Quorvel.Game.Flow;

/// <summary>A new player's first minute: level 1 with a ship of one's own, without a menu before it.</summary>
public static class FirstFlight
{
    public static bool IsDue => CacheGame.GetMaxLevel3Difficult() <= 1 && CacheGame.GetCurrentLevel() == 1
        && !OrrinCacheGame.IsTutorialCompleted(TutorialType.NewUser_UpgradeAircraft);

    public static Flight Prepare()
    {
        // Home begins a new day, and would forget what this flight counts for today.
        HomeScene.ChangeDataByDate();
        CacheGame.SetCurrentLevel(1);
        CacheGame.SetSquadData(0, new SquadData { AircraftType = (int)AircraftTypeEnum.BataFD });
        return Flight.OnMap(1) with { Road = GameContext.DIFFICULT_NOMAL };
    }
}
