/*
 * Checks the services that the game runs on the player's own machine: offer wall, reminders, push
 * messages, remote settings, consent, social pages and profiles. Most tests spawn them with
 * StartServices, act through the same managers the game uses, and then look at the local service
 * or the saved state. Now moves the date, TellPaused plays leaving and returning, and Restart
 * shows what outlives a session.
 */
using System.Globalization;
using Notification = QuorvelSDK.QSDK.Notification;

namespace Quorvel.Game.Tests;

public sealed class StandInTests : ServicesTest
{
    private static LocalReminders Reminders => (LocalReminders)Outside.Services.Notifications;

    [Fact]
    public void Gems_of_the_offer_wall_wait_for_home_and_come_once_a_day()
    {
        StartServices(0.1);
        HouseOfferWall.Earn("HouseClipBoss");
        // The second Earn on the same day adds nothing: one clip is worth 2, and the balance below
        // is 2, not 4.
        HouseOfferWall.Earn("HouseClipBoss");
        var before = CacheGame.GetTotalGem();
        // Away from home the wall pays nothing out, so the balance is kept and the gems are
        // unchanged. The same call after Home has loaded moves both over and opens the reward
        // popup.
        TapjoyManager.Instance!.ShowTapjoyOfferwall();
        World.Run(0.1);
        Assert.Equal((2, before), (HouseOfferWall.Balance, CacheGame.GetTotalGem()));

        Scenes.Load("Home");
        World.Run(0.1);
        TapjoyManager.Instance.ShowTapjoyOfferwall();
        World.Run(2);
        Assert.Equal((0, before + 2, true), (HouseOfferWall.Balance, CacheGame.GetTotalGem(), HomeUIManager.Instance!.IsActivePopup<PopupRewardItem>()));
        Now = Now.AddDays(1);
        Assert.True(HouseOfferWall.IsOpen("HouseClipBoss"));
    }

    [Fact]
    public void An_offer_pays_when_its_clip_was_watched_and_the_game_waits_until_the_wall_is_closed()
    {
        Outside.HasWindow = true;
        var wall = ServiceWindow.Show<OfferWallWindow>();
        var offer = wall.Object.GetInChildren<OfferRow>()!;
        Tap(offer.Watch);
        World.Run(5.1);
        // The clip is over and paid, but Time.Scale is still 0 because the wall is open; closing
        // it with Back sets the game going again.
        Assert.Equal((2, false, 0f), (HouseOfferWall.Balance, offer.Watch.Usable, Time.Scale));
        Input.FeedKey(GameKey.Back, true);
        World.Run(0.1);
        Assert.Equal((false, 1f), (wall.Alive(), Time.Scale));
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(0, false)]
    public void Leaving_plans_a_week_and_what_falls_due_meanwhile_greets_the_player(int allowed, bool greets)
    {
        CachePvp.CanReceiveNotify = allowed;
        PopupRoom.Open();
        StartServices(0.1);
        World.TellPaused(true);
        // The start is a Wednesday at ten, so that day's nine o'clock is past and the plan begins
        // at 20. It then runs at 9 and 20 until nine a week later, 14 reminders in all, two of
        // them weekly. They are planned even when notices are not allowed.
        Assert.Equal(
            "4 20, 5 9, 5 20, 6 9, 6 20, 7 9 weekly, 7 20 weekly, 8 9, 8 20, 9 9, 9 20, 10 9, 10 20, 11 9",
            string.Join(", ",
                Reminders.Pending.OrderBy(one => one.Due)
                    .Select(one => $"{one.Due.ToLocalTime():d H}{(one.Repeat == NotificationRepeat.EveryWeek ? " weekly" : "")}")));
        // Eleven hours later it is 21, so the reminder for 20 fell due during the absence. Whether
        // it greets the player depends on the permission.
        Now = Now.AddHours(11);
        World.TellPaused(false);
        Assert.Equal(greets, Notifier.Instance!.Showing);

        Restart();
        Now = Now.AddDays(30);
        StartServices(0.1);
        // After thirty days the single reminders have run out, and the two weekly ones are left.
        Assert.Equal(2, Reminders.Pending.Count);
    }

