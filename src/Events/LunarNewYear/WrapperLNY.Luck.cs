/*
 * Holds the reward tables of the Lunar New Year and the draws made from them. Spins are paid for
 * with PaySpins and drawn with GetSmall or GetBig, which return a reward without granting it,
 * while ShakeTree both draws and grants. The lucky tree keeps its state in client.timeEarn, the
 * shakes used, and client.timeRemain, the second at which the wait ends; CheckNewDay sets timeEarn
 * back to 0. Positions matter in the tables: some arrays are read side by side, and purchases are
 * counted by pack position.
 */
using static Quorvel.Game.Ui.ItemTypeEnum;

namespace Quorvel.Game.Events;

public sealed partial class WrapperLNY
{
    public const int MAX_TIME_EARN = 8;
    /// <summary>
    /// In seconds: 3 hours (3 * 3600) between two shakes.
    /// </summary>
    public const long TIME_COUNT_DOWN_LUCKY = 10800;

    /// <summary>What the record says of the tree until its first countdown has begun.</summary>
    public const long SecondsToFirstShake = 2;

    /// <summary>
    /// Drawn with the weights in ratio, matched by position, so a row added, moved or removed here
    /// needs the same change there.
    /// </summary>
    public static readonly RewardInfo[] REWARD_SPECIAL =
    [
        new(Gold, 5000), new(Energy, 5000), new(Energy, 10000), new(Gold, 50000), new(Gem, 10), new(Gem, 20), new(Gem, 50), new(BoxCard1, 20),
        new(BoxCard1, 50), new(Random3StarPilot, 1),
    ];

    public static readonly RewardInfo[] REWARD_LUCKY_MONEY =
    [
        new(Gold, 1000), new(Gold, 1500), new(Gold, 2000), new(Gold, 5000), new(Gem, 5), new(Gem, 7), new(Gem, 8), new(Gem, 10),
        new(Energy, 500), new(Energy, 700), new(Energy, 800), new(Energy, 1000), new(BoxCard1, 2), new(BoxCard1, 5), new(BoxCard1, 6),
        new(RandomEngineChestRate, 1), new(Random3StarPilot, 1),
    ];

    public static readonly string[] PACK_KEY = ["Free", "Ads", "Gem", "inapp_event_1_usd", "inapp_event_5_usd", "inapp_event_20_usd_2",
        "inapp_event_50_usd_2"];
    /// <summary>
    /// Both arrays line up with PACK_KEY. CheckNewDay clears the first three counts in
    /// client.packTime, so the daily packs have to stay in front.
    /// </summary>
    public static readonly int[] PACK_PRICE = [0, 0, 100, 0, 0, 0, 0], PACK_MAX_TIME = [1, 3, 1, 1, -1, -1, -1];

    /// <summary>
    /// The weights add up to 1, so each reads as a chance: 5,000 gold has 30%, 50,000 gold 1%.
    /// </summary>
    private static readonly float[] ratio = [0.3f, 0.15f, 0.07f, 0.01f, 0.2f, 0.07f, 0.02f, 0.15f, 0.02f, 0.01f];

    /// <summary>
    /// A pack's position is its packIndex and also the slot of its count in client.packTimeNew, so
    /// moving a row would hand its count to another pack. The leading number is one higher than the
    /// position and only picks the log reason.
    /// </summary>
    private static readonly SalePackSource[] LIST_REWARD_SHOP_NEW =
    [
        Pack(1, "Free", 1, new RewardInfo(Gold, 5000)),
        Pack(2, "Free", 1, new RewardInfo(Gem, 5)),
        Pack(3, "Free", 1, new RewardInfo(AircraftRandomCard, 10)),
        Pack(4, "Ads", 3, new RewardInfo(ItemTypeEnum.LunarTicket, 0, "1-3")),
        Pack(5, "inapp_event_1_usd", 2, Tickets(8), new(Gold, 14400), new(ItemEnvelop, 240)),
        Pack(6, "inapp_event_2_usd", 2, Tickets(26), new(Gem, 192), new(ItemEnvelop, 320)),
        Pack(7, "inapp_event_5_usd", 2, new(RandomPilot, 4), new(Gem, 300), Tickets(20)),
        Pack(8, "inapp_event_10_usd", 2, new(RandomPilot, 9), Tickets(56), new(ItemEnvelop, 1050)),
        Pack(9, "inapp_event_15_usd", 2, Tickets(145), new(ItemEnvelop, 900), new(AircraftRandomCard, 500)),
        Pack(10, "inapp_event_20_usd", 2, new(Random4StarPilot, 1), new(Gem, 2400), Tickets(60)),
        Pack(11, "inapp_25usd", 1, new(Random4StarPilot, 2), new(Gem, 1000), new(AircraftGeneralCard, 100)),
        Pack(12, "inapp_event_50_usd", 2, new(AircraftGeneralCard, 333), new(DroneGeneralCard, 333), new(WingGeneralCard, 333)),
        Pack(13, "inapp_event_50_usd_2", 1, new(RandomPilot, 6), new(LegendaryEngineBox, 6), new(ItemEnvelop, 5510)),
        Pack(14, "quorvel_iap_50_usd", 1, new(Random5StarPilot, 1), new(Gem, 1000), new(AircraftGeneralCard, 500)),
        Pack(15, "inapp_event_100_usd", 1, new(Random5StarPilot, 1), Tickets(400), new(AircraftGeneralCard, 800)),
        Pack(16, "inapp_event_100_usd_2", 2, new(Random5StarPilot, 1), new(Random4StarPilot, 3), new(AircraftGeneralCard, 1150)),
    ];

