/*
 * Raises the player's ships, drones and wings to rank X, opens home or one popup and checks that
 * the active pictures there are those of the seventh look. The screen test gathers sprite names
 * from the object tree, and the regular expression at the end picks out the units' pictures and
 * their look digit. Two smaller tests hold what this rests on: a picture follows the stored rank,
 * and each unit has seven looks.
 */
using System.Text.RegularExpressions;
using Quorvel.Game.Tests.Flow;

namespace Quorvel.Game.Tests.Meta;

/// <summary>A player has raised all that he owns: no screen shows him any of it as he bought it.</summary>
public partial class GrownLooksTests : HomeTest
{
    private static readonly HangarShelf[] Shelves = [HangarShelf.Ships, HangarShelf.Drones, HangarShelf.Wings];

    [Theory]
    [InlineData("")] // home itself
    [InlineData(nameof(PopupSquad))]
    [InlineData("PopupShowProfile")]
    [InlineData("PopupLevelPrepareInfo")]
    [InlineData("PopupLevelPrepareClimbTower")]
    [InlineData("PopupSelectWishList")]
    public void What_is_raised_is_shown_as_it_has_grown(string screen)
    {
        // Raised before home starts, so that home is built from the grown units.
        RaiseAll();
        StartAtHome(level: 60);
        if (screen.Length > 0) HomeWays.Show(screen);
        World.Run(1);

        var root = screen.Length > 0 ? Opened(screen).Object : Home.Object.Root;
        string[] shown =
        [
            .. root.GetAll<Picture>().Where(picture => picture.Object.ActiveInTree).Select(picture => picture.Sprite),
            .. root.GetAll<Sprite>().Where(sprite => sprite.Object.ActiveInTree).Select(sprite => sprite.Name),
        ];
        var looks = shown.Select(name => Look().Match(name)).Where(look => look.Success).ToArray();
        // Without this a screen that shows no unit at all would pass the next check.
        Assert.NotEmpty(looks);
        // A name without a look, such as "wing3", has an empty group and counts as wrong too.
        // Joining the names makes a failure print them.
        Assert.Equal("", string.Join(' ', looks.Where(look => look.Groups[1].Value != "7").Select(look => look.Value)));
    }

    private static Behaviour Opened(string screen)
    {
        var popup = Assert.IsAssignableFrom<Behaviour>(PopupStack.Peek());
        Assert.Equal(screen, popup.GetType().Name);
        return popup;
    }

    /// <summary>Many a ship begins at a higher rank than the first, and who has raised it sees that on offers and prizes too.</summary>
    [Fact]
    public void A_gift_looks_as_it_does_in_the_hangar()
    {
        var ship = HangarUnit.Of(AircraftTypeEnum.ThunderBolt);
        Assert.Equal("aircraft10_e3_idle_0", ship.Picture);
        // X6 lies above X, yet the look stays at 7.
        HangarShelf.Ships.SetRank(ship.Number, Rank.X6);
        Assert.Equal("aircraft10_e7_idle_0", ship.Picture);
    }

    [Fact]
    public void Every_rank_up_to_the_seventh_has_a_look_of_its_own()
    {
        // The slice leaves out the first Rank value. Exactly seven distinct pages means that
        // higher ranks reuse one of them.
        foreach (var (shelf, type) in from shelf in Shelves from type in shelf.Types select (shelf, type))
            Assert.Equal(7, Enum.GetValues<Rank>()[1..].Select(rank => Sprites.Find(shelf.PictureOf(type, rank)).Page).Distinct().Count());
    }

    private static void RaiseAll()
    {
        foreach (var type in HangarShelf.Ships.Types) CacheGame.SetZizurShipIsUnlocked(type, 1);
        foreach (var type in HangarShelf.Drones.Types) CacheGame.SetWingManIsUnlocked(type, 1);
        foreach (var type in HangarShelf.Wings.Types) CacheGame.SetWingIsUnlocked(type, 1);
        foreach (var shelf in Shelves)
            foreach (var type in shelf.Types) shelf.SetRank(type, Rank.X);
        // These two drones are shown joined, which is a picture of its own.
        CacheGame.SetSquadData(0, CacheGame.GetSquadData(0) with { AircraftType = 9, LeftDroneType = 8, RightDroneType = 9, WingType = 2 });
    }

    /// <summary>
    /// "aircraft10_e7_idle_0" gives "7" in group 1, and the optional "-9" lets the joined drones
    /// "wingman8-9_e4_idle_0" match as well.
    /// </summary>
    [GeneratedRegex(@"^(?:aircraft|wingman|wing)\d+(?:-9)?(?:_e(\d))?(?:_idle_\d)?$")]
    private static partial Regex Look();
}
