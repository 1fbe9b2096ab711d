namespace Quorvel.Game.Flow;

/// <summary>One highlight: its sign, its name, the way there, and the switch that hides it for today.</summary>
public sealed class HighlightPanel : Behaviour
{
    public Picture? Icon;
    public Label Title = null!;
    public Button Go = null!;
    public NotShowHighlightToday NotToday = null!;

    public void Show(HighlightAttribute element, Action go)
    {
        (Title.Term, NotToday.highlight_type) = (element.Term, element.Type);
        if (Icon != null && element.Icon.Length > 0) Icon.Sprite = element.Icon;
        Go.Clicked.Replace([go]);
    }
}

/// <summary>Shows again tomorrow what was hidden today.</summary>
public sealed class HiddenHighlights : IDailyReset
{
    public void ResetDay() => NotShowHighlightToday.list_not_show.Sync([]);
}

/// <summary>Hides one highlight until tomorrow.</summary>
public sealed class NotShowHighlightToday : Behaviour
{
    public SceneObject icon = null!;

    private bool _enable;

    public static CacheGame.CacheList<HighlightContentType> list_not_show { get; } = new("list_not_show", HighlightContentType.None);

    public HighlightContentType highlight_type { get; set; }

    public bool Enable
    {
        get => _enable;
        set => ChangeValue(value);
    }

    public void OnClick() => ChangeValue(!Enable);

    public void ChangeValue(bool value)
    {
        icon.Active = _enable = value;
        if (value) list_not_show.AddNotDuplicate(highlight_type);
        else list_not_show.Remove(highlight_type);
    }

    protected override void OnEnable() => ChangeValue(false);
}

/// <summary>The festival's mascot: a rabbit where the moon has one, a cat elsewhere.</summary>
public sealed class CheckCountryHighlightContent : Behaviour
{
    public Rig anim = null!;

    protected override void OnEnable()
    {
        anim.Skin = CachePvp.Country.ToUpperInvariant() is "CN" or "KR" or "JP" ? "tho" : "meo";
        anim.Play("animation", loops: true);
    }
}
