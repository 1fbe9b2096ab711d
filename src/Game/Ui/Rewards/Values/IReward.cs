namespace Quorvel.Game.Ui;

/// <summary>Whatever the player can get. It knows by itself how it is granted and how it looks.</summary>
public interface IReward
{
    /// <summary>A widget that shows it.</summary>
    UIHandle? Handle(IUIHandleManage manage);

    void OnClaimed(Type from, Where_SourceSink where, Why_SourceSink why, string detail);

    /// <summary>Writes what it is into the labels and gives a widget to stand beside them; none if it has nothing to say.</summary>
    UIHandle? DisplayInfo(IUIHandleManage manage, Label name, Label info) => null;

    /// <summary>Its step on the one road by which things are granted. The answer is what the player really got.</summary>
    IReadOnlyList<IReward> GrantBy(BaseCollector collector, Type from, Where_SourceSink where, Why_SourceSink why, string detail)
    {
        OnClaimed(from, where, why, detail);
        return [this];
    }
}

/// <summary>A reward of the common sort: the collector grants it, the common widget shows it, and it is counted among the others.</summary>
public interface IPlainReward : IReward
{
    UIHandle? IReward.Handle(IUIHandleManage manage) => manage.Get<UIItemReward>().Show(this);

    void IReward.OnClaimed(Type from, Where_SourceSink where, Why_SourceSink why, string detail) => GrantBy(new BaseCollector(), from, where, why, detail);

    abstract IReadOnlyList<IReward> IReward.GrantBy(BaseCollector collector, Type from, Where_SourceSink where, Why_SourceSink why, string detail);
}
