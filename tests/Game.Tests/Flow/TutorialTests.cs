/*
 * Plays the lessons as a player would and checks what they leave behind in squads, purse and saved
 * progress. A test writes the saved state, starts at home at some level, and lets Follow tap
 * whatever the lesson points at; the names it returns are the path of the lesson. ComeHomeAgain
 * stands for a restart, so what holds after it must have been saved. The later tests drive
 * NewUserTut sequences and the Conversation directly, without Follow. Time passes only through
 * World.Run and World.Step, so the waits between taps matter.
 */
namespace Quorvel.Game.Tests.Flow;

public class TutorialTests : HomeTest
{
    private static TutorialManager Runner => TutorialManager.Instance!;

    [Fact]
    public void The_first_lesson_comes_before_the_next_level_buys_an_upgrade_ends_at_Play_and_never_comes_again()
    {
        CacheGame.SetTotalCoin(1000, default, default);
        var before = CacheGame.GetZizurShipLevel(1);
        // Home is told to go straight on to the next level. The lesson has to come first, and that
        // popup is checked for at the end.
        PopupStackReload.HeadStackReload = ReloadPopupEnum.LevelCampaignNext;
        StartAtHome(level: 2, withLesson: true);
        // The back key must not get the player out of the lesson: all five steps still follow.
        PressBack();

        Assert.Equal(["talk", "hangar", "right", "close", "play"], Follow());
        Assert.Equal((before + 1, typeof(PopupLevelPrepareInfo)), (CacheGame.GetZizurShipLevel(1), PopupStageManager.Current));

        // After the restart an empty path shows that the end of the lesson was saved.
        ComeHomeAgain();
        Assert.Empty(Follow());
    }

    [Fact]
    public void The_hand_stays_in_view_and_touches_its_button_wherever_that_stands()
    {
        const float HalfOfHand = 41;
        StartAtHome(level: 60);
        var runner = TutorialManager.Create();
        // Both are measured from the middle of the screen: view is half the canvas, and fingerTip
        // leads from the middle of the hand to the point that touches.
        var (view, fingerTip) = (new Vector2(View.CanvasWidth, View.CanvasHeight) / 2, new Vector2(-40, 36));
        // The squad on its stage is drawn at another scale, and no lesson points there.
        var buttons = Home.Object.GetAll<Button>().Where(button => button.InPlay && Inside(button.WorldBounds.Centre * View.CanvasPerUnit, view)
            && Vector2.Distance(button.WorldBounds.Size * View.CanvasPerUnit, button.Size) < 1).ToArray();
        // Without enough buttons the loop below would prove little or nothing.
        Assert.True(buttons.Length > 15);
        foreach (var button in buttons)
        {
            var (middle, half) = (button.WorldBounds.Centre * View.CanvasPerUnit, button.WorldBounds.Size * View.CanvasPerUnit / 2);
            // For a button with its middle at (200, 100) a hand at (240, 64) is exact, since
            // adding (-40, 36) gives the middle again. Any place is allowed that keeps the tip on
            // the button and the whole hand in view.
            runner.ChangeLayerObjects(TutorialManager.HandOffset, button, [], useClickFX: false);
            var hand = runner.goHand.Position * View.CanvasPerUnit;
            Assert.True(Inside(hand, view - new Vector2(HalfOfHand)), $"{button.Object.Name}: {hand}");
            Assert.True(Inside(hand + fingerTip - middle, half), $"{button.Object.Name}: {hand}, {middle} ± {half}");
            // The button goes back before the next one is lifted, so that each is measured with
            // the others in their places.
            runner.ChangeLayersBack();
        }

        static bool Inside(Vector2 place, Vector2 half) => MathF.Abs(place.X) <= half.X && MathF.Abs(place.Y) <= half.Y;
    }

    [Fact]
    public void What_a_lesson_lifts_out_of_a_page_that_still_slides_in_stands_in_its_place()
    {
        StartAtHome(level: 9);
        var (runner, play) = (TutorialManager.Create(), Home.btnPlay.Object);
        // The resting place is taken before the page turns, as it is the measure for everything
        // below.
        var place = play.Position;
        PageTurn.Play(play.Parent!, side: -1);
        // Long enough for the page to have moved and too short for it to have arrived.
        World.Run(0.05);
        var away = Vector2.Distance(place, play.Position);
        Assert.NotEqual(0, away);

        // Lifted in the middle of the slide, the button must not keep the offset it had at that
        // moment.
        runner.ChangeLayerObjectUp(play);
        World.Run(1);
        // A fiftieth of the offset is allowed: 100 units away leaves room for 2.
        Assert.InRange(Vector2.Distance(place, play.Position), 0, away / 50);
        runner.ChangeLayersBack();
        // Back under its parent it must stand there too, or the offset would only have been
        // hidden.
        Assert.InRange(Vector2.Distance(place, play.Position), 0, away / 50);
    }

