using System.Text.Json;
using Quorvel.Game.Tests.Flow;
using Simple;

namespace Quorvel.Game.Tests;

public sealed class AnniversaryLevelTests : LevelTest
{
    [Fact]
    public void The_box_of_a_won_level_flies_to_the_ship_and_gives_one_picture()
    {
        GoOnline().Say(Net.Events.ANNIVERSARY_4TH, JsonSerializer.Serialize(new
        {
            status = 0, timeServer = 1_800_000_000_000, anniversary4ThClient = new { id = 1, numPictures = new int[9] },
            anniversary4ThServer = new { tag = 1, timeEventLogin = 900_000, timeEventAnniCollect = 800_000, list4Picture = Array.Empty<int>(),
                boxRewards = new[] { new { rs = "Gem", ra = 10 } }, boxPercent = new[] { 100 } },
        }));
        Rng.Play.Seed(3);
        Open();
        Win();
        ResourceDropInGameController.Instance!.OnDropEventAnni(MainScene.AboveView);
        World.Run(10);
        var party = Center.Instance.Get<Anniversary4th>()!.client!;
        Assert.Equal((1, 1, false), (party.numBoxInday, party.numPictures!.Sum(), Session.isHaveBoxEvent));
    }
}
