/*
 * Takes the squads through thousands of random steps and checks after each one that what they wear
 * is still consistent. One walk uses Move, which fits, sells, fuses and gives; the other uses
 * Growth, which only improves units and engines. Both change the game's static caches, so a step
 * builds on the ones before it. Both also return a text naming the step and its result, which goes
 * into the failure message together with the step's number. Worn turns a squad into comparable
 * pairs, and these pairs are what the checks are made on.
 */
namespace Quorvel.Game.Tests.Meta;

/// <summary>Thousands of random moves of all that squads wear.</summary>
public class SquadWalkTests : GameTest
{
    private const int Moves = 5000;

    private static readonly PopupSquad.OpenFrom[] Sets = [PopupSquad.OpenFrom.Home, PopupSquad.OpenFrom.Tournament, PopupSquad.OpenFrom.PvpCompetition];

    private static readonly HangarShelf[] Shelves = [HangarShelf.Ships, HangarShelf.Drones, HangarShelf.Wings];

    /// <summary>
    /// The seed is fixed and xUnit makes a new instance for each test, so each walk repeats the
    /// same draws. Adding, removing or reordering a draw changes the steps that follow it.
    /// </summary>
    private readonly Random _dice = new(7);

    [Fact]
    public void Whatever_is_moved_sold_or_melted_no_squad_wears_what_another_has_or_what_is_gone()
    {
        HangarExhibits.Furnish();
        CacheGame.SetTotalCoinRuvoQB(2_000_000_000);
        for (var i = 0; i < Moves; i++)
        {
            // The squad is drawn first and the engine type second, even for moves that use
            // neither.
            var move = Move(squad: _dice.Next(SquadRoster.Squads), Any(Enum.GetValues<EngineTypeEnum>()));
            foreach (var set in Sets)
            {
                // Squads of one set are checked together, but the sets are checked apart: a ship
                // may be worn at Home and in Tournament at once, but not by two squads of Home.
                var worn = SquadRoster.Load(set).SelectMany(Worn).ToArray();
                Assert.True(worn.Distinct().Count() == worn.Length, $"Move {i}, {move}: worn twice in {set}: {string.Join(' ', worn)}");
                Assert.True(worn.All(IsThere), $"Move {i}, {move}: gone, but worn in {set}: {string.Join(' ', worn)}");
            }
        }
    }

    [Fact]
    public void Whatever_is_raised_merged_or_collected_takes_nothing_away_and_weakens_no_squad()
    {
        HangarExhibits.Furnish();
        HangarExhibits.Own(HangarShelf.Drones, (3, Rank.SSS, 210), (7, Rank.SSS, 210), (12, Rank.X6, 400));
        HangarExhibits.Own(HangarShelf.Wings, (8, Rank.SSS, 210), (2, Rank.X, 240), (12, Rank.X6, 400));
        for (var i = 0; i < Moves; i++)
        {
            // Both purses are refilled before the step, so thousands of purchases can't empty them
            // and turn the later steps into refusals.
            CacheGame.SetTotalCoinRuvoQB(2_000_000_000);
            CacheGame.SetTotalGemRuvoQB(100_000);
            // The state before the step is taken here. The squads are read again only after the
            // step, so the comparison needs Load to return objects that the step leaves alone.
            var (had, squads, power) = (Owned(), SquadRoster.Load(), Power());
            var move = Growth();
            var (has, now) = (Owned(), Power());
            // Only what was owned before is looked up, so gaining units is fine. Level and rank
            // are compared apart: a higher rank doesn't make up for a lost level.
            Assert.True(had.All(unit => has.TryGetValue(unit.Key, out var grown) && grown.Level >= unit.Value.Level && grown.Rank >= unit.Value.Rank),
                $"Move {i}, {move}: something was lost");
            Assert.True(squads.Zip(SquadRoster.Load()).All(pair => Worn(pair.First).SequenceEqual(Worn(pair.Second))),
                $"Move {i}, {move}: a squad wears something else");
            // Equal power passes, because a step may be refused and change nothing.
            Assert.True(power.Zip(now).All(pair => pair.Second >= pair.First), $"Move {i}, {move}: {string.Join(' ', power)} became {string.Join(' ', now)}");
        }
    }

    /// <summary>
    /// The shelf's kind is part of the key because type numbers repeat between shelves: 12 is both
    /// a drone and a wing here.
    /// </summary>
    private static Dictionary<(HangarType, int), (int Level, Rank Rank)> Owned() =>
        Shelves.SelectMany(shelf => shelf.Types.Where(shelf.IsOwned).Select(type => (shelf, type)))
            .ToDictionary(unit => (unit.shelf.Kind, unit.type), unit => (unit.shelf.LevelOf(unit.type), unit.shelf.RankOf(unit.type)));

    private static long[] Power() => [.. SquadRoster.Load().Select(squad => DataPower.Of(squad).Shown)];

