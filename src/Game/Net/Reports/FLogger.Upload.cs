namespace Quorvel.Game.Net;

public sealed partial class FLogger
{
    public void DisableLog()
    {
        if (!enable) return;
        Engine.Log.Info("DisableLog");
        Engine.Log.Written -= Keep;
    }

    /// <summary>Both logs go up, each beside the game.</summary>
    public static Task SendAllInOtherThread() => Task.WhenAll(Levels.Upload(), Debug.Upload());

    private void Keep(LogKind kind, string text)
    {
        var isError = kind == LogKind.Error;
        if (LogLevel == 1 && isError || LogLevel == 2 && !isError) return;
        var why = kind == LogKind.Info ? "Log" : kind.ToString();
        // Lines also come from other threads.
        World.Post(() => Levels.Write(new LogMessage { content = text, why = why }));
    }
}
