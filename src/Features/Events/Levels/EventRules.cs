/*
 * Answers, for event levels, what the game asks of a mode: enemy strength, wave plan, drops, top
 * panel and what the end of a level pays. Decide puts the extras into the result, TakeResult
 * claims them, and Settle moves the picked-up count into the loot. Victory and Defeat are
 * coroutines that wait and then open the result. Derived rules adapt this through Resource,
 * CountsResourceOnScreen, SecondsToCheers and EndEventThanksGiving, whose defaults mean no item of
 * its own, no counter and no extras.
 */
using System.Collections;

namespace Quorvel.Game.Events;

/// <summary>The levels of live events. Won, lost or left, they pay what was picked up once; the first two end in the event's result.</summary>
[RulesOf(GameContext.ModeGamePlay.Events)]
public class EventRules : ModeRules
{
    public override string[] PlayMissions => ["play_summer_stage"];

    public override string Title => ScriptLocalization.event_level;

    public override PopupLevelPrepareInfoType? PreparesOn => PopupLevelPrepareInfoType.Event;

    public override ResultPanel Panel => ResultPanel.Event;

    public override ReloadPopupEnum WayHome => PopupHome == null ? ReloadPopupEnum.None : ReloadPopupEnum.Own;

    public override Why_SourceSink Reason => Why_SourceSink.Event;

    public override string Detail => $"{Flight.Event}";

    /// <summary>
    /// Null for everything but the event's own item, so a derived class that overrides Resource
    /// gets its source named without overriding this too.
    /// </summary>
    public override (Why_SourceSink Why, Where_SourceSink Where, string Detail)? SourceOf(ItemTypeEnum item) =>
        item == Resource ? (Why_SourceSink.Event_InGame, Where_SourceSink.Event, "") : null;

    /// <summary>What one of the event's own pick-ups is.</summary>
    protected virtual ItemTypeEnum Resource => ItemTypeEnum.None;

    protected virtual bool CountsResourceOnScreen => false;

    /// <summary>The ship flies on for so long before it leaves.</summary>
    protected virtual float SecondsToCheers => 2;

    public override EnemyDamageRule Hits => new(GameContext.CoeffEventByDifficult(GameContext.difficultModeEnum), ReadsEventRows: false);

    public override EnemyDrops Drops => EnemyDrops.Usual | EnemyDrops.EventItems;

    public override bool HasEventRows => true;

    public override bool NamesEventWaves => true;

    public override bool TakesChosenBoosts => false;

    public override bool TakesHealthBooster => false;

    public override bool OffersBoosters => true;

    /// <summary>What an event's enemies are worth follows their health.</summary>
    public override void Arm(BaseEnemy enemy, DataEnemyNewSheetSource row)
    {
        base.Arm(enemy, row);
        // Hits reads the same coefficient, so a change to CoeffEventByDifficult reaches both what
        // enemies are armed with and their damage rule.
        var strength = GameContext.CoeffEventByDifficult(GameContext.difficultModeEnum);
        enemy.Strengthen(strength, strength);
    }

    public override void PlanWaves(WaveCacheManager feeder) => feeder.OneLevelAWave(feeder.MAX_INIT_WAVE, wave => WaveCacheManager.RowOf(wave).coeff_Event);

    /// <summary>
    /// An event for which IEventLevels has no entry flies at strength 1.
    /// </summary>
    public override float StrengthOf(WaveCacheManager feeder) => IEventLevels.Of(Flight.Event)?.StrengthOfWaves ?? 1;

    public override void TakeEventItems(int count) => Loot.TakeEventItems(count);

    public override void SetUpTopPanel(PanelUITop top)
    {
        top.eventGroup.Active = CountsResourceOnScreen;
        // Needs a child named "icon", and a Resource that is overridden along with
        // CountsResourceOnScreen, as the sprite's name is made from its number.
        if (CountsResourceOnScreen) top.eventGroup.Child("icon")!.Need<Picture>().Sprite = QuorvelMail.GetSpriteName((int)Resource, 1);
        // At least 1, even for a session that counts no waves.
        top.changeTextWaveInGame.maxWave = Math.Max(1, Session.WaveCount);
        top.changeTextWaveInGame.OnNextWaveEvent(0);
        top.ShowWaves(Session, top.changeTextWaveInGame.OnNextWaveEvent);
    }

    public override void Quit() => GoHome();

    /// <summary>
    /// Replaces the Extras the result came with instead of adding to them. Whatever is not a win is
    /// passed on as GameOver.
    /// </summary>
    public override LevelResult Decide(LevelResult result) =>
        result with { Extras = [.. EndEventThanksGiving(result.IsWon ? GameStateType.Victory : GameStateType.GameOver)] };

    public override void TakeResult(LevelResult result)
    {
        // Extras are claimed for lost levels too; only the unlocking below depends on a win.
        _ = new BaseCollector().Claim(result.Extras, typeof(MainScene), Where_SourceSink.Event, Why_SourceSink.Event_InGame);
        if (result.IsWon) IEventLevels.Of(Flight.Event)?.UnlockLevel();
    }

    /// <summary>Also those that were picked up after the last enemy.</summary>
    public override void Settle()
    {
        if (Resource != ItemTypeEnum.None) Loot.Add(Resource, Loot.EventResources);
        // Cleared after the adding, so a second call adds zero. With no Resource the count is
        // dropped unpaid.
        Loot.EventResources = 0;
    }

    public override IEnumerator Victory()
    {
        yield return Cheer();
        // A win opens its result by the same call as a defeat, but only once the fly-off is over.
        Session.ShowLosePopup();
    }

    public override IEnumerator Defeat()
    {
        yield return Wait.RealSeconds(0.5f);
        Session.ShowLosePopup();
    }

    /// <summary>
    /// Both parts add up to SecondsOfVictory, so an override of SecondsToCheers shifts the split,
    /// not the total. It must not exceed SecondsOfVictory, or the second part turns negative.
    /// </summary>
    protected IEnumerator Cheer() => FlyOff(SecondsToCheers, SecondsOfVictory - SecondsToCheers);

    /// <summary>What the level's end itself pays, in any event.</summary>
    protected virtual IEnumerable<IReward> EndEventThanksGiving(GameStateType state) => [];
}
