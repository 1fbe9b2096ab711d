namespace Quorvel.Game.Modes;

/// <summary>What a trial is flown with; the names are part of the save.</summary>
public enum Type_Mode_Extra
{
    Aircraft = 0,
    Drone = 1,
    Wing = 2,
}
