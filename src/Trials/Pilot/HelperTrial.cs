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

/// <summary>"play Helpers --pilot": every drone and every wing flies the same level.</summary>
public static class HelperTrial
{
    private const string Level = "Level10";
    private const int LevelOfSquad = 20;
    private const float SecondsToFirstUse = 8;

    /// <summary>A line each; returns how many met an error.</summary>
    public static int FlyAll(Difficulty difficulty, bool withPilot, TextWriter output)
    {
        var errors = 0;
        void Count(object? source, Exception error) => errors++;
        World.Failed += Count;
        var faulty = HelperSquad.Drones.Concat(HelperSquad.Wings).Count(name =>
        {
            errors = 0;
            output.WriteLine(Fly(name, difficulty, withPilot) + (errors > 0 ? $" {errors} ERRORS" : ""));
            return errors > 0;
        });
        World.Failed -= Count;
        return faulty;
    }

    private static string Fly(string name, Difficulty difficulty, bool withPilot)
    {
        Rng.Play.Seed(1);
        var level = BattleStage.Open(Level, difficulty, withPilot)!;
        BattleState.Begin();
        var side = AllPlayerManager.Instance!.playerCampaign;
        side.InitPlayer(new HelperSquad(name, Rank.SSS, LevelOfSquad) { Escort = WingmanTypeEnum.DoubleGalting });
        var uses = side.wing?.UsingSkillNumber ?? 0;
        _ = side.Delay(SecondsToFirstUse, () => side.Repeat(1, () => side.Skills.BtnUseWingSkill()));
        var watch = Stopwatch.StartNew();
        var report = LevelRun.Follow(Level, level);
        var used = side.wing == null ? "" : $" used {uses - side.wing.UsingSkillNumber} times";
        return FormattableString.Invariant(
            $"{name,-20}{report.WithSpeed} {watch.Elapsed.TotalMilliseconds * Time.StepSeconds / report.Seconds:0.00} ms a step{used}");
    }
}
