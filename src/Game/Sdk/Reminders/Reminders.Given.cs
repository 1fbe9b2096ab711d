namespace Quorvel.Game.Sdk;

// What these classes offer besides, and the game itself never calls.

public sealed partial class NotificationsEasyMobileManager
{
    private const string NextContentKey = "M_NotificationsEasyMobileManager";

    private static string[] contents =>
    [
        ScriptLocalization.msg_push_local_type_1, ScriptLocalization.msg_push_local_type_2, ScriptLocalization.msg_push_local_type_3,
        ScriptLocalization.MESS_3DAY_1, ScriptLocalization.MESS_1DAY_3, ScriptLocalization.MESS_3DAY_2,
    ];

    /// <summary>The texts in turn, from run to run.</summary>
    public string GetNotificationContent()
    {
        var texts = contents;
        var index = Math.Clamp(Prefs.GetInt(NextContentKey), 0, texts.Length - 1);
        Prefs.SetInt(NextContentKey, (index + 1) % texts.Length);
        return texts[index];
    }
}
