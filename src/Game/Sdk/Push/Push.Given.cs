/*
 * Posts a line to the testers' chat if both the build's switch and the remote configuration allow
 * it.
 */
using System.Text.Json;

namespace Quorvel.Game.Sdk;

// What these classes offer besides, and the game itself never calls.

public static partial class QuorvelSkypeLogger
{
    private const string ChatGroup = "testers";

    public static void LogTestVersion(string message)
    {
        if (!LoadStartScene.LogSkypeTestVersion || RemoteConfigManager.Config.log_skype_test_version == 0) return;
        // Post serializes this shared record before it goes aside, so later changes cannot alter a
        // sent line.
        skypeLog.conversationId = ChatGroup;
        skypeLog.SetLogText(message);
        Post(ChatPath, skypeLog);
    }
}

public sealed partial class SkypeLog
{
    public void SetLogText(string message) => text = message;
}
