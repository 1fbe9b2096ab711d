namespace Quorvel.Game.Modes;

/// <summary>An effect of the tower; id 0 is none. An amount above 0 adds it, any other takes it away.</summary>
public readonly record struct BuffClimbData(int idBuff, int amount);

/// <summary>An effect for the climb under way. It never waits for a later one.</summary>
public sealed class BuffClimbReward(int idBuff, int amount) : IReward
{
    public readonly BuffClimbData buffData = new(idBuff, amount);

    public UIHandle Handle(IUIHandleManage manage) => manage.Get<UIItemReward>().Show((long)buffData.idBuff);

    public void OnClaimed(Type from, Where_SourceSink where, Why_SourceSink why, string detail)
    {
        if (buffData.idBuff > 0) WrapperClimbTower.Running?.SetEffectsReceived(buffData.amount > 0, buffData.idBuff);
    }
}
