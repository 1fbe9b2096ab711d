using System.Globalization;
using Simple;

namespace Quorvel.Game.Meta;

/// <summary>The draws that all chests share: which card, and how rare and how strong an engine.</summary>
public static class ExtensionLuckyBox
{
    public const int EnginesOfFullType = 90;

    private const int PercentOfWish = 7;

    /// <summary>The weights of the latest card draw, wishes and perk included.</summary>
    public static IReadOnlyList<float> ListToRandom { get; private set; } = [];

    /// <summary>The later a card's type comes into the game, the rarer it is.</summary>
    public static IReadOnlyList<float> UsualWeights { get; } = [.. Enumerable.Repeat(300f, 7), .. Enumerable.Repeat(200f, 5), .. Enumerable.Repeat(50f, 4)];

    public static IReadOnlyList<float> EvenWeights => CardManager.EvenWeights;

    /// <summary>A lesson runs. One that is only due, as after coming home without a line, changes no chest.</summary>
    public static bool IsLesson => TutorialManager.Instance is { maxLevel: > 0 };

    public static string GetRandomAircraftCard(IReadOnlyList<float> weights, WishListLuckyBox? wishList) =>
        IsLesson ? TextOf(CardManager.CardAirCraft[0]) : DrawCard(CardKind.Ships, weights, wishList);

    public static string GetRandomDroneCard(IReadOnlyList<float> weights, WishListLuckyBox? wishList) => DrawCard(CardKind.Drones, weights, wishList);

    public static string GetRandomWingCard(IReadOnlyList<float> weights, WishListLuckyBox? wishList) => DrawCard(CardKind.Wings, weights, wishList);

    public static EngineRarity GetEngineRarity(int maxWorld) => EngineDraws.GetEngineRarity(maxWorld);

    public static int GetEngineStar(int maxWorld) => EngineDraws.GetEngineStar(maxWorld);

    /// <summary>The first type of engine that has no room for ten more; 0 when all have.</summary>
    public static EngineTypeEnum CheckFullEngine()
    {
        for (var type = EngineTypeEnum.MainGunDamage; type <= EngineTypeEnum.GoldDropChance; type++)
            if (OrrinCacheGame.GetEngineQuantity(type) >= EnginesOfFullType) return type;
        return 0;
    }

    public static void ShowWarningFullEngine(EngineTypeEnum type) => PopupRegistry.Current?.GetPopup<PopupNotice>()?.ShowPopup2()
        .SetContent("", ScriptLocalization.msg_your_storage_is_almost_full)
        .SetBtnOK(() => HomeWays.Replace(nameof(PopupArchive), canBack: false, type), autoClose: true).SetBtnCancel(null, autoClose: true);

    private static string DrawCard(CardKind kind, IReadOnlyList<float> weights, WishListLuckyBox? wishList)
    {
        var sum = weights.Sum();
        var wishes = wishList?.WishesOf(kind) ?? [];
        var perk = (int)(kind.PerkPercent(Center.Instance.Get<WrapperUpgrade>()) * sum / 100);
        ListToRandom = [.. kind.Cards.Select((card, place) => CardManager.WeightAt(weights, place) + Bonus(card))];
        return TextOf(kind.Cards.GetRandomByWeight(ListToRandom, out _));

        float Bonus(ItemTypeEnum card) => (wishes.Contains((int)card) ? sum * PercentOfWish / 100 : 0) + (card == kind.PerkCard ? perk : 0);
    }

    private static string TextOf(ItemTypeEnum card) => ((int)card).ToString(CultureInfo.InvariantCulture);
}
