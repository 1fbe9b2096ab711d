namespace Quorvel.Game.Flow;

/// <summary>Writes how far a scene is; a loaded one waits at 0.9, which the player reads as done.</summary>
internal static class StartProgress
{
    private const float Ready = 0.9f;

    public static void Show(ProgressBar bar, Label percent, float progress)
    {
        bar.Value = Math.Clamp(progress / Ready, 0, 1);
        percent.Text = PercentText.Apart((int)(bar.Value * 100));
    }
}
