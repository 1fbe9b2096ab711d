/*
 * Flies the next campaign level, the seasonal events, the duck race and a week in a clan, each
 * from the home screen and each ending in a line that reports it. The campaign and the seasons
 * leave the fight to the player's own methods and only pass on the report. The two races begin
 * with BeginRace and then part: Ducks plays to the end and claims a prize, Drift lets the duck
 * fail, pays for a revival and gives up. Glory moves the clock from Tuesday to Saturday between
 * its steps, so their order matters.
 */
using DuckRace;
using Simple;

namespace Quorvel.Game.Modes;

// The live events with fights of their own, and what else is flown from home.
public sealed partial class ModeFlights
{
    /// <summary>
    /// In seconds of the race's own time, so that a race without an end fails the check and does
    /// not hang.
    /// </summary>
    private const float LongestRace = 600;

    [Flight("campaign")]
    private string NextLevel()
    {
        GoHome();
        var level = CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL);
        return $"{_player.Fly(level)}";
    }

    [Flight("summer")]
    private string Summer() => Season<WrapperSummer>();

    [Flight("halloween")]
    private string Halloween() => Season<WrapperHalloween>();

    [Flight("christmas")]
    private string Christmas() => Season<WrapperChristmas>();

    [Flight("lunar")]
    private string Lunar() => Season<WrapperLNY>();

    [Flight("thanksgiving")]
    private string Thanksgiving()
    {
        GoHome();
        // No feast comes back when there is no ticket, and that is an error here, as the flight
        // would have tested nothing.
        var (_, report, cards) = _player.FlyFeast() ?? throw new InvalidOperationException("There is no ticket for a fight");
        return $"{report}, {cards} cards";
    }

    /// <summary>
    /// Only the event's type differs between the seasons. An event that the server has not told of
    /// throws with the type's name, so the report shows which one is missing.
    /// </summary>
    private string Season<T>() where T : SeasonEvent
    {
        GoHome();
        return $"{_player.FlySeason(Center.Instance.Get<T>() ?? throw new InvalidOperationException($"The server told of no {typeof(T).Name}"))}";
    }

    /// <summary>The built-in racer steers, the player spends the stars, takes the first prize, and lets the first race be his last.</summary>
    [Flight("ducks")]
    private string Ducks()
    {
        var race = BeginRace();
        var pilot = race.Object.GetOrAdd<DuckPilot>();
        // Each turn waits one second longer than TIME_ITEM_STAR for the end, and spends a star
        // only when that wait runs out. The time must be above 0 as well, so a race that has not
        // started moving is not taken for a finished one.
        while (race.TimeGame < LongestRace && !hand.WaitUntil(() => race.IsHalted && race.TimeGame > 0, ConstDuckRace.Get(ConstDuckRace.TIME_ITEM_STAR) + 1))
            if (race.NumStar > 0) hand.Press(GameKey.Up);
        Expect(race.IsHalted, "The race never ended");
        // Kept now, because the race goes back to NotStart below and the report still needs its
        // figures.
        var (seconds, score) = (race.TimeGame, race.Score);
        Expect(score > 0, $"The race brought no point in {seconds:0} s");
        // The steering is switched off before the player begins to press buttons.
        pilot.Enabled = false;
        _player.PressUntil(() => race.gameState == GameState.NotStart && Glance.Top is PopupInGame, "The river never came to rest",
            nameof(PopupDuckRaceRevival.OnClickCancel));
        // The condition does the pressing too: on each try it uses the first prize on show, until
        // a stage lists prize 1 as claimed.
        Expect(hand.WaitUntil(() => new Glance().Controls.Find(control => control.Widget.Object.Get<TabPlayItem>() != null) is { } prize && hand.Use(prize)
            && WrapperDuckRace.Running!.StageScore.Any(claimed => claimed.Contains(1)), LongestWay), "The race paid nothing");
        Return<PopupHome>();
        return $"{score:0} points in {seconds:0} s";
    }

    /// <summary>He joins a clan of others and asks it for cards; at the weekend those are there, he takes his share of its glory, and leaves it.</summary>
    [Flight("glory")]
    private string Glory()
    {
        SleepUntil(DayOfWeek.Tuesday);
        GoHome();
        if (CachePvp.Name.Length == 0) CachePvp.Name = "Alone";
        GoToClan(() => CachePvp.clanInfo != null, "No clan has taken him", nameof(ClanSheet.Join), nameof(JoinableClanRow.bJoin),
            nameof(StartTeamPopup.SearchTeam));
        // The name is kept for the report, since clanInfo is null once he has left.
        var clan = CachePvp.clanInfo!.name;
        GoToClan(() => Scenes.Find<MyAidRequestItem>() is { InPlay: true }, "No cards could be asked for", nameof(PopupSelectCardType.OnClickBtnConfirm),
            nameof(AidTeamPopup.OpenPopupSelectCard), nameof(LobbyTeamPopup.OpenAidCenter));
        // Four days after the Tuesday above, which gives the others time to send the cards.
        SleepUntil(DayOfWeek.Saturday);
        _player.PressUntil(() => Glance.Top is PopupReceiveRequest, "Nobody told of the clan's cards", nameof(TabNavigator.OnClickBtnHome));
        GoHome();
        // Read at home after the cards have been received, so that only the chest can account for
        // the gain.
        var gold = CacheGame.GetTotalCoin();
        GoToClan(() => CacheGame.GetTotalCoin() > gold, "The glory was never paid", nameof(PopupGloryChest.bClaim), nameof(LobbyTeamPopup.OpenQuest));
        var paid = CacheGame.GetTotalCoin() - gold;
        GoHome();
        GoToClan(() => CachePvp.clanInfo == null, "He never left", nameof(MemberSettingTeamPopup.Confirm), nameof(SaveSettingTeamPopup.Quit),
            nameof(TeamHeadQuaterInfo.Expand), nameof(LobbyTeamPopup.OpenHeadQuater));
        return $"{paid} gold for the glory of {clan}";
    }

    /// <summary>
    /// The clan's tab is opened first, as the buttons named by the callers lie behind it. They are
    /// passed from the goal back to the way there.
    /// </summary>
    private void GoToClan(Func<bool> isDone, string otherwise, params string[] buttons)
    {
        HomeWays.Tabs!.ActiveClan();
        _player.PressUntil(isDone, otherwise, buttons);
    }

    /// <summary>Nobody steers. The duck is revived for gems, and given up when it has gone on for a while.</summary>
    [Flight("drift")]
    private string Drift()
    {
        // The race is begun before the gems are counted, so whatever the start may cost is not
        // taken for the price of the revival.
        var (race, gems) = (BeginRace(), CacheGame.GetTotalGem());
        while (!race.IsHalted) Float();
        Expect(hand.WaitUntil(() => PopupStageManager.isTop(typeof(PopupDuckRaceRevival)), LongestWay), "No revival was offered");
        _player.PressUntil(() => race.numRevival > 0, "The duck was never revived", nameof(PopupDuckRaceRevival.OnClickRevivalGem));
        var paid = gems - CacheGame.GetTotalGem();
        // The price alone is not enough: the race must also be running again, or the gems bought
        // nothing.
        Expect(paid > 0 && hand.WaitUntil(() => !race.IsHalted, LongestWay), $"The race never went on for {paid} gems");
        Float();
        // Read before the race is given up, for the report.
        var score = race.Score;
        hand.PressBack();
        _player.PressUntil(() => race.gameState == GameState.NotStart, "The race was never given up", nameof(PopupDuckRacePause.OnClickGiveUp));
        Return<PopupHome>();
        return $"revived for {paid} gems, given up with {score:0} points";
    }

    /// <summary>A star is spent as soon as it is there.</summary>
    private void Float()
    {
        hand.Press(GameKey.Up);
        hand.Wait(1);
    }

    /// <summary>
    /// Two waits, since the river has to be in play before its own play button can be pressed. Both
    /// flights get a race that has left NotStart, which is also the state they wait for at the end.
    /// </summary>
    private MainSceneDuckRace BeginRace()
    {
        GoHome();
        HomeWays.Show(nameof(Popup_Event_DuckRace));
        _player.PressUntil(() => MainSceneDuckRace.Instance is { InPlay: true }, "The river never came", nameof(Popup_Event_DuckRace.OnClickOpen));
        _player.PressUntil(() => MainSceneDuckRace.Race.gameState != GameState.NotStart, "The race never began", nameof(UITabPlayDuckRace.ClickPlay));
        return MainSceneDuckRace.Race;
    }
}
