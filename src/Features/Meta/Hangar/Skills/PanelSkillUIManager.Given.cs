using System.Collections;

namespace Quorvel.Game.Meta;

// What this class offers besides, and the game itself never calls.

public sealed partial class PanelSkillUIManager
{
    public IEnumerator SlideIn() => slideEffect.FadeIn;

    public IEnumerator SlideOut() => slideEffect.FadeOut;
}
