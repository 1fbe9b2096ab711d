/*
 * Greets the player with a timed welcome panel and, on two days of the war, with a row of rested
 * ships. Greet decides by two flags in CachePvp, which outlive this behaviour, and passes the day
 * on; AircraftResetClanWar turns the chosen ship numbers into icons.
 */
namespace Quorvel.Game.Social;

public sealed partial class DayCollection
{
    private const float SecondsOfWelcome = 2.5f;

    public SceneObject welcome = null!;
    public Label lWelcomeDay = null!, lWelcomeAction = null!;
    public AircraftResetClanWar resetAircraft = null!;

    public void CloseWelcome() => welcome.Active = false;

    /// <summary>Each of the two notices comes once in a run of the game.</summary>
    private void Greet(int day)
    {
        if (!CachePvp.showedWelcomeNewClanWarPhase)
        {
            CachePvp.showedWelcomeNewClanWarPhase = true;
            ShowWelcomeDay(day);
        }
        // On other days the flag stays unset, so an early visit does not use up this notice.
        if (CachePvp.showedAircraftUsedClanWarPhase || day is not (FirstBossDay or LastDay)) return;
        CachePvp.showedAircraftUsedClanWarPhase = true;
        ShowResetAircraft(day);
    }

    private void ShowWelcomeDay(int day)
    {
        welcome.Active = true;
        lWelcomeAction.Text = day switch { 1 => ScriptLocalization.preparation, < LastDay => ScriptLocalization.title_war_day, _ => ScriptLocalization.endgame };
        // Day 1 is preparation, so war days count from the second: day 3 reads as 2, and the first
        // and last day leave the label empty.
        lWelcomeDay.Text = day is > 1 and < LastDay ? $"{ScriptLocalization.day} {day - 1}" : "";
        _ = Delay(SecondsOfWelcome, CloseWelcome, Clock.Real);
    }

    private void ShowResetAircraft(int day)
    {
        var rested = day == LastDay ? info.airCraftUsedPhase2 : info.airCraftUsedPhase1;
        if (info.getRound == 1 && rested is { Count: > 0 }) resetAircraft.SetData(rested);
    }
}

/// <summary>Tells which ships have rested and may fight again.</summary>
public sealed class AircraftResetClanWar : Behaviour
{
    private const int Merged4 = 4, Merged5 = 5;

    public Picture[] groupAircraft = [];
    public Grid? grid;

    /// <summary>Made-up ships for <see cref="TestCount"/>.</summary>
    public int testcount = 3;

    public void SetData(List<int> ships)
    {
        Object.Active = true;
        // Unknown numbers drop out before the cut to the picture count, so they take no picture
        // from a known ship.
        var known = ships.Where(ship => ship is not (Merged4 or Merged5) && Enum.IsDefined((AircraftTypeEnum)ship)).Take(groupAircraft.Length).ToList();
        for (var i = 0; i < groupAircraft.Length; i++)
        {
            groupAircraft[i].Object.Active = i < known.Count;
            if (i < known.Count) groupAircraft[i].Sprite = HangarValue.AircraftIconSpriteName(known[i], CacheGame.GetZizurShipRank(known[i]));
        }
        grid?.Arrange();
    }

    public void Close() => Object.Active = false;

    /// <summary>
    /// Steps over 4 and 5, which SetData would drop: a testcount of 5 gives 1, 2, 3, 6, 7.
    /// </summary>
    public void TestCount() => SetData([.. Enumerable.Range(1, testcount).Select(number => number < Merged4 ? number : number + 2)]);
}
