namespace Quorvel.Game.Flow;

/// <summary>The head of the campaign map: chooses the difficulty and turns the worlds like pages.</summary>
public sealed partial class ChangeDifficultCampaign : Behaviour
{
    private const int LevelOfArrows = 3;

    public Toggle Normal = null!, Hard = null!, Hell = null!;
    public SceneObject sHardlock = null!, sHellLock = null!;
    public Button colliderBtnNext = null!, colliderBtnPrev = null!;
    public Label lTitleWorld = null!, lTotalStarWorld = null!;
    public Picture sIconStarWorld = null!;
    public Picture Sky = null!;

    /// <summary>A chest waits in a world to the left, or to the right.</summary>
    public SceneObject sNoticPrev = null!, sNoticNext = null!;
    public TabLevelController[] listTabLevelController = [];

    /// <summary>The world on the page in front; the world list reads it too.</summary>
    public static int World { get; private set; } = 1;

    public void ButtonNomal() => Choose(GameContext.DIFFICULT_NOMAL, 0);

    public void ButtonHard() => Choose(GameContext.DIFFICULT_HARD, Constant.LEVEL_UNLOCK_HARD);

    public void ButtonHell() => Choose(GameContext.DIFFICULT_HELL, Constant.LEVEL_UNLOCK_HELL);

    public void ButtonNext() => TurnPage(1);

    public void ButtonPrev() => TurnPage(-1);

    protected override void OnEnable()
    {
        Listen("ON_ChangeWorld", message => GoTo((int)message.Data!));
        Listen("M_OnChangeDifficultMode", _ => TellWorld());
        Listen("M_OnChangestatusChest", _ => ShowNotice());
        var best = CacheGame.GetMaxLevel3Difficult();
        (colliderBtnNext.Object.Active, colliderBtnPrev.Object.Active) = (best > LevelOfArrows, best > LevelOfArrows);
        (sHardlock.Active, sHellLock.Active) = (best <= Constant.LEVEL_UNLOCK_HARD, best <= Constant.LEVEL_UNLOCK_HELL);
        ChangeData();
    }

    protected override void OnUpdate() => WatchSwipe();

    /// <summary>Shows the chosen difficulty, at the furthest level or the one just played.</summary>
    private void ChangeData()
    {
        var fromLevel = GameContext.typeLoadPopupSelectCampaign == GameContext.TypeLoadPopupSelectCampaign.InGame;
        World = GameContext.WorldOf(fromLevel ? CacheGame.GetCurrentLevel() : CacheGame.GetMaxLevel(GameContext.DIFFICULT_CAMPAIGN));
        ShowTabs();
        LayPages();
        ShowTitle();
        TellWorld();
    }

    private void Choose(string difficulty, int levelNeeded)
    {
        if (CacheGame.GetMaxLevel3Difficult() <= levelNeeded)
        {
            HomeUIManager.Instance?.GetPopup<PopupNotice>()?.ShowPopup2()
                .SetContent("", ScriptLocalization.msg_unlock_by_level.Replace("%{level_number}", $"{levelNeeded}")).SetBtnOK(null, autoClose: true);
            ShowTabs();
            return;
        }
        GameContext.typeLoadPopupSelectCampaign = GameContext.TypeLoadPopupSelectCampaign.Home;
        if (GameContext.DIFFICULT_CAMPAIGN == difficulty) return;
        CacheGame.SetDifficultCampaign(difficulty);
        GameContext.DIFFICULT_CAMPAIGN = difficulty;
        ChangeData();
    }

    private void ShowTabs()
    {
        Normal.On = GameContext.DIFFICULT_CAMPAIGN == GameContext.DIFFICULT_NOMAL;
        Hard.On = GameContext.DIFFICULT_CAMPAIGN == GameContext.DIFFICULT_HARD;
        Hell.On = GameContext.DIFFICULT_CAMPAIGN == GameContext.DIFFICULT_HELL;
    }

    private void ShowTitle()
    {
        lTitleWorld.Text = $"{ScriptLocalization.world} {World}";
        lTotalStarWorld.Text = $"{CacheGame.TotalStarInWorld(World, GameContext.DIFFICULT_CAMPAIGN, GameContext.LevelCampaignMode.Normal)}/{Constant.STAR_UNLOCK_REQUIRE[^1]}";
        sIconStarWorld.Sprite = $"UI5_SelectLevel_{GameContext.DIFFICULT_CAMPAIGN}_Star_1";
        Sky.Sprite = $"bg{(World - 1) % 12 + 1}_far";
        ShowNotice();
    }

    private void ShowNotice()
    {
        var last = GameContext.GetMaxWorldByDifficult(GameContext.DIFFICULT_CAMPAIGN);
        sNoticPrev.Active = HasChest(1, Math.Min(World - 1, last));
        sNoticNext.Active = HasChest(World + 1, last);
    }

    private static bool HasChest(int first, int last)
    {
        for (var world = first; world <= last; world++)
            if (StarChests.HasReady(world, GameContext.DIFFICULT_CAMPAIGN)) return true;
        return false;
    }

    private static void TellWorld() => Messages.Send("M_OnChangeSelectLevelWorld", World);
}
