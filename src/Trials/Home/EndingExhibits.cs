namespace Quorvel.Game.Flow;

/// <summary>How a fight ends in a mode: "gallery Won-BossAssault", "gallery Lost-EndLess", or "Won-Lunar" for an event's.</summary>
public sealed class EndingExhibits : IExhibitFamily
{
    public bool Show(string name)
    {
        if (name.Split('-') is not [("Won" or "Lost") and var end, var mode]) return false;
        if (TypeEvent.TryParse(mode, out TypeEvent typeEvent)) Flight.Choose(Flight.In(typeEvent));
        else if (Enum.TryParse<GameContext.ModeGamePlay>(mode, out var way)) Flight.Choose(Flight.In(way));
        else return false;
        if (mode == nameof(TypeEvent.ClimbTower)) Modes.ModeExhibits.OpenTower();
        ResultExhibits.OpenLevel(session => session.levelManagerNew!.EndLevel(end == "Won"));
        return true;
    }
}
