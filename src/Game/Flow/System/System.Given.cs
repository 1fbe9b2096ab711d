namespace Quorvel.Game.Flow;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PopupRate
{
    public void PressButtonBack() => OnClickBtnBack();

    public static bool IsTheSameDay() => OrrinCacheGame.GetLastDayRate() == CachePvp.dateTime.Day;
}

public sealed partial class PopupNoticeInTrial
{
    public void ShowPopupWingNotice(WingTypeEnum wingType) => Show(GameContext.TypeOpenPopupFromTry.Wing, HangarShelf.Wings, (int)wingType);

    /// <summary>Place 0 is the left side.</summary>
    public void ShowPopupWingmanNotice(WingmanTypeEnum wingmanType, int wingmanPosType)
    {
        _isRight = wingmanPosType != 0;
        Show(GameContext.TypeOpenPopupFromTry.Wingman, HangarShelf.Drones, (int)wingmanType);
    }
}
