using System.Collections;

namespace Quorvel.Game.Events;

/// <summary>A winter level that is won ends in its event's own popup, which shows what the flight has brought in.</summary>
public abstract class WinterRules : EventRules
{
    /// <summary>Everything here is the player's already.</summary>
    protected virtual IEnumerable<IReward> Finds => Loot.GoldAndFinds;

    /// <summary>Said when the level was flown through without what it is flown for.</summary>
    protected virtual string? MissedGoal => null;

    public override IEnumerator Victory()
    {
        yield return Cheer();
        var popup = PopupCompleteEvent.ShowOver(Session);
        if (MissedGoal is { } missed) popup?.TellMissed(missed, ScriptLocalization.msg_rescue_ring);
        popup?.SetClaimReward([.. Finds], Where_SourceSink.EndGame, Why_SourceSink.Event_InGame, claim: false);
    }
}

/// <summary>Each Christmas level has somebody to rescue, who may leave a sock.</summary>
[RulesOf(GameContext.ModeGamePlay.Events, nameof(TypeEvent.Christmas))]
public sealed class ChristmasRules : WinterRules
{
    private int[] _socksBefore = [];

    /// <summary>Somebody was saved, whether or not he left a sock.</summary>
    public bool HasRescued { get; set; }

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

    public override void OnStart() => (CacheGame.Event.shockType, _socksBefore) = (TypeGiftEvent.None, SocksHeld);

    /// <summary>Whoever falls after a rescue sees its sock all the same.</summary>
    public override IEnumerable<IReward> Presents(LevelResult result) => [.. base.Presents(result), .. Socks];

    protected override string? MissedGoal => HasRescued ? null : ScriptLocalization.msg_rescue_missed;

    protected override IEnumerable<IReward> Finds => base.Finds.Concat(Socks);

    private static int[] SocksHeld => [.. Simple.Center.Instance.Get<WrapperChristmas>()?.client.socks ?? []];

    /// <summary>Those of this level, of which there may be two. They were kept as they were picked up.</summary>
    private IEnumerable<RewardInfo> Socks => CacheGame.Event.shockType == TypeGiftEvent.None ? []
        : SocksHeld.Zip(_socksBefore, (now, before) => now - before).Select((found, sock) => new RewardInfo(ItemTypeEnum.NormalSock + sock, found))
            .Where(found => found.ra > 0);
}
