/*
 * Keeps the mail id and reload flag in Heard, and the mail text and counters in Prefs. Both mail
 * counters are set through SetMailNumber, which tells listeners about the change; NotifyTournament
 * is stored without a message.
 */
namespace Quorvel.Game.Net;

/// <summary>What has come by mail, as the server last said.</summary>
public static partial class CachePvp
{
    public static string quorvelMailId { get => Heard.quorvelMailId; set => Heard.quorvelMailId = value; }

    public static bool NeedReloadMailBox { get => Heard.NeedReloadMailBox; set => Heard.NeedReloadMailBox = value; }

    public static string QuorvelMailJson
    {
        get => Prefs.GetText("quorvel_mail_ruvoqb");
        set => Prefs.SetText("quorvel_mail_ruvoqb", value);
    }

    public static int NewMailNumber
    {
        get => Prefs.GetInt("new_mail_number_ruvoqb");
        set => SetMailNumber("new_mail_number_ruvoqb", value);
    }

    public static int NewMailNumberForce
    {
        get => Prefs.GetInt("new_mail_number_force_ruvoqb");
        set => SetMailNumber("new_mail_number_force_ruvoqb", value);
    }

    public static int NotifyTournament
    {
        get => Prefs.GetInt("notify_tournament");
        set => Prefs.SetInt("notify_tournament", value);
    }

    private static void SetMailNumber(string key, int value)
    {
        // Stored before sending, so a listener reads the new count. The message does not say which
        // counter changed, and it is sent even for an equal value.
        Prefs.SetInt(key, value);
        Messages.Send("ChangeNewMailNumber");
    }
}
