namespace Quorvel.Game.Flow;

/// <summary>The buttons at the thumb: the ship's skill, the wing's, and the next squad. Each shows its rest as a shade that turns away.</summary>
public sealed class SkillPanel : Behaviour
{
    public Button ShipSkill = null!, WingSkill = null!, NextSquad = null!;
    public Picture ShipRest = null!, WingRest = null!, SquadRest = null!;
    public Label ShipUses = null!, WingUses = null!;

    private static PlayerInit? Side => AllPlayerManager.Instance?.playerCampaign.OrNull();

    public void UseShipSkill() => Side?.Skills.BtnUseSkill();

    public void UseWingSkill() => Side?.Skills.BtnUseWingSkill();

    public void SwitchSquad() => Side?.Squads.Switch();

    protected override void OnUpdate()
    {
        if (Side is not { aircraft: not null } side)
        {
            (ShipSkill.Object.Active, WingSkill.Object.Active, NextSquad.Object.Active) = (false, false, false);
            return;
        }
        var skills = side.Skills;
        Show(ShipSkill, ShipRest, ShipUses, skills.ShipRestShare, skills.ShipUses, skills.CanUseShip, isThere: true);
        Show(WingSkill, WingRest, WingUses, skills.WingRestShare, skills.WingUses, skills.CanUseWing, side.wing != null);
        NextSquad.Object.Active = side.Squads.AliveCount > 1;
        SquadRest.Amount = skills.SwitchRestShare;
        if (Input.IsPressed(GameKey.Fire)) UseShipSkill();
    }

    private static void Show(Button button, Picture rest, Label uses, float restShare, int left, bool isReady, bool isThere)
    {
        button.Object.Active = isThere;
        rest.Amount = left > 0 ? restShare : 1;
        uses.Number = left;
        button.Selected = isReady;
    }
}
