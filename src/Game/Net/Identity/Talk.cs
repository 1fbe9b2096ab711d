namespace Quorvel.Game.Net;

/// <summary>The line to the server and the machine's other services in this run, whoever plays.</summary>
internal sealed class Talk
{
    internal List<string> listFilters = [];
    internal bool isReadFilter;

    internal string? sessionIdAdLog;
    internal bool isOfferwallAvailable;
    internal string idsFacebook = "";

    internal bool isHomeOK, isSendLoadingTime, needSync;
    internal string TimeFromServer = "";
    internal DateTime timeSever = DateTime.UnixEpoch;
    internal bool isSetTimeSeverCompleted;
    internal long timeSinceStartUp;
    internal bool server_facebookConnected, server_facebookPushFriend, isShowPopupVideo;
    internal FBUser? facebookUser;
    internal int MyCode;

    /// <summary>Which server is at the other end; none for one that does not say.</summary>
    internal string ServerId = "";

    internal bool isConnectServer, isForceUpdate;
}
