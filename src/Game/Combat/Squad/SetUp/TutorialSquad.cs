/*
 * Takes the tutorial scene from the saved squads, since its precedence of -1 beats their
 * int.MinValue, yet yields to any applying mode that keeps the default 0.
 */
namespace Quorvel.Game.Combat;

/// <summary>The first flight: the first ship alone, a little grown, with health to spare.</summary>
public sealed class TutorialSquad : SquadChoice
{
    private const int ShipLevel = 3;
    private const int SpareHealth = 100000;

    public override bool Applies => GameContext.inSceneTutorial;

    public override int Precedence => -1;

    public override int StartSlot => 0;

    public override IReadOnlyList<SquadData?> Slots() => Only(new SquadData { AircraftType = (int)AircraftTypeEnum.BataFD });

    public override MemberPlan Ship(int type) => new(type, Rank.C, ShipLevel);

    /// <summary>
    /// Raises maxHP by a flat amount and refills health through SetHpStart.
    /// </summary>
    public override void Give(Aircraft ship) => ship.ChangeHpMaxBonusValue(SpareHealth);

    public override void Fielded(PlayerInit side) => side.Delay(0.75f, () => Fu.SpawnExplosion(EffectList.Instance?.FXStartTutorial, new Vector2(0, 3)));
}
