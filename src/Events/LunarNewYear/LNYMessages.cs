namespace Quorvel.Game.Events;

/// <summary>The server's copy of the player's Lunar New Year.</summary>
public sealed class SCEventLNY : SCSeason<WrapperLNY, LNY>
{
    public override string GetEvent() => Net.Events.EVENT_LUNAR_NEW_YEAR_2022;
}

/// <summary>The whole record after a change, and what changed in words.</summary>
public sealed class CSUpdateLNY(string action, LNY lunar) : CSMessage, IEventRecord
{
    public string action = action;
    public LNY lunar = lunar;

    public override string GetEvent() => Net.Events.EVENT_LUNAR_NEW_YEAR_UPDATE_2022;
}

/// <summary>A greeting to a friend.</summary>
public sealed class CSSendMail_LNY(string code) : CSMessage
{
    /// <summary>The reason of the mail that it becomes.</summary>
    public const string Why = "Mail2024";

    public string code = code;

    public override string GetEvent() => Net.Events.SEND_MAIL_LNY;
}
