namespace Quorvel.Game.Ui;

/// <summary>A reward that knows by itself how it looks and how it is granted.</summary>
public interface IReward
{
    /// <summary>A widget that shows it.</summary>
    UIHandle? Handle(IUIHandleManage manage);

    void OnClaimed(Type from, Where_SourceSink where, Why_SourceSink why, string detail);

    /// <summary>Writes what it is into the labels and gives a widget to stand beside them; none if it has nothing to say.</summary>
    UIHandle? DisplayInfo(IUIHandleManage manage, Label name, Label info) => null;
}
