namespace Quorvel.Game.Flow;

/// <summary>The head of the campaign map: chooses the difficulty and turns the worlds like pages.</summary>
public sealed partial class ChangeDifficultCampaign : Behaviour
{
    private const int LevelOfArrows = 3;

    private static readonly Colour colorTextDeactive = Colour.Parse("8FA6D6");

    public Toggle Normal = null!, Hard = null!, Hell = null!;
    public SceneObject sHardlock = null!, sHellLock = null!;
    public Button colliderBtnNext = null!, colliderBtnPrev = null!;
    public PopupSelectLevelHome map = null!;
    public Label lTitleWorld = null!;
    public Picture sIconStarWorld = null!;
    public Picture Sky = null!;

    /// <summary>The world before it; fades while the page is turned.</summary>
    public Picture LastSky = null!;

    /// <summary>A chest waits in a world to the left, or to the right.</summary>
    public SceneObject sNoticPrev = null!, sNoticNext = null!;
    public TabLevelController[] listTabLevelController = [];

    /// <summary>0 until the map has been opened.</summary>
    private static readonly PerRun<int> Page = new(() => 0);

    private static readonly PerRun<bool> Stays = new(() => false);

    private static bool MayOpenChests => NetworkUtil.IsConnectionAvailable(ignoreByRemoteConfig: true, showText: false);

    private SceneObject? _fxUnLockLevel, _fxReceiveStar;

    /// <summary>The world on the page in front; the world list reads it too.</summary>
    public static int World { get => Math.Max(1, Page.Value); private set => Page.Value = value; }

    /// <summary>The last flight was none of the campaign's, whose level may be one of long ago.</summary>
    public static bool StaysAtPage { get => Stays.Value; set => Stays.Value = value; }

    public void ButtonNomal() => Choose(GameContext.DIFFICULT_NOMAL, default);

    public void ButtonHard()
    {
        if (Gates.Hard.IsOpen) QuorvelFirebaseLogger.ClickBtnHardMode(CountClick("clickBtnHardMode"));
        Choose(GameContext.DIFFICULT_HARD, Gates.Hard);
    }

    public void ButtonHell()
    {
        if (Gates.Hell.IsOpen && GameContext.DIFFICULT_CAMPAIGN != GameContext.DIFFICULT_HELL)
            QuorvelFirebaseLogger.ClickBtnHellMode(CountClick("clickBtnHellMode"));
        Choose(GameContext.DIFFICULT_HELL, Gates.Hell);
    }

    public void ButtonNext() => TurnPage(1);

    public void ButtonPrev() => TurnPage(-1);

    /// <summary>The captions of tabs that are not chosen step back.</summary>
    public static void DimCaptions(params ReadOnlySpan<Toggle> tabs)
    {
        foreach (var tab in tabs) tab.Object.Child("text")!.Need<Label>().Tint = tab.On ? Colour.White : colorTextDeactive;
    }

    /// <summary>A chest of the world is ready, and could be opened now.</summary>
    public static bool CheckShowNotice(int world) => CheckShowNotice(world, GameContext.DIFFICULT_CAMPAIGN);

    /// <summary>Also one of the small chests beside its levels.</summary>
    public static bool HasChest(int world) => HasChest(world, world, GameContext.DIFFICULT_CAMPAIGN);

    /// <summary>Where a chest waits, the last difficulty before the others. The map opens there, and its arrows lead on to the chest.</summary>
    public static string? DifficultyWithChest() =>
        Array.Find([GameContext.DIFFICULT_CAMPAIGN, GameContext.DIFFICULT_NOMAL, GameContext.DIFFICULT_HARD, GameContext.DIFFICULT_HELL],
            difficulty => HasChest(1, GameContext.GetMaxWorldByDifficult(difficulty), difficulty));

    protected override void OnEnable()
    {
        _turns = false;
        Listen(MessageID.ON_CHANGE_WORLD, message => GoTo(message.Data));
        Listen(MessageID.ON_CHANGE_DIFFICULT_MODE, _ => TellWorld());
        Listen(MessageID.ON_CHANGE_STATUS_CHEST, _ => ShowNotice());
        foreach (var news in NetworkUtil.ServerNews) Listen(news, _ => ShowNotice());
        var best = CacheGame.GetMaxLevel3Difficult();
        (colliderBtnNext.Object.Active, colliderBtnPrev.Object.Active) = (best > LevelOfArrows, best > LevelOfArrows);
        (sHardlock.Active, sHellLock.Active) = (!Gates.Hard.IsOpen, !Gates.Hell.IsOpen);
        ChangeData();
    }

