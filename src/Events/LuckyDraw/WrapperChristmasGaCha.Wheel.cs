/*
 * Runs the fourteen-slot wheel: SpinWheel reads the price and the drawable slots, lets
 * GetRandomReward pick one, then grants its prize with stars, saves and sends. GetRandomReward
 * first asks GetGuaranteeReward whether a big slot is due, and draws by weight if none is. The
 * state lives in the client record: reward holds the prizes, luckyClaim marks drawn slots, and
 * wheelTime keeps counters at 0 to 6 for slots 7 to 13 and once-only flags at 7 to 13. ResetWheel
 * empties prizes and marks but leaves wheelTime, so guarantees carry over to the next wheel.
 */
using static Quorvel.Game.Ui.ItemTypeEnum;

namespace Quorvel.Game.Events;

public sealed partial class WrapperChristmasGaCha
{
    public const int Slots = 14, UltimateSlot = Slots - 1, MIN_TIME_TO_ULTIMATE_REWARD = 15, MAX_TIME_SPIN_ONE_WHEEL = 7, MAX_SPIN_NUMBER_ELEMENT = 7;

    private const int FirstSlotHeldBack = 10, StarsPerLollipop = 40, Never = -1;

    public static readonly string[] PACK_KEY = ["inapp_event_1_usd", "inapp_event_5_usd", "inapp_event_10_usd", "inapp_event_50_usd", "inapp_event_100_usd",
        "inapp_event_200_usd_1"];
    /// <summary>
    /// RESET_PRICE is read by the resets counted today: 0, 50, then 100 gems, and 100 again for
    /// later ones.
    /// </summary>
    public static readonly int[] PACK_MAX_TIME = [1, -1, -1, -1, -1, -1], PACK_NUM_LOLLIPOP = [2, 2, 6, 35, 90, 200], RESET_PRICE = [0, 50, 100];

    /// <summary>
    /// ExchangeState pairs a row with client.chargeTime by index, so moving or inserting rows would
    /// attach the saved counts to other offers.
    /// </summary>
    public static readonly (RewardInfo Reward, int Price, int Limit)[] CHARGE_SHOP =
    [
        (new(ItemTypeEnum.Aircraft, 24, "300"), 3000, 1), (new(ItemTypeEnum.Wing, 22, "300"), 3000, 1),
        (new(RandomPilot, 1), 150, 5), (new(Random4StarPilot, 1), 1500, 1), (new(Random5StarPilot, 1), 4000, 1),
        (new(ImmortalEngineBox, 1, "13"), 112_600, 1), (new(HolyEngineBox, 1, "12"), 60_100, 1), (new(ImmortalEngineBox, 1, "12"), 33_100, 1),
        (new(ImmortalEngineBox, 1, "10"), 8600, 2),
        (new(KeyGolden, 5), 150, 10), (new(KeyMystic, 5), 150, 10), (new(KeyEngine, 5), 150, 10),
        (new(AircraftRandomCard, 50), 125, 10), (new(DroneRandomCard, 50), 125, 10), (new(WingRandomCard, 50), 125, 10), (new(Gem, 100), 200, 5),
    ];

    /// <summary>
    /// Lowest first, because the search stops at the first guarantee that is due; a higher slot due
    /// on the same spin keeps its counter and stays due.
    /// </summary>
    private static readonly int[] listBigReward = [7, 8, 9, 10, 11, 12, 13];

    /// <summary>After so many spins a big slot is certain: every time, and once in the event.</summary>
    private static readonly Dictionary<int, (int Repeat, int Once)> timeGuarantee = new()
    {
        [7] = (Never, 7), [8] = (47, Never), [9] = (68, 35), [10] = (82, Never), [11] = (103, Never), [12] = (173, Never), [13] = (264, Never),
    };

    public bool HasWheel => client.reward![UltimateSlot] is { rs.Length: > 0 };
    public int Drawn => client.luckyClaim!.Count(mark => mark == 1);
    public bool IsWheelUsedUp => Drawn >= MAX_TIME_SPIN_ONE_WHEEL;

    /// <summary>In lollipops.</summary>
    public int SpinPrice => ChristmasGaChaSheetSource.Get(Math.Min(Drawn, UltimateSlot) + 1).price;

    /// <summary>In gems.</summary>
    public int ResetPrice => IsWheelUsedUp ? 0 : RESET_PRICE[Math.Min(client.resetTime, RESET_PRICE.Length - 1)];

    /// <summary>The best four are held back until enough spins were made since the ultimate one.</summary>
    public List<int> DrawableSlots => [.. Enumerable.Range(0, Slots).Where(slot =>
        client.luckyClaim![slot] != 1 && (slot < FirstSlotHeldBack || client.wheelTime![MAX_SPIN_NUMBER_ELEMENT - 1] >= MIN_TIME_TO_ULTIMATE_REWARD))];

