namespace Quorvel.Game.Net;

/// <summary>How an answer of the server reaches the screen that is up.</summary>
internal static class ScreenReload
{
    /// <summary>The screens before home: there is nothing to reload yet.</summary>
    public static bool IsStarting => Scenes.All.Count == 0 || Scenes.All[0].Name is "LoadStart" or "LoadDataScene" or "InitScene";

    public static bool IsHome => Scenes.All.Count > 0 && Scenes.All[0].Name.StartsWith("Home", StringComparison.Ordinal);

    public static void Home()
    {
        if (IsStarting) return;
        Flight.Choose(Flight.LastOnMap);
        GameContext.isInGameCampaign = false;
        LoadingSceneManager.Instance.LoadSceneHomeUI(GameContext.GetHomeSceneName());
    }

    /// <summary>One button. Without a screen to show it the button presses itself.</summary>
    public static void Notice(string content, Action ok)
    {
        if (PopupRegistry.Current?.GetPopup<PopupNotice>() is not { } notice)
        {
            ok();
            return;
        }

        notice.ShowPopup2().SetContent("", content).SetCanBack(false).SetBtnOK(ok, autoClose: true);
        // It may take the place of a question, which had two.
        notice.bCancel.Active = false;
    }
}
