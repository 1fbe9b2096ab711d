using BenchmarkDotNet.Attributes;
using Quorvel.Game.Ui;

namespace Quorvel.Bench;

/// <summary>A page with 10,000 rows under a wheel that never rests: more than a new row a step.</summary>
[MemoryDiagnoser]
public class LongList
{
    private static NumberedList _list = null!;

    public static void Prepare() => _list = NumberedList.Open(Canvas.Create().Object);

    public static void Scroll()
    {
        if (_list.IsAtEnd) _list.ScrollTo(0);
        Input.FeedWheel(-0.6f);
        World.Step();
    }

    [GlobalSetup]
    public void Open()
    {
        World.Reset();
        Scenes.Open("Bench");
        Prepare();
    }

    [Benchmark]
    public void Step() => Scroll();
}
