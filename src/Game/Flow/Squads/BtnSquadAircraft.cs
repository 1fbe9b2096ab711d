/*
 * Draws a squad's ship: its frames for a rank, the rank's effect and up to three engine trails.
 * Show asks the mode's rules for a look and hands over to one of four UI methods. Three of them
 * end in the inherited Open, which clears an old lock notice and shows type 0 as empty; HoloUI
 * sets a notice instead. Lead then stores the tap action, which such a notice overrules.
 */
namespace Quorvel.Game.Meta;

/// <summary>A squad's ship, with its engines running and the aura of its rank.</summary>
public sealed class BtnSquadAircraft : BtnSquadHangar
{
    private const float TrailScale = 0.12f;

    public PlayEffectAircraftByRank rankFX = null!;
    public Particles fx_taleLeft = null!, fx_taleRight = null!, fx_taleCenter = null!;
    public SceneObject? goExtraLock;
    public int rankFxLayer;

    protected override Vector2 StartAnimPos => new(0, 40);
    protected override Vector2 EndAnimPos => new(0, 50);
    protected override float ScaleFloatingFX => 1;
    protected override Vector2 PosFloatingScale => new(0, 18);
    protected override float FlyingSpeed => 120;
    protected override float AnimSpeed => 15;

    protected override void OnDisable() => goExtraLock?.Active = false;

    /// <summary>A squad's ship as that mode shows it.</summary>
    public void Show(SquadData squad, HangarPage.OpenFrom mode, Action click)
    {
        var look = ModeRules.InHangar(mode).LookOf(HangarType.Aircraft);
        if (look == SlotLook.Grown) TournamentUI(squad.AircraftType, Rank.X6);
        else if (look == SlotLook.Entered) PvpCompetitionUI(squad.AircraftType);
        else if (look == SlotLook.Closed) HoloUI();
        else NormalUI(squad.AircraftType);
        Lead(click);
    }

    /// <summary>
    /// The rank is looked up only when Open runs the action, so not for type 0; the &amp;&amp;
    /// keeps type 0 from the upgrade check too.
    /// </summary>
    public void NormalUI(int type) => Open(type, () => AnimUI(HangarShelf.Ships.RankOf(type), type), type > 0 && ((AircraftTypeEnum)type).is_notify_upgrade());

    public void PvpCompetitionUI(int type)
    {
        NormalUI(type);
        // Replaces the badge that NormalUI has just set; an empty slot keeps its badge off.
        if (type > 0) CheckUpgradeNotif(HangarShelf.Ships.RankOf(type), HangarShelf.Ships.LevelOf(type));
    }

    public void TournamentUI(int type, Rank rank) => Open(type, () => AnimUI(rank, type));

    public void HoloUI()
    {
        Animate(HangarValue.HoloFrames);
        rankFX.SpawnFx_Aircraft(Rank.None, rankFxLayer);
        foreach (var trail in (ReadOnlySpan<Particles>)[fx_taleLeft, fx_taleRight, fx_taleCenter]) Place(trail, null);
        // Showing the craft leaves the badge as it was, so it has to be put out here.
        ShowNotifyUpgrade(false);
        SetClickNotify(ScriptLocalization.msg_this_feature_is_lock);
    }

    public void AnimUI(Rank rank, int type)
    {
        Animate(HangarShelf.Ships.FramesOf(type, rank));
        rankFX.SpawnFx_Aircraft(rank, rankFxLayer);
        // The table is tried from the top, so type 5 takes the arm for up to 6. Type 17 puts the
        // right trail at (30.1, -19.1), the left at (-30.1, -19.1) and the middle one at (0,
        // -46.5).
        var (side, centre) = NozzlesOf(type);
        Place(fx_taleRight, side);
        // With x at 0, as for types 14 and 22, the mirrored trail would lie on the right one, so
        // it is hidden.
        Place(fx_taleLeft, side.X > 0 ? side with { X = -side.X } : null);
        Place(fx_taleCenter, centre is { } y ? new Vector2(0, y) : null);
    }

    /// <summary>
    /// The top level is ruled out first, so no price is asked beyond it. A missing price or an
    /// amount of 0 gives no badge.
    /// </summary>
    public void CheckUpgradeNotif(Rank rank, int level) =>
        ShowNotifyUpgrade(level < rank.max_level() && HangarShelf.Ships.PriceOfLevel(level + 1) is { Amount: > 0, IsAffordable: true });

    /// <summary>The right nozzle, which the left one mirrors, and the height of a middle one.</summary>
    private static (Vector2 Side, float? Centre) NozzlesOf(int type) => type switch
    {
        <= 1 => (new(18, -20), null),
        2 => (new(28, -20), null),
        <= 6 => (new(18.2f, -12.2f), null),
        <= 9 => (new(24.2f, -10), null),
        <= 12 => (new(16, -10), null),
        13 => (new(26.5f, -19.6f), null),
        14 => (new(0, -25.5f), null),
        <= 16 => (new(33, -19.1f), -46.5f),
        17 => (new(30.1f, -19.1f), -46.5f),
        18 => (new(30.1f, -5.9f), -21.5f),
        19 => (new(23.3f, -16.3f), -49.5f),
        20 => (new(18.5f, -12.4f), -49.5f),
        21 => (new(22, -18), null),
        22 => (new(0, -28), null),
        23 => (new(24, -18), -44),
        24 => (new(14, -24), null),
        25 => (new(26, -14), null),
        _ => (new(26, -16), -46),
    };

    private static void Place(Particles trail, Vector2? nozzle)
    {
        (trail.Object.Active, trail.Object.LocalPosition, trail.Object.LocalScale) = (nozzle != null, nozzle ?? default, new Vector2(TrailScale));
        // A trail that is already playing is not started again by a redraw.
        if (trail.InPlay && !trail.IsPlaying) trail.Play();
    }
}