    /// <summary>
    /// Four of the eight slots give 5 envelopes, three give 10 and one gives 30: 80 / 8 = 10 on
    /// average if the slots come up evenly.
    /// </summary>
    public IReadOnlyList<RewardInfo> smallRewardSlot { get; } =
        [.. ((int[])[5, 10, 5, 10, 5, 30, 5, 10]).Select(envelopes => new RewardInfo(ItemEnvelop, envelopes))];

    /// <summary>
    /// Slot 5 is no prize in itself: GetBig answers it with a draw from REWARD_SPECIAL.
    /// </summary>
    public IReadOnlyList<RewardInfo> bigRewardSlot { get; } =
        [new(BoxCard1, 5), new(Gem, 5), new(Energy, 1000), new(Gold, 5000), new(Energy, 250), new(SpecialItemLNY2023, 1), new(Gold, 2000), new(Energy, 100)];

    /// <summary>
    /// GetSpecialReward appends here, so after GetBig has returned null the prize is the last
    /// entry.
    /// </summary>
    public List<RewardInfo> listRewardSpecial { get; } = [];

    public bool HasShakesLeft => client.timeEarn < MAX_TIME_EARN;
    /// <summary>
    /// timeRemain is a point on the server's clock and not a length, hence the subtraction.
    /// </summary>
    public long SecondsToShake => TimeServer.PossibleEnd(client.timeRemain, TIME_COUNT_DOWN_LUCKY) - TimeServer.totalSeconds;

    public static SalePackSource GetSource(int packIndex) => LIST_REWARD_SHOP_NEW[packIndex];

    public RewardInfo GetSmall(out int index) => smallRewardSlot[index = Rng.Play.Range(0, smallRewardSlot.Count)];

    public RewardInfo? GetBig(out int index)
    {
        // The index is set inside the first indexer, so the return reads the same slot without a
        // second draw.
        if (bigRewardSlot[index = Rng.Play.Range(0, bigRewardSlot.Count)] != SpecialItemLNY2023) return bigRewardSlot[index];
        GetSpecialReward();
        return null;
    }

    public void GetSpecialReward()
    {
        var drawn = REWARD_SPECIAL.GetRandomByWeight(ratio, out _)!;
        // BoxCard1 becomes one card picked at random that keeps the drawn amount: a draw of 20
        // gives 20 of the same card.
        listRewardSpecial.Add(drawn == BoxCard1 ? new(CardManager.AllCard.GetRandom(), drawn.rewardAmount) : drawn);
    }

    public void PaySpins(int spins)
    {
        AddMission("spin_lucky_a_times", spins);
        AddAchievement("use_event_lucky_wheel", spins, send: false);
        // Ten spins cost 10 * 1 tickets. A count other than 1 is logged as lucky_wheel10, with the
        // true number in the last argument.
        SubtractLunarTicket(spins * TICKET_PER_SPIN, spins == 1 ? "lucky_wheel1" : "lucky_wheel10", Where_SourceSink.LunarNewYear, $"spin{spins}");
    }

    /// <summary>
    /// The count goes up while the log text is built: its parts are evaluated from left to right,
    /// so a first purchase reads 0 =&gt; 1. Dropping the text would drop the counting too.
    /// </summary>
    public void BuySalePack(int packIndex) =>
        Changed($"[ pack shop new :{packIndex}>: {client.packTimeNew![packIndex]} => {++client.packTimeNew[packIndex]}", announces: false);

    /// <summary>Counts the shake and grants what fell, in one write.</summary>
    public IReadOnlyList<IReward> ShakeTree()
    {
        IReadOnlyList<IReward> got = [];
        Prefs.Together(() =>
        {
            got = new BaseCollector().Claim(new[] { REWARD_LUCKY_MONEY.GetRandom() }, typeof(Popup_Events_LNY_Lucky_Money), Where_SourceSink.EVENT_LNY,
                Why_SourceSink.LNY_LUCKY_TREE);
            AddTimeEarn();
            // The shake is counted first, so the eighth (7 -> 8) finds none left and starts no
            // countdown. AddTimeEarn keeps silent, which leaves the announcing to this branch.
            if (HasShakesLeft) AddTimeCountDown();
            else Announce();
        });
        return got;
    }

    public void AddTimeEarn() => Changed($"time earn lucky tree {client.timeEarn} -> {++client.timeEarn}", announces: false);

    public void AddTimeCountDown() =>
        Changed($"[count down] lucky money remain time: {client.timeRemain} -> {client.timeRemain = TimeServer.totalSeconds + TIME_COUNT_DOWN_LUCKY}");

    /// <summary>
    /// Turns the short wait a new record holds into a point on the clock: with 2 stored and the
    /// clock at 1000 it becomes 1002. Call it once per record, as a second call would add the clock
    /// again.
    /// </summary>
    public void InitTimeRemain()
    {
        client.timeRemain += TimeServer.totalSeconds;
        Commit();
    }

    /// <summary>
    /// The enum is named in full because LunarTicket alone would mean this class's own property.
    /// </summary>
    private static RewardInfo Tickets(int amount) => new(ItemTypeEnum.LunarTicket, amount);

    /// <summary>
    /// Splits the rewards into parallel lists, one entry per thing. Enum.Parse throws if the enum
    /// lacks the name, and as this runs in a static initializer, a new row without its
    /// LNY_Pack_Shop_New member would make the whole class unusable.
    /// </summary>
    private static SalePackSource Pack(int number, string key, int limit, params RewardInfo[] things) =>
        new([.. things.Select(thing => (int)(ItemTypeEnum)thing)],
            [.. things.Select(thing => thing.ra)], [.. things.Select(thing => thing.data)], key, limit,
            Enum.Parse<Why_SourceSink>($"LNY_Pack_Shop_New_{number}"));
}