    /// <summary>
    /// The type is drawn from the whole shelf, owned or not, so refused steps are part of the walk.
    /// Draws 6 and 7, and a 4 whose condition fails, end in an upgrade.
    /// </summary>
    private string Growth()
    {
        var shelf = Any(Shelves);
        var type = Any([.. shelf.Types]);
        switch (_dice.Next(8))
        {
            case 0:
                shelf.Pick<Action<int>>(OrrinCacheGame.SetZizurShipGeneralCardsRuvoQB, OrrinCacheGame.SetWingmanGeneralCardsRuvoQB,
                    OrrinCacheGame.SetWingGeneralCardsRuvoQB)(5000);
                return $"evolution of {shelf.Kind} {type} {HangarUpgrade.Evolve(shelf, type)}";
            case 1: return $"merge of {shelf.Kind} {type} {HangarUpgrade.Merge(shelf, type)}";
            case 2: return $"unlocking of {shelf.Kind} {type} {HangarUpgrade.Unlock(shelf, type)}";
            case 3:
                new AvatarReward { id = _dice.Next(29), day = -1 }.OnClaimed(GetType(), default, default, "");
                new FrameReward { id = _dice.Next(23), day = -1 }.OnClaimed(GetType(), default, default, "");
                return "portrait and frame";
            // The first engine of the slot must be worn by some squad, since that is where a loss
            // of power would show. At most one engine that nobody wears is spent, so the squads
            // keep theirs; without a spare the list is empty.
            case 4 when Any(Enum.GetValues<EngineTypeEnum>()) is var slot && EngineWorkshop.Owned(slot) is [var engine, ..] engines
                && SquadRoster.Load().NumberOf(engine) > 0:
                List<BaseEngine> spent = [.. engines.Where(other => SquadRoster.Load().NumberOf(other) == 0).Take(1)];
                return $"star for engine {slot} {EngineWorkshop.UpgradeEngine(engine, spent, _dice.Next(100))}";
            case 5:
                OrrinCacheGame.AddBooster(BoosterType.ATKup, 1);
                CacheGameStatic.EnableBooster(BoosterType.ATKup);
                return "booster";
            default: return $"upgrade of {shelf.Kind} {type} {HangarUpgrade.Upgrade(shelf, type)}";
        }
    }

    /// <summary>
    /// Zero stands for nothing worn and is filtered out. Pilots count from 0, so one is added:
    /// index 0 becomes 1 and stays, -1 becomes 0 and goes. Both drones share one kind, so the same
    /// drone on both sides counts as worn twice.
    /// </summary>
    private static IEnumerable<(string Kind, int Which)> Worn(SquadData squad) => new[]
    {
        ("ship", squad.AircraftType), ("drone", squad.LeftDroneType), ("drone", squad.RightDroneType), ("wing", squad.WingType),
        ("pilot", squad.PilotIndex + 1),
    }.Concat(Enum.GetValues<EngineTypeEnum>().Select(type => ($"{type}", squad.EngineOf(type)))).Where(member => member.Item2 > 0);

    /// <summary>
    /// Engine kinds are recognised by parsing the enum name. Pilots get back the one that Worn
    /// added. Ships, drones and wings pass without a look-up.
    /// </summary>
    private static bool IsThere((string Kind, int Which) member) =>
        Enum.TryParse<EngineTypeEnum>(member.Kind, out var type) ? OrrinCacheGame.GetEngineFromList100(type, member.Which) != null
        : member.Kind != "pilot" || QuibCacheGame.GetOnePilotFromList(member.Which - 1) != null;

    /// <summary>
    /// A draw whose condition fails falls to the default, as 7 and 8 do, so without engines or
    /// pilots more units are toggled instead.
    /// </summary>
    private string Move(int squad, EngineTypeEnum type)
    {
        var (engines, pilots) = (EngineWorkshop.Owned(type).ToArray(), QuibCacheGame.Pilots.ToArray());
        switch (_dice.Next(9))
        {
            case 0 when engines.Length > 0: return $"engine {SquadRoster.ToggleEngine(type, Any(engines).Index, squad)}";
            case 1:
                SquadRoster.FitBestEngines(squad);
                return "best engines";
            // Engines go with a chance of one in ten, worn ones included. The filter is lazy, so
            // the dice are thrown while Sell enumerates it.
            case 2: return $"sale for {EngineWorkshop.Sell(engines.Where(_ => _dice.Next(10) == 0))}";
            // The engine and its materials are drawn apart, so it may turn up among its own
            // materials.
            case 3 when engines.Length > 0: return $"fusion {EngineWorkshop.FuseEngine(Any(engines), [.. Some(engines, EngineWorkshop.MaterialsOfFuse)])}";
            case 4:
                // Gifts restock what sales, fusions and evolutions use up. The upper bound is
                // exclusive, so the pilot's id is 1, 2 or 3.
                EngineWorkshop.Receive(EngineChests.Draw(3, EngineRarity.Rare), EngineAction.TEST);
                QuibCacheGame.AddPilotToList(QuibCacheGame.AddPilotNewById(_dice.Next(1, 4)));
                return "gifts";
            case 5 when pilots.Length > 0: return $"pilot {PilotDeals.ToggleSeat(Any(pilots).index, squad)}";
            case 6 when pilots.Length > 2 && Some(pilots, 3) is [var pilot, .. var spent]: return $"evolution {PilotDeals.Evolve(pilot, spent)}";
            default:
                var (shelf, set) = (Any(Shelves), Any(Sets));
                var chosen = Any([.. shelf.Types.Where(shelf.IsOwned)]);
                return $"{shelf.Kind} for {set} {SquadRoster.Toggle(shelf, chosen, squad, Any([DroneType.Left, DroneType.Right]), set)}";
        }
    }

    /// <summary>
    /// The list must not be empty: Next(0) gives 0, and reading element 0 then throws.
    /// </summary>
    private T Any<T>(T[] list) => list[_dice.Next(list.Length)];

    /// <summary>
    /// Sorts by random keys and leaves the list itself alone. The picks sit at different positions,
    /// and a short list gives fewer than count.
    /// </summary>
    private T[] Some<T>(T[] list, int count) => [.. list.OrderBy(_ => _dice.Next()).Take(count)];
}
