/*
 * Shows the player's skill, squad and fire buttons and passes their presses on. OnUpdate reads the
 * current side each frame, switches the buttons on or off, and attaches handlers when the side or
 * its ship has changed. The fire key takes the same path as the ship's skill button. Skills of a
 * partner come in as PartnerSkill messages instead and go straight to the teammate's ship or wing.
 */
namespace Quorvel.Game.Flow;

/// <summary>The buttons at the thumb: the ship's skill, the wing's, and the next squad. Their rules are <see cref="SkillButtons"/>.</summary>
public sealed class PanelSkillController : Behaviour
{
    /// <summary>
    /// The number it carries picks the skill: 0 is the ship's, 1 the wing's.
    /// </summary>
    public static readonly News<int> PartnerSkill = new(nameof(EventName.UDP.ActiveSkill2v2));

    public Button ShipSkill = null!, WingSkill = null!, btnSwitch = null!;
    public Picture ShipRest = null!, WingRest = null!, sfadeSquad = null!;
    public Label lNumSkill = null!, lNumWingSkill = null!;

    /// <summary>They share a place, and are there while something feeds on the squad's shots.</summary>
    public Button HoldFire = null!, FireOn = null!;

    /// <summary>There while the partner's skill slows the fight.</summary>
    public Button EndSlowness = null!;

    private const float SecondsOfSkillText = 2;

    private static readonly string[] SquadPictures = ["squad_current_a", "squad_current_b", "squad_current_c"];
    private static PanelSkillController? _instance;

    /// <summary>
    /// The side and the ship whose events are already heard. OnUpdate compares them with the
    /// current ones, so handlers are added on a change and not every frame.
    /// </summary>
    private PlayerInit? _heard;
    private Aircraft? _shown;
    private Routine? _textEnd;
    private bool _isOut, _holdsFire;

    public static PanelSkillController? Instance => _instance.OrNull();

    private static PlayerInit? Side => AllPlayerManager.Instance?.playerCampaign.OrNull();

    protected override void OnWake()
    {
        _instance = this;
        SetupPositionLeftRightStart();
        Listen(MessageID.ON_CHANGE_CONTROL, _ => SetupPositionLeftRightIngame());
        Listen(PartnerSkill, OnActiveSkill2v2);
    }

    protected override void OnUpdate()
    {
        // A player who is out counts as having no side, so the null checks below switch every
        // button off.
        var side = _isOut ? null : Side;
        (ShipSkill.Object.Active, WingSkill.Object.Active) = (side?.aircraft != null, side?.wing != null);
        // Without a side the count is null, and null > 1 is false, so the button is hidden then
        // too.
        btnSwitch.Object.Active = side?.Squads.AliveCount > 1;
        // Has to come before the return below: losing the ship must also hide these two buttons
        // and end a held fire.
        ShowFireButtons(side?.aircraft != null && ShotEaters.AreUp);
        EndSlowness.Object.Active = side != null && AllPlayerManager.Teammate?.aircraft is { SlowsTime: true };
        if (side?.aircraft is not { } ship) return;
        if (_heard != side) ListenTo(side);
        if (_shown != ship) ShowSquad(ship);
        // With no uses left the cover stays full at 1, whatever the rest share says; otherwise it
        // follows the share.
        var skills = side.Skills;
        (ShipRest.Amount, ShipSkill.Selected) = (skills.ShipUses > 0 ? skills.ShipRestShare : 1, skills.CanUseShip);
        (WingRest.Amount, WingSkill.Selected) = (skills.WingUses > 0 ? skills.WingRestShare : 1, skills.CanUseWing);
        (sfadeSquad.Amount, btnSwitch.Selected) = (skills.SwitchRestShare, side.Squads.canSwitch);
        // The key counts only while the in-game popup is on top, so a press meant for another
        // popup does not spend a skill.
        if (Input.IsPressed(GameKey.Fire) && PopupStageManager.isTop(typeof(PopupInGame))) BtnUseSkill();
    }

    protected override void OnDestroy()
    {
        // Another panel may have woken since and taken the place; that one must stay.
        if (_instance == this) _instance = null;
    }

    public void BtnUseSkill()
    {
        // Both a missing side and a refused skill end here, so only a skill that really started is
        // counted and announced.
        if (Side?.Skills.BtnUseSkill() != true) return;
        ModeRules.Now.OnShipSkill();
        LevelCounters.CountSkill(ofShip: true);
        ShowEffectTextStart();
    }

    public void BtnUseWingSkill()
    {
        // Needs ship and wing together; a wing whose ship is gone cannot be used.
        if (Side is not { aircraft: not null, wing: { } wing } side) return;

        // A wing that says no is heard, even while it rests.
        if (!wing.CheckCanUseSkill()) Notifier.Tell(ScriptLocalization.msg_skill_not_usable, clickSuccess: false);
        // The message above does not end the press. Whether the skill starts is decided here.
        if (!side.Skills.BtnUseWingSkill()) return;

        LevelCounters.CountSkill(ofShip: false);
        ShowEffectTextStart();
    }

    /// <summary>For a player who is out while the level goes on. The teammate's skills are still heard.</summary>
    public void HideButtons() => _isOut = true;

    public void BtnSwitchSquad() => Side?.Squads.Switch();

    public void BtnStartShoot()
    {
        // Only the flag changes here; ShowFireButtons swaps the two buttons on the next update.
        _holdsFire = false;
        Side?.playerControllerScript.PlayerStartShoot();
    }

