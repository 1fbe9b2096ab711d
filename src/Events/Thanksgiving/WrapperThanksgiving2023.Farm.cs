/*
 * Keeps the egg side of the season: eggs held by type, nests with their hatching times, the
 * rewards of an egg and the counts of baskets bought. A nest is timed by AddTimeCountDown, may be
 * ended early by CompleteHatch, and is cleared by ResetTimeRemain before it can be timed again.
 * Many updates happen inside the interpolated message, where the first hole reads the old value
 * and the second writes the new one; dropping such a message would drop the change.
 */
using static Quorvel.Game.Ui.ItemTypeEnum;

namespace Quorvel.Game.Events;

/// <summary>The farm: eggs lie in five nests until they hatch.</summary>
public sealed partial class WrapperThanksgiving2023
{
    public const int NUM_REWARD_EGG = 8;

    public static readonly (ItemTypeEnum Item, int Amount)[] REWARD_EGG_BASE =
    [
        (Drone20Card, 2), (Wing19Card, 2), (Gem, 5), (Gold, 1000), (Energy, 500), (AircraftRandomCard, 2), (DroneRandomCard, 2), (WingRandomCard, 2),
    ];

    // By the egg's type.
    public static readonly int[] MULTI_ARRAY = [1, 2, 4, 6, 8, 10], NUM_TICKET_TO_SKIP = [0, 0, 5, 7, 8, 8];

    /// <summary>In percent.</summary>
    public static readonly float[] RATE_REWARD_EGG_BONUS = [0, 0.05f, 0.1f, 1, 1.5f, 2];

    /// <summary>
    /// The basket arrays run parallel with nine entries each, so a pack is added or removed in all
    /// of them. Only pack 0 has the key Gem, and only it has a price in BASKET_PRICE.
    /// </summary>
    public static readonly string[] BASKET_KEY =
    [
        "Gem", "inapp_event_2_usd", "inapp_event_10_usd", "inapp_event_2_usd", "inapp_event_5_usd", "inapp_event_10_usd", "inapp_event_20_usd_2",
        "inapp_event_50_usd_2", "inapp_event_100_usd_2",
    ];

    public static readonly int[] BASKET_LIMITED_TIME = [1, 1, 1, 2, 2, 2, 2, 2, 2], BASKET_PRICE = [250, 0, 0, 0, 0, 0, 0, 0, 0];

    public static readonly RewardInfo[][] BASKET_REWARD =
    [
        [Eggs(1, 5), Eggs(1, 4), Eggs(1, 3), Eggs(1, 2), Eggs(1, 1)],
        [Eggs(1, 5), Eggs(1, 4), Eggs(1, 3), Eggs(2, 2), Eggs(3, 1)],
        [Eggs(5, 5), Eggs(5, 4), Eggs(5, 3), Eggs(5, 2), Eggs(5, 1)],
        [Eggs(16, 0), new(Gold, 48000)],
        [Eggs(20, 1), new(HuntingBullet, 12), new(HuntingThigh, 600)],
        [Eggs(20, 2), new(HuntingBullet, 27), new(TicketThanksgiving, 2, "2")],
        [Eggs(20, 3), new(HuntingBullet, 45), new(TicketThanksgiving, 2, "3")],
        [Eggs(36, 4), new(HuntingBullet, 117), new(TicketThanksgiving, 3, "4")],
        [Eggs(62, 5), new(HuntingBullet, 224), new(TicketThanksgiving, 11, "5")],
    ];

    private const int ChancesOfBonus = 10_000;

    /// <summary>The egg that the bag has chosen last.</summary>
    public static int idEggCache { get; set; }

    /// <summary>
    /// Shuffled in place whenever a bonus is won, so the order carries no meaning.
    /// </summary>
    public RewardInfo[] REWARD_EGG_BONUS { get; } = [new(Random4StarPilot, 1), new(ItemTypeEnum.Wing, 19, "300"), new(ItemTypeEnum.Drone, 20, "300")];

    public void AddEgg(int value, int index, string action)
    {
        var before = client.eggArr![index];
        LogFlow(FlowType_SourceSink.Source, action, Currency_SourceSink.Egg, value, $"Egg_{index}", before, before + value);
        Changed($"egg[{index}]: {before} -> {client.eggArr[index] += value}");
    }

    public void SubEggInBag(int idEgg)
    {
        // Nothing stops at zero here, so the caller must know that the bag holds such an egg.
        SetMessage($"[Sub Egg] eggs: {client.eggArr![idEgg]}-> {--client.eggArr[idEgg]}");
        SaveAndSend(send: true);
    }

    public void AddTimeCountDown(int indexNest, int idEgg)
    {
        // timeRemain holds the second at which hatching ends, not a duration. The sum is added to
        // what is there, so the nest must be at 0 first: at second 1000, a countdown of 600 gives
        // 1600.
        var ends = client.nestArr![indexNest].timeRemain += TimeServer.totalSeconds + EggCountDownTimeSheetSource.Get(idEgg).countDownTime;
        Changed($"[count down] eggs: 0 -> {ends}");
    }

    /// <summary>The screen's countdown sees the end and does the rest.</summary>
    public void CompleteHatch(int indexNest) =>
        Changed($"[count down] eggs: {client.nestArr![indexNest].timeRemain = TimeServer.totalSeconds} -> {TimeServer.totalSeconds}");

    public void UpdateTypeButton(int indexNest, int typeButton)
    {
        client.nestArr![indexNest].typeButton = typeButton;
        SetMessage($"[type button] nest: {indexNest}");
        SaveAndSend(send: true);
        Messages.Send(NestsChanged);
    }

    public void ResetTimeRemain(int indexNest)
    {
        SetMessage($"[count down] eggs: {client.nestArr![indexNest].timeRemain} -> {client.nestArr[indexNest].timeRemain = 0}");
        SaveAndSend(send: true);
    }

    /// <summary>Three different things, drawn anew at every call.</summary>
    public RewardInfo[] InitRewardEgg(int type)
    {
        // New objects are made and shuffled, so the table keeps its order. An egg of type 2
        // multiplies by 4, which makes 20 gems or 4000 gold.
        List<RewardInfo> drawn = [.. REWARD_EGG_BASE.Take(NUM_REWARD_EGG).Select(row => new RewardInfo(row.Item, row.Amount * MULTI_ARRAY[type]))];
        drawn.Shuffle();
        return [.. drawn.Take(3)];
    }

    public RewardInfo? GetBonusReward(int idEgg)
    {
        // The percentage times 100 is compared with a throw that starts at 1: type 3 has a rate of
        // 1, so a throw up to 100 wins, and type 0 never wins. NoEgg is tested first and so never
        // reaches the rate table.
        if (idEgg == NestInfo.NoEgg || Rng.Play.Range(1, ChancesOfBonus + 1) > (int)MathF.Round(RATE_REWARD_EGG_BONUS[idEgg] * 100)) return null;
        REWARD_EGG_BONUS.Shuffle();
        return REWARD_EGG_BONUS[0];
    }

    public void AddTimeBasket(int packIndex) => Changed($"pack{packIndex} | {client.timeBasket![packIndex]} => {++client.timeBasket[packIndex]} ");

    private static RewardInfo Eggs(int amount, int type) => new(Egg, amount, $"{type}");
}
