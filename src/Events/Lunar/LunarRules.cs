/*
 * Adapts the winter rules to the lunar levels by overriding their mission key, texts, way home and
 * resource, and by naming the source under which tickets are logged.
 */
namespace Quorvel.Game.Events;

/// <summary>The lunar levels pay in tickets.</summary>
[RulesOf(GameContext.ModeGamePlay.Events, nameof(TypeEvent.Lunar))]
public sealed class LunarRules : WinterRules
{
    public override string EventMission => "play_lunar_level";

    public override string Title => ScriptLocalization.lunar_tale;

    public override string Mascot => "UI5_item_red_envelope";

    public override ReloadPopupEnum WayHome => ReloadPopupEnum.LevelEventLunar;

    /// <summary>
    /// Null for items other than the ticket. A won session counts as the end of the game; no
    /// session, no result yet or a loss counts as a boss kill with the level.
    /// </summary>
    public override (Why_SourceSink Why, Where_SourceSink Where, string Detail)? SourceOf(ItemTypeEnum item) =>
        item != Resource ? null : Session?.Result is { IsWon: true } ? (Why_SourceSink.Event_InGame, Where_SourceSink.EndGame, "")
            : (Why_SourceSink.KillBoss, Where_SourceSink.LunarNewYear, $"Level {IEventLevels.Of(TypeEvent.Lunar)?.levelPlay}");

    protected override ItemTypeEnum Resource => ItemTypeEnum.LunarTicket;
}
