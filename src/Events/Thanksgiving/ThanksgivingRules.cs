/*
 * Sets how a Thanksgiving boss level runs and what follows its end. TakeResult notes in _hasCards
 * whether the fight counts for cards and records how many are owed; GoHome reads that note and
 * shows the card popup or goes straight home, and Quit skips the cards. Difficulties 1 to 5 select
 * the strength, the mascot and the avatar.
 */
namespace Quorvel.Game.Events;

/// <summary>Thanksgiving's levels run against the clock, and each difficulty has an avatar for its first victory.</summary>
[RulesOf(GameContext.ModeGamePlay.Events, nameof(TypeEvent.Thanksgiving))]
public sealed class ThanksgivingRules : EventRules
{
    public const int Seconds = 303;

    /// <summary>
    /// Added to the difficulty: the first gives avatar 21, the fifth avatar 25.
    /// </summary>
    private const int AvatarBeforeFirst = 20;

    private static readonly string[] Fowls = ["fowl", "fowl_frost", "fowl_jade", "fowl_ember", "fowl_royal"];

    /// <summary>By difficulty.</summary>
    private static readonly float[] Strength = [7.53f, 20.34f, 56.54f, 150.82f, 540.95f];

    private bool _hasCards;

    public override string Title => ScriptLocalization.name_frame_group_thanksgiving;

    public override string DifficultyText => LevelTexts.NameOf(GameContext.difficultModeEnum);

    protected override bool TakesTry => true;

    public override bool HasOwnBossBar => true;

    /// <summary>
    /// The clamp comes before the step to a zero-based index, so a difficulty of 0 shows the first
    /// fowl and one above 5 the last.
    /// </summary>
    public override string Mascot => Fowls[Math.Clamp((int)GameContext.difficultModeEnum, 1, Fowls.Length) - 1];

    public override ReloadPopupEnum WayHome => ReloadPopupEnum.LevelEvent;

    protected override float SecondsToCheers => 0.5f;

    public override float StrengthAt(DifficultModeEnum difficulty) => Enum.IsDefined(difficulty) ? Strength[(int)difficulty - 1] : 1;

    public override void PlayMusic() => SoundManager.SoundBossTksgivingBG();

    public override void SetUpTopPanel(PanelUITop top)
    {
        base.SetUpTopPanel(top);
        top.maxTimePlayEvents = Seconds;
        _ = top.Run(top.TimePlayEventsMode());
    }

    /// <summary>Cards that the fight has won are dealt on the way out; who gives up gets none.</summary>
    public override void GoHome()
    {
        var (feast, isEarned) = (Simple.Center.Instance.Get<WrapperThanksgiving2023>(), _hasCards);
        // Cleared before the popup opens, so a second call of GoHome, once the cards are dealt,
        // goes straight home.
        _hasCards = false;
        if (isEarned && feast?.GetNumberOpenCard() is > 0 and var free && InGameUIManager.Instance is { } popups
            && popups.GetPopup<PopupThanksgivingOpenCard>() is { } cards)
            popups.ShowOverLevel(cards.SetData(free, PopupThanksgivingOpenCard.CardsForSale, (int)GameContext.difficultModeEnum));
        else base.GoHome();
    }

    public override void Quit() => base.GoHome();

    public override void TakeResult(LevelResult result)
    {
        base.TakeResult(result);
        // Every end but Left counts, not only a victory; the number of free cards depends on what
        // the boss has left.
        _hasCards = result.End != LevelEnd.Left;
        if (_hasCards && Simple.Center.Instance.Get<WrapperThanksgiving2023>() is { } feast)
            FeastCardDebt.Owe((int)GameContext.difficultModeEnum, feast.GetNumberOpenCard());
    }

    protected override IEnumerable<IReward> EndEventThanksGiving(GameStateType state)
    {
        var avatar = AvatarBeforeFirst + (int)GameContext.difficultModeEnum;
        // Only a status of 0 yields the avatar, so a later victory at the same difficulty brings
        // nothing once the status has changed.
        return state == GameStateType.Victory && CacheGame.my_list_avatar_status[avatar] == 0 ? [new RewardInfo(ItemTypeEnum.Avatar, avatar, "-1")] : [];
    }
}
