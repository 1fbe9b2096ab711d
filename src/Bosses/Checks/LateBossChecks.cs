namespace Quorvel.Game.Bosses;

// What the tables have to hold for these bosses. Only the check of the content asks.

public abstract partial class SteppedBoss
{
    public IEnumerable<string> Mistakes() =>
        Lists.Any(list => list.Length < healthPercent.Length) ? ["each of its lists needs an entry for every step of healthPercent"] : [];
}

public sealed partial class BossWorld35Action
{
    protected override IEnumerable<Array> Lists => [numberBulletsSkill2, numberClaws, numberMeteors, timeScaleWhenSkil3, timeRotateSkill4];
}

public sealed partial class BossWorld38Action
{
    protected override IEnumerable<Array> Lists => [numBulletSkill1, numAttackSkill2, numFlame, timeLoopBonus, numBulletSkillSpecial];
}

public sealed partial class BossWorld40Action
{
    protected override IEnumerable<Array> Lists => [numBulletSkill1, durationSkill3];
}
