using System.Globalization;
using Simple;
using static Quorvel.Game.Flow.GameContext;

namespace Quorvel.Game.Meta;

/// <summary>The lasting achievements: their levels, and how many of them have a reward waiting.</summary>
public sealed class AchievementManager : IInitialize
{
    /// <summary>How many rewards wait.</summary>
    public static readonly News<int> CountChanged = new(nameof(EventName.HomeBattlePass.OnUpdateAchievementNotify));

    public static readonly IReadOnlyList<TypeItemAchievements> allAchieve =
    [
        TypeItemAchievements.GetGold, TypeItemAchievements.CollectItem, TypeItemAchievements.GetUpgrade,
        TypeItemAchievements.KillBoss, TypeItemAchievements.KillEnemy, TypeItemAchievements.UseTimeSphere,
    ];

    private readonly Dictionary<TypeItemAchievements, int[]> _dicValue = [], _dicNumGift = [];

    public static AchievementManager Instance => Center.Instance.GetOrCreate<AchievementManager>()!;

    /// <summary>Asked of the save each time, so it is right after a claim on either screen and after a restore.</summary>
    public int NotifyCount => allAchieve.Count(IsClaimable);

    public void OnInitialize()
    {
        foreach (var kind in allAchieve) (_dicValue[kind], _dicNumGift[kind]) = (Numbers($"{kind}Value"), Numbers($"{kind}NumGift"));
        TellCount();

        static int[] Numbers(string row) => [.. AchievementDataSheetSource.Get(row).list_Value.Select(text => int.Parse(text, CultureInfo.InvariantCulture))];
    }

    public int GetProgress(TypeItemAchievements kind) => CacheGame.GetNumberAchievementAchieved($"{kind}");

    /// <summary>How many of its levels are claimed.</summary>
    public int GetLevel(TypeItemAchievements kind) => Math.Max(0, CacheGame.GetCurrentLevelAchievement($"{kind}"));

    public int GetMaxLevel(TypeItemAchievements kind) => _dicNumGift[kind].Length;

    public int GetValue(TypeItemAchievements kind, int level) => _dicValue[kind][level];

    public int GetNumGift(TypeItemAchievements kind, int level) => _dicNumGift[kind][level];

    public RewardInfo GetReward(TypeItemAchievements kind, int level) =>
        new(AchievementDataSheetSource.Get($"{kind}TypeGift").list_Value[level], GetNumGift(kind, level));

    /// <summary>The level that a row shows: the next to claim, or the last.</summary>
    public int GetShownLevel(TypeItemAchievements kind) => Math.Min(GetLevel(kind), GetMaxLevel(kind) - 1);

    public bool IsComplete(TypeItemAchievements kind) => GetLevel(kind) >= GetMaxLevel(kind);

    public bool IsClaimable(TypeItemAchievements kind) => !IsComplete(kind) && GetProgress(kind) >= GetValue(kind, GetLevel(kind));

    /// <summary>The total of the kind with this name has changed.</summary>
    public void Notify(string name)
    {
        if (Enum.TryParse<TypeItemAchievements>(name, out var kind) && _dicValue.ContainsKey(kind) && !IsComplete(kind)) TellCount();
    }

    /// <summary>A level was claimed.</summary>
    public void Notify(TypeItemAchievements kind)
    {
        if (!IsClaimable(kind)) TellCount();
    }

    /// <summary>Grants the next level's reward and counts the level, in one write.</summary>
    public void Claim(TypeItemAchievements kind, Why_SourceSink why, Where_SourceSink where, string detail = "")
    {
        if (!IsClaimable(kind)) return;

        var level = GetLevel(kind);
        Prefs.Together(() =>
        {
            CacheGame.SetCurrentLevelAchievement($"{kind}", level + 1);
            if (IsComplete(kind)) CacheGame.SetCompleteAllLevelAchievement($"{kind}", 1);
            RewardDesk.Claim(new[] { GetReward(kind, level) }, why, where, detail);
        });
        Messages.Send(MessageID.ON_CHANGE_DAILY_QUEST);
        Notify(kind);
    }

    private void TellCount() => Messages.Send(CountChanged, NotifyCount);
}
