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
        Assert.Equal(("UI_Avt_0", "UI_Avt_3", false),
            (popup.uiAvatar.avatar.Sprite, popup.pAvatar.avatarProfile.avatar.Sprite, popup.pAvatar.selectIcon.Active));
        popup.Save();
        Assert.Equal(("UI_Avt_3", "UI_Avt_3"), (CachePvp.CurrentAvatar, popup.uiAvatar.avatar.Sprite));
    }

    [Fact]
    public void A_portrait_that_is_still_locked_is_refused_once_and_bars_no_change_of_the_frame()
    {
        Online();
        var popup = Open<PopupSocial_AvatarFrame>();
        popup.Object.GetAll<UIAvatar>(alsoInactive: true).Last(view => view.avatar.Sprite == "UI_Avt_14").OnClick();
        popup.pFrame.Select(FrameManager.Instance.Get(0), popup.pFrame.Object.GetAll<UIFrame>(alsoInactive: true)[0]);
        CachePvp.CurrentFrame = FrameExtension.PVP_TOP_1;
        popup.Save();
        Assert.Equal((FrameExtension.PVP_TOP_1, false), (CachePvp.CurrentFrame, popup.pAvatar.selectIcon.Active));
        popup.Save();
        Assert.Equal(0, CachePvp.CurrentFrame);
    }

    [Theory]
    [InlineData(99, 0)]
    [InlineData(100, AvatarManager.ForGood)]
    public void A_hundred_waves_of_all_assaults_earn_the_boss_hunters_portrait(int waves, int owned)
    {
        WexoCacheGame.SetWavesPassedBossAssault(waves);
        Online();
        Open<PopupSocial_AvatarFrame>();
        Assert.Equal(owned, AvatarManager.Instance.GetAvailable(14));
    }

    [Theory]
    [InlineData(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, -1, 0)]
    [InlineData(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, 1, FrameExtension.PVP_TOP_1)]
    [InlineData(SecondTicker.NewDay, -1, 0)]
    public void A_frame_that_was_won_for_some_days_comes_off_at_the_first_login_or_midnight_after_them(string news, int days, int worn)
    {
        Online();
        new SceneObject("network").Add<CSSCInitManager>();
        World.Step();
        CachePvp.CurrentFrame = FrameExtension.PVP_TOP_1;
        CacheGame.my_list_frame_status[FrameExtension.PVP_TOP_1] = FrameManager.ForATime;
        CacheGame.my_list_frame_time[FrameExtension.PVP_TOP_1] = TimeServer.totalSeconds + days * TimeServer.SecondsPerDay;
        Messages.Send(news);
        Assert.Equal((worn, worn == 0 ? 1 : 0), (CachePvp.CurrentFrame, Asked(Net.Events.MY_FRAME)));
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
