namespace Quorvel.Game.Bosses;

/// <summary>
/// Beside a boss: it is only the echo of a ruler that fell long ago. It has little of its health, wears one colour, and its end doesn't end the level.
/// </summary>
public sealed class RulerEcho : Behaviour, IBossPart
{
    /// <summary>Of the health that its row gives it.</summary>
    public float ShareOfHealth = 0.12f;
    public Colour Tint = Colour.Parse("FFD890C0");

    private BossAction _boss = null!;

    protected override void OnWake()
    {
        _boss = Object.Need<BossAction>();
        foreach (var rig in Object.GetAll<Rig>(alsoInactive: true)) rig.Tint = Tint;
    }

    public void OnBossRestart()
    {
        _boss.maxHP = _boss.currentHP = Math.Max(1, (long)(_boss.maxHP * (double)ShareOfHealth));
        _boss.SetHpBoss();
    }
}
