namespace Quorvel.Server;

/// <summary>Lets a server that keeps step with its game tick by the game's seconds.</summary>
internal sealed class SecondsOfServer : Behaviour
{
    private Action _tick = static () => { };

    public static SceneObject Start(Action tick)
    {
        var clock = new SceneObject("Seconds of the server");
        clock.KeepAcrossScenes();
        clock.Add<SecondsOfServer>()._tick = tick;
        return clock;
    }

    protected override void OnStart() => Repeat(1, _tick, clock: Clock.Real);
}
