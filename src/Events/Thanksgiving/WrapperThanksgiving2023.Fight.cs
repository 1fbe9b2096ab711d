/*
 * Keeps the tickets and progress of the boss fights and draws their cards. StartFight makes the
 * boss whole, counts the fight and takes a ticket; NextLevelBossFight moves the ladder up, and
 * GetNumberOpenCard turns the health that is left into free cards. GetDataReward makes the draw
 * and leaves it in rewardOpenCards and rewardOpenCardAlls. Levels come in from 1 and index the
 * client's arrays as level - 1.
 */
using Quorvel.Game.Bosses;

namespace Quorvel.Game.Events;

/// <summary>The five fights: tickets, the ladder, and the cards that a fight wins.</summary>
public sealed partial class WrapperThanksgiving2023 : IFeastLadder
{
    public const int TicketsToSkip = 5;

    private const int CardsDealt = 12;

    /// <summary>So many fights at a level bring its 13th and its 14th group into the draw.</summary>
    private static readonly int[] requiredReward13 = [5, 5, 5, 5, 5], requiredReward14 = [10, 10, 10, 10, 10];

    /// <summary>
    /// A share of the whole, not stored in client. GetNumberOpenCard gives three cards at 0 or
    /// below, two up to 0.3, one up to 0.7 and none above; it rounds first, so float noise does not
    /// push 0.3 past its bound.
    /// </summary>
    public float percentHPBoss { get; set; } = 1;

    /// <summary>The last draw: twelve cards to turn, and one reward of every group.</summary>
    public List<RewardInfo> rewardOpenCards { get; private set; } = [];

    public List<RewardInfo> rewardOpenCardAlls { get; private set; } = [];

    private static int Level => (int)GameContext.difficultModeEnum;

    public void AddTicketBossFight(int level, int value, string action)
    {
        // Log and message use the zero-based index, so a ticket for level 1 appears as TicketTG_0.
        var (i, before) = (level - 1, client.ticketBossFight![level - 1]);
        LogFlow(FlowType_SourceSink.Source, action, Currency_SourceSink.TicketThanksgiving, value, $"TicketTG_{i}", before, before + value);
        Changed($"[Add Ticket boss fight mode {i} | Ticket  : {before} => {client.ticketBossFight[i] += value}]", TicketsChanged);
    }

    public void SubtractTicketBossFight(int level, int value)
    {
        var i = level - 1;
        var left = client.ticketBossFight![i] = Math.Max(0, client.ticketBossFight[i] - value);
        LogFlow(FlowType_SourceSink.Sink, nameof(Why_SourceSink.Event), Currency_SourceSink.TicketThanksgiving, value, $"TicketTG_{i}", left + value, left);
        Changed($"[Subtract Ticket boss fight mode {i} | Ticket  : {left + value} => {left}]", TicketsChanged);
    }

    public void AddTicketSkipBossFight(int value, string action)
    {
        LogFlow(FlowType_SourceSink.Source, action, Currency_SourceSink.TicketThanksgivingSkip, value, "", client.ticketSkipBossFight,
            client.ticketSkipBossFight + value);
        Changed($"[Add Ticket skip boss fight | Ticket  : {client.ticketSkipBossFight} => {client.ticketSkipBossFight += value}]");
    }

    /// <summary>The caller has looked at the balance.</summary>
    public void SubtractTicketSkipBossFight(int value)
    {
        var left = client.ticketSkipBossFight -= value;
        LogFlow(FlowType_SourceSink.Sink, nameof(Why_SourceSink.Event), Currency_SourceSink.TicketThanksgivingSkip, value, "", left + value, left);
        Changed($"[Subtract Ticket skip boss fight | Ticket  : {left + value} => {left}]");
    }

    /// <summary>Counts a fight; the ticket that pays for it saves the count.</summary>
    public void UpdateUserRewardRequired(int level)
    {
        client.userRequiredReward13![level - 1]++;
        client.userRequiredReward14![level - 1]++;
    }

    /// <summary>Pays for a fight. Until the boss is hit it is whole, whatever the last one had left.</summary>
    public void StartFight(int level) => Prefs.Together(() =>
    {
        percentHPBoss = 1;
        UpdateUserRewardRequired(level);
        SubtractTicketBossFight(level, 1);
    });

    /// <summary>
    /// The level test comes first and keeps a level above the ladder from reaching the ticket
    /// array.
    /// </summary>
    public bool CanSkip(int level) => level <= client.maxLvBossFight && client.ticketSkipBossFight >= TicketsToSkip && client.ticketBossFight![level - 1] > 0;

    public void NextLevelBossFight()
    {
        // Only the next fowl counts: with two beaten, level 3 raises the ladder to 3, while a
        // repeat of level 1 or 2 changes nothing. A second call after the same fight does nothing
        // either, as 3 is no longer next.
        if (Level != client.maxLvBossFight + 1 || client.maxLvBossFight >= Levels) return;
        client.maxLvBossFight++;
        Changed();
    }

    /// <summary>Cards to turn for free, by what the boss has left.</summary>
    public int GetNumberOpenCard() => percentHPBoss <= 0 ? 3 : MathF.Round(percentHPBoss * 100, 2) switch { <= 30 => 2, <= 70 => 1, _ => 0 };

    public List<RewardInfo> GetDataReward(int level, DataConfigThanksgiving2023 config)
    {
        var groups = config.GroupsOf(level);
        rewardOpenCardAlls = [.. groups.Select(group => group.Draw())];
        // The pool is a list of its own, so taking groups out leaves the configuration's groups as
        // they are.
        List<GroupRewardByRatio> pool = [.. groups.Take(GroupsInDraw(level - 1, groups.Length))], drawn = [];
        while (drawn.Count < CardsDealt && pool.Count > 0)
        {
            // Weights are taken anew from the groups that remain, and the chosen one leaves the
            // pool, so no group gives two cards. An empty pool ends the draw before twelve.
            pool.GetRandomByWeight(pool.Select(group => group.ratio), out var index);
            drawn.Add(pool[index]);
            pool.RemoveAt(index);
        }

        // Each group draws again here, so a card may differ from the same group's reward in
        // rewardOpenCardAlls.
        return rewardOpenCards = [.. drawn.Select(group => group.Draw())];
    }

    public void UpdateSkipShop(int packIndex) => Count("timeSkipShop", client.timeSkipShop!, packIndex);

    public void UpdateTicketShop(int packIndex) => Count("timeTicketShop", client.timeTicketShop!, packIndex);

    /// <summary>
    /// The larger count is tested first; the other way round, ten fights would stop at the group
    /// that five unlock. Four fights leave FirstLocked groups, five add one, and ten open all.
    /// </summary>
    private int GroupsInDraw(int i, int all) => client.userRequiredReward14![i] >= requiredReward14[i] ? all
        : client.userRequiredReward13![i] >= requiredReward13[i] ? DataConfigThanksgiving2023.FirstLocked + 1 : DataConfigThanksgiving2023.FirstLocked;

    private void Count(string name, int[] times, int pack)
    {
        // The array is the client's own, so the increment inside the message changes the stored
        // count.
        SetMessage($"{name}{pack} | {times[pack]} => {++times[pack]} ");
        SaveAndSend(send: true);
    }
}
