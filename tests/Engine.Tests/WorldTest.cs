/*
 * Empties the static World before and after each test, gathers what World.Failed reports in
 * between, and throws it all together from Dispose.
 */
namespace Quorvel.Engine.Tests;

/// <summary>Gives each test an empty world, and fails it when a behaviour's call failed.</summary>
public abstract class WorldTest : IDisposable
{
    private readonly List<Exception> _failures = [];

    protected WorldTest()
    {
        World.Reset();
        World.Failed += (_, e) => _failures.Add(e);
        Scenes.Open("Test");
    }

    protected static T Place<T>(string name = "thing", Action<T>? set = null) where T : Behaviour, new()
    {
        var behaviour = new T();
        set?.Invoke(behaviour);
        // The settings are in place before the behaviour joins its object.
        return (T)new SceneObject(name).Add(behaviour);
    }

    public void Dispose()
    {
        // Comes before the throw, so a failed test leaves no world behind.
        World.Reset();
        if (_failures.Count > 0) throw new AggregateException(_failures);
        GC.SuppressFinalize(this);
    }
}
