namespace Quorvel.Game.Flow;

/// <summary>One currency: counts up or down to what the player has.</summary>
public abstract class CurrencyWidget : Behaviour
{
    private const float SecondsAPiece = 0.003f;
    private const float LongestCount = 2;
    private const int ManyAtOnce = 10;

    public Label Amount = null!;

    /// <summary>Waits for the doors before the first count.</summary>
    public float delayTime = 0.5f;

    private int _shown;
    private Tween? _count;

    protected abstract int Total { get; }

    protected abstract string ChangeMessage { get; }

    protected override void OnEnable()
    {
        (_shown, Amount.Number) = (0, 0);
        Listen(ChangeMessage, _ => Refresh(withSound: true));
        Delay(delayTime, () => Refresh(withSound: false), Clock.Real);
    }

    private void Refresh(bool withSound)
    {
        var total = Total;
        var difference = total - _shown;
        if (difference == 0) return;
        if (withSound && difference > ManyAtOnce) SoundManager.SoundGetCoinBig();
        else if (withSound && difference > 0) SoundManager.SoundGetCoinSmall();
        _count?.Kill();
        var count = Tweens.To(() => Amount.Number, shown => Amount.Number = shown, total, MathF.Min(Math.Abs(difference) * SecondsAPiece, LongestCount));
        count.For(this);
        _count = count.Real();
        _shown = total;
    }
}

public sealed class Gem_Home : CurrencyWidget
{
    protected override int Total => CacheGame.GetTotalGem();

    protected override string ChangeMessage => "M_OnChangeResourceGem";
}

public sealed class Gold_Home : CurrencyWidget
{
    protected override int Total => CacheGame.GetTotalCoin();

    protected override string ChangeMessage => "M_OnChangeResourceGold";
}

public sealed class Energy_Home : CurrencyWidget
{
    protected override int Total => CacheGame.GetTotalEnergy();

    protected override string ChangeMessage => "M_OnChangeResourceEnergy";
}
