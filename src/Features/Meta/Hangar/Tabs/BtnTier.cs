namespace Quorvel.Game.Meta;

/// <summary>One side of the switch between the tiers.</summary>
public sealed class BtnTier : Behaviour
{
    public Label label = null!;
    public Button spriteBg = null!;
    public int tier = 1;

    protected override void OnEnable() => label.Text = ScriptLocalization.label_tier.Replace("%{number}", $"{tier}");

    public void Active() => (spriteBg.Sprite, spriteBg.Selected) = ("UI5_Squad_Btn_Blue", true);

    public void DeActive() => (spriteBg.Sprite, spriteBg.Selected) = ("UI5_Squad_Btn_Grey", false);
}

/// <summary>Sits on a tier's list, and keeps its button lit while that is shown.</summary>
public sealed class BtnTierControl : Behaviour
{
    public BtnTier btnTier = null!;

    protected override void OnEnable() => btnTier.Active();

    protected override void OnDisable() => btnTier.DeActive();
}

/// <summary>Marks the ships' tab.</summary>
public sealed class TabAircraft : Behaviour;
