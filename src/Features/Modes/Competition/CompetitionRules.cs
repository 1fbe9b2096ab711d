using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>A play of the competition: as many points as the clock allows, told to the server as they come.</summary>
[RulesOf(GameContext.ModeGamePlay.PvpCompetition)]
public sealed class CompetitionRules : ModeRules
{
    private const float SecondsToClock = 2, SecondsBetweenScores = 1.5f;

    public override string Title => ScriptLocalization.hub_competition;

    public override string Mascot => "menu_vip";

    public override ReloadPopupEnum WayHome => ReloadPopupEnum.PvpCompetiton;

    public override Why_SourceSink Reason => Why_SourceSink.PvpCompetiton;

    public override bool KeepsLoot => false;

    protected override bool TakesTry => true;

    public override bool CanBeLost => false;

    public override EnemyDrops Drops => EnemyDrops.Items | EnemyDrops.Bullets;

    public override bool TakesChosenBoosts => false;

    public override bool ShowsStart => false;

    public override bool OffersBoosters => true;

    public override HangarPage.OpenFrom? HangarFrom => HangarPage.OpenFrom.PvpCompetition;

    public override SlotLook LookOf(HangarType slot) => slot == HangarType.Aircraft ? SlotLook.Entered : SlotLook.Usual;

    public override int? EnteredShip(int squad) => WexoCacheGame.listAircraftUseDataPvpCompetition.ElementAtOrDefault(PlaceOf(squad))?.aircraftType ?? 0;

    public override void EnterShip(int squad, int ship)
    {
        var (entries, place) = (WexoCacheGame.listAircraftUseDataPvpCompetition, PlaceOf(squad));
        while (entries.Count <= place) entries.Add(new AircraftUseData());
        entries[place] = new AircraftUseData { aircraftType = ship, aircraftRank = ship == 0 ? 0 : CacheGame.GetZizurShipRank(ship) };
        Messages.Send(MessageID.ON_UPDATE_AIRCRAFT_USE_COMPETITION);
    }

    /// <summary>All who compete meet the same waves, play by play.</summary>
    public override string? PlanOf(WaveCacheManager feeder) =>
        feeder.isEndless ? null : WexoCacheGame.listDataMapsPvpCompetition.ElementAtOrDefault(Math.Max(0, WexoCacheGame.timeMatchPvpCompetition - 1));

    public override float StrengthOf(WaveCacheManager feeder) => feeder.coeffTournamentLevel;

    public override void SetUpTopPanel(PanelUITop top)
    {
        top.scoreGroup.Active = true;
        top.timeRemaining = WexoCacheGame.timePlayPvpCompetition;
        top.ShowTimeRemaining();
        _ = top.Run(StartClock(top));
    }

    public override void OnScore(long added)
    {
        if (Time.Now - WexoCacheGame.timeSendScorePvpCompetition > SecondsBetweenScores) SendScore();
    }

    /// <summary>The last score counts however the play ends, and waits for a line that is broken.</summary>
    public override void TellScore() => OpenClaims.Ask(new CSPvpCompetitionUpdateScore(Loot.Score), $"{Loot.Score}");

    /// <summary>No result follows, and the board shows no points.</summary>
    public override void Report(LevelResult result) =>
        Notifier.TellOver(typeof(PopupPvpCompetitionBoard), ScriptLocalization.score.Caption() + GameContext.FormatNumber(Loot.Score), clickSuccess: true);

    /// <summary>Back to the board: the play is used up.</summary>
    public override void Quit() => Session.LeaveForHome(WayHome, map: null);

    public override IEnumerator Defeat()
    {
        PlayerController.Instance.OrNull()?.PlayerStopShoot();
        return base.Defeat();
    }

    /// <summary>Each play of the competition enters three ships.</summary>
    private static int PlaceOf(int squad) => WexoCacheGame.indexMatchPvpCompetition * SquadRoster.Squads + squad;

    private static IEnumerator StartClock(PanelUITop top)
    {
        while (AllPlayerManager.Ship is { aircraftIsStopMove: true }) yield return null;
        yield return Wait.Seconds(SecondsToClock);
        yield return top.StartCountdownPvpCompetition();
    }

    private void SendScore()
    {
        WexoCacheGame.timeSendScorePvpCompetition = (float)Time.Now;
        new CSPvpCompetitionUpdateScore(Loot.Score).Send(false);
    }
}
