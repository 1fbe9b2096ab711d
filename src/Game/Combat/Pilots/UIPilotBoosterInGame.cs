/*
 * Draws the ring of the badge in steps of a fifth of a second. SetDataAvatar follows the clock of
 * the PilotItem it is given, whereas SetDataItem counts down the seconds it is told and then hides
 * the badge. Either call first stops the earlier routine of its own kind, so that two of them
 * never write the ring in turns.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>A round badge in a level whose ring drains: the pilot until the next booster, or the booster while it runs.</summary>
public sealed class UIPilotBoosterInGame : Behaviour
{
    private const float SecondsAStep = 0.2f;
    private const float TopInTeams = 356, TopInDuels = 206;

    public Picture sIcon = null!, sCountDown = null!;

    /// <summary>It hangs under a match's players, of whom there may be two or four.</summary>
    public bool isMode2v2;

    private Routine? iECDAvatar, iECDItem;

    public static IReadOnlyDictionary<PilotBoosterName, string> nameSpriteItemPilotBooster { get; } =
        Enum.GetValues<PilotBoosterName>().ToDictionary(kind => kind, kind => PilotAvatar.BoosterOf((int)kind));

    protected override void OnWake()
    {
        if (isMode2v2) Object.Need<Widget>().Top = ModeRules.Now.HasPartner ? TopInTeams : TopInDuels;
    }

    public void SetDataAvatar(PilotItem pilot)
    {
        (Object.Active, sIcon.Sprite) = (true, PilotAvatar.PortraitOf(pilot.idPilot));
        Stop(iECDAvatar);
        iECDAvatar = Run(StartCountDownAvatar(pilot));
    }

    public void SetDataItem(int kind, float seconds)
    {
        (Object.Active, sIcon.Sprite) = (true, nameSpriteItemPilotBooster[(PilotBoosterName)kind]);
        Stop(iECDItem);
        iECDItem = Run(StartCountDownItem(seconds));
    }

    private IEnumerator StartCountDownAvatar(PilotItem pilot)
    {
        // A paused countdown keeps its time, so the ring stands still and the loop waits on until
        // the time reaches zero.
        while (pilot.currentTimeMain > 0)
        {
            sCountDown.Amount = Math.Min(1, pilot.currentTimeMain / pilot.cooldownFromSheet);
            yield return Wait.Seconds(SecondsAStep);
        }
        sCountDown.Amount = 0;
    }

    private IEnumerator StartCountDownItem(float seconds)
    {
        // The booster itself is not asked. For 2 seconds the ring goes 1, 0.9, 0.8 and so on; for
        // zero seconds the loop is skipped, so nothing is divided by zero.
        for (var left = seconds; left > 0; left -= SecondsAStep)
        {
            sCountDown.Amount = left / seconds;
            yield return Wait.Seconds(SecondsAStep);
        }
        (sCountDown.Amount, Object.Active) = (0, false);
    }
}
