using System.Collections;
using Simple;

namespace Quorvel.Game.Flow;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PopupHighlightContent
{
    /// <summary>Closes as soon as it is on top and nothing moves.</summary>
    public IEnumerator IEClickBtnBack()
    {
        yield return Wait.Until(() => PopupStageManager.isTop(typeof(PopupHighlightContent)));
        OnClickBtnBack();
    }
}