    protected override void OnUpdate() => WatchSwipe();

    /// <summary>Shows the chosen difficulty, at the furthest level, the one just played, or where the player left for another mode.</summary>
    private void ChangeData()
    {
        var fromLevel = GameContext.typeLoadPopupSelectCampaign == GameContext.TypeLoadPopupSelectCampaign.InGame;
        if (!fromLevel || !StaysAtPage || Page.Value == 0)
            World = GameContext.WorldOf(fromLevel && !StaysAtPage ? CacheGame.GetCurrentLevel() : CacheGame.GetMaxLevel(GameContext.DIFFICULT_CAMPAIGN));
        ShowTabs();
        SetDataTab();
        ShowTitle();
        TellWorld();
    }

    private void Choose(string difficulty, Gate gate)
    {
        GameContext.typeLoadPopupSelectCampaign = GameContext.TypeLoadPopupSelectCampaign.Home;
        if (!gate.AsksAloud())
        {
            ShowTabs();
            return;
        }
        if (GameContext.DIFFICULT_CAMPAIGN == difficulty) return;
        CacheGame.SetDifficultCampaign(difficulty);
        Flight.Choose(Flight.Current with { Road = difficulty });
        ResetDataByChangeDifficult();
    }

    private void ResetDataByChangeDifficult()
    {
        foreach (var page in listTabLevelController) page.StopEffectNode();
        ChangeData();
    }

    private void ShowTabs()
    {
        Normal.On = GameContext.DIFFICULT_CAMPAIGN == GameContext.DIFFICULT_NOMAL;
        Hard.On = GameContext.DIFFICULT_CAMPAIGN == GameContext.DIFFICULT_HARD;
        Hell.On = GameContext.DIFFICULT_CAMPAIGN == GameContext.DIFFICULT_HELL;
        Normal.SelectedSprite = Hard.SelectedSprite = Hell.SelectedSprite = $"UI5_SelectLevel_Tab_{GameContext.DIFFICULT_CAMPAIGN}_1";
        DimCaptions(Normal, Hard, Hell);
        colliderBtnNext.Sprite = colliderBtnPrev.Sprite = Normal.On ? "button_square_blue" : Hard.On ? "button_square_gold" : "button_square_red";
    }

    private void ShowTitle()
    {
        lTitleWorld.Text = $"{ScriptLocalization.world} {World}";
        sIconStarWorld.Sprite = $"UI5_SelectLevel_{GameContext.DIFFICULT_CAMPAIGN}_Star_1";
        ShowSky($"{ChangeBackground.SkyOf(World)}_far");
        ShowNotice();
    }

    private void ShowSky(string sky)
    {
        if (Sky.Sprite == sky) return;
        Tweens.KillAll(LastSky);
        (LastSky.Sprite, LastSky.Alpha, Sky.Sprite) = (Sky.Sprite, 1, sky);
        _ = LastSky.FadeTo(0, SecondsToSettle).Real();
    }

    private void ShowNotice()
    {
        var last = GameContext.GetMaxWorldByDifficult(GameContext.DIFFICULT_CAMPAIGN);
        sNoticPrev.Active = HasChest(1, Math.Min(World - 1, last), GameContext.DIFFICULT_CAMPAIGN);
        sNoticNext.Active = HasChest(World + 1, last, GameContext.DIFFICULT_CAMPAIGN);
    }

    private static bool HasChest(int first, int last, string difficulty)
    {
        for (var world = first; world <= last; world++)
            if (CheckShowNotice(world, difficulty) || (MiniChestLevelCaimPaign.HasReady(world, difficulty) && MayOpenChests)) return true;
        return false;
    }

    private static bool CheckShowNotice(int world, string difficulty) =>
        StarChests.HasReady(world, difficulty) && MayOpenChests;

    private static int CountClick(string counter)
    {
        QuorvelFirebaseLogger.Save(counter, QuorvelFirebaseLogger.Load(counter) + 1);
        return QuorvelFirebaseLogger.Load(counter);
    }

    private static SceneObject Play(ref SceneObject? last, string effect, SceneObject parent)
    {
        last.OrNull()?.Destroy();
        return last = Templates.Spawn(effect, parent);
    }

    private static void TellWorld() => Messages.Send(MessageID.ON_CHANGE_SELECT_LEVEL_WORLD, World);
}
