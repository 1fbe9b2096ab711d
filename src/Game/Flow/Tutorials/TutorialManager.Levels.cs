using System.Collections;
using Simple;

namespace Quorvel.Game.Flow;

/// <summary>The lessons of the table Tutorial: one for a level, in parts, each part a row of steps. Progress is saved after each part.</summary>
public sealed partial class TutorialManager
{
    /// <summary>Where the hand stands, seen from the button.</summary>
    public static readonly Vector2 HandOffset = new(41.5f, -35);

    private const float Light = 0.2f, Dark = 0.8f;

    /// <summary>How long a button may take to come: after a press that leads to it, and at the beginning of a part.</summary>
    private const float LongPatience = 6, ShortPatience = 1;

    private const string RankStep = "btnClickEvolveSquad";

    private bool _isTeaching;
    private bool _endsPart;
    private float _waited;

    /// <summary>A level's lesson is due.</summary>
    public static bool HasLesson => Instance?.CheckLevelTutorial() == true;

    /// <summary>The lesson that is due presents the side modes: whoever comes from a level begins it on the map, where they are.</summary>
    public static bool HasLessonOnMap => Gates.Endless.IsNew && HasLesson;

    /// <summary>The level whose lesson runs; 0 when none does.</summary>
    public int maxLevel { get; private set; }

    /// <summary>The one that a gift joins and the hangar opens. The first squad may be empty.</summary>
    private static SquadData FlownSquad => CacheGame.GetSquadData(CacheGame.GetStartSquad());

    public bool CheckLevelTutorial() => QuibCacheGame.CheckLevelTutorial() && !IsFirstDroneFitted() && !IsRankAwaited() && !IsFound();

    public void StartTutorial(int maxLevel, Vector2 deltaPos, Action[] extraDelegates, bool useClickFX)
    {
        if (this.maxLevel != 0) return;

        (this.maxLevel, _scene) = (maxLevel, Scenes.Current);
        Run(CoStartTutorial(TutorialSheetSource.Get(maxLevel), new Pointing(deltaPos, extraDelegates, useClickFX)));
    }

    /// <summary>Two levels are announced, once each, while the player gets ready for them.</summary>
    public void HintBefore(int level)
    {
        if (level != HomeWays.BestLevel || GameContext.levelCampaignMode != GameContext.LevelCampaignMode.Normal || HoldsInput) return;

        if (level == 10 && QuibCacheGame.GetTutorialLevel10() == 0) QuibCacheGame.SetTutorialLevel10(1);
        else if (level == 25 && QuibCacheGame.GetTutorialLevel25() == 0) QuibCacheGame.SetTutorialLevel25(1);
        else return;

        SpineStatus(LocalizationManager.GetTranslation($"m_tutorial_level_{level}"));
    }

    /// <summary>Who has put in his first drone by himself needs no lesson about it.</summary>
    private static bool IsFirstDroneFitted() =>
        HomeWays.BestLevel == (int)PopupReceiveDroneTutorial.TypeGift.droneGalting && AnticheatCache.GetStepCacheTutorial() == 0
            && FlownSquad.LeftDroneType > 0;

    /// <summary>Nobody is led home for a lesson about ranks that can show none. It comes as soon as one is within reach.</summary>
    private static bool IsRankAwaited() =>
        TutorialSheetSource.Get(HomeWays.BestLevel).stepPartArr is [var only] && only.EndsWith(RankStep, StringComparison.Ordinal) && !IsPossible(only);

    private static bool IsFound() => TutorialSheetSource.Get(HomeWays.BestLevel).popupName is [var only] && FoundPages.Has(only);

    private static bool HasNoRank() => HangarShelf.Ships.Types.All(type => !HangarShelf.Ships.IsOwned(type) || HangarShelf.Ships.RankOf(type) == Rank.C);

    private IEnumerator CoStartTutorial(TutorialSheet row, Pointing pointing)
    {
        if (row.startFromHome != 1) yield return Wait.Until(() => _readyStart);

        _isTeaching = true;
        Dim(0);
        yield return Wait.While(() => LoadingSceneManager.IsCovering);
        try
        {
            for (var part = Math.Max(0, AnticheatCache.GetStepCacheTutorial()); part < row.quantityPart; part++)
            {
                if (IsPossible(row.stepPartArr[part]) && !FoundPages.Has(row.popupName.ElementAtOrDefault(part) ?? ""))
                    yield return CoTutorialPart(row, part, pointing);
                AnticheatCache.SetStepCacheTutorial(part + 1);
            }

            Prefs.Together(() =>
            {
                AnticheatCache.SetStatusLevelTutorial([row.maxlevel, 1]);
                AnticheatCache.SetStepCacheTutorial(0);
            });
            Log.Info($"maxLevel: {row.maxlevel}");
            Log.Info("status : 1");
        }
        finally
        {
            EndLevelTutorial();
        }
    }

