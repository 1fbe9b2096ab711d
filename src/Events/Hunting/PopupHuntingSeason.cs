using System.Collections;
using HuntingSeason;
using Simple;

namespace Quorvel.Game.Events;

/// <summary>The hunting season: the field, missions, packs and the exchange, with a tune of its own.</summary>
public sealed class PopupHuntingSeason : BasePopup<PopupHuntingSeason>
{
    [SoundName] public string audioBG = "";
    public Label lCountDown = null!;

    /// <summary>The banner; the tab of the missions shows it.</summary>
    public Rig spine = null!;

    private Schedule? _end;

    protected override void OnStart() => spine.Object.Parent!.Active = false;

    protected override void OnEnable()
    {
        if ((_end = Center.Instance.Get<ScheduleManager>()?.Get(WrapperHuntingSeason.GetTag("end_in"))) == null) return;

        _end.action += OnCountDown;
        OnCountDown(_end.tick);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        _end?.action -= OnCountDown;
        SoundManager.LeaveScreenBG(audioBG);
    }

    public override IEnumerator OnShowPopup()
    {
        yield return base.OnShowPopup();
        SoundManager.PlayScreenBG(audioBG);
    }

    public override IEnumerator OnHidePopup()
    {
        yield return base.OnHidePopup();
        SoundManager.LeaveScreenBG(audioBG);
    }

    private void OnCountDown(long seconds) =>
        lCountDown.Text = seconds > 0 ? ScriptLocalization.end_in.WithTime(seconds, colour: "F55B5B") : ScriptLocalization.msg_event_ended;
}

/// <summary>Sets the banner's chickens flapping, each on a track of its own, whenever it appears.</summary>
public sealed class HuntBanner : Behaviour
{
    private static readonly string[] Tracks = ["c3", "chicken_1", "chicken_2", "chicken_5", "chicken_4_5"];

    protected override void OnEnable()
    {
        foreach (var (track, animation) in Tracks.Index()) Object.Need<Rig>().Play(animation, loops: true, track);
    }
}

/// <summary>The hunting season in home's Event tab.</summary>
public sealed class UIEHunting : UIEClockIcon;

/// <summary>The red dot of the hunt's missions.</summary>
public sealed class HuntingNotify : Notify<WrapperHuntingSeason>;

public sealed class UIChickenResource : UICurrency<WrapperHuntingSeason>
{
    protected override int GetValue(WrapperHuntingSeason data) => data.client.chickens;
}

public sealed class UIChickenThighResource : UICurrency<WrapperHuntingSeason>
{
    protected override int GetValue(WrapperHuntingSeason data) => data.client.chickenThighs;
}
