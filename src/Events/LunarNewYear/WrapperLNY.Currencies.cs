/*
 * Moves the event's tickets, blossoms and red envelopes and records the moves in the season's
 * message and the server's resource log. Take sends a grant to the method for its item. The
 * methods note the old balance first and often change it inside the message text itself, so those
 * message lines must stay. Envelopes differ from the other two, as AddRedEnvelopes trades them for
 * tiers as soon as there are enough.
 */
using static Quorvel.Game.Core.FlowType_SourceSink;

namespace Quorvel.Game.Events;

public sealed partial class WrapperLNY
{
    public void Take(ItemTypeEnum item, RewardGrant grant)
    {
        // Whatever is neither envelope nor blossom is added as tickets, so only this event's
        // currencies may be passed in. Envelopes carry the grant's From, which later decides how a
        // new tier is told.
        if (item == ItemTypeEnum.ItemEnvelop) AddRedEnvelopes(grant.Amount, grant.Why, grant.From, grant.Where);
        else if (item == ItemTypeEnum.ItemBlossom) AddBlossom(grant.Amount, grant.Why, grant.Where, grant.Detail);
        else AddLunarTicket(grant.Amount, $"{grant.Why}", grant.Where, grant.Detail);
    }

    public void AddLunarTicket(int value, string why, Where_SourceSink where, string detail)
    {
        var before = client.ticket;
        // The += within the text is the change itself; dropping the message would drop the
        // tickets. Adding 3 to 5 writes "from 5 to 8 value 3".
        builder.Append($"[ add lunar ticket: {why} ][ from {before} to {client.ticket += value} value {value} ]");
        Commit();
        // An amount of 0 is committed but leaves no entry in the resource log.
        if (value != 0) LogServerManager.LogResource(Source, why, where, Currency_SourceSink.LunarTicket, value, detail, before, client.ticket);
    }

    public void SubtractLunarTicket(int value, string why, Where_SourceSink where, string detail)
    {
        // Expects a positive value and does not compare it with the balance; that is up to the
        // caller.
        var before = client.ticket;
        builder.Append($"[ subtract lunar ticket : {why} ][ from {before} to {client.ticket -= value} value {-value} ]");
        Commit();
        LogServerManager.LogResource(Sink, why, where, Currency_SourceSink.LunarTicket, value, detail, before, client.ticket);
    }

    /// <summary>A value below 0 spends.</summary>
    public void AddBlossom(int value, Why_SourceSink why, Where_SourceSink where, string detail)
    {
        var before = client.blossom;
        builder.Append($"[ add blossom flower: {why} ][ from {before} to {client.blossom += value} value {value} ]");
        Commit();
        // The log gets the amount without its sign and the direction as Sink or Source: -1 becomes
        // a Sink of 1.
        LogServerManager.LogResource(value < 0 ? Sink : Source, why, where, Currency_SourceSink.BlossomFlower, Math.Abs(value), detail, before,
            client.blossom);
    }

    public void SubtractRedEnvelopes(int value, string why, Where_SourceSink where, string detail)
    {
        var before = client.envelopes;
        Changed($"[{where}| envelopes : {before} => {client.envelopes -= value}]");
        LogServerManager.LogResource(Sink, why, where, Currency_SourceSink.RedEnvelopes, value, detail, before, client.envelopes);
    }

    /// <summary>They are turned into tiers as far as they go; beyond the last they stay, for gift boxes.</summary>
    public void AddRedEnvelopes(int value, Why_SourceSink why, Type? from, Where_SourceSink where)
    {
        // Taken before anything moves, because the messages and log entries below still need the
        // old balance and tier.
        var (before, total, tierBefore) = (client.envelopes, client.envelopes + value, Tier);
        // Counts every envelope gained, including those about to become tiers. It is not sent by
        // itself, since both ways out of this method end in Changed.
        AddAchievement("collect_red_envelop", value, send: false);
        // Grows by the full value and is not lowered when envelopes are traded for tiers below.
        SetMessage($"[envelopesLeaderBoard {client.envelopesLeaderBoard} -> {client.envelopesLeaderBoard += value}]");
        LogServerManager.LogResource(Source, why, where, Currency_SourceSink.RedEnvelopes, value, $"tier: {Tier}", before, total);

        // Whole tiers only, and no more than are left. If a tier cost 10 and the player stood at
        // 28 of 30 with 35 envelopes, the smaller of 2 and 3 gives 2 tiers and leaves 15. At the
        // last tier the result is 0 and all envelopes stay.
        var tiers = Math.Min(MaxTier - Tier, total / ENVELOPE_UPDATE_TIER);
        (client.envelopes, client.tier) = (total - tiers * ENVELOPE_UPDATE_TIER, Tier + tiers);
        if (tiers == 0)
        {
            Changed($"[{why}|envelopes: {before} => {total}");
            return;
        }

        LogTiers(tiers, $"tier: {Tier}");
        // The whole gain was logged as a Source above, so this Sink covers just the part spent on
        // tiers and carries the balance on from total to what is left.
        LogServerManager.LogResource(Sink, "update_tier", Where_SourceSink.LunarNewYear, Currency_SourceSink.RedEnvelopes, tiers * ENVELOPE_UPDATE_TIER,
            $"tier: {tierBefore} => {Tier}", total, client.envelopes);
        // Envelopes that came from the pass offer have their new tier told at once.
        TellTierUp(atOnce: from == typeof(Lunar_BattlePass_BuyAdvance_Behaviour));
        Changed($"[{why}| envelopes : {before} => {client.envelopes}| tier: {tierBefore} => {Tier}]");
    }

    /// <summary>
    /// Must run after the tier has been raised, because the old one is worked out backwards: at
    /// tier 7 after gaining 2 it logs 5 to 7.
    /// </summary>
    private void LogTiers(int tiers, string detail) =>
        LogServerManager.LogResource(Source, Why_SourceSink.UnlockTier, Where_SourceSink.LunarNewYear, Currency_SourceSink.Tier, tiers, detail, Tier - tiers,
            Tier);
}
