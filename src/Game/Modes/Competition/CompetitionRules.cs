/*
 * Runs a timed play and reports its score during the fight and once more at the end. SetUpTopPanel
 * shows the time and starts a coroutine that delays the countdown. OnScore and Report both go
 * through SendScore, which notes when it last sent.
 */
using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>A play of the competition: as many points as the clock allows, told to the server as they come.</summary>
[RulesOf(GameContext.ModeGamePlay.PvpCompetition)]
public sealed class CompetitionRules : ModeRules
{
    private const float SecondsToClock = 2, SecondsBetweenScores = 1.5f;

    /// <summary>
    /// The lowest value lets the very first score through at once.
    /// </summary>
    private double _toldAt = double.MinValue;

    public override string Title => "Competition";

    public override ReloadPopupEnum WayHome => ReloadPopupEnum.PvpCompetiton;

    public override Why_SourceSink Reason => Why_SourceSink.PvpCompetiton;

    public override bool KeepsLoot => false;

    public override void SetUpTopPanel(PanelUITop top)
    {
        top.scoreGroup.Active = true;
        top.timeRemaining = WexoCacheGame.timePlayPvpCompetition;
        top.ShowTimeRemaining();
        _ = top.Run(StartClock(top));
    }

    public override void OnScore(long added)
    {
        // Points between two sends are not lost, since the message carries the total. After a send
        // at 10.0, a score at 11.2 is held back and one at 11.6 sends everything so far.
        if (Time.Now - _toldAt > SecondsBetweenScores) SendScore();
    }

    /// <summary>The last score counts however the play ends.</summary>
    public override void Report(LevelResult result) => SendScore();

    public override IEnumerator Defeat()
    {
        PlayerController.Instance.OrNull()?.PlayerStopShoot();
        return base.Defeat();
    }

    private static IEnumerator StartClock(PanelUITop top)
    {
        while (AllPlayerManager.Ship is { aircraftIsStopMove: true }) yield return null;
        // Reached once the ship may move, or at once if there is none.
        yield return Wait.Seconds(SecondsToClock);
        yield return top.StartCountdownPvpCompetition();
    }

    private void SendScore()
    {
        _toldAt = Time.Now;
        new CSPvpCompetitionUpdateScore { score = Loot.Score }.Send(false);
    }
}

/// <summary>The score of the play going on.</summary>
public sealed class CSPvpCompetitionUpdateScore : CSMessage
{
    public long score;

    public override string GetEvent() => Net.Events.PVP_COMPETITION_UPDATE_SCORE;
}
