using Simple;

namespace Quorvel.Game.Events;

/// <summary>The carnival: board, missions with the day's track, and packs. The first visit begins with a word about how it works.</summary>
public sealed class Popup_Event_Rio_2022 : SimplePopup<Popup_Event_Rio_2022>
{
    public SceneObject tutorial = null!, content = null!;

    protected override void OnEnable()
    {
        base.OnEnable();
        content.Active = true;
        tutorial.Active = Prefs.GetInt(nameof(Popup_Event_Rio_2022)) == 0;
    }

    public void Go()
    {
        (tutorial.Active, content.Active) = (false, true);
        Prefs.SetInt(nameof(Popup_Event_Rio_2022), 1);
    }
}

/// <summary>Counts up and down to the stones that the player has.</summary>
public sealed class UIRioStone : SimpleBehaviour
{
    private const float SecondsPerStone = 0.03f;
    private const int MostOfSmallGain = 10;

    public Label lStone = null!;

    private int _localStoneUI;
    private Tween _count;

    protected override void OnEnable()
    {
        (_localStoneUI, lStone.Text) = (0, "0");
        Listen(nameof(EventName.Rio.RioStone), _ => UpdateStone(isSilent: false));
        UpdateStone(isSilent: true);
    }

    public void UpdateStone(bool isSilent)
    {
        var stones = Center.Instance.Get<Carnival>()?.client.stone ?? 0;
        var gain = stones - _localStoneUI;
        if (gain == 0) return;
        if (!isSilent && gain > MostOfSmallGain) SoundManager.SoundGetCoinBig();
        else if (!isSilent && gain > 0) SoundManager.SoundGetCoinSmall();
        _count.Kill();
        _count = lStone.DOUILabelInt(_localStoneUI, stones, Math.Min(1, Math.Abs(gain) * SecondsPerStone));
        _localStoneUI = stones;
    }
}

/// <summary>The carnival in the column of events.</summary>
public sealed class UIERioCarnival : UIEBase
{
    private readonly CarnivalClock _clock = new();

    protected override void OnEnable()
    {
        if (Center.Instance.Get<Carnival>() is not { } carnival) return;
        Dot?.Active = false;
        if (carnival.State == EventState.ComingSoon) lCountDown.Text = ScriptLocalization.label_coming_soon;
        else _clock.Follow(text =>
        {
            lCountDown.Text = text;
            Dot?.Active = carnival.Notices > 0;
        });
    }

    protected override void OnDisable() => _clock.Drop();
}

/// <summary>The red dot of missions and marks that can be claimed.</summary>
public sealed class UIRioNotice : SimpleBehaviour
{
    public SceneObject dot = null!;

    private readonly CarnivalClock _clock = new();

    protected override void OnEnable() => _clock.Follow(_ => dot.Active = Center.Instance.Get<Carnival>() is { Notices: > 0 });

    protected override void OnDisable() => _clock.Drop();
}

/// <summary>The time left in the carnival, under its title.</summary>
public sealed class UIRioEndIn : SimpleBehaviour
{
    public Label label = null!;

    private readonly CarnivalClock _clock = new();

    protected override void OnEnable() => _clock.Follow(text => label.Text = text);

    protected override void OnDisable() => _clock.Drop();
}
