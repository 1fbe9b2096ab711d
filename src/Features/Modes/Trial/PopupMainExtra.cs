/*
 * Switches one panel between a choice of three trial kinds and the detail of one, and draws the
 * stars of the ships and drones listed there. SetOpen brings up the choice with today's modes; a
 * kind's button goes through Enter, which stores the kind in Flight, opens the detail and fills
 * it. Fill gives each slot its picture, lock and stars, the last through SlotItemModeExtra.
 * ButtonBack goes the same way in reverse, one step at a time.
 */
namespace Quorvel.Game.Modes;

/// <summary>The older panel of the trials: the three kinds, and one of them in detail. Only the gallery shows it.</summary>
public sealed partial class PopupMainExtra : Behaviour
{
    /// <summary>
    /// Ships above this rank are drawn with its picture, while their stars still follow the full
    /// rank.
    /// </summary>
    private const int HighestLook = 7;

    /// <summary>
    /// One entry for each reward slot, in the order of listRewardSprite. A null sprite stands for a
    /// random card, whose picture Enter picks by kind.
    /// </summary>
    private static readonly (string Amount, string? Sprite)[] Previews =
        [("1000-3000", "icon_reward_gold"), ("2-5", null), ("5-10", "icon_daily_quest_gem"), (">5000", "icon_reward_gold"), ("5-10", null),
            ("1-3", "icon_mystic_key")];

    public SceneObject panelSelectMode = null!, panelMain = null!, groupAircraft = null!, groupDrone = null!, groupWing = null!, buttonNext = null!;
    public Label lNameModeAircraft = null!, lNameModeDrone = null!, lNameModeWing = null!;
    public Picture sImageModeAircraft = null!, sImageModeDrone = null!;
    public Label lTitle = null!, lDescriptionMode = null!, lDescriptionReward = null!, lResetIn = null!, lObjective = null!, lObjectiveEachAttemp = null!;
    public SceneObject[] listBannerModeSprite = [];
    public Picture[] listRewardSprite = [];
    public Label[] listRewardValue = [];
    public SlotItemModeExtra[] listAicraftSprite = [], listDroneSprite = [];
    public TweenPart effect = null!;

    protected override void OnEnable()
    {
        SetOpen(fromEndGame: false);
        _ = Run(ModeScreens.EverySecond(() => lResetIn.Text = ModeScreens.ResetIn));
    }

    public void SetOpen(bool fromEndGame)
    {
        // Comes first, because the names and pictures below are taken from these modes.
        Trials.MendModes();
        effect.Enabled = !fromEndGame;
        ShowDetail(false);
        var (ships, drones) = (Trials.ModeOf(Type_Mode_Extra.Aircraft), Trials.ModeOf(Type_Mode_Extra.Drone));
        (lNameModeAircraft.Text, sImageModeAircraft.Sprite) = (RuvoCacheGame.GetNameModeByType(ships), RuvoCacheGame.GetImageModeByType(ships));
        (lNameModeDrone.Text, sImageModeDrone.Sprite) = (RuvoCacheGame.GetNameModeByType(drones), RuvoCacheGame.GetImageModeByType(drones));
        lNameModeWing.Text = RuvoCacheGame.GetNameModeByType(Trials.ModeOf(Type_Mode_Extra.Wing));
    }

    public void ButtonModeAircraft() => Enter(Type_Mode_Extra.Aircraft);

    public void ButtonModeDrone() => Enter(Type_Mode_Extra.Drone);

    public void ButtonModeWing() => Enter(Type_Mode_Extra.Wing);

    public void ButtonBack()
    {
        // From the detail this returns to the choice; from the choice it sets the flight's mode to
        // None.
        if (panelMain.Active) ShowDetail(false);
        else Flight.Choose(Flight.In(GameContext.ModeGamePlay.None));
    }

    /// <summary>This panel starts no run.</summary>
    public void ButtonNext() { }

    private void ShowDetail(bool isShown) => (panelSelectMode.Active, panelMain.Active, buttonNext.Active) = (!isShown, isShown, isShown);

