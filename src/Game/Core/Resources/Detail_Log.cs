namespace Quorvel.Game.Core;

/// <summary>Fixed details of resource logs.</summary>
public enum Detail_Log
{
    Change_Key = 11,
    ChangeLuckyWheel = 12,
}
