using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>Asks before the game ends, and says truly whether the progress is saved.</summary>
public sealed class PopupExitGame : BasePopup<PopupExitGame>, IConfirm
{
    public Label Question = null!;

    public override IEnumerator OnShowPopup()
    {
        Prefs.Flush();
        Question.Text = Prefs.IsFailing ? ScriptLocalization.msg_exit_unsaved : ScriptLocalization.msg_exit_popoup;
        return base.OnShowPopup();
    }

    public void ButtonYes() => World.Quit();

    /// <summary>Enter stays.</summary>
    public void Confirm() => OnClickBtnBack();
}
