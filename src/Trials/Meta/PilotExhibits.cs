/*
 * Shows the pilots' screens, one small exhibit for each. PilotsExhibit holds what they share:
 * Furnish writes a crew on top of the hangar's sample save, Furnished does so and then fetches a
 * popup, and Feed puts pilots into a machine before showing it. Exhibits that use plain Popup
 * leave the save as it is, because they show fixed pilots or none. All of this writes to the
 * player's save.
 */
using Simple;

namespace Quorvel.Game.Meta;

/// <summary>A screen of the pilots for a player who has many of them. There is no server, so nothing can be paid.</summary>
public abstract class PilotsExhibit : RewardPopupExhibit
{
    /// <summary>
    /// The order counts: the seats given in Furnish are 0 and 1, meant for the first two here. Ids
    /// run from 1 to 20 without a repeat, and EvolvePilotExhibit looks for 7.
    /// </summary>
    private static readonly (int Id, int Star, int Level)[] Crew =
    [
        (3, 8, 64), (6, 8, 41), (9, 5, 12), (15, 5, 0), (18, 5, 0), (2, 6, 33), (7, 4, 8), (10, 4, 0), (14, 4, 0), (17, 4, 0),
        (1, 4, 40), (4, 3, 5), (5, 3, 0), (8, 3, 0), (11, 3, 0), (12, 3, 0), (13, 3, 0), (16, 3, 0), (19, 3, 0), (20, 3, 0),
    ];

    protected static int[] TenDrawn => [4, 7, 12, 1, 15, 19, 8, 17, 13, 20];

    /// <summary>Writes all twenty into the save, and seats the first two.</summary>
    public static void Furnish()
    {
        // Must come first, because it writes squads 0 and 1 anew; the seats are added to those
        // squads below and would be lost if it ran later.
        HangarExhibits.Furnish();
        // The second level is a quarter of the first, rounded down, and each experience is looked
        // up for its own level. Pilot 3 at level 64 has 16 for the second and 16 * 64 = 1024 above
        // the sheet's expT1.
        foreach (var (id, star, level) in Crew)
            QuibCacheGame.AddPilotToList(new PilotData(id, star, level, level / 4, LevelPilotSheetSource.Get(level).expT1 + 16 * level,
                LevelPilotSheetSource.Get(level / 4).expT2, 9));
        QuibCacheGame.SetStringListPilot();
        QuibCacheGame.SetTotalExp(8_450);
        for (var squad = 0; squad < 2; squad++) CacheGame.SetSquadData(squad, CacheGame.GetSquadData(squad) with { PilotIndex = squad });
        Center.Instance.GetOrCreate<WrapperRecruitPilot>()!.Initialize(new() { timeSpinBasic = 12, timeSpinAdvance = 37 },
            new() { pilotAdvance = [9, 18, 14], isNewWeek = true, timeEventAdvanceEnd = 300_000, timeNextFree = 300_000 });
    }

    protected static T Furnished<T>() where T : class, IPopup
    {
        Furnish();
        return Popup<T>();
    }

    /// <summary>
    /// The cells are touched before the popup is shown, so it opens with the pilots already put in.
    /// With fewer cells than asked for, it takes those there are.
    /// </summary>
    protected static void Feed<T>(T machine, int pilots) where T : PilotMaterialPopup<T>
    {
        foreach (var cell in machine.inventory.Items.Take(pilots)) machine.OnTouchItem(cell);
        machine.ShowPopup();
    }
}

/// <summary>The end of the pilots' lesson; its pages turn by themselves.</summary>
public sealed class PanelTutorialControlExhibit : PilotsExhibit, IExhibit
{
    private const float SecondsToRead = 3;

    public void Show()
    {
        var pilots = Furnished<PopupPilot>().SetData(0, null, 1);
        pilots.ShowPopup();
        pilots.panelTutorial.Active = true;
        // Runs on the real clock, so the pages go on turning even if game time stands still.
        _ = pilots.Repeat(SecondsToRead, pilots.panelTutorial.Need<PanelTutorialControl>().OnSkip, clock: Clock.Real);
    }
}

