/*
 * Shows the life, shields and squads of the flown side, fed by events once FollowSide has hooked
 * it up. Both life setters end in ShowLife, which moves the bars, writes the percentage and
 * decides whether the ship is low. OnUpdate turns that decision into a heartbeat and a pulsing
 * rim. Squad letters come through ActiveSquad, and their charges through a message that is
 * listened to from OnEnable.
 */
namespace Quorvel.Game.Flow;

/// <summary>The ship's life with what protects it, and the squads with the charge of their auto skills.</summary>
public sealed partial class UIIngameTopInfo : Behaviour
{
    private const float LowShare = 0.3f;
    private const float AlphaOfHit = 0.75f;
    private const float BeatsPerSecond = 0.95f;
    private const float SecondsToFill = 0.15f;
    private const int BeatsInFull = 8;
    private const float VolumeAfterwards = 0.5f;

    private static readonly string[] curSquadCharacters = ["Ingame_CurrentSq_A", "Ingame_CurrentSq_B", "Ingame_CurrentSq_C"];
    private static readonly string[] squadCharacters = ["Ingame_Sq_A", "Ingame_Sq_B", "Ingame_Sq_C"];
    private static readonly Colour activeAutoSkillColor = Colour.Parse("F9A31B"), deactiveAutoSkillColor = Colour.Parse("249DDC");

    public ProgressBar sHealthFill = null!, sHealthTrail = null!, sShieldFill = null!, sStackDamageFill = null!;
    public SceneObject sImmuneFill = null!, campaignObject = null!;
    public Label lnumLife = null!;

    /// <summary>Glows around the screen while the ship is nearly lost.</summary>
    public Picture danger = null!;

    /// <summary>The squad in play first; each letter holds its charge.</summary>
    public Picture[] sAutoSkillChar = [], sAutoSkillFill = [];

    /// <summary>The players of a match: this side's two, then the other's.</summary>
    public PvpInfoUITop[] pvpInfos = [];

    /// <summary>
    /// Called at the end of ShowLife, when the percentage and the low state are already up to date.
    /// </summary>
    public Action? onLifeChangePvp;

    /// <summary>
    /// Life over full life at the last showing, without shields. It starts at 0, so the first
    /// showing does not count as a hit.
    /// </summary>
    private float _share;
    private bool _isLow;
    private float _beat;
    private int _beatsSinceHit;

    /// <summary>
    /// Setting a shield redraws nothing; it is read at the next SetShieldBarAircraft.
    /// </summary>
    public float CacheShieldPilot { get; set; }

    public float CacheShieldWing { get; set; }

    protected override void OnEnable()
    {
        foreach (var fill in sAutoSkillFill) fill.Amount = 0;
        lnumLife.Text = PercentText.Of(100);
        Listen(MessageID.ON_SQUAD_COUNTDOWN_AUTO_SKILL, OnSquadCountdownAutoSkill);
    }

    protected override void OnUpdate()
    {
        var before = _beat;
        _beat += Time.Delta;
        var isInDanger = _isLow && !BattleState.GameFinished;
        // A beat falls when the whole part of the product moves on, about every 1.05 seconds. The
        // first eight beats after a hit are at full volume, and from the ninth on they are at
        // half.
        if (isInDanger && (int)(_beat * BeatsPerSecond) != (int)(before * BeatsPerSecond))
            Sound.Play("LowHealth", ++_beatsSinceHit > BeatsInFull ? VolumeAfterwards : 1);
        // In danger the rim swings between 0.01 and 0.35. Otherwise it fades in real time, so a
        // flash of 0.75 is gone in about half a second.
        danger.Alpha = isInDanger ? 0.18f + 0.17f * MathF.Sin(_beat * BeatsPerSecond * MathF.Tau) : MathF.Max(0, danger.Alpha - Time.RealDelta * 1.6f);
    }

    /// <summary>From now on it shows the side that is flown on this machine.</summary>
    public void FollowSide()
    {
        if (AllPlayerManager.Instance?.playerCampaign is not { } side) return;
        side.HealthChanged += SetShieldBarAircraft;
        side.Squads.onChangeSquad += ActiveSquad;
        // The handler only runs at the next change, so the present life is drawn here.
        if (side.aircraft is { } ship) SetHpBarAircraft(ship.CurrentHP, ship.maxHP);
    }

    public void SetMode(GameContext.ModeGamePlay mode)
    {
        var rules = ModeRules.Of(mode);
        campaignObject.Active = !rules.IsAgainstPlayers;
        // With a partner every entry shows; against players without one only the even places do,
        // so of four entries 0 and 2 remain.
        for (var i = 0; i < pvpInfos.Length; i++) pvpInfos[i].Object.Active = rules.HasPartner || rules.IsAgainstPlayers && i % 2 == 0;
    }

    public void SetHpBarAircraft(float currentHP, float maxHP) => ShowLife(currentHP, maxHP, maxHP);

