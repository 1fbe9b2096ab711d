/*
 * Names the places in the game that can ask for an advertisement, one list for videos and one for
 * interstitials. QvAdsManager.Offer takes a value from each list, since it may show either kind.
 * The names go into the logs as text, and ConvertPlacement turns video places into placement
 * names, partly by their numbers.
 */
namespace Quorvel.Game.Sdk;

/// <summary>Where a video was asked for. Logs know the names.</summary>
public enum LocationClickVideo
{
    /// <summary>
    /// ConvertPlacement sends the numbers from SummerPack, 19, to BlackFridayPack, 42, to
    /// ads_event, save AdsHighValue and those with an arm of their own, such as Video_Unlock_Wing,
    /// 29. A place added or renumbered here must mind that range.
    /// </summary>
    Test = 0, General = 1, Video_Top_Gold = 2, Video_Top_Gem = 3, Video_Top_Card = 4, Video_Top_Energy = 5, Video_Top_Random = 6, Video_LuckyWheel = 7,
    Video_X2GoldWin = 8, Video_X2GoldLose = 9, Video_Server_Push = 10, Video_RandomEndgame = 11, Video_Revival = 12, Video_LuckyBox = 13,
    Video_30DaysLogin = 14, Video_7_Days_Login = 15, Video_Endless_Quest = 16, Video_Daily_Pack = 17, Video_Unlock_Aircraft = 18, SummerPack = 19,
    MidAutumn = 20, HalloweenPack = 21, ChristmasPack = 22, NewYearPack = 23, Suprise_Pack_Daily = 24, Suprise_Pack_Weekly = 25, Suprise_Pack_Monthly = 26,
    GaChaChristmasPack = 27, LunarPack = 28, Video_Unlock_Wing = 29, Video_Unlock_Drone = 30, ZeziRuvuzedPack = 31, AdsHighValue = 32, HuntingPack = 33,
    CakeMidAutumn = 34, MidAutumnShopPack = 35, Event7DaysPack = 36, DuckRacePack = 37, DuckRaceRevival = 38, ThanksgivingPack = 39, EggThanksgiving = 40,
    ClimbTower = 41, BlackFridayPack = 42, BoxAdsInGame = 43, AdsSkip = 44,
}

/// <summary>Where an interstitial was asked for. It shares names with the videos' places, not numbers.</summary>
public enum LocationClickInterstitial
{
    /// <summary>
    /// A cast from the other list gives a different place: Video_LuckyWheel is 7 there and 18 here,
    /// where 7 is Inter_Btn_InterstitialSever.
    /// </summary>
    Test = 0, General = 1, Inter_Btn_RetryWin = 2, Inter_Btn_NextWin = 3, Inter_Btn_RetryRevival = 4, Inter_Btn_RetryLose = 5, Inter_Btn_RetryPause = 6,
    Inter_Btn_InterstitialSever = 7, Video_X2GoldWin = 8, Video_X2GoldLose = 9, Video_Top_Random = 10, Video_Top_Gold = 11, Video_Top_Gem = 12,
    Video_Top_Energy = 13, Video_Top_Card = 14, Video_Server_Push = 15, Video_Revival = 16, Video_RandomEndgame = 17, Video_LuckyWheel = 18,
    Video_LuckyBox = 19, Video_30DaysLogin = 20, Video_Endless_Quest = 21, Video_Daily_Pack = 22, Video_Unlock_Aircraft = 23, SummerPack = 24,
    MidAutumn = 25, HalloweenPack = 26, ChristmasPack = 27, NewYearPack = 28, Suprise_Pack = 29, LunarPack = 30, GaChaChristmasPack = 31,
    Video_Unlock_Wing = 32, Video_Unlock_Drone = 33, ZeziRuvuzedPack = 34, AdsHighValue = 35, HuntingPack = 36, CakeMidAutumn = 37, DuckRacePack = 38,
    MidAutumnShopPack = 39, Event7DaysPack = 40, ThanksgivingPack = 41, EggThanksgiving = 42, ClimbTower = 43, BlackFridayPack = 44,
}
