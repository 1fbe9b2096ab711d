/*
 * Greets the player with the day of the war and then shows which ships have rested. Greet checks a
 * flag for each notice; ShowResetAircraft only lays the ships by in _rested, and CloseWelcome
 * passes them to AircraftResetClanWar once the welcome is gone. So the ships follow the welcome
 * instead of lying over it.
 */
namespace Quorvel.Game.Social;

public sealed partial class DayCollection
{
    private const float SecondsOfWelcome = 2.5f;

    public SceneObject welcome = null!;
    public Label lWelcomeDay = null!, lWelcomeAction = null!;
    public AircraftResetClanWar resetAircraft = null!;

    private List<int> _rested = [];

    public void CloseWelcome()
    {
        welcome.Active = false;
        // While the page is hidden the ships stay in _rested for a later call. A second call after
        // they were shown only hides the welcome.
        if (!Object.ActiveInTree || _rested.Count == 0) return;
        resetAircraft.SetData(_rested);
        // A new list instead of a cleared one: this may be the war record's own list, which must
        // keep its ships.
        _rested = [];
    }

    /// <summary>Each of the two notices comes once in a run of the game, one after the other.</summary>
    private void Greet(int day)
    {
        if (!CachePvp.showedWelcomeNewClanWarPhase)
        {
            CachePvp.showedWelcomeNewClanWarPhase = true;
            ShowWelcomeDay(day);
        }
        // The pattern takes both days together, so the flag holds for either of them.
        if (day is FirstBossDay or LastDay && !CachePvp.showedAircraftUsedClanWarPhase)
        {
            CachePvp.showedAircraftUsedClanWarPhase = true;
            ShowResetAircraft(day);
        }
        // News from the server has stopped the clock of a welcome that still stands.
        _ = Delay(welcome.Active ? SecondsOfWelcome : 0, CloseWelcome, Clock.Real);
    }

    private void ShowWelcomeDay(int day)
    {
        welcome.Active = true;
        // Day 1 is preparation, the days up to LastDay are war days, and from LastDay on it is the
        // end.
        lWelcomeAction.Text = day switch { 1 => ScriptLocalization.preparation, < LastDay => ScriptLocalization.title_war_day,
            _ => ScriptLocalization.endgame };
        // War days are counted from the second day: day 2 reads as 1.
        lWelcomeDay.Text = day is > 1 and < LastDay ? DayText.Of(day - 1) : "";
    }

    private void ShowResetAircraft(int day)
    {
        // LastDay takes the ships of phase 2, the first boss day those of phase 1. In other rounds
        // nothing is laid by.
        if (info.getRound == 1) _rested = (day == LastDay ? info.airCraftUsedPhase2 : info.airCraftUsedPhase1) ?? [];
    }
}

/// <summary>Tells which ships have rested and may fight again.</summary>
public sealed partial class AircraftResetClanWar : Behaviour
{
    private const int Merged4 = 4, Merged5 = 5;

    public AircraftElement[] groupAircraft = [];
    public Grid? grid;

    /// <summary>Made-up ships for <see cref="TestCount"/>.</summary>
    public int testcount = 3;

    public void SetData(List<int> ships)
    {
        Object.Active = true;
        // Merged ships and numbers unknown to the enum take up no slot. With three slots, ships 1,
        // 4 and 2 fill two if 1 and 2 are known, and the third is hidden.
        var known = ships.Where(ship => ship is not (Merged4 or Merged5) && Enum.IsDefined((AircraftTypeEnum)ship)).Take(groupAircraft.Length).ToList();
        for (var i = 0; i < groupAircraft.Length; i++)
        {
            groupAircraft[i].Object.Active = i < known.Count;
            if (i < known.Count)
                groupAircraft[i]
                    .ChangeSpriteStar(known[i], (Rank)CacheGame.GetZizurShipRank(known[i]), CacheGame.GetZizurShipLevel(known[i]), isUnlocked: true);
        }
        grid?.Arrange();
    }

    public void Close() => Object.Active = false;
}
