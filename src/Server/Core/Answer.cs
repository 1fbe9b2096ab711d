using System.Text.Encodings.Web;
using System.Text.Json;

namespace Quorvel.Server;

/// <summary>A message of the server, with members that are kept as written text and never read here.</summary>
public sealed class Answer(SCMessage message)
{
    private readonly Dictionary<string, string> _asWritten = [];

    /// <summary>An answer that has no class here: the members that all have, and those given by <see cref="With"/>.</summary>
    public Answer(string eventName, int status = SCMessage.SUCCESS) : this(new Plain(eventName) { status = status })
    {
    }

    public string Event => message.GetEvent();

    internal bool IsSuccess => message.status == SCMessage.SUCCESS;

    public static implicit operator Answer(SCMessage message) => new(message);

    /// <summary>None leaves the member as the message has it.</summary>
    public Answer With(string member, string? json)
    {
        if (json != null) _asWritten[member] = json;
        return this;
    }

    /// <summary>A term of <see cref="Words"/> in the message's text is put into the reader's language.</summary>
    internal byte[] Write(DateTime now, Language language)
    {
        var said = message.message;
        message.message = Words.Of(language, said);
        try { return Write(now); }
        finally { message.message = said; }
    }

    private byte[] Write(DateTime now)
    {
        message.timeServer = (long)(now - DateTime.UnixEpoch).TotalMilliseconds;
        message.localTimeString = now.ToString("dd/MM/yyyy HH:mm:ss", System.Globalization.CultureInfo.InvariantCulture);
        if (_asWritten.Count == 0) return Wire.Write(message);

        using var written = new MemoryStream();
        using (var json = new Utf8JsonWriter(written, new JsonWriterOptions { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping }))
        {
            json.WriteStartObject();
            foreach (var member in JsonSerializer.SerializeToElement(message, message.GetType(), Wire.Options).EnumerateObject())
                if (!_asWritten.ContainsKey(member.Name)) member.WriteTo(json);
            foreach (var (name, text) in _asWritten)
            {
                json.WritePropertyName(name);
                json.WriteRawValue(text, skipInputValidation: true);
            }
            json.WriteEndObject();
        }
        return written.ToArray();
    }

    private sealed class Plain(string eventName) : SCMessage
    {
        public override string GetEvent() => eventName;

        public override void OnData()
        {
        }
    }
}
