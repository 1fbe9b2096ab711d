/*
 * Works out the chests for the first three places of a daily race and shows them on buttons. The
 * highest world picks one of three sizes, which scales the contents. The screen builds its lists
 * each time it is enabled, and a tap shows the list at the button's place.
 */
using static Quorvel.Game.Ui.ItemTypeEnum;

namespace Quorvel.Game.Events;

/// <summary>What the first three of a race win. The preview shows it and the server pays it.</summary>
public static class RaceChests
{
    /// <summary>
    /// The number itself multiplies gold and energy, while cards have their own steps: at Mid the
    /// winner gets 40,000 gold, 10,000 energy and 10 cards.
    /// </summary>
    public const int Early = 1, Mid = 2, End = 3;

    public static IReadOnlyList<ItemTypeEnum> GeneralCards { get; } = [AircraftGeneralCard, DroneGeneralCard, WingGeneralCard];

    /// <summary>
    /// World 9 is still Early, 10 to 27 are Mid, and 28 is End.
    /// </summary>
    public static int SizeAt(int world) => world switch { <= 9 => Early, <= 27 => Mid, _ => End };

    /// <summary>The winner's first; the card is asked for anew for each chest.</summary>
    public static List<List<RewardInfo>> Of(int size, Func<ItemTypeEnum> card) =>
    [
        [new(BigBoosterBox, 1), new(Gold, 20_000 * size), new(Energy, 5000 * size), new(card(), size switch { Early => 5, Mid => 10, _ => 20 })],
        [new(NormalBoosterBox, 1), new(Gold, 10_000 * size), new(Energy, 2000 * size), new(card(), size switch { Early => 3, Mid => 6, _ => 12 })],
        [new(SmallBoosterBox, 1), new(Gold, 5000 * size), new(Energy, 1000 * size)],
    ];
}

/// <summary>The three chests of a race; a tap tells what one holds.</summary>
public sealed class Daily_Reward_Home : Behaviour
{
    public Button[] bReward = [];
    public Particles[] fx_ground = [];

    /// <summary>
    /// Index 0 is the winner's. The random cards are drawn on enabling, so repeated taps show the
    /// same ones until the next time.
    /// </summary>
    private List<List<RewardInfo>> rewards = [];

    protected override void OnWake()
    {
        // The place is the shared index of buttons, effects and rewards, so their order in the
        // arrays must match.
        foreach (var (place, button) in bReward.Index())
        {
            button.Sprite = ChestAt(place).chestSprite;
            button.Object.Need<TweenPosition>().Finished.Add(() => fx_ground[place].Play());
            button.Clicked.Add(() => ShowChest(place));
        }
    }

    protected override void OnEnable() =>
        rewards = RaceChests.SizeAt(GameContext.MAXWORLD) switch { RaceChests.Early => GetRewardEarly(), RaceChests.Mid => GetRewardMid(),
            _ => GetRewardEnd() };

    public static List<List<RewardInfo>> GetRewardEarly() => RaceChests.Of(RaceChests.Early, RandomGeneral);

    public static List<List<RewardInfo>> GetRewardMid() => RaceChests.Of(RaceChests.Mid, RandomGeneral);

    public static List<List<RewardInfo>> GetRewardEnd() => RaceChests.Of(RaceChests.End, RandomGeneral);

    public static ItemTypeEnum RandomGeneral() => RaceChests.GeneralCards.GetRandom();

    private static ChestInfo ChestAt(int place) => place == 0 ? Popup_Info_Box.DailyEventChest2 : Popup_Info_Box.DailyEventChest1;

    private void ShowChest(int place)
    {
        if (Presses.MayAct())
            PopupRegistry.Current?.GetPopup<Popup_Info_Box>()?.Set(ChestAt(place)).Append(rewards[place]).ShowPopup();
    }
}
