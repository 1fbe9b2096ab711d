namespace Quorvel.Game.Data;

/// <summary>The player's ships, by the number that saves, tables and cards use.</summary>
public enum AircraftTypeEnum
{
    BataFD = 1, VorIriviv = 2, RavuDeDoze = 3, CandyPine = 4, RadiantStar = 5, VuvOdar = 6, RozereraR = 7,
    StarBomb = 8, IceShard = 9, ThunderBolt = 10, AtomicBlaster = 11, SawBlade = 12, AncientTitan = 13,
    Juggernaut = 14, FirePhoenix = 15, Everlasting = 16, FrozenHeaven = 17, GalaxyNuker = 18, Apocalypse = 19,
    ZadavorOderar = 20, Guardian = 21, Ki84Hayate = 22, Ki84Guardian = 23, Delta7Interceptor = 24, Zuzarazir = 25,
    ZuzarazirInterceptor = 26,
}
