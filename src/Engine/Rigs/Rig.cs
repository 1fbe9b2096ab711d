using System.Numerics;

namespace Quorvel.Engine;

/// <summary>A jointed figure that moves: plays the animations of its file, several at once on tracks of their own.</summary>
public sealed partial class Rig : Drawable, ITinted, IPosed
{
    internal const float SecondsOfMissingClip = 0.5f;

    /// <summary>The rig's file.</summary>
    [RigName] public string Sheet = "";

    /// <summary>Looped on track 0 from the start; the first of the file when nothing is named.</summary>
    public string Animation = "";

    /// <summary>Off for a figure that is always told what to play when it appears.</summary>
    public bool PlaysOnEnable = true;
    public float Speed = 1;

    /// <summary>How long one animation fades into the next.</summary>
    public float MixSeconds = 0.1f;
    public Clock Clock = Clock.Game;
    public bool FlipX;

    /// <summary>Calls at the end of each run; the parameter is the animation's place in the file.</summary>
    public EventCalls Finished = new();

    private readonly List<RigPlay?> _tracks = new(4);
    private readonly Listeners<RigPlay> _started = new();
    private readonly Listeners<RigPlay> _completed = new();
    private readonly Listeners<RigPlay> _ended = new();
    private readonly Listeners<(RigPlay Play, string Mark)> _marked = new();
    private RigSheet _sheet = new();

    [Setting] public Colour Tint { get; set; } = Colour.White;

    /// <summary>Degrees by which its colours are turned; light that it adds stays as it is.</summary>
    public float Hue { get; set; }

    [Setting] public string Skin { get; set; } = "";

    /// <summary>What its file holds: animations in order, skins.</summary>
    public RigSheet Figure => _sheet.Clips.Count + _sheet.Parts.Count > 0 ? _sheet : _sheet = RigSheet.Get(Sheet);

    public event Action<RigPlay> Began { add => _started.Add(value); remove => _started.Remove(value); }

    /// <summary>At the end of each run, also of a looping one. The handler may play the next.</summary>
    public event Action<RigPlay> Completed { add => _completed.Add(value); remove => _completed.Remove(value); }

    /// <summary>Another one took its place, or its track was cleared.</summary>
    public event Action<RigPlay> Ended { add => _ended.Add(value); remove => _ended.Remove(value); }

    /// <summary>A mark of the animation was passed; the method it names has been called.</summary>
    public event Action<(RigPlay Play, string Mark)> Marked { add => _marked.Add(value); remove => _marked.Remove(value); }

    /// <summary>
    /// Takes the place of what runs on the track. An unknown animation shows nothing but completes all the same, so that nobody waits for ever.
    /// </summary>
    public RigPlay Play(string animation, bool loops = false, int track = 0, float? mix = null)
    {
        var clip = Figure.Find(animation);
        if (clip == null) Assets.Miss("animation", $"{animation} in rig {Sheet}");
        return Begin(RigPlay.Of(this, track, clip, animation, loops, mix ?? MixSeconds));
    }

    /// <summary>By its place in the file.</summary>
    public RigPlay Play(int animation, bool loops = false, int track = 0, float? mix = null) =>
        Play(animation >= 0 && animation < Figure.Clips.Count ? Figure.Clips[animation].Name : $"{animation}", loops, track, mix);

    /// <summary>The same for a clip that is at hand.</summary>
    public void Show(RigClip clip, bool loops = false, int track = 0, float speed = 1)
    {
        var play = RigPlay.Of(this, track, clip, clip.Name, loops, MixSeconds);
        play.Speed = speed;
        Begin(play);
    }

    /// <summary>Fades what runs on a track to nothing.</summary>
    public RigPlay PlayEmpty(int track = 0, float mix = 0.2f) => Begin(RigPlay.Of(this, track, null, "", loops: false, mix));

    /// <summary>Drops what runs on a track at once.</summary>
    public void Clear(int track = 0)
    {
        if (Current(track) is not { } play) return;
        _tracks[track] = null;
        End(play);
        play.PutAway();
    }

    public RigPlay? Current(int track = 0) => track < _tracks.Count ? _tracks[track] : null;

    /// <summary>Seconds that an animation takes at the rig's speed; 0 when there is none.</summary>
    public float LengthOf(string animation) => (Figure.Find(animation)?.Seconds ?? 0) / MathF.Max(0.01f, Speed);

    float IPosed.Show(string clip, bool loops, float speed)
    {
        if (Figure.Find(clip) is not { } found) return 0;
        Show(found, loops, speed: speed);
        return found.Seconds / MathF.Max(0.01f, speed * Speed);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (!PlaysOnEnable) return;
        if (Animation.Length > 0) Play(Animation, loops: true, mix: 0);
        else if (Figure.Clips.Count > 0) Play(0, loops: true, mix: 0);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        foreach (var play in _tracks) play?.PutAway();
        _tracks.Clear();
        _started.EndStay();
        _completed.EndStay();
        _ended.EndStay();
        _marked.EndStay();
        _flashEnd = 0;
    }

    protected override void OnUpdate()
    {
        var passed = Clock.Delta * Speed * Object.TimeScale;
        if (passed <= 0) return;
        for (var track = 0; track < _tracks.Count; track++)
            if (_tracks[track] is { } play) Advance(play, passed);
    }

    private RigPlay Begin(RigPlay play)
    {
        while (_tracks.Count <= play.Track) _tracks.Add(null);
        var before = _tracks[play.Track];
        _tracks[play.Track] = play;
        if (before != null)
        {
            var fades = play.MixSeconds > 0;
            if (fades) play.Before = before;
            // Nobody sees further back than the last two.
            before.DropBefore();
            End(before);
            if (!fades) before.PutAway();
        }
        if (!play.IsEmpty) _started.Tell(play);
        return play;
    }

    private void End(RigPlay play)
    {
        if (play.Over) return;
        play.Over = true;
        play.Finish();
        if (!play.IsEmpty) _ended.Tell(play);
    }

    private void Advance(RigPlay play, float passed)
    {
        play.MixTime += passed;
        if (play.Before is { } before)
        {
            before.Time += passed * before.Speed;
            if (before.Loops && before.Time > before.Seconds) before.Time %= before.Seconds;
            if (play.MixTime >= play.MixSeconds) play.DropBefore();
        }
        if (play.IsEmpty)
        {
            if (play.Before == null) Clear(play.Track);
            return;
        }
        if (play.Finished && !play.Loops) return;
        play.Time += passed * play.Speed;
        while (TellMarks(play) && play.Time >= play.Seconds)
        {
            play.Finish();
            if (play.Loops) (play.Time, play.NextMark) = (play.Time - play.Seconds, 0);
            _completed.Tell(play);
            Finished.Invoke(play.Clip?.Index ?? -1);
            if (!play.Loops || play.Over) return;
        }
    }

    /// <summary>False when a mark's call put another animation in its place.</summary>
    private bool TellMarks(RigPlay play)
    {
        while (play.Clip is { } clip && play.NextMark < clip.Marks.Count && clip.Marks[play.NextMark].Time <= play.Time)
        {
            var mark = clip.Marks[play.NextMark++];
            MarkCalls.Call(Object, mark.Call);
            _marked.Tell((play, mark.Call));
            if (play.Over || !InPlay) return false;
        }
        return true;
    }
}