    public void BtnStopShoot()
    {
        _holdsFire = true;
        Side?.playerControllerScript.PlayerStopShoot();
    }

    public void BtnStopSkill() => AllPlayerManager.Teammate?.aircraft?.StopTimeScaleSkill();

    private static void OnActiveSkill2v2(Message<int> message)
    {
        if (message.Data == 0) BtnUseSkillCoop();
        else if (message.Data == 1) BtnUseWingSkillCoop();
    }

    private static void BtnUseSkillCoop()
    {
        if (AllPlayerManager.Teammate?.aircraft is not { InPlay: true } partner) return;
        // The ship's own time skill is ended before the partner's skill starts, and only once the
        // partner is known to be in play.
        AllPlayerManager.Ship?.StopTimeScaleSkill();
        partner.UseActiveSkill();
    }

    private static void BtnUseWingSkillCoop()
    {
        if (AllPlayerManager.Teammate?.wing is { InPlay: true } wing) wing.UseActiveSkill();
    }

    /// <summary>Once nothing feeds on its shots any more, the squad fires on by itself.</summary>
    private void ShowFireButtons(bool areNeeded)
    {
        // Firing on clears _holdsFire, so this must precede the line below. While needed, exactly
        // one button shows: held fire gives FireOn, free fire gives HoldFire.
        if (!areNeeded && _holdsFire) BtnStartShoot();
        (HoldFire.Object.Active, FireOn.Object.Active) = (areNeeded && !_holdsFire, areNeeded && _holdsFire);
    }

    /// <summary>
    /// Call it once for each new side: a second call for the same one would add the handlers again.
    /// </summary>
    private void ListenTo(PlayerInit side)
    {
        _heard = side;
        side.Skills.ShipReady += () => RunGlowReadyButton(ShipSkill);
        side.Skills.WingReady += () => RunGlowReadyButton(WingSkill);
        side.Skills.SwitchReady += RunGlowReadyButtonSquad;
    }

    private void ShowSquad(Aircraft ship)
    {
        // The old ship and wing are let go while _shown still points to them; otherwise their
        // counts would go on writing into the new squad's labels.
        if (_shown != null) _shown.onUsingSkillNumberChange -= OnUsingSkillNumberChange;
        if (_shown?.Squad.WingObject is { } left) left.onUsingWingSkillNumberChange -= OnUsingWingSkillNumberChange;
        (_shown, _holdsFire) = (ship, false);
        ship.onUsingSkillNumberChange += OnUsingSkillNumberChange;
        // The event tells only of changes, so the present count is written by hand.
        OnUsingSkillNumberChange(ship.UsingSkillNumber, 0);
        IconOf(ShipSkill).Sprite = ship.playerInitScript.Skills.HasExtraSkill ? "SkillExtra" : SkillIcons.NameSpriteSkillButton(ship.AircraftType);
        // The index is kept within the three pictures: 5 would show the last, -1 the first.
        IconOf(btnSwitch).Sprite = SquadPictures[Math.Clamp(ship.Squad.initIndex, 0, SquadPictures.Length - 1)];
        if (ship.Squad.WingObject is not { } wing) return;
        wing.onUsingWingSkillNumberChange += OnUsingWingSkillNumberChange;
        OnUsingWingSkillNumberChange(wing.UsingSkillNumber);
        IconOf(WingSkill).Sprite = SkillIcons.NameSpriteWingSkill(wing.wingType);
    }

    private void OnUsingSkillNumberChange(int left, int change) => lNumSkill.Number = left;

    private void OnUsingWingSkillNumberChange(int left) => lNumWingSkill.Number = left;

    private void ShowEffectTextStart()
    {
        if (EffectList.Instance?.ActiveSkillText is not { } words) return;
        words.ReActive();
        // Without this the earlier timer would cut the new text short: a second skill after 1.5
        // seconds would lose its text after 0.5 instead of 2.
        _textEnd?.Stop();
        _textEnd = Delay(SecondsOfSkillText, () => words.Active = false, Clock.Real);
    }

    /// <summary>The skills lie where the player's thumb is, the next squad on the other side.</summary>
    private void SetupPositionLeftRightStart()
    {
        // A setting of 1 puts the skills at negative X, any other value at positive X.
        var side = CacheGame.ValueColtrolButtonSkill == 1 ? -1 : 1;
        Place(ShipSkill, side);
        Place(WingSkill, side);
        foreach (var button in (ReadOnlySpan<Button>)[btnSwitch, HoldFire, FireOn, EndSlowness]) Place(button, -side);
    }

    /// <summary>The buttons light up, so that they are found at their new place.</summary>
    private void SetupPositionLeftRightIngame()
    {
        SetupPositionLeftRightStart();
        RunGlowReadyButton(ShipSkill);
    }

    private void RunGlowReadyButtonSquad() => RunGlowReadyButton(btnSwitch);

    /// <summary>
    /// Every button passed in needs a child named "glow".
    /// </summary>
    private static void RunGlowReadyButton(Button button) => button.Object.Child("glow")!.ReActive();

    private static Picture IconOf(Button button) => button.Object.Child("icon")!.Need<Picture>();

    private static void Place(Button button, int side)
    {
        var place = button.Object.LocalPosition;
        // The sign comes from the side alone, so placing twice does no harm: -120 with side 1
        // becomes 120 and stays 120.
        button.Object.LocalPosition = place with { X = side * MathF.Abs(place.X) };
    }
}
