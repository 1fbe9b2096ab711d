namespace Quorvel.Game.Events;

/// <summary>Each Christmas level has somebody to rescue, and a victory keeps the sock that was found.</summary>
[RulesOf(GameContext.ModeGamePlay.Events, TypeEvent.Christmas)]
public sealed class ChristmasRules : EventRules
{
    /// <summary>Who is to be rescued in the chosen level.</summary>
    public static (string Term, string Picture) Rescued => IEventLevels.Of(TypeEvent.Christmas)?.levelPlay switch
    {
        7 => ("msg_Rescue_SantaClause", "SantaClause_Happy_00"),
        6 => ("msg_Rescue_GiftBag", "GiftBag_Happy_00"),
        5 => ("msg_Rescue_Rickshaw", "rickshaw_Happy_00"),
        _ => ("msg_Rescue_Reindeer", "reindeer_Happy_00"),
    };

    public override string EventMission => "play_christmas_level";

    public override string Title => ScriptLocalization.title_christmas;

    public override string Mascot => Rescued.Picture;

    public override ReloadPopupEnum WayHome => ReloadPopupEnum.LevelEventChristmas;

    protected override IEnumerable<object> EndEventThanksGiving(GameStateType state)
    {
        var sock = CacheGame.Event.shockType;
        CacheGame.Event.shockType = TypeGiftEvent.None;
        return state == GameStateType.Victory && sock != TypeGiftEvent.None ? [new RewardInfo(ItemTypeEnum.NormalSock + (int)sock, 1)] : [];
    }
}
