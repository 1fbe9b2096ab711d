/*
 * Animates claimed points on their way to the bar. ClaimQuest saves the points at once but also
 * adds them to _pointsInFlight, which ShowPoints holds back from the display. When the reward
 * popup closes, test starts the flight: ieTrophyEf launches the trophies one by one, and
 * ieTrophyChildren moves each and releases its share on landing.
 */
using System.Collections;

namespace Quorvel.Game.Modes;

// After a claim the points fly up to their bar, which fills as they land.
public sealed partial class PopupMainEndless
{
    private const float SecondsBeforeTrophies = 0.1f, SecondsBetweenTrophies = 0.05f, SecondsAtFirstStop = 0.1f, SecondsToLand = 0.02f;

    /// <summary>Each flies to the places of its children, one after another, and then to the target.</summary>
    public SceneObject[] trophyEf1 = [];
    public SceneObject trophyTarget = null!;

    /// <summary>Pixels a second.</summary>
    public float timeFly = 900;

    private int _trophiesInFlight, _pointsInFlight;

    public void test()
    {
        // A flight under way is not started twice, since a second start would reset the count of
        // trophies that are still to land.
        if (InPlay && _trophiesInFlight == 0) _ = Run(ieTrophyEf(trophyEf1));
    }

    protected override void OnDisable()
    {
        // Points that were still flying count as landed, so that the bar shows the full saved
        // total when the page returns.
        _trophiesInFlight = _pointsInFlight = 0;
        foreach (var trophy in trophyEf1) (trophy.Active, trophy.LocalPosition) = (false, Vector2.Zero);
    }

    private void ShowPoints()
    {
        // The chest can be opened with points still in flight: 110 points with 40 flying show 70,
        // and after paying 100 the difference would be -30, shown as 0.
        var landed = Math.Max(0, point - _pointsInFlight);
        (sProgressBarValue.Value, lProgressBarValue.Text) = (Math.Min(1, (float)landed / maxPoint), $"{landed}/{maxPoint}");
        sBoxReward.Sprite = landed < maxPoint ? "UI5_Btn_New_Simp_Grey" : "UI5_Btn_New_Simp_Blue";
    }

    private IEnumerator ieTrophyEf(SceneObject[] group)
    {
        _trophiesInFlight = group.Length;
        yield return Wait.RealSeconds(SecondsBeforeTrophies);

        // Under the dark of the reward they would go unseen.
        yield return Wait.While(() => PopupStageManager.isWaiting || FadeUtil.IsLifting);
        foreach (var trophy in group)
        {
            trophy.Active = true;
            _ = Run(ieTrophyChildren(trophy));
            yield return Wait.RealSeconds(SecondsBetweenTrophies);
        }

        yield return Wait.While(() => _trophiesInFlight > 0);
    }

    private IEnumerator ieTrophyChildren(SceneObject trophy)
    {
        var trophyInitPos = trophy.LocalPosition;
        // The places are worked out before the trophy moves, because its children travel along
        // with it.
        Vector2[] stops = [.. trophy.Children.Select(stop => trophyInitPos + stop.LocalPosition), trophy.Parent!.ToLocal(trophyTarget.Position)];
        foreach (var (index, stop) in stops.Index())
        {
            // Speed is constant rather than duration: 450 pixels at 900 a second take half a
            // second.
            yield return trophy.MoveLocalTo(stop, Vector2.Distance(trophy.LocalPosition, stop) / timeFly).Ease(Ease.OutCirc).Real();
            if (index == 0) yield return Wait.RealSeconds(SecondsAtFirstStop);
        }

        yield return Wait.RealSeconds(SecondsToLand);
        (trophy.Active, trophy.LocalPosition) = (false, trophyInitPos);
        // Each landing takes an equal share of what is left, so that rounding loses nothing: 40
        // points on 3 trophies land as 13, 13 and 14.
        _pointsInFlight -= _pointsInFlight / _trophiesInFlight--;
        ShowPoints();
    }
}
