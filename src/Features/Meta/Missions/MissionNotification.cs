/*
 * Shows completed missions one after another on a sliding banner. Rows wait in
 * QueueMissionNotification, which the banner shares through Center, so they can be pushed while no
 * banner exists. Show starts Play if none is running, and Play empties the queue, holding the
 * shared shade for as long as it runs. Show is called by whoever pushes a row, and by the message
 * that the door has opened.
 */
using System.Collections;
using Simple;

namespace Quorvel.Game.Meta;

/// <summary>Completed missions that the banner has not shown yet.</summary>
public sealed class QueueMissionNotification
{
    public Queue<HBP_UI_Mission_Data?> queue { get; } = [];

    public void Push(HBP_UI_Mission_Data? row) => queue.Enqueue(row);
}

/// <summary>The banner at home that slides in each completed mission.</summary>
public sealed partial class MissionNotification : Behaviour
{
    private const float SecondsToSlide = 0.2f, SecondsShown = 2;

    private static readonly Vector2 _outVt = new(-395, 0), _inVt = new(325, 0);

    public HBP_UI_Mission_Item item = null!;
    public HBP_UI_Mission_Filter filter = null!;
    public SceneObject root = null!;
    public BackGroundShared backGround = null!;
    public Curve? inCurve, outCurve;

    private QueueMissionNotification _dataQueue = null!;
    private bool _onPlay;

    public bool IsShown => _onPlay;

    protected override void OnWake() => _dataQueue = Center.Instance.GetOrCreate<QueueMissionNotification>()!;

    protected override void OnEnable()
    {
        Center.Instance.Add(this);
        Listen(MessageID.ON_OPEN_DOOR_COMPLETE, Show);
    }

    protected override void OnDisable()
    {
        // Another banner may have registered itself since, and its entry must stay.
        if (Center.Instance.Get<MissionNotification>() == this) Center.Instance.Remove<MissionNotification>();
        // Play resets this only at its end, so without this line a banner disabled midway could
        // refuse to show again.
        _onPlay = false;
    }

    public void Show(Message? message)
    {
        if (!_onPlay && _dataQueue.queue.Count > 0) Run(Play());
    }

    private IEnumerator Play()
    {
        root.Active = _onPlay = true;
        backGround.Active(this);
        // Rows pushed during a turn are picked up by this same loop, which is why Show may ignore
        // calls while it runs.
        while (_dataQueue.queue.TryDequeue(out var row))
        {
            // A null row still takes a turn, with whatever the item showed before.
            if (row != null) filter.Fill(row, item);
            item.Object.LocalPosition = _outVt;
            Tweens.Sequence().Append(Slide(_inVt, inCurve)).Wait(SecondsShown).Append(Slide(_outVt, outCurve)).Real().For(this);
            // This wait matches the tween: 0.2 in, 2 shown and 0.2 out make 2.4 seconds of real
            // time. If they differed, the next row would cut the slide short or come late.
            yield return Wait.RealSeconds(SecondsShown + 2 * SecondsToSlide);
        }

        root.Active = _onPlay = false;
        backGround.DeActive(this);
    }

    private Tween Slide(Vector2 to, Curve? curve) => item.Object.MoveLocalTo(to, SecondsToSlide).Paced(curve);
}

/// <summary>The shade behind banners: there while any of them needs it.</summary>
public sealed class BackGroundShared : Behaviour
{
    private readonly HashSet<object> _list = [];

    public void Active(object holder)
    {
        _list.Add(holder);
        Object.Active = true;
    }

    public void DeActive(object holder)
    {
        _list.Remove(holder);
        // The shade goes when the last holder has left. A holder that was added twice counts once,
        // so one removal is enough.
        Object.Active = _list.Count > 0;
    }
}

/// <summary>Marks the place of the banners at home.</summary>
public sealed class MissionNotifier : Behaviour;
