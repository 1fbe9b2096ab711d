/*
 * Opens popups that need data, with fixed samples to fill them. Popup opens a new room under a sky
 * and fetches the popup from it. Some exhibits fill the popup and then call ShowPopup; others call
 * ShowPopup2 first and fill what it returns. OpenRoom is public because other exhibits of rewards
 * start from it too.
 */
namespace Quorvel.Game.Ui;

/// <summary>A popup of rewards that needs something to show: "gallery Claim" is <see cref="ClaimExhibit"/>.</summary>
public abstract class RewardPopupExhibit
{
    public static PopupRoom OpenRoom()
    {
        Templates.Spawn("Sky");
        return PopupRoom.Open();
    }

    protected static T Popup<T>() where T : class, IPopup => OpenRoom().GetPopup<T>()!;
}

public sealed class ItemInfoExhibit : RewardPopupExhibit, IExhibit
{
    public void Show() => Popup<PopupItemInfo>().SetContent(new RewardInfo(ItemTypeEnum.Aircraft1Card, 20)).ShowPopup();
}

public sealed class SelectCardExhibit : RewardPopupExhibit, IExhibit
{
    public void Show()
    {
        // No popup is asked for here: what appears over the room comes from the claim itself.
        OpenRoom();
        RewardDesk.ClaimOne(new RewardInfo(ItemTypeEnum.ItemSelectBoxAircraftCard, 1, "20"), Why_SourceSink.Test,
            Where_SourceSink.Test);
    }
}

public sealed class ClaimExhibit : RewardPopupExhibit, IExhibit
{
    public void Show() => Popup<PopupClaim>().ShowPopup2()
        .GetReward([new(1, 12_500), new(2, 40), new(67, 1), new(71, 3), new(7, 3), new(54, 2), new(10, 20)], Why_SourceSink.Test, Where_SourceSink.Test);
}

public sealed class ItemRewardExhibit : RewardPopupExhibit, IExhibit
{
    public void Show()
    {
        // The popup is shown first, then told of two items, and the calls after that fill places 1
        // and 2, which count from one.
        var popup = Popup<PopupItemReward>().ShowPopup2();
        popup.ShowListItem(2);
        popup.ShowOneItem(1, GameContext.TypeItemInPopupItemReward.Gold, 2500);
        popup.ShowOneItem(2, GameContext.TypeItemInPopupItemReward.Drone4Card, 10);
    }
}

public sealed class NotifyExhibit : RewardPopupExhibit, IExhibit
{
    public void Show() => Popup<PopupNotify>().ShowPopup2()
        .SetUrl(0, "", "You have reached a new rank!", "", 100, [new() { itemIndex = 1, volume = 5000 }, new() { itemIndex = 2, volume = 30 }]);
}

public sealed class ReceiveRequestExhibit : RewardPopupExhibit, IExhibit
{
    public void Show() => Popup<PopupReceiveRequest>().SetData((int)ItemTypeEnum.Drone3Card, 3).ShowPopup();
}

public sealed class VideoHighValueExhibit : RewardPopupExhibit, IExhibit
{
    public void Show() => Popup<PopupVideoHighValue>().SetDataReward(2).ShowPopup();
}
