/*
 * Starts the Black Friday events on sample data and opens one of their popups. Show sends three
 * faked server messages, for the home event, the comeback event and the gift lists, whichever
 * popup was asked for, and then leaves the opening to ChristmasExhibits.Open. SampleList and Gift
 * build the lists for the last message.
 */
using Simple;

namespace Quorvel.Game.Events;

/// <summary>Black Friday (PopupBlackFriday2023, with -packs and -back), and the gift lists after it (PopupEvent_BlackFriday).</summary>
public sealed class SaleSeasonExhibits : IExhibitFamily
{
    public bool Show(string name)
    {
        // Only the part before the dash is checked. The whole name goes on to Open, which gets the
        // tab from it.
        if (name.Split('-')[0] is not (nameof(PopupBlackFriday2023) or nameof(PopupEvent_BlackFriday))) return false;
        // Read once, so that the messages agree on the time even if a second passes between them.
        var now = TimeServer.totalSeconds;
        new SCBlackFriday2023Home
        {
            timeServer = now * 1000,
            client = new()
            {
                forceUpdate = true, remainTimeEnd = ChristmasExhibits.SecondsLeft, day = (int)TimeServer.ToDay, inAppTime = 5, pointInteresting = 2,
                packEngagingTime = [1, 0, 0, 0, 0], packUniqueTime = new int[3], stageUnique = [1, 0, 0, 0, 0, 0, 0]
            },
        }.OnData();
        // timeEnd is a moment, so the seconds left are added to now, while the other two messages
        // take the seconds themselves.
        new SCEventComeBack
        {
            timeServer = now * 1000, type = (int)define.come_back_event_type.event_black_friday,
            client = new()
            {
                foreUpdate = true, timeEnd = now + ChristmasExhibits.SecondsLeft, dayStart = TimeServer.ToDay - 1, packTime = new int[7],
                stageLogin = [1, 0, 0]
            },
        }.OnData();
        new SCEventBlackFriday { info = new()
        {
            forceUpdate = true, levelPack = [0, 1, 3], remainTimeEndEvent = ChristmasExhibits.SecondsLeft,
            blackPack = [.. Enumerable.Range(0, 3).Select(SampleList)]
        } }.OnData();
        return ChristmasExhibits.Open(name);
    }

    /// <summary>
    /// The three lists are alike but for one reward: the list number is added to the enum value, so
    /// list 0 gives ItemSelectBoxAircraftCard and lists 1 and 2 the two values after it. Reordering
    /// that enum would change these gifts.
    /// </summary>
    private static List<BlackGift> SampleList(int list) =>
    [
        Gift(0, "", new RewardInfo(ItemTypeEnum.Gold, 10000), new RewardInfo(ItemTypeEnum.Energy, 1500)),
        Gift(1, "inapp_event_1_usd", new RewardInfo(ItemTypeEnum.Gem, 150), new RewardInfo(ItemTypeEnum.ItemSelectBoxAircraftCard + list, 1, "40")),
        Gift(2, "inapp_event_2_usd", new RewardInfo(ItemTypeEnum.Gem, 300)),
        Gift(3, "inapp_event_5_usd", new RewardInfo(ItemTypeEnum.Gem, 700), new RewardInfo(ItemTypeEnum.KeyMystic, 3),
            new RewardInfo(ItemTypeEnum.AircraftGeneralCard, 40)),
        Gift(4, "inapp_event_10_usd", new RewardInfo(ItemTypeEnum.Gem, 1500)),
    ];

    /// <summary>
    /// The level also makes the key, so level 3 becomes "sample_3" and keys are unique only within
    /// a list.
    /// </summary>
    private static BlackGift Gift(int level, string product, params RewardInfo[] rewards) =>
        new() { level = level, key = $"sample_{level}", productId = product, reward = [.. rewards] };
}