    /// <summary>
    /// Who has evolved a ship already needs no lesson about it, and who flies another drone or wing in the gift's place keeps it.
    /// Whoever closed the game over the open chest has what was in it, and its key is gone.
    /// </summary>
    private static bool IsPossible(string steps)
    {
        var squad = FlownSquad;
        return steps.Split('_') switch
        {
            [.., RankStep] => HasNoRank() && HangarUpgrade.CanEvolve(HangarShelf.Ships, squad.AircraftType),
            [.., "1ChestsMystic", _] => WexoCacheGame.GetKeyOpenLuckyBox(KeyOpenLuckyBox.mysticChest) > 0,
            [.., "1ChestEngine", _] => WexoCacheGame.GetKeyOpenLuckyBox(KeyOpenLuckyBox.engineChest) > 0,
            [.., "btnClaimDW"] => !PopupReceiveDroneTutorial.IsNeedless,
            [.., "btnDroneLeftSquad", _] => squad.LeftDroneType == 0,
            [.., "btnDroneRightSquad", _] => squad.RightDroneType == 0,
            [.., "btnWingSquad", _] => squad.WingType == 0,
            _ => true,
        };
    }

    private IEnumerator CoTutorialPart(TutorialSheet row, int part, Pointing pointing)
    {
        _endsPart = false;
        var patience = ShortPatience;
        foreach (var token in QuibCacheGame.SplitStringExcel(row.stepPartArr[part]))
        {
            yield return token switch
            {
                "spineTut" => Talk(row.descriptionArr.ElementAtOrDefault(part) ?? "", part),
                "popup" => ShowGift(part),
                "forcePass" => AwaitPass(),
                "unlock" => ShowUnlock(part),
                "btnCampaignHome" when PopupStack.IsTopType(typeof(PopupSelectLevelHome)) => null,
                _ => PointAt(token, patience, pointing),
            };
            if (_endsPart) yield break;

            patience = LongPatience;
        }
    }

    private IEnumerator Talk(string description, int part)
    {
        Dim(0);
        _spineDone = false;
        SpineStatus(LocalizationManager.GetTranslation(description), part);
        yield return Wait.Until(() => _spineDone);
    }

    private IEnumerator ShowGift(int part)
    {
        yield return Await(() => true, ShortPatience);
        if (PopupReceiveDroneTutorial.TakeOwned())
        {
            _endsPart = true;
            yield break;
        }

        _popupStep = false;
        if (maxLevel is 3 or 8 or 15) HomeUIManager.Instance?.GetPopup<PopupReceiveDroneTutorial>()?.ShowPopup();
        else if (maxLevel == 6) Reward(part, new(ItemTypeEnum.KeyMystic, 1), new(ItemTypeEnum.Gem, RankSheetSource.Get(2).gem_evolve));
        else if (maxLevel == 22) Reward(part, new RewardInfo(ItemTypeEnum.KeyEngine, 1));
        yield return Await(() => _popupStep, ShortPatience);
    }

    // The gift and the step past it are saved as one: a restart neither loses it nor gives it twice.
    private void Reward(int part, params RewardInfo[] gifts) => Prefs.Together(() =>
    {
        if (HomeUIManager.Instance?.GetPopup<PopupRewardItem>() is not { } popup) return;

        AnticheatCache.SetStepCacheTutorial(part + 1);
        popup.SetWhyWhere(Why_SourceSink.Tutorial, Where_SourceSink.Tutorial).SetRewards(gifts)
            .SetOnClosePopup(() => Messages.Send(MessageID.GET_KEY_TUT_DONE)).ShowPopup();
        _popupStep = true;
    });

    private IEnumerator AwaitPass()
    {
        _forcePass = false;
        Dim(Light);
        Messages.Send(PassAwaited);
        yield return Await(() => _forcePass, LongPatience);
        _endsPart = true;
    }

    /// <summary>A button that does not come takes the rest of its part with it: those steps lie behind it.</summary>
    private IEnumerator PointAt(string name, float patience, Pointing pointing)
    {
        // These stand on popups that dim the screen themselves, and a chest is shown in full light.
        var isClaim = name is "btnClaimDW" or "ClaimItemChest" or "btnClaimReward";
        if (isClaim) Dim(0);
        yield return Await(() => Showing(name) != null, patience);
        _endsPart = true;
        if (Showing(name) is not { Usable: true } button) yield break;

        if (!isClaim) Dim(Light);
        ChangeLayerObjects(pointing.Offset, button, [.. pointing.Extras, () => _endsPart = false], pointing.UsesClickFX);
        goHand.Active = !isClaim;
        FocusFXPos(button.Object.Position);
        StatusFxFocus(!isClaim);
        yield return Wait.While(() => Highlighted != null);
    }

    private Button? Showing(string name) => _dicTutBtn.GetValueOrDefault(name) is { InPlay: true } button ? button : null;

    /// <summary>Until it is so and no popup moves, but never for ever.</summary>
    private IEnumerator Await(Func<bool> isSo, float patience)
    {
        _waited = 0;
        for (var inAll = 0f; !(isSo() && !PopupStageManager.isWaiting) && _waited < patience && inAll < 2 * LongPatience; inAll += Time.RealDelta)
        {
            if (!PopupStageManager.isWaiting) _waited += Time.RealDelta;
            yield return null;
        }
    }

    /// <summary>However clear it is, the background takes all touches.</summary>
    private void Dim(float alpha)
    {
        ActiveBackground(true);
        ChangeFadeColorTint(goBG.Tint.WithAlpha(MathF.Max(alpha, 0.02f)));
    }

    private void EndLevelTutorial()
    {
        (_isTeaching, maxLevel) = (false, 0);
        if (goBG.Alive()) (goBG.Alpha, goBG.Object.Active) = (Light, false);
        Center.Instance.Remove<TutorialQuib>();
    }

    private sealed record Pointing(Vector2 Offset, Action[] Extras, bool UsesClickFX);
}
