/*
 * Takes the Hydra into its override form, fires from the ring of heads, and brings it back.
 * ThunderRage turns the two heads into the ring once and notes that in _form.ShowsRing, so later
 * calls skip the change. There are two ways out, LeaveOverride and a new phase through
 * OnBossActionStart, and both change the body back and call ReopenHeads.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

// Its third form: a ring of heads, and then the thunder.
public partial class BossHydraAction
{
    public void Override()
    {
        dem++;
        _ = Run(Rise());

        IEnumerator Rise()
        {
            yield return Glide(TopCentre, 2.5f);
            fx_Override?.Play();
            SoundManager.SoundDangerous();
            yield return Wait.Seconds(1);
            if (!_form.ShowsRing) animController.ChangeAnimF2toF3();
            SetCollider(false);
            Pause();
        }
    }

    /// <summary>
    /// The ring appears after 1 s and shoots after 2 s. A missing entry passes null on as the
    /// bullet data.
    /// </summary>
    public void ThunderRage(string actionName)
    {
        dem++;
        M_SplineMove.StopMove();
        if (!_form.ShowsRing)
        {
            _form.ShowsRing = true;
            animController.animHeadLeft.AnimHeadResetAllTrigger();
            foreach (var head in Heads) head.Anim.HeadChangeAnimToOverride();
        }
        _ = Run(Rage(GetActionInOverride("ThunderRage")));

        IEnumerator Rage(ActionInOverride? entry)
        {
            yield return Wait.Seconds(1);
            foreach (var head in Heads) head.Anim.HeadChangeAnimHide();
            bossHydraHeadAround.Object.Active = true;
            bossHydraHeadAround.StartAround();
            yield return Wait.Seconds(1);
            yield return bossHydraHeadAround.Shoot(entry?.bulletData);
        }
    }

    public void UltiThunderOverride()
    {
        dem++;
        Thunder(StartActionAfterUltiThunderOverride);
    }

    protected override void OnOverrideStart()
    {
        foreach (var head in Heads) head.Open(false);
    }

    // Cut short by a new phase, it has no way back of its own.
    protected override void OnBossActionStart()
    {
        // Read before it is cleared, because only a cut-short override has a form to undo.
        var wasInOverride = isOverride;
        isOverride = false;
        base.OnBossActionStart();
        if (!wasInOverride) return;
        _form.ShowsRing = false;
        animController.ChangeAnimF3toF2();
        ReopenHeads();
    }

    /// <summary>
    /// The override flag falls after the 1 s glide and the 1.5 s change, just before the heads
    /// reopen.
    /// </summary>
    protected override IEnumerator LeaveOverride(bool isByTime)
    {
        yield return Glide(TopCentre, 1);
        animController.ChangeAnimF3toF2();
        yield return Wait.Seconds(1.5f);
        SetNextPath();
        isOverride = false;
        ReopenHeads();
    }

    /// <summary>
    /// A fallen head has to be restored; one still standing is just opened.
    /// </summary>
    private void ReopenHeads()
    {
        foreach (var head in Heads)
        {
            if (head.IsDown) head.Restore();
            else head.Open(true);
        }
    }

    /// <summary>
    /// The flag is cleared first, so the thunder no longer counts as running when the end is
    /// checked.
    /// </summary>
    private void StartActionAfterUltiThunderOverride()
    {
        _form.Thunders = false;
        CheckEndOverride(dem);
    }
}
