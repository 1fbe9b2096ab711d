using System.Text;
using System.Text.Json;

namespace Quorvel.Server;

/// <summary>A message of the server, with members that are kept as written text and never read here.</summary>
public sealed class Answer(SCMessage message)
{
    // In bytes; a longer member is told from where it is kept.
    private const int LongestCopied = 4096;

    private static readonly HashSet<string> _common = [.. typeof(SCMessage).GetFields().Select(field => field.Name)];

    private static LocalTime _localTime = new(default, "");

    private readonly Dictionary<string, ReadOnlyMemory<byte>> _asWritten = [];
    private byte[] _shared = [];

    /// <summary>An answer that has no class here: the members that all have, and those given by <see cref="With"/>.</summary>
    public Answer(string eventName, int status = SCMessage.SUCCESS) : this(new Plain(eventName) { status = status })
    {
    }

    public string Event => message.GetEvent();

    internal bool IsSuccess => message.status == SCMessage.SUCCESS;

    public static implicit operator Answer(SCMessage message) => new(message);

    /// <summary>Writes the message's members once, for many players to hear.</summary>
    public static Answer ForMany(SCMessage message)
    {
        var members = new Answer(message.GetEvent());
        using var written = JsonDocument.Parse(Wire.Write(message));
        foreach (var member in written.RootElement.EnumerateObject())
            if (!_common.Contains(member.Name)) members.With(member.Name, member.Value.GetRawText());
        // Without the bracket that opens it.
        return new Answer(message.GetEvent(), message.status) { _shared = [(byte)',', .. members.WithMembers("{}"u8.ToArray()).Whole()[1..]] };
    }

    /// <summary>None leaves the member as the message has it.</summary>
    public Answer With(string member, string? json) => With(member, json == null ? (ReadOnlyMemory<byte>?)null : Encoding.UTF8.GetBytes(json));

    public Answer With(string member, ReadOnlyMemory<byte>? json)
    {
        if (json != null) _asWritten[member] = json.Value;
        return this;
    }

    /// <summary>A term of <see cref="Words"/> in the message's text is put into the reader's language.</summary>
    internal Written Write(DateTime now, Language language)
    {
        var said = message.message;
        message.message = Words.Of(language, said);
        try { return Write(now); }
        finally { message.message = said; }
    }

    private Written Write(DateTime now)
    {
        message.timeServer = (long)(now - DateTime.UnixEpoch).TotalMilliseconds;
        message.localTimeString = LocalTime.Of(now);
        var plain = Wire.Write(message);
        return _shared.Length > 0 ? new Written(plain[..^1], _shared) : _asWritten.Count == 0 ? new Written(plain) : WithMembers(plain);
    }

    private Written WithMembers(byte[] plain)
    {
        var kept = new List<Range>();
        var json = new Utf8JsonReader(plain);
        json.Read();
        while (json.Read() && json.TokenType == JsonTokenType.PropertyName)
        {
            var (from, isReplaced) = ((int)json.TokenStartIndex, false);
            foreach (var name in _asWritten.Keys) isReplaced |= json.ValueTextEquals(name);
            json.Read();
            json.Skip();
            if (!isReplaced) kept.Add(from..(int)json.BytesConsumed);
        }

        // Each member with what stands before it, and the last bracket. A whole save at the end stays where it is.
        var last = _asWritten.LastOrDefault().Value;
        var isOpen = last.Length > LongestCopied;
        var length = isOpen ? -last.Length : 1;
        foreach (var part in kept) length += 1 + part.End.Value - part.Start.Value;
        foreach (var (name, text) in _asWritten) length += 4 + Encoding.UTF8.GetByteCount(name) + text.Length;
        var written = GC.AllocateUninitializedArray<byte>(length);
        var at = 0;
        foreach (var part in kept)
        {
            Put(","u8);
            Put(plain.AsSpan(part));
        }
        foreach (var (name, text) in _asWritten)
        {
            Put(",\""u8);
            at += Encoding.UTF8.GetBytes(name, written.AsSpan(at));
            Put("\":"u8);
            if (at < length) Put(text.Span);
        }
        written[0] = (byte)'{';
        if (isOpen) return new Written(written, last, IsOpen: true);
        written[at] = (byte)'}';
        return new Written(written);

        void Put(ReadOnlySpan<byte> text)
        {
            text.CopyTo(written.AsSpan(at));
            at += text.Length;
        }
    }

    /// <summary>Thousands of messages a second tell the same one.</summary>
    private sealed record LocalTime(DateTime Second, string Text)
    {
        public static string Of(DateTime now)
        {
            var second = now.AddTicks(-(now.Ticks % TimeSpan.TicksPerSecond));
            var last = _localTime;
            if (last.Second != second) _localTime = last = new(second, now.ToString("dd/MM/yyyy HH:mm:ss", System.Globalization.CultureInfo.InvariantCulture));
            return last.Text;
        }
    }

    internal sealed class Plain(string eventName) : SCMessage
    {
        public override string GetEvent() => eventName;

        public override void OnData()
        {
        }
    }
}