    public static int GetIndexInList(List<int> list, int value) => Math.Max(0, list.IndexOf(value));

    /// <summary>Pays, draws and grants in one write. The answer is the slot and what the player got.</summary>
    public (int Slot, IReadOnlyList<IReward> Rewards) SpinWheel(Type from)
    {
        // Slots and price are read before anything changes, since marking a slot raises Drawn and
        // with it SpinPrice. The held-back slots so open on the spin after the one that brings
        // wheelTime[6] to 15.
        var (slots, price, slot, got) = (DrawableSlots, SpinPrice, 0, (IReadOnlyList<IReward>)[]);
        Prefs.Together(() =>
        {
            SubtractLollipop(price, nameof(Why_SourceSink.PlayGaChaChristmas));
            GetRandomReward(slots, slots.ConvertAll(one => ChristmasGaChaSheetSource.Get(one + 1).strength), out var position);
            RewardInfo[] rewards = [client.reward![slot = slots[position]]!, new(StarGaChaChristmas, StarsPerLollipop * price)];
            got = new BaseCollector().Claim(rewards, from, Where_SourceSink.Event, Why_SourceSink.PlayGaChaChristmas);
            SetMessage("Get Reward In GaCha" + string.Concat(got));
            Save();
            Send();
        });
        return (slot, got);
    }

    /// <summary>Marks the drawn slot; the caller grants, saves and sends.</summary>
    public void GetRandomReward(List<int> available, List<float> weights, out int position)
    {
        // Counters rise before the check, so a limit of 7 is met on the seventh spin after a
        // clear.
        for (var counter = 0; counter < MAX_SPIN_NUMBER_ELEMENT; counter++) client.wheelTime![counter]++;

        var guaranteed = 0;
        // A weighted draw of slot 9 clears counters 0 to 2; slots 0 to 6 give a negative index and
        // clear nothing.
        if (listBigReward.Any(big => GetGuaranteeReward(available, big, out guaranteed))) position = guaranteed;
        else ResetTimeGuarantee(available.GetRandomByWeight(weights, out position) - MAX_SPIN_NUMBER_ELEMENT);

        var group = $"group_{available[position]}";
        client.luckyClaim![available[position]] = 1;
        CustomWhy_SourceSink.AddCustom(Why_SourceSink.EventGaChaChristmas, group);
        LogServerManager.LogResource(FlowType_SourceSink.Source, Why_SourceSink.EventGaChaChristmas, Where_SourceSink.Event, Currency_SourceSink.GaChaGift, 1,
            group, client.cacheGift, ++client.cacheGift);
        // Counted here, so the caller must not use Commit, which would count the spin twice.
        SequenceNext();
    }

    /// <summary>
    /// True when the slot is due, and then its flag or counter is already changed, so call it only
    /// for a real spin. A slot that is not available changes nothing and stays due.
    /// </summary>
    public bool GetGuaranteeReward(List<int> available, int slot, out int position)
    {
        var ((repeat, once), counter) = (timeGuarantee[slot], slot - MAX_SPIN_NUMBER_ELEMENT);
        position = 0;
        if (!available.Contains(slot)) return false;

        // The once-only grant sets a flag and leaves the counter running: slot 9 can come at 35
        // and again at 68.
        if (once > 0 && client.wheelTime![slot] < 1 && client.wheelTime[counter] >= once) client.wheelTime[slot] = 1;
        else if (repeat > 0 && client.wheelTime![counter] >= repeat) ResetTimeGuarantee(counter);
        else return false;

        position = GetIndexInList(available, slot);
        return true;
    }

    /// <summary>That counter and those of all lesser slots begin anew.</summary>
    public void ResetTimeGuarantee(int from) => Array.Clear(client.wheelTime!, 0, Math.Max(0, from + 1));

    /// <summary>Empties the wheel, for gems unless it is used up.</summary>
    public void ResetWheel() => Prefs.Together(() =>
    {
        // Price and message both depend on luckyClaim through IsWheelUsedUp, so they must come
        // before the arrays are cleared. The message also raises resetTime, but not for a used-up
        // wheel.
        var price = ResetPrice;
        if (price > 0) Purse.Gems.Pay(price, Why_SourceSink.GaChaResetLucky, Where_SourceSink.Event, "Event Christmas");
        SetMessage(IsWheelUsedUp ? $"reset time: {client.resetTime}, lucky complete" : $"reset time: {++client.resetTime}, reset gem: {price}");
        Array.Clear(client.reward!);
        Array.Clear(client.luckyClaim!);
        Commit();
    });
}
