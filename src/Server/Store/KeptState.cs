using System.Text;
using System.Text.Json;

namespace Quorvel.Server;

/// <summary>The rest of a save, as the game wrote it.</summary>
public sealed class KeptState(byte[] written)
{
    private static readonly JsonElement _nothing = JsonSerializer.SerializeToElement(new { });

    public ReadOnlyMemory<byte> Written => written;

    /// <summary>Empty when it cannot be read.</summary>
    public JsonElement Content => field.ValueKind == JsonValueKind.Undefined ? field = Parse() : field;

    public override string ToString() => Encoding.UTF8.GetString(written);

    private JsonElement Parse()
    {
        try { return JsonElement.Parse(written); }
        catch (JsonException) { return _nothing; }
    }
}
