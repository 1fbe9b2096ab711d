/*
 * Ties a Halloween level to its event, from the mission it counts for to the brooms it adds to the
 * presents. LevelEventHalloween links the two classes: the rules name it as the way home, and
 * HalloweenWayBack answers to that kind alone.
 */
using Simple;

namespace Quorvel.Game.Events;

/// <summary>Halloween's levels pay in brooms.</summary>
[RulesOf(GameContext.ModeGamePlay.Events, nameof(TypeEvent.Halloween))]
public sealed class HalloweenRules : EventRules
{
    public override string EventMission => "play_halloween_stage";

    public override string Title => ScriptLocalization.event_name_halloween;

    public override string Mascot => "UI5_Event_HLW21_Icon_Broom";

    public override ReloadPopupEnum WayHome => ReloadPopupEnum.LevelEventHalloween;

    /// <summary>
    /// Six looted brooms become one more present of 6 after the base ones; with none looted the
    /// base list goes out unchanged, without an empty present.
    /// </summary>
    public override IEnumerable<IReward> Presents(LevelResult result) =>
        Loot[Resource] > 0 ? base.Presents(result).Append(new RewardInfo(Resource, Loot[Resource])) : base.Presents(result);

    protected override ItemTypeEnum Resource => ItemTypeEnum.ItemBroom;

    protected override bool CountsResourceOnScreen => true;
}

/// <summary>Back from a level, Halloween opens again only if it has not ended meanwhile.</summary>
public sealed class HalloweenWayBack : IWayBack
{
    public bool Reopen(ReloadPopupEnum kind, HomeUIManager home) =>
        kind == ReloadPopupEnum.LevelEventHalloween && Center.Instance.Get<WrapperHalloween>() is not { Available: true };
}
