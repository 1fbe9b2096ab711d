namespace Quorvel.Game.Flow;

/// <summary>The ship's life, and which squad flies.</summary>
public sealed class UIIngameTopInfo : Behaviour, IJoinsLevel
{
    private const float LowShare = 0.3f;
    private const float AlphaOfHit = 0.75f;
    private const float BeatsPerSecond = 0.95f;
    private static readonly string[] Letters = ["A", "B", "C"];

    public ProgressBar sHealthFill = null!;
    public ProgressBar sHealthTrail = null!;
    public Label lnumLife = null!;

    /// <summary>Glows around the screen while the ship is nearly lost.</summary>
    public Picture danger = null!;
    public Picture[] sSquads = [];
    public Label[] lSquads = [];

    private float _share;
    private bool _isLow;
    private float _beat;

    public void JoinLevel(LevelManager level)
    {
        if (AllPlayerManager.Instance?.playerCampaign is not { } side) return;
        side.HealthChanged += SetHpBarAircraft;
        side.Squads.onChangeSquad += ActiveSquad;
        if (side.aircraft is { } ship) SetHpBarAircraft(ship.CurrentHP, ship.maxHP);
    }

    public void SetHpBarAircraft(float currentHP, float maxHP)
    {
        var share = maxHP <= 0 ? 0 : Math.Clamp(currentHP / maxHP, 0, 1);
        _ = sHealthFill.RunTo(share, 0.12f);
        // What was lost stays white for a moment.
        _ = sHealthTrail.RunTo(share, 0.5f).After(0.25f);
        lnumLife.Text = Percent(currentHP, maxHP);
        // A hit is felt at the rim of the screen, where it hides nothing.
        if (share < _share) danger.Alpha = MathF.Max(danger.Alpha, AlphaOfHit);
        _share = share;
        sHealthFill.FillSprite = share > LowShare ? "bar_fill_green" : "bar_fill_red";
        _isLow = share is > 0 and <= LowShare;
    }

    public void ActiveSquad(IReadOnlyList<Squad> squads)
    {
        for (var i = 0; i < sSquads.Length; i++)
        {
            sSquads[i].Object.Active = squads.Count > 1 && i < squads.Count;
            if (i >= squads.Count) continue;
            lSquads[i].Text = squads[i].dead ? "x" : Letters[Math.Clamp(squads[i].initIndex, 0, 2)];
            sSquads[i].Tint = squads[i].dead ? new Colour(0.4f, 0.4f, 0.5f) : Colour.White;
            sSquads[i].Sprite = i == 0 && !squads[i].dead ? "button_square_gold" : "button_square_blue";
        }
    }

    /// <summary>Rounded so that 0% means lost and 100% means whole.</summary>
    public static string Percent(float currentHP, float maxHP)
    {
        var share = Math.Round((double)currentHP) * 100 / Math.Max(1, Math.Round((double)maxHP));
        return $"{(int)(share > 50 ? share : Math.Ceiling(share))}%";
    }

    protected override void OnUpdate()
    {
        var before = _beat;
        _beat += Time.Delta;
        if (_isLow && (int)(_beat * BeatsPerSecond) != (int)(before * BeatsPerSecond)) Sound.Play("LowHealth");
        danger.Alpha = _isLow ? 0.35f + 0.25f * MathF.Sin(_beat * BeatsPerSecond * MathF.Tau) : MathF.Max(0, danger.Alpha - Time.RealDelta * 1.6f);
    }
}
