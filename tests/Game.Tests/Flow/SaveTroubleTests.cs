namespace Quorvel.Game.Tests.Flow;

public sealed class SaveTroubleTests : HomeTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory("quorvel-trouble-").FullName;

    public SaveTroubleTests() => Log.On = false;

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void A_failing_save_is_told_once_at_home_and_the_way_out_says_what_is_so()
    {
        Prefs.Open(_folder);
        StartAtHome(level: 4);
        Prefs.Flush();
        var inTheWay = Directory.CreateDirectory(Path.Combine(_folder, "prefs.json.new"));
        Earn(5);
        Assert.Equal(typeof(PopupNotice), PopupStageManager.Current);
        PressBack();
        Earn(6);
        Assert.Equal(typeof(PopupHome), PopupStageManager.Current);
        Assert.Equal(ScriptLocalization.msg_exit_unsaved, QuestionAtExit());

        inTheWay.Delete();
        Assert.Equal(ScriptLocalization.msg_exit_popoup, QuestionAtExit());
    }

    [Fact]
    public void What_the_server_was_asked_while_the_disk_was_full_is_asked_again_once_there_is_room()
    {
        Prefs.Open(_folder);
        StartAtHome(level: 4);
        var server = FakeServer.Start();
        CachePvp.isConnectServer = true;
        var inTheWay = Directory.CreateDirectory(Path.Combine(_folder, "prefs.json.new"));
        SCMail.Ask();
        SCMail.Ask();
        World.Run(1);
        Assert.Single(MailsAsked());

        inTheWay.Delete();
        Prefs.Flush();
        World.Run(1);
        Assert.Equal(2, MailsAsked().Length);
        Assert.Single(MailsAsked().Distinct());

        string?[] MailsAsked() =>
            [.. server.Heard.Where(said => said.Event == Net.Events.QUORVEL_MAIL).Select(said => said.Body.GetProperty("messageId").GetString())];
    }

    [Fact]
    public void The_game_starts_only_when_the_player_has_read_that_his_save_was_set_aside()
    {
        File.WriteAllText(Path.Combine(_folder, "prefs.json"), "{");
        Prefs.Open(_folder);
        var starts = 0;
        SaveTroubleScene.Before(() => starts++);
        World.Run(10);
        var scene = Scenes.Find<SaveTroubleScene>()!;
        Assert.Equal((0, ScriptLocalization.msg_save_begun_anew), (starts, scene.Text.Text));
        Tap(scene.GoOn.Get<Widget>()!);
        Assert.Equal(1, starts);
    }

    private static void Earn(int gems)
    {
        Prefs.Together(() => CacheGame.SetTotalGemRuvoQB(gems));
        World.Run(1);
    }

    private static string QuestionAtExit()
    {
        PressBack();
        var question = Scenes.Find<PopupExitGame>()!.Question.Text;
        PressBack();
        return question;
    }
}
