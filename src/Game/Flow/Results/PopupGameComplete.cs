using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>The level is won: its stars slam in, its takings are counted, and the next level waits.</summary>
public sealed class PopupGameComplete : BasePopup<PopupGameComplete>
{
    private const float FirstStar = 0.35f;
    private const float BetweenStars = 0.5f;
    private const float BurstSeconds = 0.7f;
    private const int MostSlots = 6;

    public Label lNumLevel = null!, lDifficultMode = null!;
    public Picture[] Stars = [];
    public Label[] lGetStars = [];
    public Label lNumScore = null!, lNumCoin = null!;
    public SceneObject objBtnNext = null!, objBtnBack = null!, objBtnReplay = null!;
    public Grid gridRewardExtra = null!;
    public SceneObject Rays = null!;

    private LevelResult _result = null!;

    public PopupGameComplete Fill(LevelResult result)
    {
        _result = result;
        var (type, mission) = (GameContext.levelCampaignType, new CheckMissionCampaign(0, 0, false, 0, result.Level));
        lNumLevel.Text = $"{LocalizationManager.GetTranslation("level")} {result.Level}";
        lDifficultMode.Text = LocalizationManager.GetTranslation(result.Difficulty.ToLowerInvariant());
        string[] texts = [CheckMissionCampaign.Text1(type), mission.Text2(type), CheckMissionCampaign.Text3(type)];
        for (var i = 0; i < Stars.Length; i++)
        {
            Stars[i].Object.Active = false;
            lGetStars[i].Text = texts[i];
            lGetStars[i].Tint = result.Stars[i] ? Colour.White : new Colour(0.6f, 0.66f, 0.85f);
        }
        (lNumScore.Number, lNumCoin.Number) = (0, 0);
        ShowLoot();
        return this;
    }

    public void ButtonNextLevel()
    {
        GameContext.CURRENTLEVEL = Math.Min(GameContext.TOTAL_LEVEL, _result.Level + 1);
        CacheGame.SetCurrentLevel(GameContext.CURRENTLEVEL);
        MainScene.Instance?.LeaveForHome(ReloadPopupEnum.LevelCampaignNext);
    }

    public void ButtonReplay() => MainScene.Instance?.PlayAgain();

    public void BackListLevel() => MainScene.Instance?.LeaveForHome(ReloadPopupEnum.SelectLevelHome);

    public override void OnClickBtnBack()
    {
        if (!PopupStageManager.isWaiting) BackListLevel();
    }

    public override IEnumerator OnShowPopup()
    {
        Sound.Play("GameWinShowPopup");
        yield return base.OnShowPopup();
        Run(SlamStars());
        Count(lNumScore, _result.Score, 0.9f);
        Count(lNumCoin, BattleLoot.Current[ItemTypeEnum.Gold] + _result.CoinBonus, 0.9f);
    }

    private IEnumerator SlamStars()
    {
        yield return Wait.RealSeconds(FirstStar);
        for (var i = 0; i < Stars.Length; i++)
        {
            if (!_result.Stars[i]) continue;
            Slam(Stars[i]);
            yield return Wait.RealSeconds(BetweenStars);
        }
    }

    private void Slam(Picture star)
    {
        star.Object.Active = true;
        (star.Object.LocalScale, star.Alpha) = (new Vector2(2.6f), 0);
        _ = star.FadeTo(1, 0.1f).Real();
        _ = star.Object.ScaleTo(1, 0.22f).Ease(Ease.InQuad).Real().WhenDone(() =>
        {
            Sound.Play("StarWin");
            _ = star.Object.Parent!.Shake(7, 0.18f).Real();
            var burst = Templates.Spawn("StarBurst", star.Object.Parent);
            burst.LocalPosition = star.Object.LocalPosition;
            _ = Tweens.Later(BurstSeconds, burst.Destroy, Clock.Real);
        });
    }

    private static void Count(Label label, long end, float seconds) =>
        _ = Tweens.To(() => label.Number, value => label.Number = value, end, seconds).For(label).Real().Ease(Ease.OutCubic);

    private void ShowLoot()
    {
        foreach (var old in gridRewardExtra.Object.Children.ToArray()) old.DestroyNow();
        var found = BattleLoot.Current.Amounts.Where(one => one.Key != ItemTypeEnum.Gold).Select(one => new RewardInfo(one.Key, one.Value));
        foreach (var gift in _result.Gifts) ShowInSlot(gift, "slot_4");
        foreach (var reward in found.Take(MostSlots - _result.Gifts.Count)) ShowInSlot(reward, "slot_0");
    }

    private void ShowInSlot(RewardInfo reward, string frame)
    {
        var slot = Templates.Spawn("RewardSlot", gridRewardExtra.Object);
        slot.Need<Button>().Sprite = frame;
        slot.Need<UIItemReward>().Show(reward);
    }
}
