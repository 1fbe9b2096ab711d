namespace Quorvel.Game.Flow;

// A player who taps once more than he means to.
public sealed partial class Tour
{
    /// <summary>A calm second click; later ones are meant.</summary>
    private const double SecondsToSlip = 0.6, LatestSlip = 0.8;

    private const double SecondsToSettle = 0.5;

    private static (int Gold, int Gems, int Energy, int Cents) Held =>
        (CacheGame.GetTotalCoin(), CacheGame.GetTotalGem(), CacheGame.GetTotalEnergy(), HouseCredit.Balance);

    /// <summary>Where something with a price lies behind it, if there is such a place: he is clumsy enough to tap just there.</summary>
    private static ScreenControl AtWorstPlace(ScreenControl control)
    {
        var area = control.Widget.WorldBounds.And(ScreenControl.Window);
        foreach (var shown in new Glance().Widgets)
            if (shown.Widget is Button { IsAtStake: true } other && other != control.Widget
                && other.WorldBounds.And(shown.Clip).And(area) is { IsEmpty: false } both
                && Canvas.Hit(both.Centre) == control.Widget)
                return control with { Place = both.Centre };
        return control;
    }

    /// <summary>Taps again where something was just claimed or confirmed, which may press anything but what costs something. True if it did.</summary>
    private bool Slip(TourMove move)
    {
        if (Time.RealNow - hand.TappedAt > LatestSlip) return false;
        hand.Wait(hand.TappedAt + SecondsToSlip - Time.RealNow);
        var before = Held;
        hand.TapAgain();
        hand.Wait(SecondsToSettle);
        if (LossSince(before) is not { } loss) return false;
        watch.Findings.NoteFault($"One tap too many costs {loss} at {move}");
        return true;
    }

    /// <summary>What takes something has to say so, or the second click of a pair may hit it.</summary>
    private void CheckSilentCost(TourMove move, (int Gold, int Gems, int Energy, int Cents) before)
    {
        if (!Glance.IsInFight && LossSince(before) is { } loss) watch.Findings.NoteFault($"{loss} went without a price on the button (Decides): {move}");
    }

    private static string? LossSince((int Gold, int Gems, int Energy, int Cents) before)
    {
        var now = Held;
        string[] lost =
        [
            .. new[] { (before.Gold - now.Gold, "gold"), (before.Gems - now.Gems, "gems"), (before.Energy - now.Energy, "energy"),
                    (before.Cents - now.Cents, "cents") }
                .Where(loss => loss.Item1 > 0).Select(loss => $"{loss.Item1} {loss.Item2}"),
        ];
        return lost.Length > 0 ? string.Join(", ", lost) : null;
    }
}
