/*
 * Plays the season's field on top of ChickenShoot and shows the bullets, thighs and chickens held.
 * Spend hands the load to ShotBullet, which takes the bullet and credits the hit at once; Land
 * just shows the amount and refreshes the labels. Leaving the field sends the shots still waiting
 * for the server.
 */
using HuntingSeason;

namespace Quorvel.Game.Events;

/// <summary>The field of the hunting season: a hit is credited with the shot.</summary>
public sealed class UI_Pilot_Hunting : ChickenShoot<WrapperHuntingSeason>
{
    private static readonly Colour Whole = Colour.Parse("FFEB04"), Loss = new(0.44f, 0.08f, 0.08f);

    public Label lBullet = null!, lChicken = null!, lThigh = null!;

    private WrapperHuntingSeason? wrapper;

    protected override void OnEnable()
    {
        Context.Get(out wrapper);
        LoadUI();
        if (wrapper != null) base.OnEnable();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        wrapper?.SendShots();
    }

    public override void OnUpdateEvent(WrapperHuntingSeason announced) => LoadUI();

    public void LoadUI()
    {
        // The values are taken by position, not by name. A missing wrapper gives null, which does
        // not match, so the labels keep their text.
        if (wrapper?.DataGameHunting is var (bullets, thighs, chickens))
            (lBullet.Text, lThigh.Text, lChicken.Text) = ($"{bullets:N0} x", $"{thighs:N0}", $"{chickens:N0}");
    }

    public void TextDame(Vector2 point, int amount)
    {
        // WholeChicken is 1, so it is tested before amount > 0, or it would show as one thigh.
        if (amount == 0) RiseMiss(point);
        else if (amount == WrapperHuntingSeason.WholeChicken) Rise(point, "+1", Whole, audioHit[1], ChickenIcon);
        else if (amount > 0) Rise(point, $"+{amount}", Colour.White, audioHit[0], ThighIcon);
        else Rise(point, $"{amount}", Loss, audioFail[1], ThighIcon);
    }

    protected override int NextKind() => wrapper!.GetChickenToGen();

    protected override bool Spend(int? load) => !EventScreens.TellsEnd(wrapper) && wrapper!.ShotBullet(load ?? 0);

    protected override void Land(Vector2 point, int? load)
    {
        TextDame(point, load ?? 0);
        LoadUI();
    }
}
