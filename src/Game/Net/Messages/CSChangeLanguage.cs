namespace Quorvel.Game.Net;

/// <summary>Tells the server which language the player reads.</summary>
public sealed class CSChangeLanguage(string language) : CSMessage
{
    public string language = language.ToUpperInvariant();

    public override string GetEvent() => "change_language";
}
