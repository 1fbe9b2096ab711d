namespace Quorvel.Game.Combat;

/// <summary>Two fans that open a step with every shot and begin again in the middle; their shots are bound to it.</summary>
public sealed class SweepingFans : Behaviour
{
    public VelkorNWayShotPath autoSkillBulletLeft = null!;
    public VelkorNWayShotPath autoSkillBulletRight = null!;

    private const float Step = 5;

    // A fan that was cut short has not told that it is through.
    protected override void OnUpdate()
    {
        if (!autoSkillBulletLeft.shooting) ResetAngleBulletLeft();
        if (!autoSkillBulletRight.shooting) ResetAngleBulletRight();
    }

    public void ShiftAngleBulletLeft() => autoSkillBulletLeft.m_centerAngle += Step;

    public void ShiftAngleBulletRight() => autoSkillBulletRight.m_centerAngle -= Step;

    public void ResetAngleBulletLeft() => autoSkillBulletLeft.m_centerAngle = Step;

    public void ResetAngleBulletRight() => autoSkillBulletRight.m_centerAngle = 360 - Step;
}
