namespace Quorvel.Game.Flow;

/// <summary>Asks how the player likes the game, and says thank you.</summary>
public sealed class PopupRate : BasePopup<PopupRate>
{
    private const string RatedKey = "AlreadyRateM";
    private const string LastDayKey = "LastDayShowPopupRateM";
    private const string CountKey = "DayCountRate";

    public Button[] Stars = [];
    public SceneObject question = null!, popupThanks = null!;

    public static bool IsRated => Prefs.GetInt(RatedKey) == 1;

    /// <summary>Remembers that the question was asked today.</summary>
    public void ShowPopupRate()
    {
        Prefs.SetInt(LastDayKey, WallClock.Now.Day);
        Prefs.SetInt(CountKey, Prefs.GetInt(CountKey) + 1);
        ShowPopup();
    }

    public static bool IsTheSameDay() => Prefs.GetInt(LastDayKey, -1) == WallClock.Now.Day;

    public void OnClickStar(int number)
    {
        Prefs.SetInt(RatedKey, 1);
        for (var i = 0; i < Stars.Length; i++) Stars[i].Selected = i < number;
        new CSRating { star = number }.Send(false);
        (question.Active, popupThanks.Active) = (false, true);
    }

    protected override void OnEnable()
    {
        foreach (var star in Stars) star.Selected = false;
        (question.Active, popupThanks.Active) = (true, false);
    }
}
