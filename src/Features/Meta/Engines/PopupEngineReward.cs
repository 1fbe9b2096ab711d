/*
 * Lists the engines a player has received in a scrolling grid: GetReward lays out the cells, and
 * the popup's own calls show and close it.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>Shows engines that the player has got. It grants nothing itself.</summary>
public sealed class PopupEngineReward : BasePopup<PopupEngineReward>, IConfirm
{
    private const float ItemScale = 1.3f;

    public SceneObject item = null!;
    public Grid table = null!;
    public ScrollView scrollView = null!;

    private readonly List<ItemEngineReward> _cells = [];

    public void GetReward(IReadOnlyList<BaseEngine> engines)
    {
        while (_cells.Count < engines.Count) _cells.Add(item.Copy(table.Object).Need<ItemEngineReward>());
        // Cells are reused: after five engines, a call with two fills the first two and hides the
        // other three, and an empty list hides them all.
        for (var i = 0; i < _cells.Count; i++)
        {
            (_cells[i].Object.Active, _cells[i].Object.LocalScale) = (i < engines.Count, new Vector2(ItemScale));
            if (i < engines.Count) _cells[i].Show(engines[i]);
        }
        scrollView.ResetPosition();
    }

    public override IEnumerator OnShowPopup()
    {
        SoundManager.PlayShowPopup();
        return fadeEffect.FadeIn;
    }

    public void Confirm() => OnClickBtnBack();
}
