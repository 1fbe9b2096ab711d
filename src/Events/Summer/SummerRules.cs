/*
 * Gives the shared event code what is particular to summer's levels, with clams as the resource,
 * and decides on the way home whether the season is gone.
 */
using Simple;

namespace Quorvel.Game.Events;

/// <summary>Summer's levels pay in clams.</summary>
[RulesOf(GameContext.ModeGamePlay.Events, nameof(TypeEvent.Summer))]
public sealed class SummerRules : EventRules
{
    public override string EventMission => "play_summer_stage";

    public override string Title => ScriptLocalization.title_summer_holiday;

    public override string Mascot => "summer_swimmer";

    public override ReloadPopupEnum WayHome => ReloadPopupEnum.LevelEventSummer;

    /// <summary>
    /// Null for any item but the clam leaves other items without a source from here.
    /// </summary>
    public override (Why_SourceSink Why, Where_SourceSink Where, string Detail)? SourceOf(ItemTypeEnum item) =>
        item == Resource ? (Why_SourceSink.Event_InGame, Where_SourceSink.InGame, "") : null;

    protected override ItemTypeEnum Resource => ItemTypeEnum.SummerClam;

    protected override bool CountsResourceOnScreen => true;
}

/// <summary>Back from a level, the summer opens again only if it has not ended meanwhile.</summary>
public sealed class SummerWayBack : IWayBack
{
    /// <summary>
    /// True needs both summer's own kind and a season that is missing or no longer available; other
    /// kinds give false.
    /// </summary>
    public bool Reopen(ReloadPopupEnum kind, HomeUIManager home) =>
        kind == ReloadPopupEnum.LevelEventSummer && Center.Instance.Get<WrapperSummer>() is not { Available: true };
}
