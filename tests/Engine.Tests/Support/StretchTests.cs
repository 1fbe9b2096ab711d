/*
 * Covers Stretch over lists and searches, and Listeners, above all when walks are nested or a list
 * changes under way.
 */
namespace Quorvel.Engine.Tests;

public class StretchTests : WorldTest
{
    [Fact]
    public void A_stretch_keeps_within_its_list()
    {
        int[] list = [1, 2, 3];
        // Bounds are clamped: 9 gives all three items and -1 none. OnFrom counts from zero, so 2
        // leaves just the 3. A null list acts as an empty one.
        Stretch<int>[] ways = [list.Each(), list.UpTo(2), list.UpTo(9), list.UpTo(-1), list.OnFrom(2), list.OnFrom(5), ((int[]?)null).Each()];
        Assert.Equal(["123", "12", "123", "", "3", "", ""], ways.Select(way =>
        {
            var met = "";
            foreach (var item in way) met += item;
            return met;
        }));
    }

    [Fact]
    public void Searches_inside_one_another_keep_their_own_findings()
    {
        var root = new SceneObject("root");
        for (var i = 0; i < 3; i++) root.AddChild("leaf").Add<PathMover>();
        var pairs = 0;
        // Each leaf finds only itself, which makes 3 in all; an inner search that overwrote the
        // outer findings would spoil the sum.
        foreach (var outer in root.Each<PathMover>())
            foreach (var inner in outer.Object.Each<PathMover>()) pairs += inner == outer ? 1 : 100;
        Assert.Equal(3, pairs);
    }

    [Fact]
    public void Listeners_that_come_and_go_in_a_telling_count_from_the_next()
    {
        var (listeners, heard) = (new Listeners<int>(), "");
        void Second(int news) => heard += $"b{news}";
        void First(int news)
        {
            heard += $"a{news}";
            listeners.Remove(First);
            listeners.Remove(Second);
            listeners.Add(later => heard += $"c{later}");
            listeners.Tell(2);
        }
        listeners.Add(First);
        listeners.Add(Second);
        // First hears 1, and its nested Tell(2) reaches just the newcomer. The outer telling still
        // goes on to Second, though removed; Messages differs there, as a removed listener hears
        // nothing more.
        listeners.Tell(1);
        Assert.Equal("a1c2b1", heard);
    }
}
