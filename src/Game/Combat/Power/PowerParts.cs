namespace Quorvel.Game.Meta;

/// <summary>Combat power by where it lies: the five parts of the ship, the two drones, the wing. Players are shown twice these numbers.</summary>
public readonly record struct PowerParts(int Main = 0, int Second = 0, int Active = 0, int Auto = 0, int Hp = 0, int LeftDrone = 0, int RightDrone = 0,
    int Wing = 0)
{
    public const int DisplayScale = 2;

    private const int LastShipWithFullHull = 14;
    private const float ShareOfSkillUse = 0.1f;

    public int Ship => Main + Second + Active + Auto + Hp;

    public int Drones => LeftDrone + RightDrone;

    public int Total => Ship + Drones + Wing;

    public static PowerParts operator +(PowerParts a, PowerParts b) => new(
        a.Main + b.Main, a.Second + b.Second, a.Active + b.Active, a.Auto + b.Auto, a.Hp + b.Hp, a.LeftDrone + b.LeftDrone, a.RightDrone + b.RightDrone,
        a.Wing + b.Wing);

    /// <summary>What a level is worth before all else.</summary>
    public static int OfLevel(HangarShelf shelf, int type, int level)
    {
        var row = PowerDataSheetSource.Get(Math.Min(level, PowerDataSheetSource.GetDictionary().Count - 1));
        return shelf.TierOf(type) == 2
            ? shelf.Pick(row.powerAircraftTier2, row.powerDroneTier2, row.powerWingTier2) : shelf.Pick(row.powerAircraft, row.powerDrone, row.powerWing);
    }

    /// <summary>The second gun comes with rank S.</summary>
    public static PowerParts OfShip(int type, Rank rank, int power)
    {
        var row = RatioPowerAircraftSheetSource.Get(type);
        return new(power * row.ratioMainGunBase / 100, rank >= Rank.S ? power * row.ratioSecondGunBase / 100 : 0, power * row.ratioActiveSkill / 100,
            power * row.ratioAutoSkill / 100,
            type > LastShipWithFullHull ? (int)(power * 9.5f / 100) : power / 10);
    }

    /// <summary>Each product is cut to a whole number on its own.</summary>
    public PowerParts Share(float main = 0, float second = 0, float active = 0, float auto = 0, float hp = 0, float leftDrone = 0, float rightDrone = 0,
        float wing = 0) => new(
            (int)(main * Main), (int)(second * Second), (int)(active * Active), (int)(auto * Auto), (int)(hp * Hp), (int)(leftDrone * LeftDrone),
            (int)(rightDrone * RightDrone), (int)(wing * Wing));

    /// <summary>What the VIP's perks add. More uses of the wing's skill count only in a squad.</summary>
    public PowerParts VipBonus(bool countsWingUses)
    {
        var (drone, wing) = (VipBonusValue.percentBonusDroneDamage,
            VipBonusValue.percentBonusWingSkillDamage + (countsWingUses ? VipBonusValue.useSkillWingBonus * ShareOfSkillUse : 0));
        return Share(main: VipBonusValue.percentBonusAircraftDamage, hp: VipBonusValue.percentBonusAircraftHP, leftDrone: drone, rightDrone: drone, wing: wing)
            with { Active = (int)(Active * VipBonusValue.useSkillAircraftBonus * ShareOfSkillUse) };
    }

    /// <summary>What the player's portraits and frames add.</summary>
    public PowerParts LooksBonus() => Share(AvatarManager.Instance.Buff) + Share(FrameManager.Instance.Buff);

    private PowerParts Share((float Ship, float Drone, float Wing, float Health) buff) =>
        Share(main: buff.Ship, hp: buff.Health, leftDrone: buff.Drone, rightDrone: buff.Drone, wing: buff.Wing);
}
