namespace Quorvel.Game.Combat;

/// <summary>
/// The one door by which anything outside a fight makes the squad stronger. A feature adds a class in its own folder; one is made for each fight.
/// Members have their levels when they are handed in, and the ship's health is filled after all bonuses. A partner's squads get none.
/// </summary>
public abstract class SquadBonus
{
    /// <summary>Once a fight, before any squad is built: what counts for the whole side, such as more coins.</summary>
    public virtual void Begin(PlayerInit side)
    {
    }

    /// <summary>Once a squad, before its members have their levels: the time to seat a pilot or to fit engines.</summary>
    public virtual void Join(Squad squad)
    {
    }

    /// <summary>Once for each ship, a backup ship too.</summary>
    public virtual void Give(Aircraft ship)
    {
    }

    public virtual void Give(Wingman drone)
    {
    }

    public virtual void Give(Wing wing)
    {
    }
}
