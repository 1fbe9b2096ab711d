/*
 * Starts a round at once and another every 14 seconds; a round steps the phase, sets off the balls
 * and switches the rings on in turn.
 */
namespace Quorvel.Game.Bosses;

/// <summary>Stands in for a boss in the gallery: it sends out its rings and its illusion balls, again and again.</summary>
public sealed class SampleRingOwner : Behaviour, ICircleScaleWeapon, IIllusionOwner
{
    public CircleScaleControll[] Rings = [];
    public int Circles = 5;
    public BossLightKeeperIllusionBallController? Balls;

    private const float SecondsOfRound = 14;

    public int phase { get; private set; } = -1;

    public int Count
    {
        get;
        set
        {
            field = value;
            // With five circles, a count of 3 marks the rings as isDeActive; other values are just
            // stored.
            if (value != Circles - 2) return;
            foreach (var ring in Rings) ring.isDeActive = true;
        }
    }

    protected override void OnStart()
    {
        Begin();
        _ = Repeat(SecondsOfRound, Begin);
    }

    public void DeActive()
    {
        if (!Array.Exists(Rings, ring => ring.InPlay)) Count = 0;
    }

    private void Begin()
    {
        phase = (phase + 1) % 3;
        Balls?.StartAction_Step1(4 + phase);
        // Three rings with a tween of 6 seconds start at 0, 2 and 4.
        foreach (var (i, ring) in Rings.Index()) _ = Delay(i * ring.tweenScale.Duration / Rings.Length, () => ring.Object.Active = true);
    }
}
