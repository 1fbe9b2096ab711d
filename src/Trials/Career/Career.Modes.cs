using Quorvel.Game.Meta;
using Quorvel.Game.Modes;

namespace Quorvel.Game.Flow;

// What somebody makes of the side modes who flies each of them once a day.
public sealed partial class Career
{
    private const float LongestFight = 1500;
    private const int WavesOfEndless = 20;

    /// <summary>Some bosses heal faster than a weak squad hurts them, for as long as it stands.</summary>
    private const float PatienceWithBosses = 1200;

    /// <summary>A difficulty whose second boss stopped him waits for so many evenings, until he has grown.</summary>
    private const int EveningsToGrow = 3;

    private int _easierAssaults;

    /// <summary>What the side modes of his last evening took and paid.</summary>
    public List<Outing> Outings { get; } = [];

    /// <summary>In gold: his purse, and what the shop and the mystic chest ask for the rest.</summary>
    public static long Worth => CacheGame.GetTotalCoin()
        + (CacheGame.GetTotalGem() + (long)ChestKind.Mystic.Keys * UIMysticChest2024.numGemPrice) * GemExchange.GetExchangedGold(2) / GemsOfGold;

    /// <summary>Fights that he left because they had no end.</summary>
    public List<string> GivenUp { get; } = [];

    /// <summary>
    /// A trial for the ship and one for the drones, an assault and all endless runs that pay, each as hard as he can bear. Then what their quests and their
    /// shop have.
    /// </summary>
    public void FlySideModes()
    {
        Outings.Clear();
        if (!Gates.Trials.IsOpen) return;
        GoOut("trials", () => FlyTrial(Type_Mode_Extra.Aircraft));
        GoOut("trials", () => FlyTrial(Type_Mode_Extra.Drone));
        GoOut("assault", FlyAssault);
        for (var runs = Math.Max(1, WexoCacheGame.GetTimeCollectEndless()); runs > 0; runs--) GoOut("endless", FlyEndless);
        GoOut("endless", ClaimEndlessQuests);
        SpendTrialCoins();
    }

    private void GoOut(string name, Action fly)
    {
        var (worth, began) = (Worth, Time.RealNow);
        fly();
        Outings.Add(new(name, Time.RealNow - began, Worth - worth));
    }

    /// <summary>Through these buttons into a level.</summary>
    public void TakeOff(params string[] buttons)
    {
        PressUntil(() => !IsAtHome, "The level could not be started", buttons);
        if (!_hand.WaitUntil(() => !LoadingSceneManager.isLoadingScene && MainScene.Instance is { HasBegun: true }, LongestWay))
            throw new TimeoutException("The level never began");
    }

    /// <summary>Flies until the level ends or it is enough. Answers how often a popup had to be answered on the way.</summary>
    public int Fight(Func<bool> isEnough)
    {
        var pilot = Scenes.Find<Pilot>() ?? new SceneObject("pilot").Add<Pilot>();
        (pilot.IsHuman, pilot.IsClumsy) = (IsHuman, IsClumsy);
        List<string> answers = [nameof(PopupClaim.GetRewardConfirm)];
        if (Revivals > 0) answers.Add(nameof(PopupRevival.Btn_UseGem));
        for (var stops = 0; ; stops++)
        {
            if (!_hand.WaitUntil(() => MainScene.Instance!.Result != null || isEnough() || !Glance.IsInFight, LongestFight))
                throw new TimeoutException($"The level never ended: {Opponents}");
            if (MainScene.Instance!.Result == null && isEnough()) return stops;
            pilot.Enabled = false;
            if (MainScene.Instance!.Result != null) return stops;
            PressUntil(() => Glance.IsInFight || MainScene.Instance!.Result != null, "The fight never went on", [.. answers]);
            pilot.Enabled = true;
        }
    }

    private void FlyTrial(Type_Mode_Extra kind)
    {
        string[] way = [$"ButtonMode{kind}", nameof(PopupSelectLevelHome.OnClickButtonExtra), nameof(PopupHome.OnClickBtnCampaign)];
        var hardest = Math.Min(ModeScreens.Difficulties, WexoCacheGame.GetDifficultOtherMode(GameContext.ModeGamePlay.Extra, kind));
        PressUntil(() => RestsAtHome, "Home never came free");
        PressUntil(() => Trials.Kind == kind && Scenes.Find<PopupInfoExtra>() is { InPlay: true } && WexoCacheGame.selectDifficultExtraMode == hardest,
            $"The trial of {kind} never opened", [$"OnClickBtnLevel{hardest}", .. way]);
        TakeOff(nameof(PopupSelectLevelExtra.ButtonStart), nameof(PopupInfoExtra.OnClickButtonNext));
        _ = Fight(() => false);
        ComeHome(nameof(PopupCompleteExtra.ButtonBack));
    }

