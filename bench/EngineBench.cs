/*
 * Steps a prepared battle, and spawns a wave or loads a scene, under BenchmarkDotNet, which calls
 * Prepare once before the repeated calls of a benchmark, so each call finds the world as the calls
 * before it left it.
 */
using BenchmarkDotNet.Attributes;

namespace Quorvel.Bench;

/// <summary>A full battle, stepped.</summary>
[MemoryDiagnoser]
public class BattleBench
{
    [GlobalSetup]
    public void Prepare()
    {
        World.Reset();
        Scenes.Open("Bench");
        Scenarios.Battle()();
    }

    [Benchmark]
    public void Step() => World.Step();
}

/// <summary>Copies and loads.</summary>
[MemoryDiagnoser]
public class TemplateBench
{
    [GlobalSetup]
    public void Prepare()
    {
        World.Reset();
        Scenes.Open("Bench");
        Scenarios.Wave()();
    }

    [Benchmark]
    public void SpawnThousand() => Scenarios.SpawnWave();

    [Benchmark]
    public void LoadScene() => Scenarios.LoadBigScene();
}
