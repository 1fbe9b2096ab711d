/*
 * Switches the satellites on in pairs and sets how long one shared tween takes per turn. Enabling
 * starts the wait for the first pair, CarrierBoss.OnSecondForm adds the second, and disabling
 * hides all four and puts the normal turn back.
 */
namespace Quorvel.Game.Bosses;

/// <summary>The ring of large satellites: one pair comes soon, the other with the second form. Now and then it turns faster.</summary>
public class Boss10VeTinhTo : Behaviour
{
    public TweenRotation tweenRotation = null!;

    /// <summary>Seconds of one turn.</summary>
    public float intDurationNormal = 8, intDurationFast = 4;
    public float timneRotationFast = 2;
    public SceneObject objVetinh1 = null!, objVetinh2 = null!, objVetinh3 = null!, objVetinh4 = null!;
    public SceneObject[] fxRotationFastList = [];

    private const float SecondsToFirstPair = 3;

    protected override void OnEnable() => ShowVeTinhStart();

    protected override void OnDisable()
    {
        objVetinh1.Active = objVetinh2.Active = objVetinh3.Active = objVetinh4.Active = false;
        SetFast(false);
    }

    public void ShowVeTinhStart() => this.After(SecondsToFirstPair, ring => ring.objVetinh1.Active = ring.objVetinh2.Active = true);

    /// <summary>
    /// Speeds the ring up at once and leaves a timer to slow it again after timneRotationFast
    /// seconds.
    /// </summary>
    public void ChangeDurationRotation()
    {
        SetFast(true);
        this.After(timneRotationFast, ring => ring.SetFast(false));
    }

    public void AddVeTinhPhare2() => objVetinh3.Active = objVetinh4.Active = true;

    private void SetFast(bool isFast)
    {
        // Duration is the time of a turn, so the smaller value is faster: 4 seconds against 8 by
        // default.
        tweenRotation.Duration = isFast ? intDurationFast : intDurationNormal;
        foreach (var glow in fxRotationFastList) glow.Active = isFast;
    }
}
