namespace Quorvel.Game.Flow;

/// <summary>Asks how the player likes the game, and says thank you.</summary>
public sealed partial class PopupRate : BasePopup<PopupRate>, IConfirm
{
    private const int QuestDone = 2;

    public Button[] Stars = [];
    public SceneObject question = null!, popupThanks = null!;

    /// <summary>The game is rated, and with it the daily quest that asks for it.</summary>
    public static void CountRating()
    {
        OrrinCacheGame.SetAlreadyRate();
        CacheGame.SetNumberDailyQuestAchieved(nameof(GameContext.TypeItemDailyQuest.RateGame), QuestDone);
        Messages.Send(MessageID.ON_CHANGE_DAILY_QUEST);
    }

    /// <summary>On the game's page, or here when it has none.</summary>
    public static void Ask()
    {
        FirebaseLogVelkor.LogClickButton("Rate");
        if (WebPages.Store == null)
        {
            PopupRegistry.Current?.GetPopup<PopupRate>()?.ShowPopup();
            return;
        }

        CountRating();
        WebPages.Open(WebPages.Store);
    }

    /// <summary>Remembers that the question was asked today.</summary>
    public void ShowPopupRate()
    {
        OrrinCacheGame.SetLastDayRate();
        OrrinCacheGame.SetDayCountRate(OrrinCacheGame.GetDayCountRate() + 1);
        ShowPopup();
    }

    public void OnClick14Stars()
    {
        Rate(1);
        ShowPopupThanks();
    }

    /// <summary>Leads on to the game's page, if it has one.</summary>
    public void OnClick5Stars()
    {
        Rate(Stars.Length);
        if (WebPages.Store == null)
        {
            ShowPopupThanks();
            return;
        }

        OnClickBtnBack();
        WebPages.Open(WebPages.Store);
    }

    public void ShowPopupThanks() => (question.Active, popupThanks.Active) = (false, true);

    public void ClosePopupThanks() => OnClickBtnBack();

    public void Confirm()
    {
        if (popupThanks.Active) ClosePopupThanks();
    }

    protected override void OnEnable() => (question.Active, popupThanks.Active) = (true, false);

    private static void Rate(int stars)
    {
        CountRating();
        CachePvp.LogStarRateToServer(stars);
    }
}
