using Quorvel.Game.Social;
using Quorvel.Game.Tests.Modes;

namespace Quorvel.Game.Tests.Social;

/// <summary>The choice of portrait and frame, on an open line.</summary>
public sealed class LookChoiceTests : OnlineTest
{
    [Fact]
    public void A_choice_outlasts_the_closed_page_and_is_worn_once_it_is_saved()
    {
        Online();
        var popup = Open<PopupSocial_AvatarFrame>();
        popup.Object.GetAll<UIAvatar>(alsoInactive: true).Last(view => view.avatar.Sprite == "UI_Avt_3").OnClick();
        popup.OnClickBtnBack();
        World.Run(1);

        Open<PopupSocial_AvatarFrame>();
        Assert.Equal(("UI_Avt_0", "UI_Avt_3", false), (popup.uiAvatar.avatar.Sprite, popup.pAvatar.avatarProfile.avatar.Sprite, popup.pAvatar.selectIcon.Active));
        popup.Save();
        Assert.Equal(("UI_Avt_3", "UI_Avt_3"), (CachePvp.CurrentAvatar, popup.uiAvatar.avatar.Sprite));
    }

    [Fact]
    public void The_tiles_stand_still_when_what_is_told_of_the_first_one_takes_room_from_them()
    {
        Online();
        var tile = Open<PopupSocial_AvatarFrame>().pAvatar.grid.Object.Children[0];
        var place = tile.Position;
        tile.Need<UIAvatar>().OnClick();
        World.Step();
        Assert.Equal(place.Y, tile.Position.Y, 0.5f);
    }
}
