namespace Quorvel.Game.Flow;

/// <summary>Comes before everything else when something is wrong with the save, and says what that means for the player.</summary>
public sealed class SaveTroubleScene : Behaviour
{
    private static (PrefsTrouble Trouble, Action Start) _next = (PrefsTrouble.Unwritable, () => { });

    /// <summary>A second copy of the game ends by itself once its words can have been read.</summary>
    public float SecondsToLeave = 6;

    public Label Title = null!, Text = null!, GoOnText = null!;
    public SceneObject Quit = null!, GoOn = null!;

    /// <summary>Starts the game, at once if all is well, else when the player has read what is not.</summary>
    public static void Before(Action start) => Before(start, Prefs.Trouble);

    public static void Before(Action start, PrefsTrouble trouble)
    {
        if (trouble == PrefsTrouble.None)
        {
            start();
            return;
        }

        _next = (trouble, start);
        _ = Scenes.Load("SaveTrouble");
    }

    public void OnQuit() => World.Quit();

    public void OnGoOn()
    {
        GoOn.Active = false;
        _next.Start();
    }

    protected override void OnWake()
    {
        var trouble = _next.Trouble;
        var isOver = trouble is PrefsTrouble.FromBackup or PrefsTrouble.BegunAnew;
        (Title.Text, Text.Text) = trouble switch
        {
            PrefsTrouble.FromBackup => (ScriptLocalization.title_save_damaged, ScriptLocalization.msg_save_from_backup),
            PrefsTrouble.BegunAnew => (ScriptLocalization.title_save_damaged, ScriptLocalization.msg_save_begun_anew),
            PrefsTrouble.Unreadable => (ScriptLocalization.title_save_failing, ScriptLocalization.msg_save_unreadable),
            PrefsTrouble.InUse => (ScriptLocalization.title_save_in_use, ScriptLocalization.msg_save_in_use),
            _ => (ScriptLocalization.title_save_failing, ScriptLocalization.msg_save_unwritable),
        };
        GoOnText.Text = isOver ? ScriptLocalization.btn_fly_on : ScriptLocalization.btn_play_unsaved;
        (Quit.Active, GoOn.Active) = (!isOver, trouble != PrefsTrouble.InUse);
        if (trouble == PrefsTrouble.InUse) Delay(SecondsToLeave, World.Quit, Clock.Real);
    }
}
