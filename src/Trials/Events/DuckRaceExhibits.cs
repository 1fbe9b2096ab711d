/*
 * Shows the duck race's start screen, its popups, or a race that DuckPilot steers. Show turns the
 * name into an action, fills the wrapper with sample progress, loads the race scene, and only then
 * runs the action, since the actions reach for objects of that scene. DuckPilot sits on the race's
 * object and plays by calling the same OnTap in both phases: to pump before the start and to
 * change lanes during the race.
 */
using Simple;

namespace DuckRace;

/// <summary>DuckRace is the start screen, DuckRace-Easy (Medium, Hard) a race that steers itself; the race's popups answer to their names.</summary>
public sealed class DuckRaceExhibits : IExhibitFamily
{
    public bool Show(string name)
    {
        // Nothing runs here; the switch only picks what to do once the scene stands. A word that
        // is no ModeDifficult falls through to null, and the case counts: "Easy" is found, "easy"
        // is not.
        Action? then = name.Split('-') switch
        {
            ["DuckRace"] => () => { },
            ["DuckRace", var word] when Enum.TryParse<ModeDifficult>(word, out var difficult) => () => DuckPilot.Race(difficult),
            [nameof(PopupDuckRaceBuy)] => () => DuckRaceUIManager.Popup<PopupDuckRaceBuy>().ShowPopup(),
            [nameof(Popup_Event_DuckRace_Mission)] => () => DuckRaceUIManager.Popup<Popup_Event_DuckRace_Mission>().ShowPopup(),
            [nameof(PopupDuckRaceRevival)] => () => Messages.Send(RaceNews.PrepareOver),
            [nameof(Popup_Event_DuckRace_Leaderboard)] => ShowBoard,
            [nameof(PopupDuckRacePause)] => PauseRace,
            [nameof(PopupDuckRaceLose)] => () => DuckRaceUIManager.Popup<PopupDuckRaceLose>().SetScore(3480).ShowPopup(),
            _ => null,
        };
        if (then == null) return false;

        var wrapper = Center.Instance.GetOrCreate<WrapperDuckRace>()!;
        // The stage lists are sized from the sheets, so they fit however many milestones and
        // missions those hold.
        var (milestones, missions) = (ScoreDuckRaceSheetSource.GetDictionary().Count, DuckRace_Mission_Generator.GetSourceFromSheet().Count);
        wrapper.Initialize(new()
        {
            forceUpdate = true, remainTimeEnd = 5 * TimeServer.SecondsPerDay, score = [3100, 0, 0], scoreDay = new int[3], numberItem = [2, 1, 1],
            stageRwEasy = new int[milestones], stageRwNormal = new int[milestones], stageRwHard = new int[milestones], stageMission = new int[missions],
            progressMission = new int[missions], isNewDay = true,
        });
        wrapper.UpdateScoreDay(2400, (int)ModeDifficult.Easy);
        wrapper.UpdateChestRace((int)ModeDifficult.Easy, 0);
        // This chain has to outlast a scene load, so it is begun with StartLasting and not with
        // Start as in PauseRace.
        Chain.StartLasting().Play(AtTheRiver(then));
        return true;
    }

    private static void PauseRace()
    {
        DuckPilot.Race(ModeDifficult.Easy);
        // Race only sends the signal for the tapping phase, so the pause popup waits until the
        // race is truly being played.
        Chain.Start().Play(Racing()).Call(() => DuckRaceUIManager.Popup<PopupDuckRacePause>().ShowPopup());
    }

    private static System.Collections.IEnumerator Racing()
    {
        yield return Wait.Until(() => MainSceneDuckRace.Race.gameState == GameState.Playing);
    }

    private static void ShowBoard()
    {
        const LeaderboardType Day = LeaderboardType.duck_race_easy_day;
        var board = DuckRaceUIManager.Popup<Popup_Event_DuckRace_Leaderboard>();
        board.SetTypeLeaderboard((int)Day, WrapperDuckRace.GetTag("end_in")).ShowPopup();
        // The rows are sent 0.4 seconds after the board is shown, for the same leaderboard type
        // that the board was set to.
        board.Delay(0.4f, () => LeaderboardExhibits.Filled(new SCDuckRaceLeaderboard(), Day).OnData(), Clock.Real);
    }

    private static System.Collections.IEnumerator AtTheRiver(Action then)
    {
        yield return Scenes.Load(MainSceneDuckRace.SceneName);
        // One more frame after loading, before the action reaches into the new scene.
        yield return null;
        then();
    }
}

/// <summary>A simple racer: pumps, keeps to the lane whose next obstacle is further off, and fetches items.</summary>
public sealed class DuckPilot : Behaviour
{
    private const float SecondsAhead = 0.55f, SecondsPerPump = 0.25f, Clearance = 1.1f;

    private PlayerDuckMove _duck = null!;
    private float _pump;

    public static void Race(ModeDifficult difficult)
    {
        // GetOrAdd keeps it to one pilot when a race is started again on the same object.
        MainSceneDuckRace.Race.Object.GetOrAdd<DuckPilot>();
        Messages.Send(RaceNews.TapTime, difficult);
    }

    /// <summary>
    /// Looked up once, so the duck must be in the scene by the time the pilot is added.
    /// </summary>
    protected override void OnWake() => _duck = Scenes.Find<PlayerDuckMove>()!;

    protected override void OnUpdate()
    {
        var race = MainSceneDuckRace.Race;
        // The time is added up only while the state is TapTime, because && stops before it
        // otherwise. It comes to about four taps a second.
        if (race.gameState == GameState.TapTime && (_pump += Time.Delta) > SecondsPerPump)
        {
            _pump = 0;
            race.OnTap();
        }

        if (race.gameState != GameState.Playing) return;

        var (here, there) = (SecondsToHit(_duck.Side), SecondsToHit(-_duck.Side));
        // In danger, with less than 0.55 seconds to go, the duck crosses only if the other lane
        // gives more time: 0.4 here and 0.9 there taps, 0.4 and 0.3 stays. Out of danger it
        // crosses only for an item, and only into a lane that is clear for longer than that.
        if (here < SecondsAhead ? there > here : there > SecondsAhead && IsItemAcross()) race.OnTap();
    }

    /// <summary>
    /// The product is negative when the item lies on the other side from the duck. Only items less
    /// than three units ahead count.
    /// </summary>
    private bool IsItemAcross() => SpawnItem.ListObjAlive.Exists(item =>
        item.Object.LocalPosition.X * _duck.Side < 0 && item.Object.LocalPosition.Y - _duck.Object.LocalPosition.Y is > 0 and < 3);

    /// <summary>
    /// Distance less the clearance, over the speed at which the two close in: an enemy 5.1 units
    /// ahead at 6 + 2 a second gives 0.5 seconds. Enemies just behind, within the clearance, still
    /// count and give a negative time, which keeps the duck from crossing into them. The appended
    /// MaxValue stands for an empty lane and keeps Min from failing on an empty list.
    /// </summary>
    private float SecondsToHit(int side) => SpawnEnemy.ListObjAlive
        .Where(enemy => enemy.Object.LocalPosition.X * side > 0 && enemy.Object.LocalPosition.Y > _duck.Object.LocalPosition.Y - Clearance)
        .Select(enemy => (enemy.Object.LocalPosition.Y - _duck.Object.LocalPosition.Y - Clearance) / (BGDuckRaceWrapper.Instance!.SpeedBG
            + enemy.speedMoveDown))
        .Append(float.MaxValue).Min();
}