    private void Enter(Type_Mode_Extra kind)
    {
        // Checked before anything is stored, so a mode still to come leaves the chosen kind and
        // the open panel as they were.
        if (Trials.ModeOf(kind) == Mode_Extra.CommingSoon)
        {
            ModeScreens.TellComingSoon();
            return;
        }

        // Stored before the detail is filled, since the lines below ask Trials about the kind now
        // chosen.
        Flight.Choose(Flight.Current with { TrialKind = kind });
        ShowDetail(true);
        (groupAircraft.Active, groupDrone.Active, groupWing.Active) = (kind == Type_Mode_Extra.Aircraft, kind == Type_Mode_Extra.Drone,
            kind == Type_Mode_Extra.Wing);
        // Zip stops at the shortest list, so pictures or labels beyond the six previews keep what
        // they had.
        foreach (var (preview, picture, label) in Previews.Zip(listRewardSprite, listRewardValue))
            (label.Text, picture.Sprite) = (preview.Amount, preview.Sprite ?? (kind == Type_Mode_Extra.Drone ? "card_D_random" : "card_A_random"));
        foreach (var (index, banner) in listBannerModeSprite.Index()) banner.Active = index == (int)Trials.Mode;
        // Wings have no slots to fill; for them both lists stay as they are, and their groups are
        // hidden above.
        if (kind == Type_Mode_Extra.Aircraft)
            Fill(listAicraftSprite, HangarShelf.Ships, RuvoCacheGame.GetListAircraftCanUseTrial(), RuvoCacheGame.GetListAircraftUsed());
        if (kind == Type_Mode_Extra.Drone) Fill(listDroneSprite, HangarShelf.Drones, RuvoCacheGame.GetListDroneCanUse(), RuvoCacheGame.GetListDroneUsed());
        (lObjective.Text, lObjectiveEachAttemp.Text) = (Trials.Objective, Trials.EachAttempt);
        (lTitle.Text, lDescriptionMode.Text, lDescriptionReward.Text) = (RuvoCacheGame.GetNameModeByType(Trials.Mode), Trials.DescriptionOf(Trials.Mode),
            Trials.RewardTextOf(Trials.Mode));
    }

    private static void Fill(SlotItemModeExtra[] slots, HangarShelf shelf, List<int> usable, List<int> used)
    {
        // Slots beyond the usable types keep their old content, and types beyond the slots aren't
        // shown.
        foreach (var (slot, type) in slots.Zip(usable))
        {
            // Drones take the SSS picture whatever their rank. A ship of rank 9 takes that of 7,
            // one of rank 4 its own.
            var look = shelf == HangarShelf.Drones ? Rank.SSS : (Rank)Math.Min(HighestLook, (int)shelf.RankOf(type));
            (slot.sIcon.Sprite, slot.sLock.Active) = (shelf.PictureOf(type, look), used.Contains(type));
            slot.ChangeSpriteStar((int)shelf.RankOf(type), 0, shelf.TierOf(type));
        }
    }
}

/// <summary>A ship or drone of that panel, with a row of seven stars.</summary>
public sealed class SlotItemModeExtra : Behaviour
{
    /// <summary>
    /// From this rank on stars begin to shine, one more with each further rank.
    /// </summary>
    private const int FirstTopRank = 7;

    public Picture sIcon = null!;
    public SceneObject sUsed = null!, sLock = null!;
    public Picture[] sStar = [];
    public UISpriteAnimation2[] sSpriteAnimationStar = [];

    /// <summary>Bright stars lie over plain ones, and those over empty ones.</summary>
    public void ChangeSpriteStar(int rank, int depth, int tier)
    {
        for (var i = 0; i < sStar.Length; i++)
        {
            // Rank 3 gives plain stars at 0 to 3 and empty ones after. Rank 8 gives 8 - 7 = 1, so
            // stars 0 and 1 shine and the others are plain.
            var shine = i <= rank - FirstTopRank ? 2 : i <= rank ? 1 : 0;
            (sSpriteAnimationStar[i].Enabled, sStar[i].Sprite) = (shine == 2, $"UI5_Items_Star_{shine}");
            if (shine == 2) sSpriteAnimationStar[i].Play("UI5_Items_Star_2Tling_");
        }

        // The last star gets place 0 and the first the highest place. Brighter stars have the
        // lower indexes, so they come later among their siblings.
        foreach (var (place, star) in sStar.Reverse().Index()) star.Object.IndexInParent = place;
    }
}
