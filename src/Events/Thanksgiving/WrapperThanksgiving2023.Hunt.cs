/*
 * Runs the chicken hunt and the balances it feeds. ShotBullet takes a bullet and raises
 * bulletTime, GetChickenToGen picks the kind of chicken, GetIDRewardNormalChicken draws a reward
 * index, and AddRewardByID pays for the hit. bulletTime links these steps: it brings the golden
 * chicken, lets the whole chicken into the draw, and goes back to 0 when either comes. The Add
 * methods log before they change a balance, while Spend is called after the change and works back
 * to the old one.
 */
using static Quorvel.Game.Ui.ItemTypeEnum;

namespace Quorvel.Game.Events;

/// <summary>The hunt: bullets become thighs, tickets, eggs and now and then a whole chicken.</summary>
public sealed partial class WrapperThanksgiving2023 : IThanksgivingHunt, IThanksgivingItems
{
    /// <summary>
    /// The first two are counts of bulletTime: at 30 the next chicken is golden, and from 9 on,
    /// being above 8, a whole chicken is in the draw. SUB_THIGH is what a green one takes.
    /// </summary>
    public const int NUM_BULLET_TO_GEN_CHICKEN = 30, MIN_TO_GET_CHICKEN = 8, SUB_THIGH = 10;

    /// <summary>
    /// Shares its index with RATE_REWARD_CHICKEN_THIGH and UI_REWARD_NORMAL_CHICKEN, eleven entries
    /// each. The whole chicken must stay last, because the draw leaves it out by taking only the
    /// first ten.
    /// </summary>
    public static readonly RewardInfo[] REWARD_SHOT_CHICKEN =
    [
        new(HuntingThigh, 20), new(HuntingThigh, 15), new(HuntingThigh, 10), new(HuntingThigh, 5),
        new(TicketThanksgiving, 1, "1"), new(TicketThanksgiving, 1, "2"), new(TicketThanksgiving, 1, "3"), new(TicketThanksgiving, 1, "4"),
        new(TicketThanksgiving, 1, "5"),
        new(Egg, 1, "0"), new(Chicken, 1),
    ];

    /// <summary>
    /// Weights, not percentages. All eleven add up to 3700, so a whole chicken has 100 chances in
    /// 3700; while it is left out, the sum is 3600.
    /// </summary>
    public static readonly float[] RATE_REWARD_CHICKEN_THIGH = [300, 600, 1000, 800, 300, 210, 50, 30, 10, 300, 100];

    /// <summary>
    /// BulletPackOf reads one row across this array, the limits and the prices, so the three need
    /// the same length.
    /// </summary>
    public static readonly string[] SHOP_KEY = ["Ads", "Gem", "Gem", "Gem", "inapp_event_1_usd", "inapp_event_5_usd", "inapp_event_20_usd_2",
        "inapp_event_100_usd"];
    public static readonly int[] SHOP_GAME_LIMITED_TIME = [1, 1, 1, 1, 1, 0, 0, 0], PACK_SHOP_PRICE = [0, 135, 450, 2250, 0, 0, 0, 0];

    private const int WholeChicken = 10, PercentOfGreen = 5;
    private const float SecondsToSendShots = 1;

    public string[] UI_REWARD_NORMAL_CHICKEN { get; } =
    [
        "UI5_Icon_Thigh", "UI5_Icon_Thigh", "UI5_Icon_Thigh", "UI5_Icon_Thigh", "UI5_ThanksGiving_Icon_BossTicket_1", "UI5_ThanksGiving_Icon_BossTicket_2",
        "UI5_ThanksGiving_Icon_BossTicket_3", "UI5_ThanksGiving_Icon_BossTicket_4", "UI5_ThanksGiving_Icon_BossTicket_5", "UI5_ThanksGiving_IconEgg_0",
        "UI5_Icon_Chicken",
    ];

    public int[] RewardAmountChicken { get; } = Array.ConvertAll(REWARD_SHOT_CHICKEN, reward => reward.ra);

    public int[] PackBulletTime => client.packBulletTime!;

    public BulletPackRow BulletPackOf(int row) => new(SHOP_KEY[row], SHOP_GAME_LIMITED_TIME[row], PACK_SHOP_PRICE[row]);

    public bool ShotBullet()
    {
        // Refused before the counter moves, so a click without bullets brings no golden chicken
        // nearer.
        if (client.bullets < 1)
        {
            EventScreens.Refuse(ScriptLocalization.not_enough_currency);
            return false;
        }

        timeDelaySend = SecondsToSendShots;
        SetMessage($"[hunting] bullets: {client.bullets} -> {--client.bullets}");
        Changed($"[hunting] bulletTimes: {client.bulletTime} -> {++client.bulletTime}", BulletsChanged);
        return true;
    }

