/*
 * Checks how the worlds look: planet and light behind the levels, the colours of common enemies,
 * and the layers on which bullets are drawn. A fresh sky is spawned for each test, and the tests
 * switch it by level, world or name before reading its pictures. The last test leaves the sky
 * alone and searches all template files instead.
 */
using Quorvel.Game.Combat;
using Quorvel.Game.Kit;

namespace Quorvel.Game.Tests;

public class WorldLookTests : GameTest
{
    private readonly ChangeBackground _sky;

    public WorldLookTests() => _sky = Templates.Spawn("Sky").Need<ChangeBackground>();

    /// <summary>
    /// Levels 8 to 14 share one planet but have seven different hues. Each width must be over 1.15
    /// times the one before, so the last is more than twice the first.
    /// </summary>
    [Fact]
    public void A_worlds_planet_comes_nearer_up_to_its_ruler_and_the_light_changes()
    {
        var planet = _sky.landmark!.picture;
        // The same picture changes with each level, so its values are copied out at once; ToArray
        // also keeps the later checks from running ShowLevel again.
        var seen = Enumerable.Range(8, 7).Select(level =>
        {
            _sky.ShowLevel(level);
            return (planet.Name, Width: planet.Size.X, _sky.tweenMoveBG[0].Hue);
        }).ToArray();
        Assert.All(seen, one => Assert.Equal("planet_2", one.Name));
        Assert.Equal(7, seen.Select(one => one.Hue).Distinct().Count());
        Assert.All(seen.Zip(seen.Skip(1)), pair => Assert.True(pair.Second.Width > pair.First.Width * 1.15f));
    }

    [Fact]
    public void Whoever_flies_past_a_planet_flies_towards_no_second_one()
    {
        _sky.ShowLevel(7);
        Assert.False(_sky.landmark!.Object.Active);
    }

    [Fact]
    public void A_sky_without_a_way_to_go_has_plain_light_and_no_planet()
    {
        // Sets a planet and a coloured light first, so that Show has something to clear.
        _sky.ShowLevel(14);
        _sky.Show("snow");
        Assert.Equal((0f, Colour.White, false, 0), (_sky.tweenMoveBG[0].Hue, _sky.tweenMoveBG[0].Tint, _sky.landmark!.Object.Active, _sky.World));
    }

    /// <summary>
    /// The wasp goes back to its pool between the worlds, so the second one may be the same object
    /// and must not keep the first world's hue.
    /// </summary>
    [Fact]
    public void Common_enemies_wear_the_colours_of_their_world_also_in_a_second_life()
    {
        _sky.ShowWorld(1);
        var wasp = BattlePools.EnemyPool.Spawn(Templates.Get("Wasp"), new(0, 5));
        Assert.Equal(0, Hue());
        Pools.Return(wasp);

        _sky.ShowWorld(2);
        wasp = BattlePools.EnemyPool.Spawn(Templates.Get("Wasp"), new(0, 5));
        Assert.NotEqual(0, Hue());

        // Reads the variable when called, so it looks at whichever wasp was spawned last.
        float Hue() => wasp.GetInChildren<Rig>()!.Hue;
    }

    [Fact]
    public void No_loot_explosion_or_word_lies_over_an_enemys_bullet()
    {
        // Collects bullets whose visible parts all lie below the bullet layer; one part at or
        // above it is enough to be seen. Bullets that draw nothing are left out. The names in the
        // result tell which template to look at.
        var hidden = from file in Directory.EnumerateFiles(Path.Combine(ContentFolder.Source, "templates"), "*.xml", SearchOption.AllDirectories)
                     let name = Path.GetFileNameWithoutExtension(file)
                     where Templates.Has(name)
                     from bullet in Templates.Get(name).GetAll<EnemyDamage>(alsoInactive: true)
                     where bullet.Object.Tag == BattleTags.EnemyBullet && bullet.Object.GetAll<Drawable>(alsoInactive: true) is var seen
                         && seen.Any() && seen.All(part => part.SortingLayer < SortingLayer.Bullets)
                     select $"{name}/{bullet.Object.Name}";
        Assert.Empty(hidden);
    }
}
