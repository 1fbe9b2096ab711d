/*
 * Looks up classes through Classes in three ways, on a small tree of plants: as finished
 * instances, as types below a base, and by attribute. Conifer ties them together, being abstract,
 * marked, and the parent of Fir.
 */
namespace Quorvel.Engine.Tests;

public class DerivedClassTests
{
    [Fact]
    public void All_that_can_be_made_are_found_however_far_below() =>
        Assert.Equal([typeof(Fir), typeof(Oak)], Classes.MakeAllBelow<Plant>().Select(plant => plant.GetType()));

    [Fact]
    public void A_class_is_asked_for_like_an_interface() =>
        Assert.Equal([typeof(Fir), typeof(Oak), typeof(Sapling)], Classes.That<Plant>().OrderBy(type => type.Name));

    [Fact]
    public void A_mark_is_not_inherited() => Assert.Equal([typeof(Conifer)], Classes.Marked<EvergreenAttribute>());
}

[AttributeUsage(AttributeTargets.Class)]
internal sealed class EvergreenAttribute : Attribute;

internal abstract class Plant;

[Evergreen]
internal abstract class Conifer : Plant;

internal sealed class Oak : Plant;

internal sealed class Fir : Conifer;

/// <summary>
/// The constructor argument keeps it out of MakeAllBelow, while That still lists it.
/// </summary>
internal sealed class Sapling(int year) : Plant
{
    public int Year => year;
}
