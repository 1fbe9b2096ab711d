using System.Collections;

namespace Quorvel.Game.Ui;

/// <summary>Asks before gems go. A yes is heard once the question has gone: what follows is often told by the same notice.</summary>
public static class GemQuestion
{
    public static void Ask(string question, int gems, Action yes)
    {
        var isWanted = false;
        PopupRegistry.Current?.GetPopup<PopupNotice>()?.ShowPopup2().SetContent("", question)
            .SetBtnOK(() => isWanted = true, autoClose: true).SetBtnCancel(null, autoClose: true).SetPrice(gems)
            .WhenClosed(_ =>
            {
                if (isWanted) Chain.Start().Play(OnceFree(yes));
            });
    }

    private static IEnumerator OnceFree(Action yes)
    {
        while (PopupStageManager.isWaiting) yield return null;
        yes();
    }
}
