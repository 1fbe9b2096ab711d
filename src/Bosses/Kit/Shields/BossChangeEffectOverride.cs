namespace Quorvel.Game.Bosses;

/// <summary>The banner across the screen that opens a set piece, and the one that closes it.</summary>
public sealed class BossChangeEffectOverride : Behaviour
{
    public Particles fx_Override = null!;
    public Label textStep1 = null!, textStep2 = null!;
    public TweenAlpha tweenAlpha = null!;

    private const float SecondsToFlare = 0.75f;

    protected override void OnEnable() => (textStep1.Object.Active, textStep2.Object.Active) = (false, false);

    // Under a boss it stays in the middle of the screen all the same.
    protected override void OnLateUpdate() => (Object.Position, Object.Rotation) = (Vector2.Zero, 0);

    /// <summary>Other words, by their terms. None leaves that step's as they are.</summary>
    public void SetSprite(string? sprite1, string? sprite2) => (textStep1.Term, textStep2.Term) = (sprite1 ?? textStep1.Term, sprite2 ?? textStep2.Term);

    public void SetActiveStep1() => Choose(textStep1, textStep2);

    public void SetActiveStep2() => Choose(textStep2, textStep1);

    public void PlayFxOverride_Step1()
    {
        SetActiveStep1();
        Play();
    }

    public void PlayFxOverride_Step2()
    {
        SetActiveStep2();
        Play();
    }

    private static void Choose(Label shown, Label other)
    {
        // Off first, so that its own tweens begin again.
        (other.Object.Active, shown.Object.Active) = (false, false);
        shown.Object.Active = true;
    }

    private void Play()
    {
        tweenAlpha.Restart();
        _ = Delay(SecondsToFlare, () => fx_Override.Play());
    }
}
