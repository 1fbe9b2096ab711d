using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quorvel.Game.Sdk;

// What these classes offer besides, and the game itself never calls.

public sealed partial class DwhLogCache
{
    public static LimitQueue<Action<ILog>> LogRequests => Instance._requests;
}

/// <summary>A fault, sent once and past all queues.</summary>
public sealed class DwhException(object? reported)
{
    [JsonPropertyName("message")] public string Message { get; } = $"{reported}";

    public void Send() =>
        QuorvelThreadUtils.Execute(() => QuorvelNetUtils.DoRequest(HttpMethod.Post, DwhConstants.ExceptionApi, JsonSerializer.Serialize(this),
            DwhConstants.Timeout));
}

public partial class InternalLogManager
{
    public void RetentionLog(long day, DateTime localDate) => RetentionLog((int)day, localDate);
}

/// <summary>Tells the values of <see cref="RealConfig"/> once they are final.</summary>
public sealed class QuorvelAbConfig : Behaviour
{
    public Label? Shown;

    protected override void OnUpdate()
    {
        if (!QuorvelConfig.UpdatedFromNet) return;
        var json = JsonSerializer.Serialize(QuorvelConfig.Instance<RealConfig>(), DataSaveLoad.Json);
        Log.Info(json);
        if (Shown != null) Shown.PlainText = json.Replace(",", ",\n", StringComparison.Ordinal);
        Enabled = false;
    }
}
