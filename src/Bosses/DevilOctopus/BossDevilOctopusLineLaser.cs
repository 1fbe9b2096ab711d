/*
 * Supplies the moving parts of a laser's legs, and a bullet with guns of its own. The leg widens
 * or narrows a line it is given in small steps, and two flags tell a loop whether the opposite
 * routine has taken over. The guide lives on a timer that EffectLine renews, while the bullet runs
 * by itself from enabling to disabling.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>One leg of a reflecting laser. Its routines run on the laser, which ends the one when it begins the other.</summary>
public sealed class BossDevilOctopusLineLaser : Behaviour
{
    public BossDevilOctopusLineLaserChild? lineChild;

    private const float WidthStep = 0.1f, SecondsPerStep = 0.08f;

    public bool isScaleLine { get; private set; }

    public bool isHideLine { get; private set; }

    protected override void OnEnable()
    {
        if (Get<LineDrawer>() is not { } line) return;
        line.SetWidth(0);
        line.Clear();
    }

    /// <summary>
    /// Starts from the line's present width, so a beam caught in its fade grows from there, and
    /// activates the line because a finished fade switches it off.
    /// </summary>
    public IEnumerator StartScaleLine(LineDrawer line, float width)
    {
        (isScaleLine, isHideLine, line.Object.Active) = (true, false, true);
        // Stops half a step short of the width, since adding 0.1 repeatedly is inexact in floats:
        // a sum just under 1 would otherwise get an eleventh step.
        while (isScaleLine && line.StartWidth < width - WidthStep / 2)
        {
            line.SetWidth(line.StartWidth + WidthStep);
            yield return Wait.Seconds(SecondsPerStep);
        }
    }

    public IEnumerator StartHideLine(LineDrawer line)
    {
        (isScaleLine, isHideLine) = (false, true);
        while (isHideLine && line.StartWidth > WidthStep / 2)
        {
            line.SetWidth(line.StartWidth - WidthStep);
            yield return Wait.Seconds(SecondsPerStep);
        }
        // Skipped if widening has taken over, because that beam needs its line active.
        if (isHideLine) line.Object.Active = false;
    }
}

/// <summary>The thin guide of a leg; it goes out unless it is renewed.</summary>
public sealed class BossDevilOctopusLineLaserChild : Behaviour
{
    private const float Width = 0.1f, SecondsShown = 0.8f;

    private float time;

    public LineDrawer line => field ??= Object.Need<LineDrawer>();

    protected override void OnEnable()
    {
        line.SetWidth(0);
        line.Clear();
    }

    protected override void OnUpdate()
    {
        // Counts only while time is positive, so the width is cleared once, in the step in which
        // the time runs out.
        if (time > 0 && (time -= Time.Delta) <= 0) line.SetWidth(0);
    }

    public void EffectLine()
    {
        time = SecondsShown;
        line.SetWidth(Width);
    }
}

/// <summary>A bullet that spins and swells, flares up, and then fires guns of its own.</summary>
public sealed class BossDevilOctopusBulletRotation : Behaviour
{
    public TweenRotation tweenRotation = null!;
    public TweenScale tweenScale = null!;
    public BrxShotCtrl[] listGun = [];
    public float timeMin, timeMax;
    public Particles? particleChild1, particleChild2;

    protected override void OnEnable()
    {
        Object.Rotation = 0;
        tweenRotation.Restart();
        tweenScale.Restart();
        _ = Run(Bloom());
    }

    protected override void OnDisable()
    {
        (tweenRotation.Enabled, tweenScale.Enabled, Object.Rotation) = (false, false, 0);
        // Stops the guns that Bloom may have started, so they do not fire on after the bullet is
        // disabled.
        listGun.StopAll();
    }

    private IEnumerator Bloom()
    {
        yield return Wait.Seconds(Rng.Play.Range(timeMin, timeMax));
        particleChild1?.Play();
        particleChild2?.Play();
        yield return Wait.Seconds(0.5f);
        listGun.StartAll();
    }
}