public sealed class PopupPilotExhibit : PilotsExhibit, IExhibit
{
    public void Show() => Furnished<PopupPilot>().SetData(0, null, 1).ShowPopup();
}

/// <summary>The same before the first recruit.</summary>
public sealed class NoPilotsExhibit : PilotsExhibit, IExhibit
{
    /// <summary>
    /// Skips Furnish, so it shows no pilots as long as the save has none.
    /// </summary>
    public void Show() => Popup<PopupPilot>().SetData(0, null, 1).ShowPopup();
}

public sealed class PilotSeatExhibit : PilotsExhibit, IExhibit
{
    public void Show() => Furnished<PopupSquad>().SetData(PopupSquad.OpenFrom.Home, 0, SquadRoster.Squads).SetAircraftLogic().ShowPopup();
}

/// <summary>A level with a pilot in the seat; the first booster comes after a quarter of a minute.</summary>
public sealed class PilotInFlightExhibit : PilotsExhibit, IExhibit
{
    public void Show()
    {
        // The seats are written before the level starts, as the flight takes its squad from the
        // save.
        Furnish();
        _ = new SessionExhibits().Show("Flight60");
    }
}

/// <summary>A pilot's cell with each mark that it can bear.</summary>
public sealed class PilotCellsExhibit : IExhibit
{
    private const int Columns = 3, Pitch = 170;

    public void Show()
    {
        var canvas = new SceneObject("cells").Add<Canvas>();
        // Each function adds one mark to a cell; the first adds none, for comparison.
        Func<ItemInterface, ItemInterface>[] marks =
        [
            cell => cell, cell => cell.SetSquad(2), cell => cell.ActiveCountdown(true).SetCountdown(1, 5, 9),
            cell => cell.SetLock(true), cell => cell.SetBanned(), cell => cell.SetRepairing(true),
        ];
        foreach (var (i, mark) in marks.Index())
        {
            var cell = Templates.Spawn("ItemCell", canvas.Object).Need<ItemInterface>();
            // Three columns in two rows around the middle: cell 4 lies at x = 0 and y = (0.5 - 1)
            // * 170 = -85. The row comes from a whole-number division.
            cell.Object.LocalPosition = new Vector2(i % Columns - 1, 0.5f - i / Columns) * Pitch;
            // Adds pilots 1 to 6 to the save, since a cell loads from a pilot's data.
            cell.LoadUI(QuibCacheGame.AddPilotNewById(i + 1)!);
            mark(cell.SetLevel(5 * i));
        }
    }
}

public sealed class BuyEXPPilotExhibit : PilotsExhibit, IExhibit
{
    public void Show() => Furnished<PopupBuyEXPPilot>().ShowPopup();
}

public sealed class EvolvePilotExhibit : PilotsExhibit, IExhibit
{
    public void Show() => Feed(Furnished<PopupEvolvePilot>().SetData(QuibCacheGame.Pilots.First(pilot => pilot.id == 7), null, emptiesSlots: true), 1);
}

public sealed class FoundryPilotExhibit : PilotsExhibit, IExhibit
{
    public void Show() => Feed(Furnished<PopupFoundryPilot>().SetData(1, null), 3);
}

public sealed class RecruitPilotExhibit : PilotsExhibit, IExhibit
{
    public void Show() => Furnished<PopupRecruitPilot>().ShowPopup();
}

public sealed class RecruitRateExhibit : PilotsExhibit, IExhibit
{
    public void Show() => Popup<PopupRecruitRate>().ShowPopup();
}

public sealed class PickMePilotExhibit : PilotsExhibit, IExhibit
{
    public void Show() => Popup<PopupPickMePilot>().SetData(TenDrawn).ShowPopup();
}

public sealed class ReceivePilotExhibit : PilotsExhibit, IExhibit
{
    /// <summary>
    /// The first of the ten gives way to Amelia, so the count stays at ten.
    /// </summary>
    public void Show() => Popup<PopupReceivePilot>().SetData([(int)PilotTypeEnum.Amelia, .. TenDrawn[1..]], null).ShowPopup();
}
