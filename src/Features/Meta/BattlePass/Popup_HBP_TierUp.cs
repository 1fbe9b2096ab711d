/*
 * Announces the tier given to Set with an animation, and leads to the pass or closes on a tap
 * beside it.
 */
namespace Quorvel.Game.Meta;

/// <summary>The tier has risen.</summary>
public sealed class Popup_HBP_TierUp : BasePopup<Popup_HBP_TierUp>
{
    public Rig skeleton = null!;
    public Label lTier = null!, lShadow = null!;

    public override System.Collections.IEnumerator OnShowPopup()
    {
        skeleton.Play("animation", mix: 0);
        return base.OnShowPopup();
    }

    public Popup_HBP_TierUp Set(int tier)
    {
        lTier.Text = lShadow.Text = $"{tier}";
        return this;
    }

    public void OnClickGoToPass()
    {
        if (!Presses.MayAct()) return;

        // Closing comes first, or it would take the newly shown pass away too.
        HomeWays.CloseAll();
        HomeWays.Show(nameof(Popup_HBP_Home));
    }

    protected override void OnTapBeside() => OnClickBtnBack();
}
