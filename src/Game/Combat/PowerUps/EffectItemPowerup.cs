namespace Quorvel.Game.Combat;

/// <summary>Says what was just picked up: the words pop up over the ship and float away.</summary>
public sealed partial class EffectItemPowerup : Behaviour
{
    public Label text = null!;
    public float Rise = 1.5f;
    public float SecondsShown = 0.75f;

    private const float SecondsToFade = 0.25f;

    /// <summary>Between the buttons at both sides.</summary>
    private const float FreeWidth = 5.7f;

    /// <summary>Who takes several things at once reads one after the other.</summary>
    private const float SecondsApart = 0.2f, LongestWait = 0.8f;

    private static readonly PerRun<double> NextTurn = new(() => 0);

    private Vector2 _rest;
    private float _scale, _room;

    protected override void OnWake() => (_rest, _scale) = (text.Object.LocalPosition, text.Object.LocalScale.X);

    // Near a border the words would lie under the buttons there.
    protected override void OnLateUpdate()
    {
        var label = text.Object;
        label.Position = label.Position with { X = Math.Clamp(Object.Position.X + _rest.X, -_room, _room) };
    }

    public void SetText(string words) => text.Text = words;

    public void Show(string words)
    {
        SetText(words);
        text.Object.LocalScale = Vector2.Zero;
        var wait = Math.Clamp((float)(NextTurn.Value - Time.Now), 0, LongestWait);
        NextTurn.Value = Time.Now + wait + SecondsApart;
        this.After(wait, effect => effect.FloatUp());
    }

    private void FloatUp()
    {
        var label = text.Object;
        text.Tint = text.Tint.WithAlpha(1);
        label.LocalPosition = _rest;
        label.LocalScale = new Vector2(_scale * 0.4f);
        _room = MathF.Max(0, (FreeWidth - text.PrintedSize.X * _scale * Object.Scale.X) / 2);
        _ = label.ScaleTo(_scale, 0.22f).Ease(Ease.OutBack);
        // Seen from the ship, or one that flies up is hidden by its words. All at one speed, or the next words catch up with these.
        _ = label.MoveLocalTo(_rest + new Vector2(0, Rise), SecondsShown).Ease(Ease.Linear);
        _ = text.FadeTo(0, SecondsToFade).After(SecondsShown - SecondsToFade);
    }
}
