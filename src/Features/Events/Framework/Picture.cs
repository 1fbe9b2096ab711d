using Simple;

// Apart from the others, or it would hide the widget of this name.
namespace Quorvel.Game.Events.Anniversary;

/// <summary>A picture of the anniversary's collection, as a reward.</summary>
public sealed class Picture(int id, int amount, string data) : IReward
{
    public const string Kind = "picture";

    /// <summary>From 0.</summary>
    public int ID_Picture { get; } = id;

    public int amount { get; } = amount;

    public string data { get; } = data;

    public static void OnClick(Picture picture) => UIItemReward.ShowInfo(picture);

    public UIHandle Handle(IUIHandleManage manage)
    {
        var widget = manage.Get<UIItemRewardPicture>();
        widget.SetDataUI(ID_Picture, amount);
        widget.Object.Get<Button>()?.Clicked.Replace([() => OnClick(new(ID_Picture, 1, Kind))]);
        return widget;
    }

    public void OnClaimed(Type from, Where_SourceSink where, Why_SourceSink why, string detail) => IAnniversaryBoxes.Running?.Keep(ID_Picture);

    public UIHandle DisplayInfo(IUIHandleManage manage, Label name, Label info)
    {
        (name.Text, info.Text) = (ScriptLocalization.name_item_picture, ScriptLocalization.info_item_picture);
        var widget = manage.Get<UIItemRewardPicture>();
        widget.SetDataUI(ID_Picture, 0);
        return widget;
    }
}
