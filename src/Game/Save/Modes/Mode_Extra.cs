namespace Quorvel.Game.Modes;

/// <summary>What a trial asks for; the numbers are part of the save.</summary>
public enum Mode_Extra
{
    Rescue = 0,
    Timer = 1,
    Survive = 2,
    Stone_wall = 3,
    Boss_slayer = 4,
    Overcome_obstacle = 5,
    Road_rampage = 6,
    Kill_them_all = 7,
    CommingSoon = 8,
}
