using System.Runtime.InteropServices;

namespace Quorvel.Game.Net;

/// <summary>What every message says that asks to be let in.</summary>
public abstract class LoginMessage : CSMessage
{
    public string deviceId = CachePvp.deviceId;
    public string uniqueId = CachePvp.uniqueId;
    public string installation = DeviceIdentity.Installation;
    public string place = DeviceIdentity.Place;
    public string copy = DeviceIdentity.Copy;
    public int? followed = CachePvp.FollowedSequence;
    public string facebookId = CachePvp.FacebookId;
    public string code = CachePvp.Code;
    public string deviceName = DeviceName;
    public string platform = "android";
    public string packageName = AppConfig.PackageName;

    internal static string DeviceName => $"{RuntimeInformation.OSDescription} {RuntimeInformation.OSArchitecture}";

    internal static string ProcessType => RuntimeInformation.ProcessArchitecture switch
    {
        Architecture.Arm or Architecture.Armv6 => "armv7",
        Architecture.X64 or Architecture.X86 => "x86",
        Architecture.Arm64 => "arm64",
        _ => "unknown",
    };
}

/// <summary>Asks for the account of this device.</summary>
public sealed class CSValidateDeviceId : LoginMessage
{
    public int sequence = CachePvp.sequence;

    public override string GetEvent() => Events.VALIDATE_DEVICE_ID;
}

/// <summary>Shows the token of the last login.</summary>
public sealed class CSValidateToken : LoginMessage
{
    public string token = CachePvp.Token;
    public string processType = ProcessType;
    public AccountInfo accountInfo = new AccountInfo().Load("Validate Token");
    public int sequence = CachePvp.sequence;
    public Dictionary<string, int> belongings = Belongings.ToTell;
    public int edition = Belongings.Edition;

    public override string GetEvent() => Events.VALIDATE_TOKEN;
}

/// <summary>Asks for a new account, or for that of the profile: its player may have been on another machine since.</summary>
public sealed class CSGetToken : LoginMessage
{
    public string processType = ProcessType;
    public int sequence = CachePvp.sequence;
    public Dictionary<string, int> belongings = Belongings.ToTell;
    public int edition = Belongings.Edition;

    public CSGetToken()
    {
        facebookId = SocialManager.FBGetUserID();
        FunnelSteps.LoggedIn();
    }

    public override string GetEvent() => Events.GET_TOKEN;
}

/// <summary>Asks the machine anew: the save may have moved to another.</summary>
public sealed class CSUpdateDeviceId : CSMessage
{
    public string deviceId;
    public string uniqueId;

    public CSUpdateDeviceId()
    {
        DeviceIdentity.Renew();
        (deviceId, uniqueId) = (CachePvp.deviceId, CachePvp.uniqueId);
    }

    public override string GetEvent() => Events.UPDATE_DEVICE_ID;
}