    private void FlyAssault()
    {
        var hardest = Math.Min(ModeScreens.Difficulties, PopupMainBossAssault.maxDifficult);
        var difficulty = _easierAssaults > 0 ? hardest - 1 : hardest;
        PressUntil(() => RestsAtHome, "Home never came free");
        PressUntil(() => Scenes.Find<PopupMainBossAssault>() is { InPlay: true } && WexoCacheGame.CurrentDifficultBossAssaultSelected == difficulty,
            "The assault never opened", controls =>
                controls.Find(control => control.Widget == Scenes.Find<PopupMainBossAssault>()?.lsDifButtons[difficulty - 1])
                ?? controls.Find(control => control.Calls(nameof(PopupSelectLevelHome.OnClickButtonBossAssault)))
                ?? controls.Find(control => control.Calls(nameof(PopupHome.OnClickBtnCampaign))));
        TakeOff(nameof(PopupSelectLevelBossAssault.ButtonStart), nameof(PopupMainBossAssault.ButtonNext));
        var begin = Time.RealNow;
        _ = Fight(() => Time.RealNow - begin > PatienceWithBosses);
        if (MainScene.Instance!.Result == null) GivenUp.Add($"an assault, {Opponents}");
        Scenes.Find<Pilot>()?.Enabled = false;
        if (_hand.WaitUntil(() => MainScene.Instance is { CanPause: true } or { Result: not null }, LongestWay) && MainScene.Instance!.Result == null)
            _hand.PressBack();
        ComeHome(nameof(PopupPause.BackListLevel), nameof(PopupNotice.OnCancel), nameof(PopupCompleteBossAssault.ButtonBack));
        if (_easierAssaults > 0) _easierAssaults--;
        else if (difficulty > 1 && AssaultRun.BossesBeaten < 2) _easierAssaults = EveningsToGrow;
    }

    private void FlyEndless()
    {
        PressUntil(() => RestsAtHome, "Home never came free");
        TakeOff(nameof(PopupSelectLevelEndless.ButtonStart), nameof(PopupMainEndless.ButtonStart), nameof(PopupSelectLevelHome.OnClickButtonEndless),
            nameof(PopupHome.OnClickBtnCampaign));
        _ = Fight(() => PanelUITop.Instance!.numWaveEndlessPassed >= WavesOfEndless);

        // Nobody has all evening.
        Scenes.Find<Pilot>()?.Enabled = false;
        if (MainScene.Instance!.Result == null) MainScene.Instance.EndLevel(GameStateType.GameOver);
        ComeHome(nameof(PopupGameLose.BackListLevel));
    }

    private void ClaimEndlessQuests()
    {
        PressUntil(() => Scenes.Find<PopupMainEndless>() is { InPlay: true }, "The endless page never opened",
            nameof(PopupSelectLevelHome.OnClickButtonEndless), nameof(PopupHome.OnClickBtnCampaign));
        _hand.Wait(SecondsToSettle);
        PressUntil(() => Enumerable.Range(1, RuvoCacheGame.QuestSlots).All(slot => PopupMainEndless.StatusOf(slot) != Status_Quest_Endless.Can_claim),
            "An endless quest could not be claimed",
            nameof(PopupMainEndless.ClaimQuest1), nameof(PopupMainEndless.ClaimQuest2), nameof(PopupMainEndless.ClaimQuest3),
            nameof(PopupSelectLevelHome.OnClickButtonEndless), nameof(PopupHome.OnClickBtnCampaign));
        PressUntil(() => PopupMainEndless.point < PopupMainEndless.maxPoint, "The endless chest could not be opened",
            nameof(PopupMainEndless.ButtonChest), nameof(PopupSelectLevelHome.OnClickButtonEndless), nameof(PopupHome.OnClickBtnCampaign));
        PressUntil(() => RestsAtHome, "The endless page never closed");
    }

    /// <summary>The boxes with cards of his choice first, then gems, then what the day offers.</summary>
    private void SpendTrialCoins()
    {
        OpenAtHome<PopupShopTrial>(null);
        _hand.Wait(SecondsToSettle);
        PressUntil(() => Glance.Top is PopupShopTrial && NextOffer == null, "Something was left in the trial shop",
            controls => Glance.Top is PopupSelectCard picker
                ? controls.Find(control => IsOwnCard(control)
                    && !picker.Object.GetAll<BaseSelection>().Exists(card => card.rectSelect.Active && IsOfSquad(card)))
                    ?? controls.Find(control => control.Calls(nameof(PopupSelectCard.OnClickAccept)))
                : controls.Find(control => control.Calls(nameof(PopupNotice.OnOK)))
                    ?? controls.Find(control => control.Calls(nameof(ElementPopupShopTrial.OnClickBuy))
                        && control.Widget.Object.GetInParent<ElementPopupShopTrial>() == NextOffer));
        PressUntil(() => RestsAtHome, "The trial shop never closed");
    }

    private static bool IsOwnCard(ScreenControl control) => control.Widget.Object.GetInParent<BaseSelection>() is { } card && IsOfSquad(card);

    private static bool IsOfSquad(BaseSelection card) => Squad.Any(member => (int)member.Shelf.UnitOf(member.Type).Card == card.value);

    private static ElementPopupShopTrial? NextOffer => Scenes.Find<PopupShopTrial>() is { } shop
        ? shop.element30Day.Concat(shop.element7Day.Reverse()).Concat(shop.element1Day).FirstOrDefault(offer => offer is { sSold.Active: false, CanPay: true })
        : null;

    public static string Opponents =>
        string.Join(", ", LevelManager.Instance!.AliveEnemy.Select(enemy => $"{enemy.Object.Name} with {enemy.currentHP} of {enemy.maxHP}"));

    private void ComeHome(params string[] buttons) => PressUntil(() => IsAtHome && RestsAtHome, "The way home never ended", buttons);
}

/// <summary>Something that a player does in an evening, with its ways and results, and what it pays in gold.</summary>
public sealed record Outing(string Name, double Seconds, long Worth);
