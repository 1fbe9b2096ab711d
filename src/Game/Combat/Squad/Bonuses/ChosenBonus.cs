namespace Quorvel.Game.Combat;

/// <summary>The power-ups that the player chose before the level; they count only where the player fights alone, outside events.</summary>
public sealed class ChosenBonus : SquadBonus
{
    private bool _isTaken;

    private static ChosenBoosts Sums => PUController.Instance.Chosen;

    public override void Begin(PlayerInit side) => (DamageBonus.ToNormalEnemy, DamageBonus.ToBoss) = (0, 0);

    public override void Join(Squad squad)
    {
        if (_isTaken || !ModeRules.Now.TakesChosenBoosts) return;
        _isTaken = true;
        InitPowerUpOutGame(squad.AcObject);
        squad.Side.ChangeCoinPercentBonus(Sums.goldUp, "buff power up");
        DamageBonus.ToNormalEnemy += Sums.minionDefDown;
        DamageBonus.ToBoss += Sums.bossDefDown + Sums.minionBossDefDown;
    }

    public override void Give(Aircraft ship) => ChangeDataPoweupOutGame(ship);

    private static void InitPowerUpOutGame(Aircraft ship)
    {
        foreach (var chosen in PUDataAdapter.GetAllPuOutgameChoose())
        {
            var kind = chosen.name == powerupName.heart ? powerupName.hpUp : chosen.name;
            var values = DamageItemPowerupOutGameSheetSource.Get((int)kind).Value;
            _ = PUController.Instance.Execute(kind, ship, values[Math.Clamp(chosen.maxLevel - 1, 0, values.Length - 1)]);
        }
    }

    private static void ChangeDataPoweupOutGame(Aircraft ship)
    {
        ship.ChangeMainWeaponSpeedGunPercentForever(Sums.spdUp);
        ship.ChangeMainWeaponPowerPercent(Sums.atkUp);
        ship.ChangeUsingSkillCountdownTime(-Sums.crdUp);
        ship.ChangeHpMaxBonusPercent(Sums.hpBonus);
        ship.reductionDamageRatio += Sums.defUp;
    }
}
