namespace Quorvel.Game.Flow;

/// <summary>Hears of every level while it stands in the context: missions, events, passes, offers.</summary>
public interface ILevelListener
{
    void OnLevelStart(LevelNotice level) { }

    /// <summary>Once a level, however it ended, when its loot is complete and banked.</summary>
    void OnLevelEnd(LevelNotice level) { }

    /// <summary>The player leaves the win or lose popup: the moment for an offer.</summary>
    void OnResultShown(LevelNotice level) { }
}

/// <summary>A level as its listeners are told of it.</summary>
/// <param name="Result">None at the start.</param>
public sealed record LevelNotice(GameContext.ModeGamePlay Mode, TypeEvent Event, LevelResult? Result, BattleLoot Loot)
{
    public bool IsCampaign => ModeRules.Of(Mode).IsCampaign;

    /// <summary>A listener that fails keeps the notice from nobody else.</summary>
    public void Tell(Action<ILevelListener, LevelNotice> tell)
    {
        foreach (var listener in Simple.Center.Instance.All<ILevelListener>().Distinct())
            try { tell(listener, this); }
            catch (Exception e) { Log.Error(e, $"{listener.GetType().Name} at a level's notice"); }
    }
}
