namespace Quorvel.Game.Net;

/// <summary>One value of an achievement is a new number.</summary>
public sealed class CSUpdateAchievement : CSMessage
{
    public int index;
    public int value;
    public int sequence = ++CachePvp.sequence;
    public string data = "";
    public AccountInfo? accountInfo = ChangeReport.IsMoment ? new AccountInfo().Load(nameof(CSUpdateAchievement)) : null;

    public override string GetEvent() => "update_achievement";
}
