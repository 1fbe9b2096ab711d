/*
 * Draws the tier, the coins and the bar from a HomeBattlePass, either at once through Show or
 * growing from zero through CountUp, which calls Show with a rising share. It holds no state
 * beyond the three widgets.
 */
namespace Quorvel.Game.Meta;

/// <summary>The tier, and the bar and count of coins toward the next, as home and the pass show them.</summary>
internal readonly record struct PassProgress(Label Tier, Label Coins, Picture Fill)
{
    public const int Length = 280;

    private const int EmptyWidth = 20;
    private const float SecondsToCount = 1;

    public void CountUp(HomeBattlePass? pass, Curve? curve)
    {
        // An earlier count still running on this bar would go on writing to the same widgets.
        Tweens.KillAll(Fill);
        Fill.SetWidth(EmptyWidth);
        Tier.Text = "0";
        if (pass == null) return;

        // A lambda in a struct cannot capture this, so it takes a copy, which points to the same
        // widgets.
        var view = this;
        Show(pass, 0);
        Tweens.To(() => 0f, share => view.Show(pass, share), 1, SecondsToCount).Ease(curve ?? new Curve((0, 0), (1, 1))).Real().For(Fill);
    }

    public void Show(HomeBattlePass pass, float share = 1, int length = Length)
    {
        Tier.Text = $"{(int)MathF.Round(pass.Tier * share)}";
        Coins.Text = AmountText.OutOf((int)(pass.Coin * share), pass.CoinUpdateTier);
        // With pass.Share 0.5 and the default length, the full share gives 20 + 140 = 160, and
        // half of it 20 + 70 = 90.
        Fill.SetWidth(EmptyWidth + (int)(length * pass.Share * share));
    }

    /// <summary>
    /// Hours are what remains after whole days: 90000 seconds give 1 day and 1 hour.
    /// </summary>
    public static string SeasonEnd(long seconds, string beforeDays = "") =>
        seconds < 1 ? ScriptLocalization.title_season_has_ended : ScriptLocalization.info_season_end
            .Replace("%{total_day}", $"{beforeDays}{seconds / TimeServer.SecondsPerDay}").Replace("%{total_hour}", $"{TimeSpan.FromSeconds(seconds).Hours}");
}
