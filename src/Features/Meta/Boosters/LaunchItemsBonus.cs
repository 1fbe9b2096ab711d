namespace Quorvel.Game.Meta;

/// <summary>What was taken along from <see cref="PopupPowerUp"/>: stronger guns, a use of the skill, a hit that is blocked. The fight spends it.</summary>
public sealed class LaunchItemsBonus : SquadBonus
{
    private (bool PowerUp, bool Skill, bool Life) _taken;

    public override void Begin(PlayerInit side)
    {
        if (ModeRules.Now.TakesLaunchItems) _taken = PopupPowerUp.Spend();
    }

    public override void Give(Aircraft ship)
    {
        if (_taken.PowerUp) ship.AddWeaponLevels(PuPowerUp.Levels);
        if (_taken.Skill) ship.ChangeUsingSkillNumber(1);
        if (_taken.Life) ship.KeepBlocks(1);
    }
}
