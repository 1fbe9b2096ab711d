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
}
