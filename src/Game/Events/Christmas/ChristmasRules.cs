using System.Collections;

namespace Quorvel.Game.Events;

/// <summary>A winter level that is won ends in its event's own popup, which shows what the flight has brought in.</summary>
public abstract class WinterRules : EventRules
{
    /// <summary>Everything here is the player's already.</summary>
    protected virtual IEnumerable<object> Finds => Loot.Things.Concat(Loot.Amounts.Where(find => find.Value > 0).Select(find => new RewardInfo(find.Key, find.Value)));

    public override IEnumerator Victory()
    {
        yield return Cheer();
        Session.ShowEventPopup()?.SetClaimReward([.. Finds], Where_SourceSink.EndGame, Why_SourceSink.Event_InGame, claim: false);
    }
}

/// <summary>Each Christmas level has somebody to rescue, who may leave a sock.</summary>
[RulesOf(GameContext.ModeGamePlay.Events, TypeEvent.Christmas)]
public sealed class ChristmasRules : WinterRules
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

    public override void OnStart() => CacheGame.Event.shockType = TypeGiftEvent.None;

    protected override IEnumerable<object> Finds =>
        CacheGame.Event.shockType is var sock and not TypeGiftEvent.None ? base.Finds.Append(new RewardInfo(ItemTypeEnum.NormalSock + (int)sock, 1)) : base.Finds;
}
