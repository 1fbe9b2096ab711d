using System.Diagnostics;

namespace Quorvel.Game.Kit;

/// <summary>
/// A squad with just one drone or wing on trial, by its template's name. A drone flies on both sides; Calamity and Salvation fly with each other.
/// </summary>
public sealed class HelperSquad(string name, Rank rank, int level) : SquadChoice
{
    public static IEnumerable<string> Drones => Enum.GetNames<WingmanTypeEnum>().Skip(1);

    public static IEnumerable<string> Wings => Enum.GetNames<WingTypeEnum>().Skip(1).Concat(Enum.GetNames<LentWingEnum>());

    /// <summary>The ship holds its fire, so that all damage is the helper's.</summary>
    public bool IsAlone { get; init; }

    public int ShipType { get; init; } = (int)AircraftTypeEnum.BataFD;

    public Rank ShipRank { get; init; } = Rank.C;

    /// <summary>The drone that flies along with a wing on trial.</summary>
    public WingmanTypeEnum Escort { get; init; }

    public override bool Applies => false;

    public override int StartSlot => 0;

    public override bool AllowsPilot => false;

    public override bool ShipOnlyCarries => IsAlone;

    public override IReadOnlyList<SquadData?> Slots()
    {
        var left = Enum.TryParse<WingmanTypeEnum>(name, out var drone) ? drone : Escort;
        var right = left switch { WingmanTypeEnum.Calamity => WingmanTypeEnum.Salvation, WingmanTypeEnum.Salvation => WingmanTypeEnum.Calamity, _ => left };
        var wing = Enum.TryParse<LentWingEnum>(name, out var lent) ? LentWings.ModelOf(lent)
            : Enum.TryParse<WingTypeEnum>(name, out var own) ? own : WingTypeEnum.None;
        return Only(new SquadData { AircraftType = ShipType, LeftDroneType = (int)left, RightDroneType = (int)right, WingType = (int)wing });
    }

    public override MemberPlan Ship(int type) => new(type, ShipRank, level);

    public override MemberPlan Drone(int type, bool isLeft) => new(type, rank, level);

    public override MemberPlan Wing(int type) => new(type, rank, level) { Template = name };
}

/// <summary>
/// "play Helpers --pilot": every drone and every wing flies the same level. With "--clumsy" each flies beside another grown ship against another ruler, and
/// takes what he deals out.
/// </summary>
public static class HelperTrial
{
    private const string Level = "Level10";
    private const int LevelOfSquad = 20, LevelAgainstRulers = 200, Rulers = 20;
    private const float SecondsToFirstUse = 8;

    /// <summary>A line each; returns how many met an error.</summary>
    public static int FlyAll(Difficulty difficulty, bool withPilot, bool isClumsy, TextWriter output)
    {
        var errors = 0;
        void Count(object? source, Exception error) => errors++;
        World.Failed += Count;
        var ships = OneShip.Types.ToArray();
        var faulty = HelperSquad.Drones.Concat(HelperSquad.Wings).Index().Count(helper =>
        {
            errors = 0;
            var (index, name) = helper;
            var line = isClumsy
                ? Fly(name, $"Level{GameContext.LevelsInWorld * (1 + index % Rulers)}", difficulty, withPilot,
                    new(name, Rank.X6, LevelAgainstRulers) { ShipType = (int)ships[index % ships.Length], ShipRank = Rank.X6 }, isClumsy: true)
                : Fly(name, Level, difficulty, withPilot, new(name, Rank.SSS, LevelOfSquad) { Escort = WingmanTypeEnum.DoubleGalting });
            output.WriteLine(line + (errors > 0 ? $" {errors} ERRORS" : ""));
            return errors > 0;
        });
        World.Failed -= Count;
        return faulty;
    }

    private static string Fly(string name, string levelName, Difficulty difficulty, bool withPilot, HelperSquad squad, bool isClumsy = false)
    {
        Rng.Play.Seed(1);
        var level = BattleStage.Open(levelName, difficulty, withPilot)!;
        BattleState.Begin();
        var side = AllPlayerManager.Instance!.playerCampaign;
        side.InitPlayer(squad);
        var uses = side.wing?.UsingSkillNumber ?? 0;
        _ = side.Delay(SecondsToFirstUse, () => side.Repeat(1, () => side.Skills.BtnUseWingSkill()));
        if (isClumsy) FlyClumsily(side);
        var watch = Stopwatch.StartNew();
        var report = LevelRun.Follow(levelName, level, isMended: isClumsy);
        var used = side.wing == null ? "" : $" used {uses - side.wing.UsingSkillNumber} times";
        return FormattableString.Invariant(
            $"{name,-20}{report.WithSpeed} {watch.Elapsed.TotalMilliseconds * Time.StepSeconds / report.Seconds:0.00} ms a step{used}");
    }

    private static void FlyClumsily(PlayerInit side)
    {
        Scenes.Find<Pilot>()!.IsClumsy = true;
        _ = side.Repeat(SecondsToFirstUse, () => side.Skills.BtnUseSkill());
        _ = side.Delay(2 * SecondsToFirstUse, () => OneShip.FireAutoSkill(side.aircraft!));
    }
}
