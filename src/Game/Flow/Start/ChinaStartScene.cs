using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>A page to read before the first scene, for builds that have to show one.</summary>
public sealed class ChinaStartScene : Behaviour
{
    private const float SecondsToRead = 6;

    protected override void OnStart() => Run(OpenLoadStartScene());

    private static IEnumerator OpenLoadStartScene()
    {
        yield return Wait.Seconds(SecondsToRead);
        _ = Scenes.Load("LoadStart");
    }
}

/// <summary>Keeps the log quiet in builds for players: only what went wrong is written.</summary>
public sealed class DisableDebugLog : Behaviour
{
    protected override void OnWake() => Log.Least = LogKind.Error;
}
