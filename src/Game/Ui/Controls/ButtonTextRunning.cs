using System.Collections;

namespace Quorvel.Game.Ui;

/// <summary>A line of news that runs across the screen from the right, through scene changes; a tap opens its link.</summary>
public sealed class ButtonTextRunning : Behaviour
{
    private const float SecondsACharacter = 0.5f;
    private const float Edge = View.CanvasWidth / 2;

    private static ButtonTextRunning? _instance;

    public Label lTextRunning = null!;

    /// <summary>Seen while a text runs.</summary>
    public SceneObject Strip = null!;

    private PopupManager _popups = null!;
    private string _url = "";
    private float _timePassed;
    private double _timeStart;

    public static ButtonTextRunning Instance => _instance.OrNull() ?? Templates.Spawn("NewsTicker").Need<ButtonTextRunning>();

    public string currentText { get; private set; } = "";

    public float currentPositionX { get; private set; } = Edge;

    public float timeRemaining { get; private set; }

    protected override void OnWake()
    {
        (_instance, _popups) = (this, PopupManager.Instance);
        Object.KeepAcrossScenes();
    }

    protected override void OnDestroy()
    {
        if (currentText.Length > 0) _popups.RunningTextAgain(currentText, currentPositionX, _timePassed + (float)(Time.RealNow - _timeStart));
    }

    /// <param name="text">What to tell.</param>
    /// <param name="isRunning">Joins the text that runs already.</param>
    /// <param name="startX">Where a new line sets off.</param>
    /// <param name="timePassed">Seconds of its run that are over.</param>
    /// <param name="url">A web page, or empty.</param>
    public void SetData(string text, bool isRunning, float startX, float timePassed, string url)
    {
        if (string.IsNullOrEmpty(text)) return;
        if (isRunning && currentText.Length > 0) (currentText, timePassed) = ($"{currentText} {text}", timePassed + (float)(Time.RealNow - _timeStart));
        else (currentText, currentPositionX) = (text, startX);
        (_url, _timePassed, _timeStart) = (url, timePassed, Time.RealNow);
        lTextRunning.Text = currentText;
        Strip.Active = true;
        MoveTo(currentPositionX);
        StopAll();
        Tweens.KillAll(this);
        Run(Pass());
    }

    public void OpenUrl()
    {
        if (!string.IsNullOrEmpty(_url)) SCNewNotify.OpenLink(_url);
    }

    private IEnumerator Pass()
    {
        yield return null;
        (timeRemaining, _timeStart) = (MathF.Max(0, currentText.Length * SecondsACharacter - _timePassed), Time.RealNow);
        yield return Tweens.To(() => currentPositionX, MoveTo, -(lTextRunning.PrintedSize.X + Edge), timeRemaining).Ease(Ease.Linear).Real().Lasting()
            .For(this);
        (currentPositionX, currentText) = (Edge, "");
        Strip.Active = false;
        _popups.HideTextRunningPopup();
    }

    private void MoveTo(float x) => lTextRunning.Object.LocalPosition = lTextRunning.Object.LocalPosition with { X = currentPositionX = x };
}