    [Fact]
    public void In_the_hangar_only_what_the_lesson_asks_for_shines()
    {
        CacheGame.SetTotalCoin(1000, default, default);
        StartAtHome(level: 2, withLesson: true);
        Assert.Equal(["talk", "hangar"], Follow(2));
        // The hangar needs time to open before the lesson can point at the button in it.
        World.Run(2);
        var upgrade = Runner.Highlighted!;
        Assert.False(upgrade.Dull);

        Assert.Equal(["right"], Follow(1));
        World.Run(2);
        // The same button has done its part once it is pressed, and the lesson now points
        // elsewhere.
        Assert.True(upgrade.Dull);
    }

    [Fact]
    public void The_back_key_goes_back_where_the_lesson_asks_for_it()
    {
        CacheGame.SetTotalCoin(1000, default, default);
        StartAtHome(level: 2, withLesson: true);
        Assert.Equal(["talk", "hangar"], Follow(2));
        World.Run(2);
        // The lesson asks for the upgrade here, so the key must do nothing and the squad stays
        // open.
        PressBack();
        Assert.Equal(typeof(PopupSquad), PopupStageManager.Current);

        Assert.Equal(["right"], Follow(1));
        World.Run(2);
        // After the upgrade the lesson asks for "close", and the key may do that in its place.
        PressBack();
        World.Run(2);
        Assert.Equal(typeof(PopupHome), PopupStageManager.Current);
    }

    [Theory]
    [InlineData(3, 0, 1, 0, 0)]
    [InlineData(8, 1, 1, 4, 0)]
    [InlineData(15, 1, 1, 0, 1)]
    public void Gifts_end_up_in_the_squad_wherever_the_game_was_restarted(int level, int droneBefore, int left, int right, int wing)
    {
        const int ship = 2;
        CacheGame.SetZizurShipIsUnlocked(ship, 1);
        // Each round breaks off one step later, from before the first tap to after the seventh,
        // and must end in the same squad.
        for (var steps = 0; steps < 8; steps++)
        {
            // Progress and squad are set back, otherwise a round would start with the lesson
            // already done.
            AnticheatCache.SetStatusLevelTutorial([0, 0]);
            CacheGame.SetSquadData(0, new SquadData { AircraftType = ship, LeftDroneType = droneBefore });
            StartAtHome(level, withLesson: true);
            // With 0 steps this taps nothing, and the restart comes before the lesson has begun.
            _ = Follow(steps);
            ComeHomeAgain();
            _ = Follow();

            var squad = CacheGame.GetSquadData(0);
            Assert.Equal((ship, left, right, wing), (squad.AircraftType, squad.LeftDroneType, squad.RightDroneType, squad.WingType));
            // The pair is the level of the lesson and 1 for finished; a lesson left half way has 0
            // there.
            Assert.Equal([level, 1], AnticheatCache.GetStatusLevelTutorial());
            // What lies under the middle of the play button is the button itself, so no cover of
            // the lesson was left over it.
            Assert.Same(Home.btnPlay, Canvas.Hit(Home.btnPlay.WorldBounds.Centre));
        }
    }

    [Fact]
    public void Who_has_put_in_his_first_drone_keeps_it_and_goes_on_to_the_next_level()
    {
        CacheGame.SetSquadData(0, new SquadData { AircraftType = 1, LeftDroneType = 1 });
        PopupStackReload.HeadStackReload = ReloadPopupEnum.LevelCampaignNext;
        StartAtHome(level: 3, withLesson: true);

        // Drone 1 is what this lesson would put in, so there is nothing to teach and the way to
        // the next level is free.
        Assert.Empty(Follow());
        Assert.Equal((1, typeof(PopupLevelPrepareInfo)), (CacheGame.GetSquadData(0).LeftDroneType, PopupStageManager.Current));
    }

