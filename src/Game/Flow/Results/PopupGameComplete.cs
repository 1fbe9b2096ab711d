using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>The level is won: its stars slam in, its takings are counted, and the next level waits.</summary>
public sealed class PopupGameComplete : ResultPopup<PopupGameComplete>, IConfirm
{
    private const float FirstStar = 0.6f, BetweenStars = 0.5f, SecondsToSwell = 0.6f, SecondsToButtons = 3.2f;
    private const float BurstSeconds = 0.7f;
    private const int SecondsForLuck = 21, FirstLuckyRoll = 37;

    public SceneObject panelCampaign = null!, panelEventClimbTower = null!;
    public SceneObject objBtnNext = null!, objBtnBack = null!, objBtnReplay = null!;

    /// <summary>The one way on after the very first level.</summary>
    public SceneObject objBtnHome = null!;

    /// <summary>Points at it.</summary>
    public SceneObject fx_focus = null!;

    /// <summary>Takes the difficulty's colour.</summary>
    public Picture header = null!;

    /// <summary>Where the rays of a hard level's three stars open.</summary>
    public SceneObject glory = null!;

    private PopupFinishTutorial? _goodbye;
    private int _lastStar;

    public int starCount { get; private set; }

    /// <summary>The level was won before this flight.</summary>
    public static bool isReceivedFirstRewards => MainScene.Instance?.Result is not { IsFirstWin: true };

    protected override RewardConfigManager.Where VideoSwitch => RewardConfigManager.Where.reward_video_endgame_win;

    protected override LevelVideos.Place VideoPlace => LevelVideos.Place.Win;

    protected override int LuckyDraws { get => CacheGame.GetTotalShowX4CoinWin(); set => CacheGame.SetTotalShowX4CoinWin(value); }

    /// <summary>The royalty's members win four times their gold as often as they are lucky.</summary>
    protected override bool CountsLuckyDraws => !RoyaltyCache.IsSubscribedRoyaltyFire;

    protected override float Darkness => 0.8f;

    protected override bool ShowsPurse => panelCampaign.Active;

    protected override bool IsSeen => !panelCampaign.Active || SecondsShown > SecondsToButtons;

    public void ChangeUiCampaign()
    {
        var result = Session.Result!;
        Open(panelCampaign);
        header.Sprite = result.Difficulty switch { GameContext.DIFFICULT_NOMAL => "panel_header", GameContext.DIFFICULT_HARD => "panel_header_gold",
            _ => "panel_header_red" };
        sheet.Show(result, LevelTexts.Level, LevelTexts.Road);
        RandomShowX4Coin(SecondsForLuck, FirstLuckyRoll);
        sheet.ShowOffer(Video);
        CompleteLevel(result);
        ShowDataBoxEventAnni();
        SetNumStar(result);
    }

    /// <summary>A room of the tower is cleared.</summary>
    public void ChangeUiClimb()
    {
        Open(panelEventClimbTower);
        skeletonAnimation.Play("victory_3");
        panelEventClimbTower.Need<IVictoryPanel>().Show();
    }

    public void Confirm()
    {
        if (objBtnNext.Active) ButtonNextLevel();
        else if (objBtnHome.Active) SayGoodbye();
        else if (_goodbye != null) _goodbye.ConfirmNPC();
        else if (panelEventClimbTower.Active) BackListLevel();
    }

    /// <summary>After the very first level the flight officer has a word, which leads home.</summary>
    public void SayGoodbye()
    {
        if (!CanAct || _goodbye != null || MeetsOffers(SayGoodbye)) return;
        SoundManager.PlayClickButton();
        (objBtnHome.Active, fx_focus.Active) = (false, false);
        _goodbye = Templates.Spawn(nameof(PopupFinishTutorial), Object).Need<PopupFinishTutorial>();
        _goodbye.panelNewPlane.Active = false;
    }

    public void ButtonNextLevel()
    {
        if (!CanAct || MeetsOffers(ButtonNextLevel)) return;
        // An extra level opens none: the next one may still be locked.
        var won = Session.Result!;
        var furthest = Math.Min(GameContext.TOTAL_LEVEL, CacheGame.GetMaxLevel(won.Difficulty));
        Flight.Choose(Flight.Current with { Level = Math.Min(furthest, won.Level + 1) });
        CacheGame.SetCurrentLevel(GameContext.CURRENTLEVEL);
        Session.LeaveForHome(CampaignWayHome.OrLesson(ReloadPopupEnum.LevelCampaignNext));
    }

