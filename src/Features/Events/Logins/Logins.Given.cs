namespace Quorvel.Game.Events;

// What these classes offer besides, and the game itself never calls.

public sealed partial class Popup7DaysLogin
{
    public static void CheckToAutoShowPopup() => isShowed = true;
}

public sealed partial class ThirtyDaysItem
{
    /// <summary>This cell has no such effect.</summary>
    public void ShowValuableFX()
    {
    }
}

public sealed partial class DLItem7 : IPresentation<WingmanTypeEnum>, IPresentation<WingTypeEnum>, IPresentation<AircraftTypeEnum>
{
    public void Display(WingmanTypeEnum item, int index) => Display(HangarUnit.Of(item), index);

    public void Display(WingTypeEnum item, int index) => Display(HangarUnit.Of(item), index);

    public void Display(AircraftTypeEnum item, int index) => Display(HangarUnit.Of(item), index);
}
