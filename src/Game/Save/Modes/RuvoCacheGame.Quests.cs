namespace Quorvel.Game.Save;

/// <summary>How far an endless quest is and what it is called. A name that is no quest counts nothing and has no words.</summary>
public static partial class RuvoCacheGame
{
    /// <summary>Never above the target.</summary>
    public static int GetCurrentQuest(string? quest) => EndlessQuestKind.Of(quest) is { } kind ? Math.Min(kind.Count(), GetMaxCurrentQuest(quest)) : 0;

    public static void SetCurrentQuest(string? quest, int value) => EndlessQuestKind.Of(quest)?.Set(value);

    /// <summary>False for the flight of a ship, drone or wing that the player does not own, and for a ruler whom he will hardly meet.</summary>
    public static bool CanDoQuest(string quest) => EndlessQuestKind.Of(quest)?.IsInReach?.Invoke() != false;

    public static void ResetCountForQuest(string? quest)
    {
        if (EnumUltils.Parse(quest, TypeQuestEndless.none) == TypeQuestEndless.reach_new_wave) WexoCacheGame.SetWavePassedLevelEndless(0, force: true);
        else SetCurrentQuest(quest, 0);
    }

    /// <summary>The target of the first slot that holds it.</summary>
    public static int GetMaxCurrentQuest(string? quest) =>
        Enumerable.Range(1, QuestSlots).Where(slot => GetEndlessQuest(slot) == quest).Select(GetMaxLevel).FirstOrDefault();

    public static string GetEndlessQuestName(string? quest) => EndlessQuestKind.Of(quest) is { } kind ? kind.Say(kind.Title) : "";

    /// <summary>Of a ruler there is only one.</summary>
    public static string GetEndlessQuestDescription(string? quest) => EndlessQuestKind.Of(quest) is not { } kind ? ""
        : kind.Say(GetMaxCurrentQuest(quest) == 1 && LocalizationManager.Has(kind.Description + "_one") ? kind.Description + "_one" : kind.Description);
}
