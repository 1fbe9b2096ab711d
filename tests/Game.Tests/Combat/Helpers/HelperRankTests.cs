/*
 * Compares the rank bonuses stored in drone and wing templates with the skills that the hangar
 * shelves list for the same ranks. The test walks through both shelves, their types and the ranks
 * from B to X6, and turns a bonus into the shelf's form, a skill number followed by its values,
 * through AsSkill. That method looks the number up in Skills, apart from two kinds it builds
 * itself. Nothing is fought here; only templates and tables are read.
 */
namespace Quorvel.Game.Tests.Combat;

public class HelperRankTests : GameTest
{
    /// <summary>Skills that have no bonus of their own: two drones that fly together, a longer blade, and the archers that come anyway.</summary>
    private static readonly int[] WithoutBonus = [118, 119, 159];

    /// <summary>
    /// Holds the skill number for a drone, the one for a wing, and whether the amount is a share. A
    /// share of 0.15 in MainPower reads as 111, 15 on a drone and 152, 15 on a wing. A 0 fills the
    /// side without a number. A kind that is neither here nor handled in AsSkill makes the lookup
    /// throw.
    /// </summary>
    private static readonly Dictionary<RankBonusKind, (int OfDrone, int OfWing, bool IsShare)> Skills = new()
    {
        [RankBonusKind.MainPower] = (111, 152, true), [RankBonusKind.SecondPower] = (109, 153, true), [RankBonusKind.SkillPower] = (112, 155, true),
        [RankBonusKind.Health] = (0, 151, true),
        [RankBonusKind.SkillCooldown] = (113, 0, false), [RankBonusKind.SkillUses] = (0, 154, false), [RankBonusKind.SkillSeconds] = (0, 156, false),
        [RankBonusKind.EmergencyRepair] = (117, 0, true),
        [RankBonusKind.WingPower] = (114, 0, true), [RankBonusKind.Gold] = (115, 0, true), [RankBonusKind.OwnPower] = (110, 149, true),
        [RankBonusKind.OwnFireRate] = (116, 0, true),
        [RankBonusKind.BlastSize] = (120, 0, true), [RankBonusKind.Bolts] = (121, 0, false), [RankBonusKind.OwnSkillUses] = (0, 146, false),
        [RankBonusKind.OwnSkillCooldown] = (0, 147, false),
        [RankBonusKind.OwnSkillSeconds] = (0, 148, false), [RankBonusKind.LongerShield] = (0, 150, true),
        [RankBonusKind.SummonSooner] = (0, 158, true),
        [RankBonusKind.SummonSeconds] = (0, 159, false),
    };

    [Fact]
    public void The_ranks_of_drones_and_wings_bring_what_the_hangar_promises()
    {
        foreach (var (shelf, type) in from shelf in new[] { HangarShelf.Drones, HangarShelf.Wings } from type in shelf.Types select (shelf, type))
        {
            var template = Templates.Get(shelf == HangarShelf.Drones ? $"{(WingmanTypeEnum)type}" : $"{(WingTypeEnum)type}");
            // A template without a Wingman must carry a Wing, since Need is the fallback.
            var bonuses = template.Get<Wingman>()?.RankBonuses ?? template.Need<Wing>().RankBonuses;
            for (var rank = Rank.B; rank <= Rank.X6; rank++)
            {
                var (promised, given) = (shelf.SkillOfRank(type, rank),
                    bonuses.Where(bonus => bonus.Rank == rank).Select(bonus => AsSkill(bonus, shelf, template)).ToArray());
                // Exactly one bonus must match number for number. None is accepted only for the
                // skills in WithoutBonus, and two or more for one rank fail.
                Assert.True(given is [var skill] ? skill.SequenceEqual(promised) : given.Length == 0 && WithoutBonus.Contains(promised[0]),
                    $"{shelf.NameOf(type)} {rank}: promised {string.Join(';', promised)}, "
                    + $"given {string.Join(" and ", given.Select(one => string.Join(';', one)))}");
            }
        }
    }

    private static int[] AsSkill(RankBonus bonus, HangarShelf shelf, SceneObject template)
    {
        // The seconds are not part of the bonus, so they come from the template's first
        // WingPortals, which may be inactive.
        if (bonus.Kind == RankBonusKind.Portals) return [157, (int)bonus.Amount, (int)template.GetAll<WingPortals>(alsoInactive: true)[0].timeOpenPortalSSS];
        // The sign picks the form: an amount of 0.3 gives 108, 30, 5, while zero or less gives
        // 175, -108 and the bonus's own seconds.
        if (bonus.Kind == RankBonusKind.Revenge) return bonus.Amount > 0 ? [108, Percent(bonus), 5] : [175, -108, (int)bonus.Seconds];
        var (ofDrone, ofWing, isShare) = Skills[bonus.Kind];
        return [shelf.Pick(0, ofDrone, ofWing), isShare ? Percent(bonus) : (int)bonus.Amount];
    }

    /// <summary>
    /// Rounds before the cast, which would cut a product just below a whole number down by one.
    /// </summary>
    private static int Percent(RankBonus bonus) => (int)MathF.Round(100 * bonus.Amount);
}
