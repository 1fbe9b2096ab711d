/*
 * Plays random fights and compares the squads that come out of them with newly fielded ones. Do
 * picks a deed and logs it in _deeds, and Field opens a new scene with a side in it. Describe
 * turns the strengths of a side and the shared battle state into text, so that two sides are equal
 * when their texts are. The seed drives every choice, which makes a failing fight repeatable.
 */
using System.Globalization;
using Quorvel.Game.Combat;
using Quorvel.Game.Meta;

namespace Quorvel.Game.Tests;

/// <summary>Whatever happens in a fight, nothing that should end stays, and nothing that should stay is lost.</summary>
public sealed class LongFightTests : GameTest
{
    /// <summary>
    /// A type without a template could not be spawned, so it is left out along with Guardian.
    /// </summary>
    private static readonly int[] Ships = [.. Enum.GetValues<AircraftTypeEnum>()
        .Where(type => type != AircraftTypeEnum.Guardian && Templates.Has(type.ToString())).Select(type => (int)type)];

    private static readonly powerupName[] Boosts =
        [powerupName.atk, powerupName.spd, powerupName.bulletLine, powerupName.shield, powerupName.superAttack, powerupName.aircraftActiveSkill,
            powerupName.wingActiveSkill];

    /// <summary>
    /// Goes into the failure message, since the order of the deeds is the only way to tell which of
    /// them left something behind.
    /// </summary>
    private readonly List<string> _deeds = [];
    private Random _chance = new(0);

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void After_a_hundred_deeds_each_ship_is_as_strong_as_a_new_one(int seed)
    {
        _chance = new Random(seed);
        foreach (var ship in Ships) CacheGame.SetZizurShipRank(ship, (int)Rank.X6);
        // Sorting by random keys shuffles the pilots. The three that are taken fill the indexes 0
        // to 2, which the squads below refer to by slot.
        foreach (var id in PilotSheetSource.GetDictionary().Keys.OrderBy(_ => _chance.Next()).Take(3))
            QuibCacheGame.AddPilotToList(QuibCacheGame.AddPilotNewById(id));
        var side = Field([.. Enumerable.Range(0, 3).Select(slot => new SquadData
        {
            AircraftType = AnyOf(Ships), LeftDroneType = _chance.Next(1, 25), RightDroneType = _chance.Next(1, 25), WingType = _chance.Next(1, 25),
            PilotIndex = slot,
        })]);
        for (var i = 0; i < 100; i++)
        {
            World.Run(_chance.NextDouble() * 3);
            Do(side);
        }
        // The comparison needs a ship in the field, and the last deed may have cost the last one.
        if (Squad.current == null) side.RevivalSquad();
        // Runs at least 32 seconds so that timed effects can end, then goes on while a pilot's
        // booster is active, up to 100 seconds in all.
        for (var i = 0; i < 100 && (i < 32 || side.sortSquads.Any(squad => squad.PilotItem is PilotItem { cacheBooster.isActive: true })); i++) World.Run(1);
        // Has to be read before the next Field call, because Describe also reads static state that
        // a new fight begins afresh.
        var (grown, fires) = (Describe(side), side.aircraft!.mainWeaponBrxShotCtrl.shooting);

        // A backup may have changed the type of a ship, so the new squads take the type that flies
        // now and not the one in their data.
        var fresh = Field([.. side.sortSquads.Select(squad => squad.data with { AircraftType = (int)squad.AcObject.AircraftType })]);
        Assert.True(fires && Describe(fresh) == grown, $"{Describe(fresh)}\n{grown}\nafter {string.Join(", ", _deeds)}");
    }

    private void Do(PlayerInit side)
    {
        // Next(7) yields 0 to 6, so 7, the revival, comes up only when no squad is left.
        var deed = Squad.current == null ? 7 : _chance.Next(7);
        // Building the text performs the deed, and its result ends up in the log.
        _deeds.Add(deed switch
        {
            0 => $"switch {side.Squads.Switch()}",
            1 => $"skill {side.Skills.BtnUseSkill()}",
            2 => $"wing {side.Skills.BtnUseWingSkill()}",
            3 => $"hit {side.aircraft!.Hurt(side.aircraft.maxHP * 0.3f)}",
            4 => $"{PUController.Instance.Execute(AnyOf(Boosts), side.aircraft!, 0.3f).pName}",
            5 => Tell("silence", () => side.aircraft!.Silence(1.5f)),
            6 => Tell("backup", () => side.InitAircraftBackup((AircraftTypeEnum)AnyOf(Ships))),
            _ => Tell("revival", side.RevivalSquad),
        });
    }

    private static string Tell(string deed, Action act)
    {
        act();
        return deed;
    }

    private T AnyOf<T>(T[] all) => all[_chance.Next(all.Length)];

    private static PlayerInit Field(SquadData[] squads)
    {
        _ = Scenes.Open("Test");
        BattleState.Begin();
        var side = Templates.Spawn("PlayerSquad").Need<AllPlayerManager>().playerCampaign;
        side.InitPlayer(squads, 0);
        World.Run(4);
        return side;
    }

    private static string Describe(PlayerInit side) => string.Join("; ", side.sortSquads.Select(Describe))
        + $"; {Time.Scale} {BattleClock.Player.Rate} {BattleState.SkillIsPlaying} {Squad.acAutoSkillActiving}";

    private static string Describe(Squad squad)
    {
        var ship = squad.AcObject;
        float[] powers =
        [
            ship.MainWeaponPowerPercent, ship.SecondWeaponPowerPercent, ship.activeSkillPowerPercent, ship.autoSkillPowerPercent, ship.MainFireRate,
            ship.SecondFireRate,
            ship.mainWeaponSpeedPercent, ship.reductionDamageRatio, ship.hpMaxBonusPercent, squad.WingObject?.mainWeaponPowerPercent ?? 0,
            .. squad.Drones.Select(drone => drone.mainWeaponPowerPercent),
        ];
        // Two decimals hide the rounding left by adding and removing bonuses. Without Abs a rest
        // of -0.001 would print as -0.00 and differ from 0.00.
        return $"{ship.AircraftType}, {squad.WingObject?.wingType}: "
            + string.Join(' ', powers.Select(power => MathF.Abs(power).ToString("0.00", CultureInfo.InvariantCulture)))
            + $" {ship.aircraftUsingActiveShield} {ship.isSupperAttack} {ship.MainGunRests} {ship.shieldList.Count}";
    }
}
