namespace Quorvel.Game.Core;

/// <summary>Marks what hands out rewards, which then writes this.ClaimManyReward(..). Others pass null in its place.</summary>
public interface ICastReward;
