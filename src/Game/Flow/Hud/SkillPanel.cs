/*
 * Each frame OnUpdate reads the flown side from AllPlayerManager and redraws the three buttons
 * from its Skills and Squads, so no state of a skill is kept here. Taps go the other way: the Use
 * methods ask Skills to act and count a use only when it reports success. The place of the buttons
 * comes from Prefs and is set on waking and again on ON_CHANGE_CONTROL.
 */
namespace Quorvel.Game.Flow;

/// <summary>The buttons at the thumb: the ship's skill, the wing's, and the next squad. Each shows its rest as a shade that turns away.</summary>
public sealed class SkillPanel : Behaviour
{
    public Button ShipSkill = null!, WingSkill = null!, NextSquad = null!;
    public Picture ShipRest = null!, WingRest = null!, SquadRest = null!;
    public Label ShipUses = null!, WingUses = null!;

    /// <summary>
    /// The ship whose icons are on the buttons; ShowIcons compares it each frame, so the child
    /// lookups run only after a change of ship.
    /// </summary>
    private Aircraft? _iconsOf;

    private static PlayerInit? Side => AllPlayerManager.Instance?.playerCampaign.OrNull();

    public void UseShipSkill()
    {
        if (Side?.Skills.BtnUseSkill() == true) LevelCounters.CountSkill(ofShip: true);
    }

    public void UseWingSkill()
    {
        if (Side is not { wing: { } wing } side) return;
        // A refused tap gives a notice only when the wing itself cannot use its skill; a refusal
        // for another reason stays silent.
        if (side.Skills.BtnUseWingSkill()) LevelCounters.CountSkill(ofShip: false);
        else if (!wing.CheckCanUseSkill()) Notifier.Tell("You cannot use this skill!", clickSuccess: false);
    }

    public void SwitchSquad() => Side?.Squads.Switch();

    protected override void OnWake()
    {
        PutAtThumb();
        Listen(MessageID.ON_CHANGE_CONTROL, _ => PutAtThumb());
    }

    protected override void OnUpdate()
    {
        // Without a side or a ship there is nothing to read, so the buttons go and the rest of the
        // frame is skipped.
        if (Side is not { aircraft: not null } side)
        {
            (ShipSkill.Object.Active, WingSkill.Object.Active, NextSquad.Object.Active) = (false, false, false);
            return;
        }
        var skills = side.Skills;
        Show(ShipSkill, ShipRest, ShipUses, skills.ShipRestShare, skills.ShipUses, skills.CanUseShip, isThere: true);
        ShowIcons(side);
        Show(WingSkill, WingRest, WingUses, skills.WingRestShare, skills.WingUses, skills.CanUseWing, side.wing != null);
        NextSquad.Object.Active = side.Squads.AliveCount > 1;
        SquadRest.Amount = skills.SwitchRestShare;
        if (Input.IsPressed(GameKey.Fire)) UseShipSkill();
    }

    /// <summary>The skills lie where the player's thumb is, the next squad on the other side.</summary>
    private void PutAtThumb()
    {
        var side = Prefs.GetInt(CacheGame.KEY_VALUE_BUTTONSKILL) == 1 ? -1 : 1;
        Place(ShipSkill, side);
        Place(WingSkill, side);
        Place(NextSquad, -side);
    }

    private void ShowIcons(PlayerInit side)
    {
        if (_iconsOf == side.aircraft) return;
        _iconsOf = side.aircraft;
        ShipSkill.Object.Child("icon")!.Need<Picture>().Sprite = SkillIcons.Of(side.aircraft!.AircraftType);
        if (side.wing is { } wing) WingSkill.Object.Child("icon")!.Need<Picture>().Sprite = SkillIcons.Of(wing.wingType);
    }

    private static void Place(Button button, int side)
    {
        var place = button.Object.LocalPosition;
        // Taking the absolute X first makes repeated calls harmless: an X of -300 with side 1
        // becomes 300 and stays there.
        button.Object.LocalPosition = place with { X = side * MathF.Abs(place.X) };
    }

    private static void Show(Button button, Picture rest, Label uses, float restShare, int left, bool isReady, bool isThere)
    {
        button.Object.Active = isThere;
        // With no uses left the shade stays full, whatever the rest share says.
        rest.Amount = left > 0 ? restShare : 1;
        uses.Number = left;
        button.Selected = isReady;
    }
}
