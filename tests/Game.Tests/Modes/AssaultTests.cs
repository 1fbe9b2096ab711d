using System.Globalization;
using Quorvel.Game.Tests.Flow;

namespace Quorvel.Game.Tests.Modes;

public class AssaultTests : LevelTest
{
    [Theory]
    [InlineData(2, 500, 0)]
    [InlineData(6, 500, 1)]
    [InlineData(6, 0, 2)] // he fell together with the squad
    [InlineData(7, 500, 2)]
    public void A_lost_run_brings_a_box_for_each_beaten_boss_and_no_more_later(int wave, long bossHealth, int boxes)
    {
        AssaultRun.Build();
        Open(GameContext.ModeGamePlay.BossAssault);
        WexoCacheGame.SetCurrentWaveBossAssault(wave);
        WexoCacheGame.currentHPBossAssaultCache = bossHealth;
        Session.EndLevel(GameStateType.GameOver);
        Assert.Equal((boxes, 1), (WexoCacheGame.GetListRewardResult().listRewards.Count, PopupMainBossAssault.maxDifficult));
        Assert.Empty(AssaultRun.PayBoxes(1));
    }

    [Fact]
    public void The_waves_of_all_runs_add_up_won_or_lost()
    {
        AssaultRun.Build();
        foreach (var end in (GameStateType[])[GameStateType.Victory, GameStateType.GameOver])
        {
            WexoCacheGame.SetCurrentWaveBossAssault(0);
            Open(GameContext.ModeGamePlay.BossAssault);
            while (WexoCacheGame.GetCurrentWaveBossAssault() < 4) Session.TellNextWave(0);
            Session.EndLevel(end);
        }

        Assert.Equal(15 + 3, WexoCacheGame.GetWavesPassedBossAssault());
    }

    [Fact]
    public void A_run_ends_at_the_difficulty_at_which_it_began()
    {
        AssaultRun.Build();
        WexoCacheGame.CurrentDifficultBossAssaultSelected = 3;
        Flight.Choose(AssaultRun.Offered);
        Open(GameContext.ModeGamePlay.BossAssault);
        WexoCacheGame.CurrentDifficultBossAssaultSelected = 1;
        Assert.Equal(40, Session.Rules.StrengthOf(null!));
        Session.EndLevel(GameStateType.Victory);
        Assert.Equal(4, PopupMainBossAssault.maxDifficult);
    }

    [Fact]
    public void A_bosses_music_ends_with_the_wave_that_follows_him()
    {
        _ = Sound.Open();
        SoundManager.ReadSwitch();
        Open(GameContext.ModeGamePlay.BossAssault);
        SoundManager.SoundPlayer_WarnigBoss();
        Assert.Equal("BossBG", Sound.Music);
        Session.TellNextWave(4);
        Assert.StartsWith("Main", Sound.Music);
        Sound.Close();
    }

