namespace Quorvel.Game.Save;

/// <summary>How strong the squads are, for opponents that match.</summary>
public static partial class CacheGame
{
    public const int PowerOfTier2 = 420;

    public static int maxPowerOfSquad { get; private set; }

    public static int maxTier { get; private set; } = 1;

    /// <summary>The level of the strongest ship of the highest tier, in the chosen mode unless another is named.</summary>
    public static (int Power, int Tier) GetPowerOfSquad(ModeRules? rules = null)
    {
        (maxPowerOfSquad, maxTier) = (0, 1);
        for (var i = 0; i < SquadCount; i++)
        {
            var type = GetSquadData(i).AircraftType;
            if (type == 0) continue;
            var (level, tier) = (GetZizurShipLevel(type), GetZizurShipTier(type));
            if (tier < maxTier) continue;
            maxPowerOfSquad = tier > maxTier ? level : Math.Max(maxPowerOfSquad, level);
            maxTier = tier;
        }
        if ((rules ?? ModeRules.Now).PowerOfSquad is { } known) return known;
        if (maxTier == 2) maxPowerOfSquad += PowerOfTier2;
        return (Math.Max(1, maxPowerOfSquad), maxTier);
    }
}
