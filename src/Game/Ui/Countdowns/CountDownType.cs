/*
 * Keys under which TimeCountdownManager holds its countdowns, at most one for each value. Starting
 * one again sets its remaining time anew and keeps its listener.
 */
namespace Quorvel.Game.Ui;

/// <summary>The countdowns that run on while no screen shows them.</summary>
public enum CountDownType
{
    EventShopSale = 0,
    ChristmasEndEvent = 1,
    ChristmasEndReward = 2,
    ChristmasGiftHome1 = 3,
    ChristmasGiftHome2 = 4,
    ChristmasGiftHome3 = 5,
    GroupShopTrial1Day = 6,
    GroupShopTrial7Day = 7,
    GroupShopTrial30Day = 8,
    DailyPack = 9,
    /// <summary>
    /// TimeCountdownManager starts this one itself and, at 0, sets it anew from TimeServer.
    /// </summary>
    ResetDay = 10,
    LoginEvent = 11,
    LoginEventEndReward = 12,
    SlotMachine = 13,
    SlotMachineEndReward = 14,
    SlotMachineNextTicket = 15,
    Halloween = 16,
    HalloweenEndReward = 17,
    HalloweenNextTimePlay = 18,
    BlackFriday = 19,
    BlackFridayStartIn = 20,
    NewYearEvent = 21,
    LunarEndEvent = 22,
    LunarEndReward = 23,
    ShopCardDayReset = 24,
    ShopCardWeekReset = 25,
}
