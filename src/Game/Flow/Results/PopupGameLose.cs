using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>The level is lost: how near it was, what was kept, and another try.</summary>
public sealed class PopupGameLose : BasePopup<PopupGameLose>
{
    public Label lNumLevel = null!, lNumCoin = null!, lNear = null!, lAdvice = null!;
    public ProgressBar Near = null!;

    public PopupGameLose Fill(LevelResult result)
    {
        var share = result.Enemies > 0 ? Math.Clamp(result.Killed / (float)result.Enemies, 0, 1) : 0;
        lNumLevel.Text = $"{LocalizationManager.GetTranslation("level")} {result.Level}";
        lNear.Text = $"{(int)(share * 100)}%";
        lAdvice.Text = LoadingSceneTooltip.Next();
        Near.Value = 0;
        lNumCoin.Number = BattleLoot.Current[ItemTypeEnum.Gold];
        _share = share;
        return this;
    }

    private float _share;

    public void ButtonRetry() => MainScene.Instance?.PlayAgain();

    /// <summary>To the preparation: a stronger ship may be what it takes.</summary>
    public void BackListLevel() => MainScene.Instance?.LeaveForHome(ReloadPopupEnum.LevelCampaignRetry);

    public override void OnClickBtnBack()
    {
        if (!PopupStageManager.isWaiting) BackListLevel();
    }

    public override IEnumerator OnShowPopup()
    {
        Sound.Play("GameLose");
        yield return base.OnShowPopup();
        _ = Near.RunTo(_share, 0.8f);
    }
}
