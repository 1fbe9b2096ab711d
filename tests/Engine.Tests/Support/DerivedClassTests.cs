namespace Quorvel.Engine.Tests;

public class DerivedClassTests
{
    public abstract class Tree;

    public abstract class Conifer : Tree;

    public sealed class Oak : Tree;

    public sealed class Fir : Conifer;

    public sealed class Planted(int year) : Tree
    {
        public int Year => year;
    }

    [Fact]
    public void All_that_can_be_made_are_found_however_far_below() =>
        Assert.Equal([typeof(Fir), typeof(Oak)], Classes.MakeAllBelow<Tree>().Select(tree => tree.GetType()));
}
