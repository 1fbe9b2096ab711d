/*
 * Names the resource in a change log. The values are written out and run from 0 to 87 without a
 * gap, so a new member can be added at the end without moving the others. An unset value reads as
 * Gold, because that is 0.
 */
namespace Quorvel.Game.Core;

/// <summary>Resources that a change can be about.</summary>
public enum Currency_SourceSink
{
    Gold = 0, Gem = 1, Energy = 2, TrialCoin = 3, CardAircraft = 4, CardAircraftGeneral = 5, CardDrone = 6, CardDroneGeneral = 7, CardWing = 8,
    CardWingGeneral = 9, BattleCoin = 10, WeeklyMedal = 11, CoOpPoint = 12, KeyGolden = 13, KeyMystic = 14, KeyEngine = 15, SummerClam = 16,
    SummerIceCream = 17, LuckyWheel = 18, BroomHalloween = 19, CandyHalloween = 20, CookiesChristmas = 21, NormalSock = 22, RareSock = 23,
    SuperRareSock = 24, RedEnvelopes = 25, LunarTicket = 26, BlossomFlower = 27, StarGaChaChristmas = 28, LollipopGaChaChristmas = 29,
    MedalZeziRuvuzed = 30, CardZeziRuvuzed = 31, Exp = 32, Chicken = 33, ChickenThigh = 34, Bullet = 35, PilotR = 36, PilotSR = 37,
    PilotSSR = 38, Fire = 39, Wheat = 40, SunFlower = 41, RedBean = 42, MaterialCakeN = 43, MaterialCakeR = 44, MaterialCakeSR = 45,
    MaterialCakeSSR = 46, MoonCakeN = 47, MoonCakeR = 48, MoonCakeSR = 49, MoonCakeSSR = 50, MoonPiece = 51, Duck = 52, Oxy = 53, Star = 54,
    /// <summary>
    /// LogResourcePiece_Sink puts the name of PieceCollection into the logged text, followed by the
    /// collection and the picture: picture 2 of a collection "abc" gives "PieceCollection_abc_2".
    /// Renaming the member would change that text.
    /// </summary>
    Heart = 55, TurnHalloween = 56, PieceCollection = 57, TicketClimb = 58, TokenClimb = 59, DiamondChest = 60, Egg = 61,
    TicketThanksgiving = 62, TicketThanksgivingSkip = 63, LevelPilotTier1 = 64, LevelPilotTier2 = 65, TicketChristmas2023 = 66, GaChaGift = 67,
    ChristmasHat = 68, Engine10Star = 69, Engine11Star = 70, Engine12Star = 71, Engine13Star = 72, Engine14Star = 73, Engine15Star = 74,
    Engine5Rare = 75, Engine6Rare = 76, Engine7Rare = 77, EndlessPoint = 78, BoxAdsDrop = 79, BoxAdsCollect = 80, BoxAdsWatch = 81,
    VipPoint = 82, KillEnemies = 83, Tier = 84, EventStone = 85, EventMark = 86, Engine = 87,
}
