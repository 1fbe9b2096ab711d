namespace Quorvel.Game.Core;

/// <summary>Fixed details of resource logs.</summary>
public enum Detail_Log
{
    Change_BattleCoin = 10,
    Change_Key = 11,
    ChangeLuckyWheel = 12,
}