    /// <summary>A shield beyond the full life makes room for itself in the bar.</summary>
    public void SetShieldBarAircraft(float currentHP, float maxHP)
    {
        var shield = CacheShieldPilot + CacheShieldWing;
        // With 80 of 100 life and a shield of 50 the whole bar stands for 130: life fills 0.62 and
        // the shield reaches 1. With a shield of 10 it stays at 100, and they reach 0.8 and 0.9.
        var total = MathF.Round(MathF.Max(maxHP, shield + currentHP));
        ShowLife(currentHP, maxHP, total);
        if (shield <= 0)
        {
            HideShieldBar();
            return;
        }
        // The shield starts no lower than the end of the life bar, so that it grows out from there
        // and not from zero.
        sShieldFill.Value = MathF.Max(sHealthFill.Value, sShieldFill.Value);
        _ = sShieldFill.RunTo(Share(shield + currentHP, total), SecondsToFill);
    }

    public void HideShieldBar() => _ = sShieldFill.RunTo(0, SecondsToFill);

    public void SetImmune(bool isImmune) => sImmuneFill.Active = isImmune;

    public void SetStackDamage(float currentCache, float maxCache)
    {
        sStackDamageFill.Object.Active = true;
        _ = sStackDamageFill.RunTo(Share(currentCache, maxCache), SecondsToFill);
    }

    public void HideStackDamage() => sStackDamageFill.Object.Active = false;

    public void SetQuit(int index, bool state)
    {
        if (index >= 0 && index < pvpInfos.Length) pvpInfos[index].quit.Active = state;
    }

    public void ActiveSquad(IReadOnlyList<Squad> squads)
    {
        for (var i = 0; i < sAutoSkillChar.Length; i++)
        {
            sAutoSkillChar[i].Object.Active = i < squads.Count;
            if (i >= squads.Count) continue;
            // The letter follows initIndex and not the place in the list, so a squad keeps its
            // letter when the order changes; only the first place gets the current look.
            sAutoSkillChar[i].Sprite = squads[i].dead ? "QuadIconX" : (i == 0 ? curSquadCharacters : squadCharacters)[Math.Clamp(squads[i].initIndex, 0, 2)];
            if (squads[i].dead) sAutoSkillFill[i].Amount = 0;
        }
    }

    /// <summary>The message holds the charge, the full charge, the squad's place and the seconds that its skill lasts.</summary>
    public void OnSquadCountdownAutoSkill(Message<AutoSkillCharge> message)
    {
        var data = message.Data;
        var (ratio, slot) = (Share(data.Seconds, data.FullAt), data.IndexUi);
        if (slot < 0 || slot >= sAutoSkillFill.Length) return;
        var fill = sAutoSkillFill[slot];
        // A drain from an earlier charge would go on writing to the same picture, so it has to end
        // before the new amount is set.
        Tweens.KillAll(fill);
        (fill.Amount, fill.Tint) = (ratio, ratio < 1 ? deactiveAutoSkillColor : activeAutoSkillColor);
        if (data.GoesOff) Drain(fill, data.Duration);
    }

    /// <summary>Rounded so that 0% means lost and 100% means whole.</summary>
    public static string Percent(float currentHP, float maxHP)
    {
        // 1 of 300 is 0.33 and is rounded up to 1%, while 299 of 300 is 99.67 and is cut to 99%.
        // The divisor is at least 1, so a full life of zero does not divide by zero.
        var share = Math.Round((double)currentHP) * 100 / Math.Max(1, Math.Round((double)maxHP));
        return PercentText.Of((int)(share > 50 ? share : Math.Ceiling(share)));
    }

    private void ShowLife(float currentHP, float maxHP, float whole)
    {
        _ = sHealthFill.RunTo(Share(currentHP, whole), SecondsToFill);
        // What was lost stays white for a moment.
        _ = sHealthTrail.RunTo(Share(currentHP, whole), 0.5f).After(0.25f);
        // Measured against the full life and not the widened bar, so a shield does not lower the
        // number.
        lnumLife.Text = Percent(currentHP, maxHP);
        // A hit is felt at the rim of the screen, where it hides nothing.
        var share = Share(currentHP, maxHP);
        // Must compare before _share is overwritten below. A loss also sets the beats back to full
        // volume.
        if (share < _share) (danger.Alpha, _beatsSinceHit) = (MathF.Max(danger.Alpha, AlphaOfHit), 0);
        _share = share;
        sHealthFill.FillSprite = share > LowShare ? "bar_fill_green" : "bar_fill_red";
        var wasLow = _isLow;
        // A share of 0 is not low: the heartbeat ends with the ship.
        _isLow = share is > 0 and <= LowShare;
        if (_isLow && !wasLow) Sound.PlayAhead("LowHealth");
        onLifeChangePvp?.Invoke();
    }

    private static void Drain(Picture fill, float seconds)
    {
        // Two blinks a second: 3 seconds give 6 of half a second each. At least one, since a
        // duration under half a second would otherwise divide by zero.
        var blinks = Math.Max(1, (int)(2 * seconds));
        _ = fill.FadeTo(0.2f, seconds / blinks).Loop(blinks, LoopKind.Yoyo).For(fill);
        _ = Tweens.To(() => fill.Amount, amount => fill.Amount = amount, 0, seconds).Ease(Ease.Linear).For(fill);
    }

    /// <summary>
    /// An empty whole gives 0, and a part beyond the whole stays at 1.
    /// </summary>
    private static float Share(float part, float whole) => whole <= 0 ? 0 : Math.Clamp(part / whole, 0, 1);
}
