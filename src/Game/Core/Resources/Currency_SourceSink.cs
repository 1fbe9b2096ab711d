namespace Quorvel.Game.Core;

/// <summary>Resources that a change can be about.</summary>
public enum Currency_SourceSink
{
    Gold = 0, Gem = 1, Energy = 2, Card = 3, CoOpPoint = 12, KeyGolden = 13, KeyMystic = 14, KeyEngine = 15,
    SummerClam = 16, SummerIceCream = 17, LuckyWheel = 18, CookiesChristmas = 21, NormalSock = 22, RareSock = 23, SuperRareSock = 24,
    Chicken = 33, ChickenThigh = 34, Bullet = 35, Duck = 52, Oxy = 53, Star = 54, Heart = 55, DiamondChest = 60,
    TicketChristmas2023 = 66, EventStone = 85, EventMark = 86, VipPoint = 100, TrialCoin = 101, BattleCoin = 102,
    ChristmasHat = 103, Wheat = 104, SunFlower = 105, RedBean = 106, MaterialCakeN = 107, MaterialCakeR = 108,
    MaterialCakeSR = 109, MaterialCakeSSR = 110, MoonCakeN = 111, MoonCakeR = 112, MoonCakeSR = 113, MoonCakeSSR = 114,
    Fire = 115, MoonPiece = 116, PieceCollection = 117, CandyHalloween = 118, BroomHalloween = 119,
    TurnHalloween = 120, MedalZeziRuvuzed = 121, CardZeziRuvuzed = 122, ExpPilot = 123, Engine = 124,
    EndlessPoint = 125,
    CardAircraft = 126, CardAircraftGeneral = 127, CardDrone = 128, CardDroneGeneral = 129, CardWing = 130,
    CardWingGeneral = 131, Engine10Star = 132, Engine11Star = 133, Engine12Star = 134, Engine13Star = 135,
    Engine14Star = 136, Engine15Star = 137, Engine5Rare = 138, Engine6Rare = 139, Engine7Rare = 140, Exp = 141,
    LevelPilotTier1 = 142, LevelPilotTier2 = 143, BoxAdsCollect = 144, BoxAdsDrop = 145,
}
