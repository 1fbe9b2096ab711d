namespace Quorvel.Game.Flow;

/// <summary>The squad is lost: ten seconds to bring it back for gems.</summary>
public sealed class PopupRevival : BasePopup<PopupRevival>
{
    private const float Seconds = 11;
    private const float SecondsBefore = 1.5f;
    private const int FirstNumber = 10;

    public Label lTime = null!, lNumCoinBtn = null!;
    public Picture Clock = null!;
    public Button btnGem = null!;

    /// <summary>Gems that the player has.</summary>
    public Label lOwnGems = null!;

    private int _gemRevival;
    private double _ends;
    private bool _isOver;

    /// <summary>What this revival costs.</summary>
    public PopupRevival SetGemRevival(int gem)
    {
        _gemRevival = gem;
        return this;
    }

    public void Btn_UseGem()
    {
        if (_isOver || PopupStageManager.isWaiting) return;
        if (!LevelPurse.PayGems(_gemRevival, Why_SourceSink.Campaign_Revival))
        {
            TellTooFewGems();
            return;
        }
        _isOver = true;
        Choose(PopupAnswer.Confirmed);
        base.OnClickBtnBack();
        MainScene.Instance?.GoOnAfterRevival();
    }

    public void TellTooFewGems() => Notifier.Tell(ScriptLocalization.notifi_not_enough_gem, clickSuccess: false, 1.3f);

    /// <summary>Back gives up.</summary>
    public override void OnClickBtnBack()
    {
        if (_isOver || PopupStageManager.isWaiting) return;
        _isOver = true;
        MainScene.Instance?.GiveUp();
    }

    protected override void OnEnable()
    {
        _isOver = false;
        _ends = Time.RealNow + SecondsBefore + Seconds;
        (lNumCoinBtn.Number, lOwnGems.Number) = (_gemRevival, CacheGame.GetTotalGem());
        btnGem.Usable = CacheGame.GetTotalGem() >= _gemRevival;
    }

    protected override void OnUpdate()
    {
        if (_isOver) return;
        var left = (float)Math.Clamp((_ends - Time.RealNow) / Seconds, 0, 1);
        lTime.Number = (long)MathF.Ceiling(left * FirstNumber);
        Clock.Amount = left;
        if (left <= 0) OnClickBtnBack();
    }
}