    [Fact]
    public void Topics_follow_language_and_zone_and_only_ones_own_messages_arrive()
    {
        Assert.Equal(["all-vi", "all-vi7"], Subscribe("vi-VN", 7));
        Restart();
        // Polish falls back to English, and the zone of -3.5 hours is cut to -3, not rounded down
        // to -4.
        Assert.Equal(["all-en", "all-en-3"], Subscribe("pl-PL", -3.5));

        var titles = new List<string>();
        Notification.OnMessageReceived = message => titles.Add(message.Notification!.title);
        QuorvelSkypeLogger.SendNotiFirebase("mine", "", Notification.Token!);
        // Sent to another token, this message must not reach the handler. The token itself must
        // not turn up in the log either.
        QuorvelSkypeLogger.SendNotiFirebase("theirs", "", "another");
        World.Step();
        Assert.Equal(["mine"], titles);
        Assert.DoesNotContain(Notification.Token!, string.Concat(Logged));
    }

    [Fact]
    public void Remote_settings_change_only_what_they_hold()
    {
        // Written before the services start, since they read it then. The number 3 is taken over,
        // the text "x" cannot be a number and leaves 2, and the setting that is missing keeps 200.
        File.WriteAllText(Path.Combine(Folder, "remote_settings.json"), """{"PackRemote699":3,"PackRemoteModeCrazy":"x"}""");
        StartServices(0.1);
        Assert.Equal((3f, 2f, 200f), (DataRemote.PackRemote699, DataRemote.PackRemoteModeCrazy, DataRemote.PackRemoteStarsLoadWave));
        // Even after the component was destroyed, Instance must still give an object.
        new SceneObject().Add<DataRemoteEnemy>().Object.DestroyNow();
        Assert.NotNull(DataRemoteEnemy.Instance);
    }

    [Fact]
    public void Without_a_host_privacy_opens_the_policy()
    {
        var room = PopupRoom.Open();
        StartServices(0.1);
        CMPManager.Instance.ShowConsentSetting();
        World.Run(0.5);
        Assert.True(room.IsActivePopup<PopupPrivacyPolicy>());
    }

    [Fact]
    public void A_visited_page_pays_on_return_once_the_server_allows_it()
    {
        StartServices(0.1);
        var (social, liked) = (SocialManager.Instance!, 0);
        social.OnLikeFBReward += () => liked++;
        // While the switch is off the visit earns nothing, but it is remembered. Once it is on,
        // the first return pays, and the second shows that it pays just once.
        RemoteConfigManager.Config.turn_on_popup_social_rewards = false;
        social.FBOnClickBtnLike();
        World.Run(2);
        Assert.Equal(0, liked);
        RemoteConfigManager.Config.turn_on_popup_social_rewards = true;
        foreach (var isAway in (bool[])[true, false, true, false]) World.TellPaused(isAway);
        Assert.Equal(1, liked);
    }

    [Fact]
    public void What_is_shared_leads_to_the_store()
    {
        StartServices(0.1);
        var (shared, store) = ("", WebPages.Store);
        (Outside.Services.Copy, WebPages.Store) = (text => shared = text, "https://store.example/quorvel");
        SocialManager.Instance!.FBShare();
        // The address is static, so it is put back before the assertion, which would skip this
        // line if it failed.
        WebPages.Store = store;
        Assert.EndsWith(" https://store.example/quorvel", shared);
    }

    [Fact]
    public void A_profile_is_made_once_and_remembered()
    {
        Outside.HasWindow = true;
        var social = new SceneObject().Add<SocialManager>();
        World.Step();
        social.FBLogIn();
        var dialog = Scenes.Find<LoginDialog>()!;
        dialog.MakeProfile();
        dialog.Close();
        // Closing the dialog must also let the time run again.
        Assert.Equal((32, 1f), (SocialManager.FBGetUserID().Length, Time.Scale));

        Restart();
        StartServices(0.1);
        var logins = 0;
        SocialManager.Instance!.OnFacebookLoginSuccessed += () => logins++;
        // No dialog is used this time: the login succeeds at once with the code saved before the
        // restart.
        SocialManager.Instance.FBLogIn();
        Assert.Equal((1, dialog.Code), (logins, CachePvp.idsFacebook));
    }

    private static string[] Subscribe(string language, double hours)
    {
        Notification.Initialize(new CultureInfo(language), TimeZoneInfo.CreateCustomTimeZone("here", TimeSpan.FromHours(hours), "", ""));
        World.Run(0.1);
        // Sorted by ordinal value, so the expected lists depend neither on the order of
        // subscribing nor on the culture.
        return [.. ((LocalPush)Outside.Services.Push).Topics.Order(StringComparer.Ordinal)];
    }
}
