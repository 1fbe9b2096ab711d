/*
 * Registers eggs and boss tickets as rewards that the Thanksgiving season itself stores. Each kind
 * pairs a grant, which adds to the season's counts, with a display object built from the same
 * amount and data. The data is read as a number: an egg's type, or the level of the boss that a
 * ticket is for.
 */
namespace Quorvel.Game.Events;

/// <summary>Eggs of the Thanksgiving farm.</summary>
public sealed class EggReward : MultipleLevelReward
{
    public override ItemTypeEnum Kind => ItemTypeEnum.Egg;

    public override string prefix_sprite => "UI5_ThanksGiving_ItemEgg";

    public override string main_name => ScriptLocalization.egg;
}

/// <summary>Tickets to one of the five Thanksgiving bosses.</summary>
public sealed class TicketTGReward : MultipleLevelReward
{
    public override ItemTypeEnum Kind => ItemTypeEnum.TicketThanksgiving;

    public override string prefix_sprite => "UI5_ThanksGiving_ItemTicket";

    public override string main_name => ScriptLocalization.ticket;

    /// <summary>
    /// Blanks the first prefix and keeps the others at their places, so an index means the same as
    /// in the base list.
    /// </summary>
    public override string[] list_prefix_name => ["", .. base.list_prefix_name[1..]];
}

/// <summary>Thanksgiving keeps its eggs and tickets itself; until it runs they wait.</summary>
public sealed class ThanksgivingRewards : IRewardKinds
{
    /// <summary>
    /// The two grants pass their numbers in opposite order: AddEgg takes the amount and then the
    /// type, AddTicketBossFight the level and then the amount.
    /// </summary>
    public IEnumerable<RewardKind> Kinds =>
    [
        RewardKind.KeptBy<WrapperThanksgiving2023>(ItemTypeEnum.Egg,
            (feast, grant) => feast.AddEgg(grant.Amount, RewardData.Number(grant.Data), $"{grant.Why}"))
            with
            {
                Sprite = "UI5_ThanksGiving_ItemEgg", NameTerm = "egg", DescriptionTerm = "item_info_event_item",
                Display = (amount, data) => new EggReward { indexLevel = RewardData.Number(data), amount = amount },
            },
        RewardKind.KeptBy<WrapperThanksgiving2023>(ItemTypeEnum.TicketThanksgiving,
            (feast, grant) => feast.AddTicketBossFight(RewardData.Number(grant.Data), grant.Amount, $"{grant.Why}"))
            with
            {
                Sprite = "UI5_ThanksGiving_ItemTicket", NameTerm = "ticket", DescriptionTerm = "shop_ticket_des",
                Display = (amount, data) => new TicketTGReward { indexLevel = RewardData.Number(data), amount = amount },
            },
    ];
}
