namespace Quorvel.Game.Flow;

/// <summary>Tells the player, at rest at home, that the save can no longer be written: once, until it has worked again.</summary>
public sealed class SaveWatch : Behaviour
{
    private bool _hasTold, _wasFailing;

    private static bool IsAtRest => LoadingSceneManager.isHomeActive && !LoadingSceneManager.isLoadingScene && !PopupStageManager.isWaiting;

    protected override void OnWake()
    {
        Object.KeepAcrossScenes();

        // What was wrong at the start has been said then.
        _hasTold = Prefs.Trouble is PrefsTrouble.Unwritable or PrefsTrouble.Unreadable;
    }

    protected override void OnUpdate()
    {
        // The built-in server keeps its players on the same disk.
        if (_wasFailing && !Prefs.IsFailing) OpenRequests.AskAllAnew();
        _wasFailing = Prefs.IsFailing;
        _hasTold &= _wasFailing;
        if (_hasTold || !Prefs.IsFailing || !IsAtRest || PopupRegistry.Current?.GetPopup<PopupNotice>() is not { } notice) return;
        if (PopupStack.Contains(notice) || PopupStageManager.isTop(typeof(PopupExitGame))) return;
        _hasTold = true;
        notice.ShowPopup2().SetContent(ScriptLocalization.title_save_failing, ScriptLocalization.msg_save_unwritable);
    }
}
