/*
 * Forwards each claim to RewardDesk, which does the work. The context of the extension methods is
 * dropped, so null serves as well as a real ICastReward and changes nothing in the outcome.
 */
namespace Quorvel.Game.Core;

/// <summary>The older names of <see cref="RewardDesk"/>, and many small helpers.</summary>
public static partial class PelloGeneralExtension
{
    public static void ClaimOneReward(this ICastReward? context, IReward? reward, Why_SourceSink why, Where_SourceSink where, string detail = "") =>
        RewardDesk.ClaimOne(reward, why, where, detail);

    /// <summary>
    /// The bool is RewardDesk.Claim's own answer; the overload with a callback returns nothing.
    /// </summary>
    public static bool ClaimManyReward(this ICastReward? context, IEnumerable<IReward?> reward, Why_SourceSink why, Where_SourceSink where, string detail = "",
        bool isAutoClaim = true) => RewardDesk.Claim(reward, why, where, detail, isAutoClaim);

    /// <summary>
    /// The type of the fifth argument chooses the overload: a string is the detail, an Action is
    /// the callback.
    /// </summary>
    public static void ClaimManyReward(this ICastReward? context, IEnumerable<IReward?> reward, Why_SourceSink why, Where_SourceSink where,
        Action? actionCallBack, string detail = "", bool isAutoClaim = true) => RewardDesk.Claim(reward, why, where, actionCallBack, detail, isAutoClaim);

    public static void ClaimManyRewardReplace(this ICastReward? context, IEnumerable<IReward?> reward, Why_SourceSink why, Where_SourceSink where,
        string detail = "", bool isAutoClaim = true) => RewardDesk.ClaimInPlace(reward, why, where, detail, isAutoClaim);

    public static void ClaimManyRewardReplace(this ICastReward? context, IEnumerable<IReward?> reward, Why_SourceSink why, Where_SourceSink where,
        Action? actionOnClose, string detail = "", bool isAutoClaim = true) => RewardDesk.ClaimInPlace(reward, why, where, actionOnClose, detail, isAutoClaim);

    /// <summary>
    /// Here autoClaim stands before detail, the other way round than in the claim methods, and
    /// there is no context to call it on.
    /// </summary>
    public static PopupRewardItem? GetPopupRewardItem(IEnumerable<IReward?> reward, Why_SourceSink why, Where_SourceSink where, bool autoClaim = true,
        string detail = "") => RewardDesk.GetPopupRewardItem(reward, why, where, autoClaim, detail);
}
