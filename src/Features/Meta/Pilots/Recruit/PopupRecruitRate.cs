/*
 * Fills a list of draw chances from WrapperRecruitPilot.DictPercentRecruit, with totals by stars
 * and the text of the rules. OnStart builds the rows, one UIElementPilotInfo for each pilot, and
 * they are kept for later openings. OnShowPopup only lays them out again and scrolls to the top
 * through Rewind.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>The chances of a draw: by stars, and for each pilot, the rarest first.</summary>
public sealed class PopupRecruitRate : BasePopup<PopupRecruitRate>
{
    public Grid grid = null!;
    public ScrollView scrollView = null!;
    public SceneObject rowTemplate = null!;
    public Label lRules = null!;

    /// <summary>One pair for each number of stars, the most first.</summary>
    public Label[] lStars = [], lRate = [];

    protected override void OnStart()
    {
        var rates = WrapperRecruitPilot.DictPercentRecruit;
        // The lowest chance comes first, and the id settles ties so that the order is fixed.
        foreach (var (id, (rate, star)) in rates.OrderBy(pilot => pilot.Value.rate).ThenBy(pilot => pilot.Key))
            grid.Object.AddChildKeepState(rowTemplate).Need<UIElementPilotInfo>().Show(PilotSheetSource.Get(id), star, rate);
        // Zip stops at the shortest of the three, so labels beyond the number of star groups keep
        // the text they had.
        foreach (var (stars, sum, pilots) in lStars.Zip(lRate, rates.Values.GroupBy(pilot => pilot.star).OrderByDescending(pilots => pilots.Key)))
            (stars.Number, sum.Text) = (pilots.Key, PercentText.Of(pilots.Sum(pilot => pilot.rate)));
        // The two MIN constants name the last draw without such a pilot, hence the + 1 for the
        // first that may bring one.
        lRules.Text = ScriptLocalization.pilot_rate_rules.Replace("%{sr}", $"{WrapperRecruitPilot.MIN_TO_OPEN_SR + 1}")
            .Replace("%{ssr}", $"{WrapperRecruitPilot.MIN_TO_OPEN_SSR + 1}")
            .Replace("%{certain}", $"{WrapperRecruitPilot.MAX_TIME_SPIN_TO_GET_PILOT_5_STAR}");
        Rewind();
    }

    public override IEnumerator OnShowPopup()
    {
        yield return base.OnShowPopup();
        Rewind();
    }

    private void Rewind()
    {
        // Layout goes first, as the scroll position depends on where the rows lie.
        grid.Arrange();
        scrollView.ResetPosition();
    }
}

/// <summary>One pilot with the chance to be drawn.</summary>
public sealed class UIElementPilotInfo : Behaviour
{
    public Label lRate = null!, lStar = null!;
    public Picture sFrame = null!, sNation = null!, sPortrait = null!, sBG = null!;

    public void Show(PilotSheetSource pilot, int star, float percent)
    {
        (lRate.Text, lStar.Number, sPortrait.Sprite, sNation.Sprite) = (PercentText.Of(percent), star, PilotAvatar.PortraitOf(pilot.id),
            PilotAvatar.FlagOf(pilot.nation));
        (sFrame.Sprite, sBG.Sprite) = (PilotAvatar.FrameOf(pilot.rarity), PilotAvatar.BackgroundOf(pilot.rarity));
    }
}
