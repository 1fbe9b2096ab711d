namespace Quorvel.Game.Flow;

/// <summary>
/// Comes before everything else when something is wrong with the save, and says what that means for the player. Of a save that lies in another place than it
/// did, it asks whose it is.
/// </summary>
public sealed class SaveTroubleScene : Behaviour
{
    private static (PrefsTrouble Trouble, Action Start) _next = (PrefsTrouble.Unwritable, () => { });

    /// <summary>A second copy of the game ends by itself once its words can have been read.</summary>
    public float SecondsToLeave = 6;

    public Label Title = null!, Text = null!, GoOnText = null!;
    public SceneObject Quit = null!, Friends = null!, GoOn = null!;

    /// <summary>Starts the game, at once if all is well, else when the player has read what is not.</summary>
    public static void Before(Action start)
    {
        var trouble = Prefs.Trouble;
        var asks = trouble == PrefsTrouble.None && DeviceIdentity.IsInNewPlace;
        if (trouble == PrefsTrouble.None && !asks) DeviceIdentity.StayOneself();
        Before(start, trouble, asks);
    }

    /// <param name="asksWhose">Nothing is wrong, but the save was copied or moved.</param>
    public static void Before(Action start, PrefsTrouble trouble, bool asksWhose = false)
    {
        if (trouble == PrefsTrouble.None && !asksWhose)
        {
            start();
            return;
        }

        _next = (trouble, start);
        _ = Scenes.Load("SaveTrouble");
    }

    public void OnQuit() => World.Quit();

    public void OnFriends()
    {
        DeviceIdentity.BecomeAnother();
        Start();
    }

    public void OnGoOn()
    {
        if (_next.Trouble == PrefsTrouble.None) DeviceIdentity.StayOneself();
        Start();
    }

    protected override void OnWake()
    {
        var trouble = _next.Trouble;
        var (asksWhose, isOver) = (trouble == PrefsTrouble.None, trouble is PrefsTrouble.FromBackup or PrefsTrouble.BegunAnew);
        (Title.Text, Text.Text) = trouble switch
        {
            PrefsTrouble.FromBackup => (ScriptLocalization.title_save_damaged, ScriptLocalization.msg_save_from_backup),
            PrefsTrouble.BegunAnew => (ScriptLocalization.title_save_damaged, ScriptLocalization.msg_save_begun_anew),
            PrefsTrouble.Unreadable => (ScriptLocalization.title_save_failing, ScriptLocalization.msg_save_unreadable),
            PrefsTrouble.InUse => (ScriptLocalization.title_save_in_use, ScriptLocalization.msg_save_in_use),
            PrefsTrouble.None => (ScriptLocalization.title_save_moved, ScriptLocalization.msg_save_moved),
            _ => (ScriptLocalization.title_save_failing, ScriptLocalization.msg_save_unwritable),
        };
        GoOnText.Text = asksWhose ? ScriptLocalization.save_mine : isOver ? ScriptLocalization.btn_fly_on : ScriptLocalization.btn_play_unsaved;
        (Quit.Active, Friends.Active, GoOn.Active) = (!isOver && !asksWhose, asksWhose, trouble != PrefsTrouble.InUse);
        if (trouble == PrefsTrouble.InUse) Delay(SecondsToLeave, World.Quit, Clock.Real);
    }

    private void Start()
    {
        GoOn.Active = Friends.Active = false;
        _next.Start();
    }
}
