namespace Quorvel.Game.Ui;

/// <summary>A row that slides in after the one above it, and the first three have a border around the portrait.</summary>
public abstract class SlidingLeaderboardRow : LeaderboardRow
{
    private const float StartX = -150;

    public SceneObject border1st = null!, border2nd = null!, border3rd = null!;

    public override void SetData(Player shown)
    {
        base.SetData(shown);
        if (Mode != LeaderboardMode.tournament) lWinrate.Text = $"{ScriptLocalization.win.Caption()}{shown.GetWinrateText()}";
        ActiveBorderAvatar(shown.ranking);
    }

    public void ActiveBorderAvatar(int place) => (border1st.Active, border2nd.Active, border3rd.Active) = (place == 1, place == 2, place == 3);

    /// <param name="index">How many rows come before it.</param>
    public void TweenAppear(int index)
    {
        Tweens.KillAll(this);
        SlideTo(StartX);
        Fade(0);
        Appear(Tweens.To(() => StartX, SlideTo, 0, 0.3f));
        Appear(Tweens.To(() => 0f, alpha => Fade(MathF.Min(1, alpha)), 1, 0.5f));

        void Appear(Tween tween) => tween.After(index / 10f).Ease(Ease.OutBack).Real().For(this);
    }

    private void SlideTo(float x) => Object.LocalPosition = Object.LocalPosition with { X = x };
}
