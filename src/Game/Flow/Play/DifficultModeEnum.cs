namespace Quorvel.Game.Flow;

/// <summary>Difficulties of events and modes.</summary>
public enum DifficultModeEnum
{
    Normal = 1,
    Hard = 2,
    Hell = 3,
    Insane = 4,
    Nightmare = 5,
}
