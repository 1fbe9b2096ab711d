using System.Text;
using System.Text.Json.Serialization;

namespace Quorvel.Game.Social;

/// <summary>One line that a player wrote, or the summary of a private conversation.</summary>
public sealed class Chat
{
    public const int Clan = 0, World = 1, Private = 2, Local = 3;
    public const int CONTENT_TYPE_CHAT = 0, CONTENT_TYPE_DONATE = 1, CONTENT_TYPE_SYSTEM = 2;
    public const int MostCharacters = 200;

    /// <summary>Of a summary: the conversation's.</summary>
    public string? id;

    /// <summary>The room.</summary>
    public int type;

    /// <summary>The sender; of a summary, the other player.</summary>
    public string? code;

    public string? country;
    public string? name;
    public string? facebookId;
    public string? appCenterId;
    public int contentType;
    public string? content;

    /// <summary>Milliseconds since 1970, UTC.</summary>
    public long time;

    /// <summary>A request for cards that is closed.</summary>
    public bool isDeleted;

    /// <summary>Of a summary: its unread lines.</summary>
    public int count = -1;

    public string? currentAvatar;
    public int currentFrame;

    public string? avatarUrl { get; set; }

    [JsonIgnore]
    public bool IsOwn => code == CachePvp.Code;

    /// <summary>When it was written, by the player's own clock.</summary>
    [JsonIgnore]
    public DateTime LocalTime => DateTime.UnixEpoch.AddMilliseconds(Math.Clamp(time, 0, 1L << 46) + CachePvp.LocalGMT());

    /// <summary>A name or a preview without its tabs and line breaks.</summary>
    public static string OneLine(string? text) => string.Concat((text ?? "").Where(letter => letter is not ('\t' or '\n' or '\r')));

    /// <summary>Drops line feeds that follow each other closely, so that nobody clears the room with them.</summary>
    public void TrimEndline()
    {
        if (content is not { } text || !text.Contains('\n')) return;
        var copy = new StringBuilder(text.Length);
        for (var i = 0; i < text.Length; i++)
            if (text[i] != '\n' || i == 0 || (copy.Length >= 2 && text[i - 1] != '\n' && text[i - 2] != '\n')) copy.Append(text[i]);
        content = copy.ToString();
    }

    /// <summary>The same sender went on writing, so the line needs no name or time of its own.</summary>
    public bool Continues(Chat? previous)
    {
        const int MillisecondsOfOneBreath = 45_000;
        return previous is { contentType: CONTENT_TYPE_CHAT, code: not null } && previous.code == code && time - MillisecondsOfOneBreath < previous.time;
    }
}

/// <summary>The lines between two players.</summary>
public sealed class DBAccountConversation
{
    public string? id = "";
    public List<string>? codes = [];
    public List<Chat>? messages = [];
}

/// <summary>Somebody whose lines the player does not want to read.</summary>
public sealed class PlayerBlocked
{
    public string? code, country, name, facebookId;

    /// <summary>Since when, as <see cref="Chat.time"/>.</summary>
    public long time;
}
