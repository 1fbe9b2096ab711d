/*
 * Each call of PlayFX writes the amount, switches the object on and starts both tweens over, so a
 * second reward during a rise begins it anew; the message that OnStart listens for hides it.
 */
namespace Quorvel.Game.Ui;

/// <summary>Lets "+500" rise from a reward that was just taken.</summary>
public sealed class ShowReceiveItemsFX : Behaviour
{
    public Particles particlesFX = null!;
    public TweenPart tweenAlphaText = null!, tweenPositionText = null!;
    public Label amountText = null!;

    public void PlayFX(int amount)
    {
        amountText.Text = $"+{amount:N0}";
        Object.Active = true;
        tweenAlphaText.Restart();
        tweenPositionText.Restart();
        particlesFX.Play();
    }

    protected override void OnStart() => Listen(MessageID.ON_DISABLE_SHOW_RECEIVE_ITEM_FX, _ => Object.Active = false);
}