    public int GetChickenToGen()
    {
        if (client.bulletTime < NUM_BULLET_TO_GEN_CHICKEN)
            return Rng.Play.Range(1, 101) <= PercentOfGreen ? IThanksgivingHunt.GreenChicken : IThanksgivingHunt.NormalChicken;

        // Without this reset the next chickens would all be golden, since the count would stay at
        // 30 or more.
        client.bulletTime = 0;
        SaveAndSend(send: true);
        return IThanksgivingHunt.GoldenChicken;
    }

    public int GetIDRewardNormalChicken(out int index)
    {
        // The indexes and the weights are cut to the same count, so the drawn index still fits the
        // reward table.
        var count = client.bulletTime > MIN_TO_GET_CHICKEN ? REWARD_SHOT_CHICKEN.Length : WholeChicken;
        Enumerable.Range(0, count).GetRandomByWeight(RATE_REWARD_CHICKEN_THIGH.Take(count), out index);
        if (index == WholeChicken) client.bulletTime = 0;
        return index;
    }

    /// <summary>Pays a hit. Many come in a row, so the save's own server hears of none of them.</summary>
    public void AddRewardByID(int ckID, int idRw) => Prefs.Together(() =>
    {
        BaseCollector.isUpdatePlayer = false;
        try
        {
            // A green chicken takes thighs only from a player who has ten; with nine it takes
            // nothing. idRw matters only for a normal chicken.
            if (ckID == IThanksgivingHunt.NormalChicken) Pay(REWARD_SHOT_CHICKEN[idRw]);
            else if (ckID == IThanksgivingHunt.GreenChicken && client.chickenThighs >= SUB_THIGH)
                SubtractChickenThigh(SUB_THIGH, nameof(Why_SourceSink.ThanksgivingShotChicken));
            else if (ckID == IThanksgivingHunt.GoldenChicken)
            {
                client.bulletTime = 0;
                Pay(new(Chicken, 1));
            }
        }
        finally
        {
            // Restored even when a claim throws, or the flag would stay off for later changes.
            // Changed below runs with it on again.
            BaseCollector.isUpdatePlayer = true;
        }

        Changed();
    });

    public void AddBullet(int value, string action)
    {
        LogFlow(FlowType_SourceSink.Source, action, Currency_SourceSink.Bullet, value, "", client.bullets, client.bullets + value);
        Changed($"bullet: {client.bullets} -> {client.bullets += value}", BulletsChanged);
    }

    public void AddChicken(int value, string action)
    {
        LogFlow(FlowType_SourceSink.Source, action, Currency_SourceSink.Chicken, value, "", client.chickens, client.chickens + value);
        Changed($"chicken: {client.chickens} -> {client.chickens += value}");
    }

    /// <summary>Thighs are also the score of the pass and of both boards.</summary>
    public void AddThigh(int value, string action)
    {
        // Logged first, because the next lines change the balance it reads. Spending lowers
        // chickenThighs alone, so the boards and the pass keep what was once earned.
        LogFlow(FlowType_SourceSink.Source, action, Currency_SourceSink.ChickenThigh, value, "", client.chickenThighs, client.chickenThighs + value);
        SetMessage($"chickenThighs: {client.chickenThighs} -> {client.chickenThighs += value}");
        SetMessage($"leaderboard: {client.chickenThighsLeaderboard} -> {client.chickenThighsLeaderboard += value}");
        SetMessage($"leaderboardDay: {client.chickenThighsLeaderboardDay} -> {client.chickenThighsLeaderboardDay += value}");
        // Takes the new total, not the difference.
        BattlePassSlayerLogic.UpdateScoreCurrent(0, client.battlePass.scoreCurrent + value);
        Changed();
    }

    /// <summary>The caller has looked at the balance.</summary>
    public void SubtractChicken(int value, string actionKey) => Spend(actionKey, Currency_SourceSink.Chicken, value, client.chickens -= value);

    public void SubtractChickenThigh(int value, string actionKey) =>
        Spend(actionKey, Currency_SourceSink.ChickenThigh, value, client.chickenThighs = Math.Max(0, client.chickenThighs - value));

    /// <summary>
    /// The caller has already stored the new balance and passes it as left; the old one is rebuilt
    /// as left + value. Spending 10 of 25 thighs arrives as 15 and is logged as 25 to 15.
    /// </summary>
    private void Spend(string why, Currency_SourceSink currency, int value, int left)
    {
        SetMessage($"[{why}| candies : {left + value} => {left}]");
        LogFlow(FlowType_SourceSink.Sink, why, currency, value, "", left + value, left);
        Announce();
        Changed();
    }

    private void Pay(RewardInfo reward) =>
        collector.Claim(RewardDesk.DrawEach(reward), typeof(WrapperThanksgiving2023), Where_SourceSink.Event,
            Why_SourceSink.ThanksgivingShotChicken);
}
