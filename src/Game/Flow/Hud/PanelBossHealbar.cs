namespace Quorvel.Game.Flow;

/// <summary>The boss's life, bar after bar: each has its colour, the next one shows behind it, the last is red.</summary>
public sealed class PanelBossHealbar : Behaviour
{
    private const string LastBar = "bar_boss_fill_0";

    private static readonly string[] Colours = ["bar_boss_fill_4", "bar_boss_fill_3", "bar_boss_fill_2"];

    private static PanelBossHealbar? _instance;

    /// <summary>What is seen of it; switched off while there is no boss.</summary>
    public Panel bgHealBarNew_Border = null!;
    public ProgressBar bgHealBarNew_Filled = null!;

    /// <summary>The bar that comes next.</summary>
    public ProgressBar bgHealBarNew_FilledTemp = null!;

    /// <summary>What the last hits took.</summary>
    public ProgressBar Trail = null!;
    public Label lNumberBarNew = null!;
    public Label lTimeBossOverrideNew = null!;

    private int _shown;
    private int _colour;

    /// <summary>The one of this level; none where nobody looks.</summary>
    public static PanelBossHealbar? Instance => _instance.OrNull();

    protected override void OnWake()
    {
        _instance = this;
        bgHealBarNew_Border.Object.Active = false;
    }

    /// <summary>A boss with so many bars has come.</summary>
    public void ShowBossHealBarNew(int numberPhase)
    {
        bgHealBarNew_Border.Object.Active = true;
        (_colour, bgHealBarNew_Border.Alpha) = (0, 0);
        _ = bgHealBarNew_Border.FadeTo(1, 0.3f);
        ShowCount(numberPhase);
        (bgHealBarNew_Filled.Value, Trail.Value) = (0, 0);
        _ = bgHealBarNew_Filled.RunTo(1, 0.8f);
    }

    /// <summary>Health of the bar that is shown, and the bars left, this one included.</summary>
    public void ChangeBossHealBarNew(long curHPBossPhase, long maxHpBossPhase, int numberPhase)
    {
        var share = Math.Clamp((float)curHPBossPhase / maxHpBossPhase, 0, 1);
        if (numberPhase != _shown)
        {
            _colour = (_colour + 1) % Colours.Length;
            ShowCount(numberPhase);
            Trail.Value = 1;
        }
        _ = bgHealBarNew_Filled.RunTo(share, 0.05f);
        if (Trail.Value - share > 0.02f || share == 0) _ = Trail.RunTo(share, 0.4f);
    }

    public void HideBossHealBarNew() => bgHealBarNew_Border.Object.Active = false;

    /// <summary>Seconds left of a set piece; below 0 hides them.</summary>
    public void ChangeTimeBossNewOverride(float time)
    {
        lTimeBossOverrideNew.Object.Active = time >= 0;
        lTimeBossOverrideNew.Text = ScriptLocalization.msg_boss_hold_out.Replace("%{seconds}", $"{MathF.Ceiling(time)}");
    }

    private void ShowCount(int bars)
    {
        _shown = bars;
        lNumberBarNew.Text = $"x{bars}";
        bgHealBarNew_Filled.FillSprite = bars < 2 ? LastBar : Colours[_colour];
        bgHealBarNew_FilledTemp.Value = bars < 2 ? 0 : 1;
        bgHealBarNew_FilledTemp.FillSprite = bars == 2 ? LastBar : Colours[(_colour + 1) % Colours.Length];
    }
}
