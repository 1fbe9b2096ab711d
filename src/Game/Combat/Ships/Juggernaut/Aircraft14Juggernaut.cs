/*
 * Runs the active skill as a shielded blade attack that ends after the skill's time, and adds an
 * auto skill with a spinning blade.
 */
namespace Quorvel.Game.Combat;

/// <summary>A knight: it fights with blades, and behind a shield with a great one.</summary>
public sealed class Aircraft14Juggernaut : ShipModel, ILevelsFrom<AirC14JuggernautSheetSource>
{
    public Aircraft14Blade aircraft14BladeActiveSkill = null!;
    public Aircraft14ChangeAnim aircraft14ChangeAnimActiveSkill = null!;

    protected override void ShootActiveSkill()
    {
        // The blade gets its damage record before it is shown, so its first contact already has
        // the skill's power.
        aircraft14BladeActiveSkill.SetData(this, SkillPower);
        UseSkillShield();
        // The shield is up during the lead-in; the blade appears only when that calls back.
        LeadIn(DrawBlade);
        EndAfterSkillTime();
    }

    protected override void EndActiveSkill()
    {
        aircraft14BladeActiveSkill.Object.Show(false);
        aircraft14ChangeAnimActiveSkill.CloseAnim();
        EndSkillShield();
    }

    private void DrawBlade()
    {
        aircraft14BladeActiveSkill.Object.Show(true);
        aircraft14ChangeAnimActiveSkill.PlayAnimActiveSkillGun(Rank, overrideByRank: true);
    }
}

/// <summary>A blade spins round the ship.</summary>
public sealed class Aircraft14AutoSkill : SpinningBladeSkill<Aircraft14Juggernaut>
{
    protected override void OnUpdate()
    {
        base.OnUpdate();
        // A developer key starts the skill by hand.
        if (DeveloperKeys.IsPressed(GameKey.Left)) ActiveAutoSkill();
    }
}
