using Simple;

namespace Quorvel.Game.Events;

/// <summary>The week's track, where medals come from, its packs and its board.</summary>
public sealed class Popup_Event_Weekly : SimplePopup<Popup_Event_Weekly>;

/// <summary>The week in the column of events, with the ship, drone and wing of its track.</summary>
public sealed class UIEWeekly : UIEClockIcon
{
    public Picture sA = null!, sW = null!, sD = null!;

    protected override void OnEnable()
    {
        if (Wrapper is WeeklyEvent week)
        {
            (sA.Sprite, sW.Sprite, sD.Sprite) = ($"A{week.aircraftType}", $"W{week.wingType}", $"D{week.wingmanType}");
            Set(week.State == EventState.InEvent ? "" : week.ClosedText);
        }
        base.OnEnable();
    }

    public void Set(string text) => lCountDown.Text = text;
}

/// <summary>Counts up to the week's medals.</summary>
public sealed class UIEWeeklyMedal : SimpleBehaviour
{
    private const float SecondsPerMedal = 0.03f;
    private const int MostOfSmallRise = 10;

    public Label lMedal = null!;

    private int _localMedalUI;
    private Tween? _count;

    protected override void OnEnable()
    {
        (lMedal.Text, _localMedalUI) = ("0", 0);
        Listen(nameof(EventName.EWeekly.OnUpdateMedal), _ => UpdateMedal(isFirst: false));
        UpdateMedal(isFirst: true);
    }

    public void UpdateMedal(bool isFirst)
    {
        var total = Center.Instance.Get<WeeklyEvent>()?.client.medal ?? 0;
        var rise = total - _localMedalUI;
        if (rise == 0) return;
        if (!isFirst && rise > MostOfSmallRise) SoundManager.SoundGetCoinBig();
        else if (!isFirst && rise > 0) SoundManager.SoundGetCoinSmall();
        _count?.Kill();
        _count = lMedal.DOUILabelInt(_localMedalUI, total, Math.Min(1, Math.Abs(rise) * SecondsPerMedal));
        _localMedalUI = total;
    }
}

/// <summary>One source of medals: how many, and how often a day.</summary>
public sealed class UIEWeeklyInfo : Behaviour
{
    public bool upTo;
    public int time = 1;
    public int number;
    public Label lUpTo = null!, lTime = null!;

    protected override void OnStart()
    {
        lUpTo.Text = upTo ? ScriptLocalization.up_to_number.WithNumber(number) : GameContext.FormatNumber(number);
        lTime.Text = ScriptLocalization.msg_a_times.WithNumber(time);
    }
}

/// <summary>The time left in the week.</summary>
public class UIWeeklyEndIn : SimpleBehaviour
{
    public Label lEndIn = null!;

    private readonly ScheduleWatch _clock = new();

    protected virtual string Text => ScriptLocalization.end_in;

    protected override void OnEnable() =>
        _clock.Follow(WeeklyEvent.TagBy("end_in"), seconds => lEndIn.Text = seconds < 1 ? ScriptLocalization.msg_event_ended : Text.WithTime(seconds));

    protected override void OnDisable() => _clock.Drop();
}

/// <summary>The same, as the time until the board pays.</summary>
public sealed class UIWeeklyRewardIn : UIWeeklyEndIn
{
    protected override string Text => ScriptLocalization.msg_final_reward;
}

/// <summary>Flies in at home with the medals that were earned since it last did.</summary>
public sealed class NotifyWeeklyPoint : SimpleBehaviour
{
    private const float SecondsToCount = 1, SecondsIn = 0.5f, SecondsOut = 0.2f;
    private static readonly Vector2 UnderMissions = new(0, -136);

    public BackGroundShared backGround = null!;
    public Label label = null!;
    public SceneObject root = null!, tempIn = null!, tempOut = null!;

    protected override void OnEnable()
    {
        Context.Add(this);
        Listen(MessageID.ON_OPEN_DOOR_COMPLETE, _ => Push(Center.Instance.Get<WeeklyEvent>()));
        Messenger.Subscribe<WeeklyEvent>(Push);
    }

    protected override void OnDisable()
    {
        Messenger.UnSubscribe<WeeklyEvent>(Push);
        if (Center.Instance.Get<NotifyWeeklyPoint>() == this) Center.Instance.Remove<NotifyWeeklyPoint>();
    }

    public void Push(WeeklyEvent? week)
    {
        if (week == null || week.medalCache >= week.client.medal) return;
        Tweens.CompleteAll(this);
        // Both come as the curtain opens.
        var aside = Center.Instance.Get<MissionNotification>()?.IsShown == true ? UnderMissions : Vector2.Zero;
        (root.LocalPosition, label.Number) = (tempOut.LocalPosition + aside, week.medalCache);
        Show(true);
        Tweens.Sequence().Append(label.DOUILabelInt(week.medalCache, week.client.medal, SecondsToCount))
            .Join(root.MoveLocalTo(tempIn.LocalPosition + aside, SecondsIn))
            .Append(root.MoveLocalTo(tempOut.LocalPosition + aside, SecondsOut)).Call(() => Show(false)).Real().For(this);
        week.medalCache = week.client.medal;
    }

    private void Show(bool isShown)
    {
        if (root.Active = isShown) backGround.Active(this);
        else backGround.DeActive(this);
    }
}
