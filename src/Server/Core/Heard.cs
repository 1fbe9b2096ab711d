using System.Text.Json;

namespace Quorvel.Server;

/// <summary>A message that has come. Reading it is most of the work, so a host does that on the line's own thread, where it is in nobody's way.</summary>
internal sealed class Heard(Handler handler, byte[] body) : IDisposable
{
    // What cannot be read fails each time alike.
    private readonly Lazy<(JsonDocument Document, Handler.Work Work)> _read = new(() =>
    {
        var document = JsonDocument.Parse(body);
        return (document, handler.Read(document.RootElement));
    });

    public Handler Handler => handler;

    /// <summary>None for a request that counts each time.</summary>
    public string? Id => Receipts.IdOf(_read.Value.Document.RootElement);

    public Handler.Work Work => _read.Value.Work;

    /// <summary>Whoever deals with it hears why it cannot be read.</summary>
    public void ReadEarly()
    {
        try { _ = _read.Value; }
        catch (Exception e) when (e is JsonException or FormatException or InvalidOperationException or NotSupportedException) { }
    }

    public void Dispose()
    {
        if (_read.IsValueCreated) _read.Value.Document.Dispose();
    }
}
