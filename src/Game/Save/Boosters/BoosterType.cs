namespace Quorvel.Game.Save;

/// <summary>Boosters that run against the clock.</summary>
public enum BoosterType
{
    ATKup = 0,
    SPDup = 1,
    CDRup = 2,
    HPup = 3,
    X2Gold = 4,
    X2Gem = 5,
    X2Card = 6,
    X2Energy = 7,
    UnlimitedGold = 8,
    ActiveSkill = 9,
}