    /// <summary>
    /// The squads read left drone, right drone, wing, with 0 for an empty place. "0 1 0" becomes "1
    /// 4 0": drone 1 ends on the left and the gift on the right. "4 3 2" has no room, so nothing
    /// changes and no trip to the hangar is made. With wing 2 on, the gift is taken but not worn.
    /// </summary>
    [Theory]
    [InlineData(3, "0 3 1", "1 3 1", "talk take talk hangar leftDrone equip close")]
    [InlineData(8, "1 0 1", "1 4 1", "talk hangar rightDrone equip close feature")]
    [InlineData(8, "0 1 0", "1 4 0", "talk hangar rightDrone equip close feature")]
    [InlineData(8, "4 3 2", "4 3 2", "feature")]
    [InlineData(15, "1 4 2", "1 4 2", "talk take talk")]
    [InlineData(15, "1 4 1", "1 4 1", "talk")]
    public void A_gift_joins_the_squad_and_takes_nothing_out(int level, string before, string after, string steps)
    {
        CacheGame.SetWingManIsUnlocked(4, 1);
        var members = before.Split(' ').Select(int.Parse).ToArray();
        CacheGame.SetSquadData(0, new SquadData { AircraftType = 1, LeftDroneType = members[0], RightDroneType = members[1], WingType = members[2] });
        // 0 means no wing, and there is nothing to unlock for it.
        if (members[2] > 0) CacheGame.SetWingIsUnlocked(members[2], 1);
        StartAtHome(level, withLesson: true);

        Assert.Equal(steps, string.Join(' ', Follow()));
        var squad = CacheGame.GetSquadData(0);
        Assert.Equal(after, $"{squad.LeftDroneType} {squad.RightDroneType} {squad.WingType}");
    }

    [Theory]
    [InlineData(8, 3, 0, 3, 4, 0)]
    [InlineData(15, 1, 0, 1, 0, 1)]
    [InlineData(15, 1, 3, 1, 0, 3)] // wears another wing, and keeps it
    public void A_gift_goes_to_the_squad_that_has_the_ship(int level, int drone, int wingBefore, int left, int right, int wing)
    {
        StartAtHome(level, withLesson: true);
        AnticheatCache.SetUnlockSquad2(1);
        if (wingBefore > 0) CacheGame.SetWingIsUnlocked(wingBefore, 1);
        CacheGame.SetWingManIsUnlocked(drone, 1);
        // Both drones stayed behind when the ship moved.
        CacheGame.SetSquadData(0, new SquadData { LeftDroneType = 2, RightDroneType = 5 });
        // The ship is in the second squad, so the gift belongs there although the first still has
        // drones. At level 8 this squad goes from drones 3 and 0 to 3 and 4.
        CacheGame.SetSquadData(1, new SquadData { AircraftType = 1, LeftDroneType = drone, WingType = wingBefore });
        _ = Follow();
        var flown = CacheGame.GetSquadData(1);
        Assert.Equal((0, left, right, wing), (CacheGame.GetSquadData(0).AircraftType, flown.LeftDroneType, flown.RightDroneType, flown.WingType));
    }

    [Fact]
    public void Supplies_are_given_once_even_if_the_game_ends_while_they_are_shown()
    {
        CacheGame.SetTotalGem(0, default, default);
        StartAtHome(level: 6, withLesson: true);
        _ = Follow(1);
        // Time for the reward to appear; the restart must hit while it is on show.
        World.Run(1.5);
        Assert.Equal(typeof(PopupRewardItem), PopupStageManager.Current);

        ComeHomeAgain();
        _ = Follow();

        // Exactly one gift: 0 gems would mean that the restart lost it, 40 that it was given
        // twice.
        Assert.Equal((20, 1), (CacheGame.GetTotalGem(), WexoCacheGame.GetKeyOpenLuckyBox(KeyOpenLuckyBox.mysticChest)));
    }

