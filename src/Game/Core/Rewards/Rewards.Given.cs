using System.Collections;
using Simple;
using static Quorvel.Game.Ui.ItemTypeEnum;

namespace Quorvel.Game.Core;

// What these classes offer besides, and the game itself never calls.

public static partial class VondraGeneralExtension
{
    public static string SpriteNameInAtlasSevenDayLogIn(this AircraftTypeEnum type) => $"34_A{(int)type}";

    public static string SpriteNameInAtlasSevenDayLogIn(this WingTypeEnum type) => $"34_W{(int)type}";

    public static string SpriteNameInAtlasSevenDayLogIn(this WingmanTypeEnum type) => $"34_D{(int)type}";

    public static string SpriteNameNoBackGround(this AircraftTypeEnum type) => $"A{(int)type}";

    public static string SpriteNameNoBackGround(this WingTypeEnum type) => $"W{(int)type}";

    public static string SpriteNameNoBackGround(this WingmanTypeEnum type) => $"D{(int)type}";

    /// <summary>The card item of a ship; only those that exist are names of item types.</summary>
    public static string ToRewardString(this AircraftTypeEnum type) => $"Aircraft{(int)type}Card";

    public static string ToRewardString(this WingmanTypeEnum type) => $"Drone{(int)type}Card";

    public static string ToRewardString(this WingTypeEnum type) => $"Wing{(int)type}Card";

    public static int ConverToAircraft(this ItemTypeEnum itemTypeEnum) => NumberInCard(itemTypeEnum, "Aircraft");

    public static int ConverToWingman(this ItemTypeEnum itemTypeEnum) => NumberInCard(itemTypeEnum, "Drone");

    public static int ConverToWing(this ItemTypeEnum itemTypeEnum) => NumberInCard(itemTypeEnum, "Wing");

    [Obsolete(Untyped.Warning)]
    public static object? CastToClaim(this ICastReward? context, object? obj) => obj is RewardInfo item ? context.CastToClaim(item) : obj;

    [Obsolete(Untyped.Warning)]
    public static object? CastToDisplay(this ICastReward? context, object? obj, bool haveEvent = false) =>
        obj is RewardInfo item ? context.CastToDisplay(item, haveEvent) : obj;

    [Obsolete(Untyped.Warning)]
    public static RewardInfo? Convert(this ICastReward? context, object? reward) => context.Convert(Untyped.Reward(reward));

    private static int NumberInCard(ItemTypeEnum type, string kind) =>
        CardOf(type) is var (found, number) && found == kind ? number : throw new FormatException($"{type} is no {kind} card");

    public static IReward? CastToDisplay(this ICastReward? context, int type, int amount, string data, bool haveEvent = false) =>
        context.CastToDisplay((ItemTypeEnum)type, amount, data, haveEvent);

    /// <summary>The conversion of mails and duels, where the value of an engine box is its star. What it doesn't know stays the same object.</summary>
    public static IReward? CreateRewardClaim(this KeyValueItem keyValueItem) => (ItemTypeEnum)keyValueItem.key switch
    {
        RandomPilot => RewardDesk.DrawPilot(0),
        var type when EngineSupport.IsBoxEngine(type) => OpenEngineBox(type, $"{keyValueItem.value}"),
        _ => MailClaim(keyValueItem, keyValueItem),
    };
}

public static partial class PelloGeneralExtension
{
    [Obsolete(Untyped.Warning)]
    public static IEnumerable<object?> CastToClaim2(this ICastReward? context, object? obj) =>
        obj is RewardInfo item ? context.CastToClaim2(item.rs, item.ra, item.dt) : [obj];

    [Obsolete(Untyped.Warning)]
    public static void ClaimOneReward(this ICastReward? context, object? reward, Why_SourceSink why, Where_SourceSink where, string detail = "") =>
        context.ClaimOneReward(Untyped.Reward(reward), why, where, detail);

    [Obsolete(Untyped.Warning)]
    public static void ClaimManyReward(this ICastReward? context, IEnumerable reward, Why_SourceSink why, Where_SourceSink where, string detail = "",
        bool isAutoClaim = true) =>
            context.ClaimManyReward(Untyped.Rewards(reward), why, where, detail, isAutoClaim);

    [Obsolete(Untyped.Warning)]
    public static void ClaimManyReward(this ICastReward? context, IEnumerable reward, Why_SourceSink why, Where_SourceSink where, Action? actionCallBack,
        string detail = "", bool isAutoClaim = true) =>
            context.ClaimManyReward(Untyped.Rewards(reward), why, where, actionCallBack, detail, isAutoClaim);

    [Obsolete(Untyped.Warning)]
    public static void ClaimManyRewardReplace(this ICastReward? context, IEnumerable reward, Why_SourceSink why, Where_SourceSink where, string detail = "",
        bool isAutoClaim = true) =>
            context.ClaimManyRewardReplace(Untyped.Rewards(reward), why, where, detail, isAutoClaim);

    [Obsolete(Untyped.Warning)]
    public static void ClaimManyRewardReplace(this ICastReward? context, IEnumerable reward, Why_SourceSink why, Where_SourceSink where, Action? actionOnClose,
        string detail = "", bool isAutoClaim = true) =>
            context.ClaimManyRewardReplace(Untyped.Rewards(reward), why, where, actionOnClose, detail, isAutoClaim);

    [Obsolete(Untyped.Warning)]
    public static PopupRewardItem? GetPopupRewardItem(IEnumerable reward, Why_SourceSink why, Where_SourceSink where, bool autoClaim = true,
        string detail = "") =>
            GetPopupRewardItem(Untyped.Rewards(reward), why, where, autoClaim, detail);

    /// <summary>Pieces of an event's pictures. Gold stands in for one the player holds, and once for all while the event does not run.</summary>
    public static void GetRewardRandomPiece<T>(int amount, IReadOnlyList<float> RatioPiece, out List<object> lsObj) where T : class, ICollectPieces =>
        lsObj = [.. RewardDesk.DrawPieces(amount, RatioPiece, Center.Instance.Get<T>()?.CollectionPiecesLogic)];
}
