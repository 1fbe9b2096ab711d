namespace Quorvel.Game.Sdk;

/// <summary>Plays a clip of our own ships in an advertisement's place. Only the seconds in which the window has the player's attention count.</summary>
public sealed class AdOverlay : ServiceWindow
{
    public ClipPlayer Player = null!;
    public ProgressBar Progress = null!;
    public Label SecondsLeft = null!, Hint = null!;

    /// <summary>What the clip speaks of, and its one line.</summary>
    public Label Topic = null!, Line = null!;
    public SceneObject Leave = null!;

    private float _seconds, _watched;
    private bool _isAway;
    private HouseClip _clip = null!;

    protected override void OnEnable() => World.Paused += OnPaused;

    protected override void OnUpdate()
    {
        if (_isAway) return;
        _watched += Time.RealDelta;
        Progress.Value = _watched / _seconds;
        SecondsLeft.Number = (int)MathF.Ceiling(_seconds - _watched);
        if (_watched >= _seconds) Close();
    }

    protected override void OnDisable() => World.Paused -= OnPaused;

    /// <summary>The answer says whether it was watched to its end. Without a window it is, at the next step.</summary>
    public static void Play(ClipTopic topic, float seconds, bool canLeave, bool pays, Action<bool> ended)
    {
        if (Play(topic.Clip, seconds, canLeave, pays, ended) is not { } overlay) return;
        topic.Show(overlay._clip);
        (overlay.Topic.Text, overlay.Line.Text) = (topic.Title, topic.Line);
    }

    /// <summary>One of our clips as it is. None where no window can show it.</summary>
    public static AdOverlay? Play(string clip, float seconds, bool canLeave, bool pays, Action<bool> ended)
    {
        if (!Outside.HasWindow)
        {
            World.Post(() => ended(true));
            return null;
        }
        var overlay = Show<AdOverlay>();
        (overlay._seconds, overlay.Leave.Active, overlay.Hint.Object.Active) = (seconds, canLeave, pays);
        overlay._clip = overlay.Player.Show(clip);
        overlay.Closed += () => ended(overlay._watched >= seconds);
        return overlay;
    }

    protected override void OnBack()
    {
        if (Leave.Active) Close();
    }

    private void OnPaused(bool paused)
    {
        _isAway = paused;
        if (paused) Player.Stop();
        else Player.Play();
    }
}