    [Theory]
    [InlineData(6, "talk take feature chest chests mysticKey1 claim")]
    [InlineData(22, "talk take chest chests engineKey1 claim close home")]
    public void The_lessons_of_chests_open_one_with_the_key_that_they_gave_and_use_what_was_in_it(int level, string steps)
    {
        (CachePvp.Code, CachePvp.Token) = ("4711", "first");
        // The answer carries the same player code as the one saved above.
        FakeServer.Start().Say(Net.Events.VALIDATE_TOKEN, """{"status":0,"token":"next","player":{"code":"4711"},"sequence":0}""");
        StartAtHome(level, withLesson: true);

        // Only the beginning is compared, as other lessons may follow.
        Assert.StartsWith(steps, string.Join(' ', Follow()));
        if (level == 6)
        {
            // He flies before the next lesson.
            CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 7);
            ComeHomeAgain();
            Assert.Equal("talk hangar left evolve", string.Join(' ', Follow()));
        }
        // At level 6 the chest leads to rank B by way of the second lesson. At level 22 the rank
        // stays C and one engine is in store.
        Assert.Equal(level == 6 ? ((int)Rank.B, 0) : ((int)Rank.C, 1),
            (CacheGame.GetZizurShipRank(1), OrrinCacheGame.GetEngineQuantity(EngineTypeEnum.MainGunDamage)));
        Assert.False(Runner.goBG.InPlay);
    }

    [Fact]
    public void The_first_rank_is_taught_as_soon_as_it_can_be_reached_and_once()
    {
        (CachePvp.Code, CachePvp.Token) = ("4711", "first");
        FakeServer.Start().Say(Net.Events.VALIDATE_TOKEN, """{"status":0,"token":"next","player":{"code":"4711"},"sequence":0}""");
        // The cards stay at 30 throughout, so the gems alone decide below: 19 are too few, 70 are
        // enough.
        HangarShelf.Ships.SetCards(1, 30, 0, Why_SourceSink.Test, isSilent: true);
        // The gems are spent: nobody is led home for a lesson that has nothing to show.
        CacheGame.SetTotalGem(19, default, default);
        PopupStackReload.HeadStackReload = ReloadPopupEnum.LevelCampaignNext;
        StartAtHome(level: 7, withLesson: true);
        Assert.Empty(Follow());
        Assert.Equal(typeof(PopupLevelPrepareInfo), PopupStageManager.Current);

        // The player is two levels further by now, and the lesson that was put off must still
        // come.
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 9);
        CacheGame.SetTotalGem(70, default, default);
        ComeHomeAgain();
        Assert.Equal("talk hangar left evolve", string.Join(' ', Follow()));
        Assert.Equal((int)Rank.B, CacheGame.GetZizurShipRank(1));

        // The next rank is within reach too.
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 10);
        ComeHomeAgain();
        Assert.Empty(Follow());
    }

    [Fact]
    public void A_new_feature_flies_to_its_tab_and_a_button_that_never_comes_is_passed_over()
    {
        StandIn(TabNavigator.ChestPage, nameof(PageStandIn));
        StartAtHome(level: 6, withLesson: true);

        Assert.Equal(["talk", "take", "feature", "chest"], Follow());
        Assert.Equal(TabNavigatorType.Chest, Home.tabNavigator.NavigatorType);
    }

    /// <summary>
    /// The two rows for level 25 differ in where the player comes from: on the way to the next
    /// campaign level the step "map" falls away.
    /// </summary>
    [Theory]
    [InlineData(18, "feature options wheel")]
    [InlineData(21, "talk talk feature")]
    [InlineData(22, "talk take chest")]
    [InlineData(25, "map feature feature feature")]
    [InlineData(25, "feature feature feature", ReloadPopupEnum.LevelCampaignNext)]
    [InlineData(36, "feature arena")]
    [InlineData(46, "feature")]
    [InlineData(57, "talk hangar")]
    public void Later_lessons_lead_to_their_features_and_let_go(int level, string firstSteps, ReloadPopupEnum from = ReloadPopupEnum.None)
    {
        PopupStackReload.HeadStackReload = from;
        var usual = RemoteConfigManager.Config.levelRequireInternet;
        try
        {
            RemoteConfigManager.Config.levelRequireInternet = level;
            StartAtHome(level, withLesson: true);
            TutorialExhibits.BringOutExploration();

            Assert.StartsWith(firstSteps, string.Join(' ', Follow()));
            // Neither a waiting lesson nor its dark cover may remain, or the player could not go
            // on.
            Assert.False(TutorialManager.HasLesson || Runner.goBG.InPlay);
        }
        finally
        {
            // The setting is shared, so it is put back even when an assertion fails.
            RemoteConfigManager.Config.levelRequireInternet = usual;
        }
    }

    [Theory]
    [InlineData(18, "PopupLuckyWheel", "")]
    [InlineData(21, "Popup_Exploration_Center", "talk")]
    public void Who_has_found_a_page_before_its_lesson_is_not_led_there(int level, string page, string steps)
    {
        // At level 18 nothing is left of the path. At level 21 the first talk stays and the walk
        // to the page is dropped.
        FoundPages.Add(page);
        StartAtHome(level, withLesson: true);
        Assert.Equal((steps, false), (string.Join(' ', Follow()), TutorialManager.HasLesson));
    }

    [Theory]
    [InlineData(21)]
    [InlineData(56)]
    public void Whoever_reaches_a_squads_level_sees_its_lock_break(int level)
    {
        var usual = RemoteConfigManager.Config.levelRequireInternet;
        try
        {
            RemoteConfigManager.Config.levelRequireInternet = level;
            var broken = 0;
            // The listener is in place before the start, so no message can be missed, and it
            // counts so that a second break would show as 2.
            Messages.Add(HomeSquadUI.AnimationEnded, _ => broken++);
            StartAtHome(level, withLesson: true);
            _ = Follow();

            Assert.Equal((1, false), (broken, TutorialManager.HasLesson || Runner.goBG.InPlay));
        }
        finally
        {
            RemoteConfigManager.Config.levelRequireInternet = usual;
        }
    }

    [Theory]
    [InlineData(6)]
    [InlineData(22)]
    public void Who_closed_the_game_over_the_open_chest_is_not_led_back_without_a_key(int level)
    {
        // The lesson of this level has begun and is not finished, with step 1 saved. No key is
        // given here, so pointing at the chest would lead nowhere.
        AnticheatCache.SetStatusLevelTutorial([level, 0]);
        AnticheatCache.SetStepCacheTutorial(1);
        StartAtHome(level, withLesson: true);

        Assert.DoesNotContain("chest", Follow());
    }

    [Fact]
    public void A_lesson_that_was_left_half_way_does_not_shorten_the_next()
    {
        AnticheatCache.SetStatusLevelTutorial([8, 0]);
        // Step 3 was saved for the lesson of level 8. If it were applied to level 21, the path
        // would begin further on than "talk".
        AnticheatCache.SetStepCacheTutorial(3);
        StartAtHome(level: 21, withLesson: true);

        Assert.Equal("talk", Follow()[0]);
    }

    [Fact]
    public void A_sequence_takes_one_press_tells_the_next_step_and_is_saved_at_its_end()
    {
        StartAtHome(level: 56);
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 57);
        // A finished second part has no sequence left, which is why By answers null for index 1
        // below.
        OrrinCacheGame.SetTutorialCompleted(TutorialType.Pilot_Recruit_Part2);
        var tutorial = new NewUserTut();
        tutorial.OnInitialize();
        var heard = new List<object?>();
        Messages.Add(TutSequence.StepFinished, message => heard.Add(message.Data));
        var button = Home.btnAirCraft;
        var (parent, place) = (button.Object.Parent, button.Object.LocalPosition);
        // The button's own action and the messages go into one list, so their order is checked as
        // well.
        button.Clicked.Add(() => heard.Add("own"));
        Assert.False(tutorial.IsDoing());
        Assert.Null(tutorial.By<PilotRecruit>(1));

        tutorial.By<PilotRecruit>(0)!.AddBroadcast().AddFinishAction().Do(TutorialManager.HandOffset, button);
        Assert.True(tutorial.IsDoing());
        // While the sequence waits for its button, a tap on play must not reach play.
        Assert.NotSame(Home.btnPlay, Canvas.Hit(Home.btnPlay.WorldBounds.Centre));
        button.Click();
        // The second press must do nothing at all: "own" is heard once, and so is the 1 that names
        // the next step.
        button.Click();
        World.Run(1);

        Assert.Equal(["own", 1], heard);
        // The button was lifted out for the hand and has to be back under its parent in the same
        // place.
        Assert.Equal((parent, place), (button.Object.Parent, button.Object.LocalPosition));
        Assert.True(tutorial.IsCompleted() && OrrinCacheGame.IsTutorialCompleted(TutorialType.Pilot_Recruit));
    }

    [Fact]
    public void Sequences_that_do_not_fit_the_player_drop_out()
    {
        var tutorial = new NewUserTut();
        tutorial.InitUpgradeAircraft();

        Assert.Null(tutorial.By<PilotRecruit>(0));
        // The same question is false here and true two lines on, with only IsDoing between them.
        // Asking changes the state, so the order of these checks matters.
        Assert.False(tutorial.IsCompleted());
        Assert.False(tutorial.IsDoing());
        Assert.True(tutorial.IsCompleted());
    }

    [Fact]
    public void Two_talk_in_turns()
    {
        var talk = Templates.Spawn("Conversation", Canvas.Create().Object).Need<Conversation>();
        var said = new List<string>();
        talk.InitConversation("one", "two", "three").StartConversation(() => said.Add("start"), () => said.Add("end"));

        // Sentences alternate between the two speakers, so the third is the first speaker's again.
        foreach (var speaker in new[] { talk.NPC1, talk.NPC2, talk.NPC1 })
        {
            // Waits until the sentence is typed out, as a tap before that would only complete it.
            World.Run(2.2);
            said.Add(speaker.txtMessage.Text);
            Tap(speaker.txtMessage);
        }

        World.Run(1.5);
        Assert.Equal(["start", "one", "two", "three", "end"], said);
        Assert.False(talk.Object.Active);
    }

    [Fact]
    public void Typed_words_do_not_move_while_more_of_them_come()
    {
        const string words = "Put it in your squad. It shoots, you take the credit.";
        var talk = Templates.Spawn("Conversation", Canvas.Create().Object).Need<Conversation>();
        talk.InitConversation(words).StartConversation(null, null);
        var label = talk.NPC1.txtMessage;

        World.Run(1.5);
        // Here only part of the letters shows, but the size already has to be that of the whole
        // sentence; otherwise words would shift to new lines as they come.
        var (lettersAtFirst, sizeAtFirst) = (label.LettersShown, label.PrintedSize);
        World.Run(1.5);

        Assert.InRange(lettersAtFirst, 2, words.Length - 1);
        Assert.Equal((words.Length, sizeAtFirst), (label.LettersShown, label.PrintedSize));
    }

    [Fact]
    public void A_tap_writes_the_sentence_out_and_only_the_next_one_goes_on()
    {
        const string words = "Cards and engines wait in the chests. Open one!";
        var talk = Templates.Spawn("Conversation", Canvas.Create().Object).Need<Conversation>();
        talk.InitConversation(words, "Go!").StartConversation(null, null);
        // Breaks in while letters are still missing, so that the first tap has something to
        // complete.
        World.Run(1.5);

        Tap(talk.NPC1.txtMessage);
        Assert.Equal((words, words.Length), (talk.NPC1.txtMessage.Text, talk.NPC1.txtMessage.LettersShown));
        Tap(talk.NPC1.txtMessage);
        // "Go!" belongs to the second speaker, so it also shows that the second tap moved on by
        // one sentence.
        World.Run(2.2);
        Assert.Equal("Go!", talk.NPC2.txtMessage.Text);
    }

    /// <summary>Taps what the lesson asks for until it is over, and answers what that was.</summary>
    private static List<string> Follow(int most = 20)
    {
        var steps = new List<string>();
        // The step runs after every round, also after "continue", so waiting for a target moves
        // the game on. The limit of 60 seconds covers the whole call and turns a lesson that hangs
        // into a failure with its path so far.
        for (var end = Time.RealNow + 60; TutorialManager.HoldsInput && steps.Count < most; World.Step())
        {
            Assert.True(Time.RealNow < end, $"Stuck after {string.Join(' ', steps)}");
            var talk = Runner.spineTutorial.txtMessage;
            // A highlighted button goes first, then the sign of a new feature, then the talk. Talk
            // has a target only when all its letters are out, counted without what Strip removes;
            // until then it is null and the loop waits. This way one sentence is one "talk" and
            // not two taps.
            var (name, target) = Runner.Highlighted is { } button ? (button.Object.Name, button)
                : Runner.onclickArea.Active ? ("feature", Runner.sIcon)
                : ("talk", talk.InPlay && talk.Text.Length > 0 && talk.LettersShown >= TextLayout.Strip(talk.Text).Length ? (Widget)talk : null);
            if (target == null) continue;

            steps.Add(name);
            Tap(target);
            // The lesson needs this time to move on, or the same target would be tapped and noted
            // again. A feature takes longer than the rest.
            World.Run(name == "feature" ? 1.3 : 0.85);
        }

        // Lets what the last tap or the end of the lesson opens arrive before the caller checks
        // it.
        World.Run(0.5);
        return steps;
    }
}
