namespace Quorvel.Game.Bosses;

/// <summary>The hit side of a siege boss. Each kind is a row of these settings.</summary>
public abstract class SiegeCollision : BossCollisionBase
{
    protected const int Never = 0, AtHalf = 2, AtThird = 3;

    protected SiegeCollision(int secondForm = Never, bool soundsAtHit = true)
    {
        SecondFormDivisor = secondForm;
        SoundsAtHit = soundsAtHit;
        Refuses = RefusedHits.None;
        SecondsToBurst = 0;
        DiesInDeadZone = true;
    }

    /// <summary>Nothing reaches it while its hit area is off, no bomb either.</summary>
    protected override bool RefusesHit() => base.RefusesHit() || !IsOpen;
}
