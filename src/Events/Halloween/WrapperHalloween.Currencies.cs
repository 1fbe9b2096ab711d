/*
 * Holds the event's shop tables and the methods that change its candies, brooms, turns and
 * purchase counters. Screens and reward grants call in here; each method changes client, the saved
 * state, and most describe the change through SetMessage or Changed. Several changes happen inside
 * the message text itself, so those lines are not mere logging and can't be dropped or reordered.
 */
using static Quorvel.Game.Core.FlowType_SourceSink;
using static Quorvel.Game.Ui.ItemTypeEnum;

namespace Quorvel.Game.Events;

public sealed partial class WrapperHalloween
{
    public const int GEM_BUY_TURN = 300, NUM_ADS_TO_ONE_TURN = 1;

    /// <summary>For a video, for gems and from the store; the first two have a daily limit.</summary>
    public static readonly int[] NUM_TURN_SHOP = [1, 10, 15], LIMITED_SHOP_TURN = [1, 3];

    public static readonly (RewardInfo Reward, int Price)[] CHARGE_SHOP =
    [
        (new(Random4StarPilot, 1), 30_000), (new(Random5StarPilot, 1), 80_000),
        (new(AircraftGeneralCard, 20), 4000), (new(DroneGeneralCard, 20), 4000), (new(WingGeneralCard, 20), 4000),
        (new(KeyGolden, 5), 3000), (new(KeyMystic, 5), 3000), (new(KeyEngine, 5), 3000),
        (new(AircraftRandomCard, 50), 2500), (new(DroneRandomCard, 50), 2500), (new(WingRandomCard, 50), 2500),
        (new(ItemTypeEnum.Gem, 100), 2000), (new(Gold, 5000), 500), (new(Energy, 5000), 1000), (new(ExpPilot, 100), 200),
    ];

    /// <summary>Gained since the last line of the log.</summary>
    private int cacheCandy;

    /// <summary>Trades of the row that shows a limit.</summary>
    public int LIMIT_EXCHANGE_GEM => 5;

    public static SalePackSource GetSource(int packIndex)
    {
        // The why column has to name a member of Why_SourceSink exactly, case included; with other
        // text Enum.Parse throws.
        var row = Halloween_SalePackSheetSource.Get(packIndex);
        return new(row, Enum.Parse<Why_SourceSink>(row.why));
    }

    /// <param name="from">The class of the screen that grants them.</param>
    public void AddCandies(int value, string actionKey, Type? from)
    {
        var before = Tier;
        // One gain raises three totals: the pass, the leaderboard and the candies to spend.
        // Spending lowers the last alone, so it costs neither tier nor rank.
        client.candiesBattlePass += value;
        // The addition is made within the text, which is evaluated from left to right: 100 with a
        // value of 20 reads 100 -> 120.
        SetMessage($"[candiesLeaderBoard {client.candiesLeaderBoard} -> {client.candiesLeaderBoard += value}]");
        SetMessage($"[{actionKey}| candies : {client.candies} => {client.candies += value}");
        // Gains are summed in cacheCandy until LogCandies runs: 80 and then 100 make one log line
        // of 180, with the balance before it worked out as candies minus 180.
        DoAllTheSameThingOneTime.DoAction("collect_candy_" + actionKey, () => cacheCandy += value, () => LogCandies(actionKey));
        if (RaiseTier())
        {
            SetMessage($"[{actionKey}|tier: {before} => {Tier}");
            TellTierUp(atOnce: from == typeof(Halloween_BattlePass_BuyAdvance_Behaviour));
        }

        client.sequence++;
        Commit();
    }

    /// <summary>Spends candies.</summary>
    public void SubtractIceCream(int value, string actionKey) => Credit(ref client.candies, -value, "candies ", actionKey, Currency_SourceSink.CandyHalloween);

    /// <summary>
    /// Brooms gained also count towards the collect_broom goal; SubtractBroom leaves that goal
    /// alone, so spending does not undo progress.
    /// </summary>
    public void AddBrooms(int value, string actionKey)
    {
        AddAchievement("collect_broom", value, send: false);
        Credit(ref client.brooms, value, "broom", actionKey, Currency_SourceSink.BroomHalloween);
    }

    public void SubtractBroom(int value, string actionKey) => Credit(ref client.brooms, -value, "broom", actionKey, Currency_SourceSink.BroomHalloween);

    /// <summary>Turns count as brooms that were collected.</summary>
    public void AddTurn(int amount, string why)
    {
        AddAchievement("collect_broom", amount, send: false);
        Credit(ref client.timePlay, amount, "broom", why, Currency_SourceSink.TurnHalloween);
    }

    /// <summary>Spends a turn on the level; false when there is none.</summary>
    public bool PayPlay()
    {
        const int secondsAhead = 3600;
        if (client.timePlay < 1) return false;
        // The turn is spent inside this text by the decrement: with 3 turns it reads 3 => 2.
        SetMessage($"[ play event {client.timePlay} => {--client.timePlay} ] [ playTimeLine {TimeServer.totalSeconds + secondsAhead}]");
        client.sequence++;
        SendImmediately();
        return true;
    }

    public void UpdateTimeShopTurn(int indexShop)
    {
        // Takes index 0 or 1 only, as the limits have two entries and a 2 would throw. At the
        // limit it returns without a word to the caller, so the counter never passes it.
        if (client.timeBuyTurn![indexShop] >= LIMITED_SHOP_TURN[indexShop]) return;
        client.timeBuyTurn[indexShop]++;
        Changed($"buy turn [{indexShop}]", announces: false);
    }

    /// <summary>A video was watched.</summary>
    public void UpdateTimeAds()
    {
        const int videos = 2;
        if (client.timeBuyTurn![videos] >= NUM_ADS_TO_ONE_TURN) return;
        // Slot 2 is raised within the text. With NUM_ADS_TO_ONE_TURN at 1, the check above lets
        // one video through and ignores further ones while the counter stands.
        Changed($"[watch ads shop turn]: {client.timeBuyTurn[videos]} -> {++client.timeBuyTurn[videos]}", announces: false);
    }

    /// <summary>A pack of the sale table was taken; whoever calls sends it.</summary>
    public void CountSale(int packIndex)
    {
        client.sequence++;
        SetMessage($"packSale{packIndex} | {client.saleTime![packIndex]} => {++client.saleTime[packIndex]} ");
    }

    private void LogCandies(string actionKey)
    {
        if (cacheCandy > 0)
            LogServerManager.LogResource(Source, actionKey, Where_SourceSink.Event, Currency_SourceSink.CandyHalloween, cacheCandy, "",
                client.candies - cacheCandy, client.candies);
        // Cleared even when nothing was logged, so the next sum starts from zero.
        cacheCandy = 0;
    }
}
