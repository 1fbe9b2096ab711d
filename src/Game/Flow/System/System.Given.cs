namespace Quorvel.Game.Flow;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PopupRate
{
    public void PressButtonBack() => OnClickBtnBack();

    public static bool IsTheSameDay() => OrrinCacheGame.GetLastDayRate() == CachePvp.dateTime.Day;
}
