using System.CommandLine;

namespace Quorvel.Game.Bosses;

/// <summary>
/// Flies everything that fights, and writes into content/templates/stocks.txt how much each takes out of the pools. Run it for what you have changed. A check
/// writes nothing, and fails when somebody would have to make much of it in the midst of a fight.
/// </summary>
public sealed class StocksCommand : ICommand
{
    private const int SecondsOfWave = 45, SecondsOfHelper = 30;

    /// <summary>Whoever is given another number somewhere else fights a little otherwise, and lacks no more than this.</summary>
    private const int FewLacking = 6;

    private const float ShareLacking = 0.25f;

    private static readonly Argument<string[]> Names =
        CommandLine.Names("name", "The ships, drones, wings, bosses and enemies to measure; without a name all of them",
            () => Users().Select(user => user.Name));
    private static readonly Option<bool> IsCheck = CommandLine.Flag("--check", "Writes nothing, and fails when somebody lacks much of what he needs");

    public Command Words => new("stocks", "Flies everything that fights, and writes down how many copies each takes out of the pools") { Names, IsCheck };

    public int Run(ParseResult asked)
    {
        var names = asked.GetValue(Names)!;
        PlayCommand.ShowOnlyFaults();
        Stocks.AreLaid = false;
        var path = Assets.PathOf(Stocks.FileName)!;
        var all = Stocks.Read(File.ReadAllText(path));
        var users = Users().Where(user => names.Length == 0 || names.Contains(user.Name)).ToList();
        if (asked.GetValue(IsCheck)) return Check(all, users);
        if (names.Length == 0) all.Clear();
        foreach (var (name, fly) in users)
        {
            all[name] = Measure(fly);
            Console.WriteLine($"{name,-24} {all[name].Sum(need => need.Count),5} copies of {all[name].Length} templates");
        }
        File.WriteAllText(path, Stocks.Write(all));
        return users.Count > 0 ? 0 : 1;
    }

    private static int Check(Dictionary<string, Stocks.Need[]> written, List<(string Name, Action Fly)> users)
    {
        var late = 0;
        foreach (var (name, fly) in users)
        {
            var (needs, has) = (Measure(fly), written.GetValueOrDefault(name, []));
            var lacks = needs.Select(need => need with { Count = need.Count - has.FirstOrDefault(one => Thing(one) == Thing(need)).Count })
                .Where(need => need.Count > 0).OrderByDescending(need => need.Count).ToArray();
            if (lacks.Sum(need => need.Count) <= Math.Max(FewLacking, needs.Sum(need => need.Count) * ShareLacking)) continue;
            late++;
            Console.WriteLine($"FAULT {name} lacks {string.Join(", ", lacks.Take(5).Select(need => $"{need.Count} {need.Template}"))}: run stocks {name}");
        }
        Console.WriteLine($"{users.Count} looked at, {late} no longer have what they need");
        return users.Count > 0 && late == 0 ? 0 : 1;

        static (string, string) Thing(Stocks.Need need) => (need.Pool, need.Template);
    }

    private static Stocks.Need[] Measure(Action fly)
    {
        OpenRange(new OneShip(AircraftTypeEnum.BataFD, Rank.C, 1));
        var bare = Count();
        fly();
        return [.. Count().Where(need => need.Value > bare.GetValueOrDefault(need.Key))
            .Select(need => new Stocks.Need(need.Key.Pool, need.Key.Template, need.Value))];
    }

    private static IEnumerable<(string Name, Action Fly)> Users() =>
    [
        (Stocks.AnyShip, FlyIntoAll),
        .. OneShip.Types.Select(ship => ($"{ship}", (Action)(() => ShipTrial.Measure(new OneShip(ship, Rank.X6, 420))))),
        .. HelperSquad.Drones.Concat(HelperSquad.Wings).Where(Templates.Has).Select(helper => (helper, (Action)(() => FlyHelper(helper)))),
        .. BossStage.Kinds.Select(boss => (boss, (Action)(() => new BossProof(boss, 1, Difficulty.Normal).CountAllocations(seed: 1)))),
        .. Enemies().Select(enemy => (enemy, (Action)(() => FlyWave(enemy)))),
    ];

    private static IEnumerable<string> Enemies() => Assets.PathsOf(".xml")
        .Where(path => path.Contains($"{Path.DirectorySeparatorChar}enemies{Path.DirectorySeparatorChar}", StringComparison.Ordinal))
        .Select(path => Path.GetFileNameWithoutExtension(path))
        .Where(name => Templates.Has(name) && Templates.Get(name).Get<BaseEnemy>() != null && !BossStage.IsBoss(name));

    private static Dictionary<(string Pool, string Template), int> Count() => Pools.All
        .SelectMany(pool => pool.Made.Select(made => (Pool: pool.Name, Template: Templates.NameOf(made.Key), Count: made.Value)))
        .Where(made => made.Template != null).ToDictionary(made => (made.Pool, made.Template!), made => made.Count);

    private static PlayerInit OpenRange(SquadChoice squad)
    {
        Rng.Play.Seed(1);
        var side = FiringRange.Open(squad);
        World.Run(4);
        return side;
    }

    private static void FlyIntoAll()
    {
        var side = OpenRange(new OneShip(AircraftTypeEnum.BataFD, Rank.C, 1));
        foreach (var kind in Enum.GetValues<powerupName>())
        {
            if (!Templates.Has(PUController.TemplateOf(kind))) continue;
            var item = PowerupItemController.Spawn(Templates.Get(PUController.TemplateOf(kind)), 1, side.aircraft!.Object.Position);
            World.Run(1);
            Pools.Return(item);
        }
        side.aircraft!.Hurt(side.aircraft.maxHP * 2);
        World.Run(3);
    }

    private static void FlyHelper(string name)
    {
        var side = OpenRange(new HelperSquad(name, Rank.SSS, 180));
        _ = side.Repeat(1, () => side.Skills.BtnUseWingSkill());
        World.Run(SecondsOfHelper);
    }

    private static void FlyWave(string enemy)
    {
        Rng.Play.Seed(1);
        CacheGame.SetSquadData(0, new SquadData { AircraftType = (int)AircraftTypeEnum.BataFD });
        _ = BattleStage.Open(Levels.WaveOf + enemy, Difficulty.Normal, withPilot: true);
        BattleState.Begin();
        for (var end = Time.Now + SecondsOfWave; Time.Now < end; World.Step()) AllPlayerManager.Ship?.SetHpStart();
    }
}
