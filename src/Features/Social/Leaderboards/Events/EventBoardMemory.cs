namespace Quorvel.Game.Social;

/// <summary>The events' boards tell of places and prizes of somebody who no longer plays here.</summary>
public sealed class EventBoardMemory : IAccountMemory
{
    public void Forget()
    {
        SCEventBoard.Singles.Clear();
        SCLeaderBoardBase.Dictionary.Clear();
        SCLeaderBoardUpgradeEvent.lsSC.Clear();
        Array.Clear(SCDailyEventLeaderBoard.sc);
    }
}