    [Fact]
    public void The_result_is_not_shown_in_silence()
    {
        _ = Sound.Open();
        SoundManager.ReadSwitch();
        SoundManager.ClearDictionary();
        _ = Scenes.Load("BossAssaultEndGame");
        World.Run(1);
        Assert.Equal(SoundManager.currentHomeBg, Sound.Music);
        Sound.Close();
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)] // opened after an earlier attempt, so it stays open
    public void Boxes_open_one_after_another_before_the_way_on(int openedBefore)
    {
        AssaultRun.Build();
        WexoCacheGame.SetCurrentWaveBossAssault(7);
        (PopupCompleteBossAssault.OpenedBefore, PopupCompleteBossAssault.Granted) = (openedBefore, AssaultRun.PayBoxes(1));
        _ = Scenes.Load("BossAssaultEndGame");
        World.Step();
        var page = Scenes.Find<PopupCompleteBossAssault>()!;
        List<(int Opened, bool CanLeave)> seen = [];
        foreach (var seconds in (float[])[0.65f, 0.15f, 0.17f, 0.1f])
        {
            World.Run(seconds);
            seen.Add((page.listRewardLabel.Take(2).Count(label => !label.Text.Contains('-')), page.buttonBack.Active));
        }
        Assert.Equal([(openedBefore, false), (1, false), (2, false), (2, true)], seen);
    }

    [Fact]
    public void A_closed_box_tells_the_least_and_the_most_that_it_can_hold()
    {
        AssaultRun.Build();
        _ = Scenes.Load("BossAssaultEndGame");
        World.Run(0.1f);
        string[] told = [.. Scenes.Find<PopupCompleteBossAssault>()!.listRewardLabel.Select(label => label.Text)];
        Assert.Equal(["1,750-10,500", "880-5,280", "1-6", "3-18", "1-6"], told);

        var drawn = new List<int>[AssaultRun.Stages];
        for (var box = 0; box < drawn.Length; box++) drawn[box] = [];
        for (var run = 0; run < 1500; run++)
        {
            WexoCacheGame.ClearDataBossAssaultSkip();
            foreach (var amounts in drawn) amounts.Add(WexoCacheGame.GetNextRewardResult(1).value);
        }
        Assert.Equal(told[2..], drawn[2..].Select(amounts => $"{amounts.Min()}-{amounts.Max()}"));
    }

    [Theory]
    [InlineData(AssaultRun.AttemptsADay - 1, "replay")]
    [InlineData(AssaultRun.AttemptsADay, "continue_key")]
    public void The_way_on_promises_another_run_only_while_the_day_has_one(int flown, string term)
    {
        AssaultRun.Build();
        WexoCacheGame.SetTimePlayBossAssaultInDay(flown);
        _ = Scenes.Load("BossAssaultEndGame");
        World.Run(0.1f);
        Assert.Equal(term, Scenes.Find<PopupCompleteBossAssault>()!.lNext.Term);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(5)]
    [InlineData(8)]
    public void Leaving_before_the_boss_is_back_leaves_him_as_hurt_as_he_was(int seconds)
    {
        AssaultRun.Build();
        WexoCacheGame.SetCurrentWaveBossAssault(3);
        WexoCacheGame.SetCurrentHPBossAssault(5000);
        AssaultRun.MarkProgress();
        WexoCacheGame.currentHPBossAssaultCache = 0;
        LoadingSceneManager.Instance.LoadSceneBaseLevel(AssaultRun.Level, Flight.In(GameContext.ModeGamePlay.BossAssault));
        while (MainScene.Instance is not { HasBegun: true }) World.Step();
        World.Run(seconds);
        Session.Leave(rules => rules.Quit());
        Assert.Equal((3, 5000), (WexoCacheGame.GetCurrentWaveBossAssault(), WexoCacheGame.GetCurrentHPBossAssault()));
    }

    [Fact]
    public void The_next_run_meets_the_boss_as_hurt_as_the_last_one_left_him()
    {
        AssaultRun.Build();
        WexoCacheGame.SetCurrentWaveBossAssault(3);
        WexoCacheGame.SetCurrentHPBossAssault(5000);
        AssaultRun.MarkProgress();
        var boss = MeetBoss(difficulty: 1);
        Assert.Equal((3, 5000), (WexoCacheGame.GetCurrentWaveBossAssault(), boss.currentHP));
        // His bars tell of it too.
        Assert.Equal((1, 5000), (boss.numberHealbar, boss.currentHpPhase));
    }

    [Theory]
    [InlineData(4, 15, 0)]
    [InlineData(5, 3, 2)]
    [InlineData(5, 15, 6)]
    public void Only_in_the_last_difficulty_bosses_hit_harder_and_fire_more_from_one_to_the_next(int difficulty, int wave, int verses)
    {
        AssaultRun.Build();
        WexoCacheGame.SetCurrentWaveBossAssault(wave);
        AssaultRun.MarkProgress();
        var boss = MeetBoss(difficulty).Object;
        Assert.Equal((verses > 0, verses), (Session.Rules.Fist > 1, Verses()));
        Session.Leave(rules => rules.Quit());
        World.Run(5);
        Assert.Equal(0, Verses());

        int Verses() => boss.Children.Where(part => part.Name == "BossVoice").Sum(voice => voice.Children.Count(verse => verse.Active));
    }

    [Fact]
    public void A_boss_who_is_the_first_to_come_brings_beams_as_strong_as_his_shots()
    {
        AssaultRun.Build();
        WexoCacheGame.SetCurrentWaveBossAssault(3);
        AssaultRun.MarkProgress();
        List<float> asHeWakes = [];
        BattlePools.EnemyPool.Spawned += enemy =>
        {
            if (enemy.Get<BossAction>() != null) asHeWakes.Add(EnemyDamageRule.OfMode.Factor);
        };
        LoadingSceneManager.Instance.LoadSceneBaseLevel(AssaultRun.Level, Flight.In(GameContext.ModeGamePlay.BossAssault));
        for (var second = 0; second < 60 && asHeWakes.Count == 0; second++) World.Run(1);
        Assert.Equal([EnemyDamageRule.OfMode.Factor], asHeWakes);
    }

    [Fact]
    public void A_run_that_cannot_be_read_is_drawn_anew()
    {
        AssaultRun.Build();
        WexoCacheGame.SetDataBossAssault("{\"miniDataBoss");
        AssaultRun.Build();
        Assert.Equal(AssaultRun.Stages, AssaultRun.Load()?.miniDataBossAssaults.Count);
    }

    [Fact]
    public void Going_through_the_difficulties_leaves_the_bosses_as_they_were()
    {
        AssaultRun.Build();
        var (first, hardest) = (HealthAt(1), HealthAt(5));
        Assert.All(first.Zip(hardest), boss => Assert.InRange(boss.First, 1, boss.Second - 1));
        Assert.Equal(first, HealthAt(1));
    }

    [Fact]
    public void Every_boss_of_the_level_has_a_picture_of_his_own()
    {
        var bosses = TemplateNode.Read(Assets.PathOf(AssaultRun.Level + ".xml")!).Children.SelectMany(feeder => feeder.Children)
            .SelectMany(stage => stage.Children).Where(wave => wave["health"] != null).ToList();
        Assert.NotEmpty(bosses);
        Assert.Distinct(bosses.Select(wave => wave["picture"]));
        Assert.All(bosses, wave => Assert.True(Sprites.Has(wave["picture"]!) && Templates.Has(wave.Children[0]["enemy"]!), wave["picture"]));

        // A picture of a whole figure is made together with one of its body, so he must wear that body.
        Assert.All(bosses.Where(wave => Sprites.Has(wave["picture"] + "_body")),
            wave => Assert.Contains(wave["picture"] + "_body", PartsOf(wave.Children[0]["enemy"]!)));
    }

    [Fact]
    public void Who_hides_behind_a_shield_has_half_the_health_of_his_stage()
    {
        // Its cores grow with him: with all of that health a fight with him took four times as long.
        var shielded = Enumerable.Range(0, AssaultRun.Stages)
            .SelectMany(AssaultRun.BossesOf,
                (stage, wave) => (Boss: wave.Children[0]["enemy"]!, Health: wave["health"], OfStage: AssaultRun.BossesOf(stage)[0]["health"]))
            .Where(entry => Templates.Get(entry.Boss).GetAll<BossShieldCore>(alsoInactive: true).Count > 0);
        Assert.Equal([("BossFortress", "120000", "240000"), ("BossCitadel", "140000", "280000")], shielded);
    }

    /// <summary>A squad that beats the other bosses in two or three minutes takes some 60,000 in that time, at the first difficulty's health.</summary>
    [Fact]
    public void A_shield_that_has_to_be_broken_before_its_boss_heals_can_be()
    {
        var shields = Enumerable.Range(0, AssaultRun.Stages).SelectMany(AssaultRun.BossesOf)
            .Select(wave => (Boss: wave.Children[0]["enemy"]!, Health: long.Parse(wave["health"]!, CultureInfo.InvariantCulture)))
            .SelectMany(entry => Templates.Get(entry.Boss).GetAll<BossShieldOverride>(alsoInactive: true),
                (entry, shield) => (entry.Boss, Size: entry.Health * shield.percentHPShieldByPhase.Max() / 100)).ToList();
        Assert.Contains(shields, shield => shield.Boss == "BossLightKeeper");
        Assert.All(shields, shield => Assert.InRange(shield.Size, 1, 60000));
    }

    [Fact]
    public void Every_extra_level_and_every_room_of_the_tower_can_be_built()
    {
        string[] extras = [.. Enumerable.Range(1, GameContext.TOTAL_LEVEL).Where(LevelExtra.Follows).Select(level => $"Level{level}Ex")];
        Assert.Equal(86, extras.Length);
        Assert.All(extras.Concat(Enumerable.Range(1, 20).Select(room => TowerRooms.Name + room)),
            name => Assert.IsType<SceneObject>(Levels.Build(name)).DestroyNow());
    }

    private static IEnumerable<string?> PartsOf(string boss)
    {
        var template = Templates.Get(boss);
        foreach (var rig in template.GetAll<Rig>(alsoInactive: true))
        {
            var (figure, skin) = (TemplateNode.Read(Assets.PathOf(rig.Sheet + ".xml")!),
                template.Get<FieldBoss>() is { Skin.Length: > 0 } painted ? painted.Skin : rig.Skin);
            var worn = figure.Children.FirstOrDefault(node => node.Name == "Skin" && node["name"] == skin)?.Children ?? [];
            foreach (var part in figure.Children.Where(node => node.Name == "Bone").SelectMany(Parts))
                yield return (worn.FirstOrDefault(other => other["name"] == (part["name"] ?? part["picture"])) ?? part)["picture"];
        }

        static IEnumerable<TemplateNode> Parts(TemplateNode node) => node.Name == "Part" ? [node] : node.Children.SelectMany(Parts);
    }

    private static long[] HealthAt(int difficulty)
    {
        WexoCacheGame.CurrentDifficultBossAssaultSelected = difficulty;
        AssaultRun.Scale();
        return [.. AssaultRun.Load()!.miniDataBossAssaults.Select(boss => boss.maxHp)];
    }

    private static BossAction MeetBoss(int difficulty)
    {
        LoadingSceneManager.Instance.LoadSceneBaseLevel(
            AssaultRun.Level, Flight.In(GameContext.ModeGamePlay.BossAssault) with { AssaultDifficulty = difficulty });
        for (var second = 0; second < 60; second++)
        {
            World.Run(1);
            if (LevelManager.Instance?.AliveEnemy.OfType<BossAction>().FirstOrDefault() is { } boss) return boss;
        }

        throw new TimeoutException("No boss came");
    }
}
