namespace Quorvel.Game.Tests.Meta;

/// <summary>Thousands of random moves of all that squads wear.</summary>
public class SquadWalkTests : GameTest
{
    private const int Moves = 5000;

    private static readonly PopupSquad.OpenFrom[] Sets = [PopupSquad.OpenFrom.Home, PopupSquad.OpenFrom.Tournament, PopupSquad.OpenFrom.PvpCompetition];

    private readonly Random _dice = new(7);

    [Fact]
    public void Whatever_is_moved_sold_or_melted_no_squad_wears_what_another_has_or_what_is_gone()
    {
        HangarExhibits.Furnish();
        CacheGame.SetTotalCoinRuvoQB(2_000_000_000);
        for (var i = 0; i < Moves; i++)
        {
            var move = Move(squad: _dice.Next(SquadRoster.Squads), Any(Enum.GetValues<EngineTypeEnum>()));
            foreach (var set in Sets)
            {
                var worn = SquadRoster.Load(set).SelectMany(Worn).ToArray();
                Assert.True(worn.Distinct().Count() == worn.Length, $"Move {i}, {move}: worn twice in {set}: {string.Join(' ', worn)}");
                Assert.True(worn.All(IsThere), $"Move {i}, {move}: gone, but worn in {set}: {string.Join(' ', worn)}");
            }
        }
    }

    private static IEnumerable<(string Kind, int Which)> Worn(SquadData squad) => new[]
    {
        ("ship", squad.AircraftType), ("drone", squad.LeftDroneType), ("drone", squad.RightDroneType), ("wing", squad.WingType), ("pilot", squad.PilotIndex + 1),
    }.Concat(Enum.GetValues<EngineTypeEnum>().Select(type => ($"{type}", squad.EngineOf(type)))).Where(member => member.Item2 > 0);

    private static bool IsThere((string Kind, int Which) member) =>
        Enum.TryParse<EngineTypeEnum>(member.Kind, out var type) ? OrrinCacheGame.GetEngineFromList100(type, member.Which) != null
        : member.Kind != "pilot" || QuibCacheGame.GetOnePilotFromList(member.Which - 1) != null;

    private string Move(int squad, EngineTypeEnum type)
    {
        var (engines, pilots) = (EngineWorkshop.Owned(type).ToArray(), QuibCacheGame.Pilots.ToArray());
        switch (_dice.Next(9))
        {
            case 0 when engines.Length > 0: return $"engine {SquadRoster.ToggleEngine(type, Any(engines).Index, squad)}";
            case 1:
                SquadRoster.FitBestEngines(squad);
                return "best engines";
            case 2: return $"sale for {EngineWorkshop.Sell(engines.Where(_ => _dice.Next(10) == 0))}";
            case 3 when engines.Length > 0: return $"fusion {EngineWorkshop.FuseEngine(Any(engines), [.. Some(engines, EngineWorkshop.MaterialsOfFuse)])}";
            case 4:
                EngineWorkshop.Receive(EngineChests.Draw(3, EngineRarity.Rare), EngineAction.TEST);
                QuibCacheGame.AddPilotToList(QuibCacheGame.AddPilotNewById(_dice.Next(1, 4)));
                return "gifts";
            case 5 when pilots.Length > 0: return $"pilot {PilotDeals.ToggleSeat(Any(pilots).index, squad)}";
            case 6 when pilots.Length > 2 && Some(pilots, 3) is [var pilot, .. var spent]: return $"evolution {PilotDeals.Evolve(pilot, spent)}";
            default:
                var (shelf, set) = (Any([HangarShelf.Ships, HangarShelf.Drones, HangarShelf.Wings]), Any(Sets));
                return $"{shelf.Kind} for {set} {SquadRoster.Toggle(shelf, Any([.. shelf.Types.Where(shelf.IsOwned)]), squad, Any([DroneType.Left, DroneType.Right]), set)}";
        }
    }

    private T Any<T>(T[] list) => list[_dice.Next(list.Length)];

    private T[] Some<T>(T[] list, int count) => [.. list.OrderBy(_ => _dice.Next()).Take(count)];
}