    /// <summary>The back key returns to the world that was played, also where the button goes on to one that has just opened.</summary>
    public override void OnClickBtnBack()
    {
        if (!CanAct || MeetsOffers(OnClickBtnBack)) return;
        base.OnClickBtnBack();
        GameContext.typeLoadPopupSelectCampaign = GameContext.TypeLoadPopupSelectCampaign.InGame;
    }

    /// <summary>Stars of earlier flights stand at once; new ones come one after another.</summary>
    public void SetNumStar(LevelResult result)
    {
        sheet.stars.Show(result.EarlierStars);
        var (delay, shown) = (FirstStar, 0);
        for (var i = 0; i < result.Stars.Length; i++)
        {
            if (result.EarlierStars[i] || result.Stars[i]) shown++;
            if (result.EarlierStars[i]) continue;
            sheet.stars.lGetStars[i].Tint = new Colour(0.6f, 0.66f, 0.85f);
            if (!result.Stars[i]) continue;
            var star = _lastStar = i;
            _ = Delay(delay, () => Slam(star), Clock.Real);
            delay += BetweenStars;
        }
        starCount = shown;
        _ = Run(PlayEffectRecevieStar());
    }

    public IEnumerator PlayEffectRecevieStar()
    {
        skeletonAnimation.Play($"victory_{starCount}");
        yield return Wait.RealSeconds(FirstStar);
        for (var waited = FirstStar; waited < SecondsToButtons && !Input.HasHadEnough; waited += Time.RealDelta) yield return null;
        // What has ended the show must not press its way on as well.
        yield return null;
        var isFirstFlight = Session.Result!.Level == 1 && CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL) <= 2;
        (objBtnHome.Active, fx_focus.Active) = (isFirstFlight, isFirstFlight);
        (objBtnNext.Active, objBtnReplay.Active, objBtnBack.Active) = (!isFirstFlight, !isFirstFlight, !isFirstFlight);
    }

    protected override void OnSpineAnimationComplete(string animation) => skeletonAnimation.Play(animation switch
    {
        "victory_1" => "idle_1",
        "victory_2" => "idle_2",
        _ => "idle_3",
    }, loops: true);

    /// <summary>The seventh level's gift gets a popup of its own.</summary>
    private void CompleteLevel(LevelResult result) => ShowLater(result.Present);

    private void Open(SceneObject panel)
    {
        WakeUnseen();
        (panelCampaign.Active, panelEventClimbTower.Active) = (panel == panelCampaign, panel == panelEventClimbTower);
        foreach (var button in (SceneObject[])[objBtnNext, objBtnReplay, objBtnBack, objBtnHome, fx_focus]) button.Active = false;
        SoundManager.SoundGameWin();
        if (panel == panelCampaign) SoundManager.PlayGameWinPopup();
    }

    private void Slam(int index)
    {
        var star = sheet.stars.Stars[index];
        (star.Sprite, sheet.stars.lGetStars[index].Tint) = (StarRow.SpriteOf(true), Colour.White);
        _ = star.Object.ScaleTo(2, SecondsToSwell).Real().WhenDone(() =>
        {
            star.Object.LocalScale = Vector2.One;
            SoundManager.SoundStarWin();
            _ = star.Object.Parent!.Shake(7, 0.18f).Real();
            var burst = Templates.Spawn("StarBurst", star.Object.Parent);
            burst.LocalPosition = star.Object.LocalPosition;
            _ = Tweens.Later(BurstSeconds, burst.Destroy, Clock.Real);
            if (index == _lastStar && starCount == sheet.stars.Stars.Length) Glorify();
        });
    }

    /// <summary>All three stars of a road above the normal one.</summary>
    private void Glorify()
    {
        if (Session.Result!.Difficulty == GameContext.DIFFICULT_NOMAL) return;
        var worth = new Worth(Session.Result.Difficulty == GameContext.DIFFICULT_HARD ? Worth.Legendary : Worth.Holy);
        Templates.Spawn("RevealRays", glory).Need<RevealLight>().Shine(worth);
        Templates.Spawn("RevealBurst", sheet.stars.Object).Need<RevealLight>().Shine(worth);
    }
}
