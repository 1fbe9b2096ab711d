namespace GAME_ZIZUR._7Zelto.Scripts.Boss9;

// What these classes offer besides, and the game itself never calls.

public sealed partial class Laser
{
    public float TimeLaser { set => laser.timeLaser = value; }
}
