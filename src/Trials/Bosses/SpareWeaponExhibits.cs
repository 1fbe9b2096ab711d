namespace Quorvel.Game.Bosses;

/// <summary>
/// Weapons of the named bosses that no table uses: "gallery Spare-RocketLines", "-HomingSwords", "-SwordFan", "-SwordCycle", "-SlowBeam"; and "-StoneHeal",
/// the iron guardian's heal.
/// </summary>
public sealed class SpareWeaponExhibits : IExhibitFamily
{
    private static readonly Dictionary<string, Action> Shows = new()
    {
        ["Spare-RocketLines"] = RocketLines,
        ["Spare-HomingSwords"] = HomingSwords,
        ["Spare-SwordFan"] = () => Fan().Around(),
        ["Spare-SwordCycle"] = () => Fan().ResumeAround(),
        ["Spare-SlowBeam"] = SlowBeam,
        ["Spare-StoneHeal"] = StoneHeal,
    };

    public bool Show(string name)
    {
        if (!Shows.TryGetValue(name, out var show)) return false;
        _ = BossStage.Open(withPilot: false).Delay(1, show);
        return true;
    }

    private static BossSwordSaintSwordAroundController Fan() => Templates.Spawn("SaintSwordFan").Need<BossSwordSaintSwordAroundController>();

    private static void RocketLines()
    {
        foreach (var rocket in Templates.Spawn("GuardianRocketRack").Need<BossStoneGuardianRocketController>().bossStoneGuardianRocketElements)
        {
            rocket.SetSpeed(8);
            rocket.ActiveLineWarning(rocket.Object.Position, rocket.Object.Position with { Y = BossArena.Bottom });
        }
    }

    private static void HomingSwords()
    {
        var ring = Templates.Spawn("SaintLockRing").Need<BossSwordSaintLockSwordController>();
        ring.Lock();
        _ = ring.Delay(1.5f, () =>
        {
            ring.Unlock();
            foreach (var sword in ring.bossSwordSaintLockSwordElement) sword.LockPlayerPhase3();
        });
    }

    private static void SlowBeam()
    {
        var beam = Templates.Spawn("RubikSlowBeam").Need<BossRubikBulletTimeSlowElement>();
        beam.ActiveElement();
        beam.ScaleElement();
        _ = beam.Delay(3, beam.UnscaleElement);
    }

    private static void StoneHeal()
    {
        var guardian = (BossStoneGuardianAction)BossStage.Bring("BossSiege23");
        _ = guardian.Rig!.Delay(7, () =>
        {
            BossStage.Wear(guardian, 0.25f);
            _ = guardian.Rig!.Run(guardian.IncreaseHP());
        });
    }
}
