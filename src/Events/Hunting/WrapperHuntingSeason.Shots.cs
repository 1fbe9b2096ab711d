/*
 * Counts bullets, thighs and chickens as they are shot, spent and granted, and decides which
 * chicken flies next and what it carries. ShotBullet changes and saves the record at once, while
 * the cache fields gather the difference until SendShots reports it, 1.5 seconds after the last
 * shot or when a caller asks sooner. Spending and granting go through Changed, which saves, sends
 * and announces straight away. The counters in bulletTime link the parts: a shot raises them, and
 * the draws read and reset them.
 */
namespace HuntingSeason;

/// <summary>Bullets, shots and what they win.</summary>
public sealed partial class WrapperHuntingSeason : IHuntItems
{
    public const int NormalChicken = 0, GoldenChicken = 1, GreenChicken = 2;

    /// <summary>As the amount of a shot; every other amount is thighs.</summary>
    public const int WholeChicken = 1;

    public const int MIN_TO_GET_CHICKEN = 8;

    private const float SecondsToSend = 1.5f;

    /// <summary>
    /// The first array is indexed like bulletTime: golden after 20 shots, green after 5.
    /// WholeChicken must stay last in REWARD_CHICKEN, because GetRandomRewardShoot shuts it out by
    /// leaving off the last entry; the weights below stand in the same order.
    /// </summary>
    public static readonly int[] NUM_BULLET_TO_GEN_CHICKEN = [20, 5], REWARD_CHICKEN = [20, 15, 10, 5, WholeChicken];
    public static readonly float[] RATE_REWARD_CHICKEN_THIGH = [0.1f, 0.4f, 0.35f, 0.1f, 0.05f];

    // Since the last update about shots.
    private int cacheBullet, cacheChicken, cacheThigh;
    private Chain? coSend;

    public enum TypeResource { Chicken = 0, ChickenThigh = 1 }

    public (int bullets, int chickenThighs, int chickens) DataGameHunting => (client.bullets, client.chickenThighs, client.chickens);

    /// <summary>Fires one bullet and credits what it hit; 0 is a miss. False when none is left.</summary>
    public bool ShotBullet(int numRw)
    {
        if (client.bullets < 1)
        {
            Notifier.Tell(ScriptLocalization.not_enough_currency, clickSuccess: false);
            return false;
        }

        // 1 is one chicken and no thighs, 15 is 15 thighs, and -10 takes 10 thighs from both the
        // balance and the leaderboard count.
        var (chickens, thighs) = numRw == WholeChicken ? (1, 0) : (0, numRw);
        for (var i = 0; i < client.bulletTime.Length; i++) client.bulletTime[i]++;
        (client.bullets, cacheBullet) = (client.bullets - 1, cacheBullet + 1);
        (client.chickens, cacheChicken) = (client.chickens + chickens, cacheChicken + chickens);
        (client.chickenThighs, client.chickenThighsLeaderboard, cacheThigh) = (client.chickenThighs + thighs, client.chickenThighsLeaderboard + thighs,
            cacheThigh + thighs);

        // Only the message waits for the end of a burst: a game that ends meanwhile keeps its shots.
        SaveOnClient();
        SendUpdateDelay();
        return true;
    }

    /// <summary>Tells the server of the shots that it has not heard of.</summary>
    public void SendShots()
    {
        if (cacheBullet == 0) return;

        // The old balance is worked back from the cache: 7 left with 3 fired reads 10 -> 7.
        SetMessage($"[hunting] bullets: {client.bullets + cacheBullet} -> {client.bullets}");
        SetMessage($"[hunting] chickens: {client.chickens - cacheChicken} -> {client.chickens}");
        SetMessage($"[hunting] thighs: {client.chickenThighs - cacheThigh} -> {client.chickenThighs}");
        (cacheBullet, cacheChicken, cacheThigh) = (0, 0, 0);
        SaveAndSend(send: true);
    }

    public int GetChickenToGen()
    {
        for (var i = 0; i < NUM_BULLET_TO_GEN_CHICKEN.Length; i++)
        {
            // Golden is tried first; when both are due, green keeps its count and comes on the
            // next call.
            if (client.bulletTime[i] < NUM_BULLET_TO_GEN_CHICKEN[i]) continue;

            client.bulletTime[i] = 0;
            SaveAndSend(send: false);
            return i == 0 ? GoldenChicken : GreenChicken;
        }

        return NormalChicken;
    }

    /// <summary>What a normal chicken carries.</summary>
    public int GetRandomRewardShoot(out int index)
    {
        // A whole chicken can be drawn once nine shots have been counted since the last golden or
        // whole one, as the count must be above 8. Before that, only the first four rewards take
        // part.
        var count = REWARD_CHICKEN.Length - (client.bulletTime[0] > MIN_TO_GET_CHICKEN ? 0 : 1);
        var reward = REWARD_CHICKEN.Take(count).GetRandomByWeight(RATE_REWARD_CHICKEN_THIGH.Take(count), out index);
        if (reward == WholeChicken) client.bulletTime[0] = 0;
        return reward;
    }

    public int Held(TypeResource type) => type == TypeResource.Chicken ? client.chickens : client.chickenThighs;

    /// <summary>The caller has looked at the balance.</summary>
    public void SubtractResource(int value, string msg, TypeResource type)
    {
        var isChicken = type == TypeResource.Chicken;
        var before = Held(type);
        // Spending thighs leaves chickenThighsLeaderboard as it was, so the count for the board
        // does not fall.
        if (isChicken) client.chickens -= value;
        else client.chickenThighs -= value;
        Changed($"[{msg}| {(isChicken ? nameof(client.chickens) : nameof(client.chickenThighs))} : {before} => {Held(type)}]");
        Report(FlowType_SourceSink.Sink, msg, isChicken ? Currency_SourceSink.Chicken : Currency_SourceSink.ChickenThigh, value, before, Held(type));
    }

    public void AddBullet(int value, string action)
    {
        // Reported first, because building the text for Changed does the adding: 10 plus 5 logs 10
        // -> 15 and leaves 15.
        Report(FlowType_SourceSink.Source, action, Currency_SourceSink.Bullet, value, client.bullets, client.bullets + value);
        Changed($"bullet: {client.bullets} -> {client.bullets += value}");
    }

    public void AddThigh(int value, string action)
    {
        Report(FlowType_SourceSink.Source, action, Currency_SourceSink.ChickenThigh, value, client.chickenThighs, client.chickenThighs + value);
        // Both texts do the adding as they are built, so neither line is mere logging. The send in
        // Changed comes after both counts have risen.
        SetMessage($"chickenThighs: {client.chickenThighs} -> {client.chickenThighs += value}");
        Changed($"chickenThighsLeaderboard: {client.chickenThighsLeaderboard} -> {client.chickenThighsLeaderboard += value}");
    }

    private static void Report(FlowType_SourceSink flow, string why, Currency_SourceSink currency, int amount, int before, int after) =>
        LogServerManager.LogResource(flow, why, Where_SourceSink.Event, currency, amount, "", before, after);

    private void SendUpdateDelay()
    {
        // Each shot starts the wait anew: shots at 0, 1 and 2 seconds are reported together at
        // 3.5.
        coSend?.Stop();
        coSend = Chain.Start().Play(CoSendUpdateDelay());
    }

    private System.Collections.IEnumerator CoSendUpdateDelay()
    {
        yield return Wait.Seconds(SecondsToSend);
        SendShots();
    }
}
