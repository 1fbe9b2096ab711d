using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>The level itself at the bottom of the stack: nothing to see, and back means pause.</summary>
public sealed class PopupInGame : BasePopup<PopupInGame>
{
    public override void OnClickBtnBack()
    {
        if (MainScene.Instance is { playerStopMove: false } session) session.PauseButtonClick();
    }

    public override IEnumerator OnShowPopup()
    {
        yield break;
    }

    public override IEnumerator OnHidePopup()
    {
        yield break;
    }
}
