namespace Quorvel.Game.Flow;

/// <summary>Live events with levels.</summary>
public enum TypeEvent
{
    Summer = 0,
    Halloween = 1,
    Christmas = 2,
    Lunar = 3,
    MidAutumn = 4,
    DuckRace = 5,
    Thanksgiving = 6,
    ClimbTower = 7,
    All = 8,
}
