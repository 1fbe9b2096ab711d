namespace Quorvel.Game.Tests.Flow;

public class LevelSoundTests : LevelTest
{
    private readonly Mixer _mixer = Sound.Open();

    public LevelSoundTests()
    {
        // An earlier test may have left its level in the midst of its music.
        SoundManager.ClearDictionary();
        SoundManager.ReadSwitch();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_results_jingles_are_heard_alone_and_then_what_was_played_before_the_level(bool isWon)
    {
        SoundManager.PlayMapBG();
        Open();
        SoundManager.SoundPlayer_WarnigBoss();
        if (isWon) Win();
        else
        {
            AllPlayerManager.Ship!.TakeDamage(-1);
            World.Run(4);
            Assert.Equal("BossBG", Sound.Music); // The squad may still come back.
            Session.GiveUp();
        }
        Assert.Equal("", Sound.Music);
        while (PopupStack.Peek() is not (PopupGameComplete or PopupGameLose)) World.Step();
        World.Run(3.5);
        Assert.Equal("", Sound.Music);
        World.Run(1);
        Assert.Equal("MapBG", Sound.Music);
    }

    [Fact]
    public void The_alarm_of_low_health_steps_back_until_the_next_hit()
    {
        Prefs.SetInt("MusicValue", 1);
        Open();
        AllPlayerManager.Ship!.Object.Active = false;
        var life = Scenes.Find<UIIngameTopInfo>()!;
        _ = Loudest(3);
        life.SetHpBarAircraft(25, 100);
        var first = Loudest(7);
        _ = Loudest(3);
        Assert.Equal(first / 2, Loudest(5), 0.02f);
        life.SetHpBarAircraft(20, 100);
        Assert.Equal(first, Loudest(5), 0.02f);
    }

    public override void Dispose()
    {
        SoundManager.ConfigBgHome();
        Sound.Close();
        base.Dispose();
    }

    private float Loudest(double seconds)
    {
        var (loudest, step) = (0f, new float[Mixer.Rate / 60 * 2]);
        for (var end = Time.RealNow + seconds; Time.RealNow < end;)
        {
            World.Step();
            _mixer.Fill(step);
            loudest = MathF.Max(loudest, step.Max());
        }
        return loudest;
    }
}
