/*
 * Fills a pool of entries with sample rewards and shows them in rows of six. The public methods
 * turn chest tables or engine ranks into rewards and hand them to Show, which opens the panel,
 * grows the pool through InitElements, hides surplus entries and centres the list. While the stage
 * is waiting, Show leaves the panel as it is.
 */
namespace Quorvel.Game.Meta;

/// <summary>Lists what a chest can give, from the very tables that it draws from.</summary>
public sealed class PanelRewardsInfo : Behaviour
{
    private const int PerRow = 6;

    public UIItemReward item = null!;
    public SceneObject listElementsTrans = null!, receiveEngineChest = null!;
    public float offsetX = 116, offsetY = 110;

    public List<UIItemReward> items { get; } = [];

    protected override void OnDisable() => receiveEngineChest.Active = false;

    /// <summary>
    /// Half the length is the border between this list and that of ShowGoldRewardsInfoNew, so rows
    /// added to one half alone would shift it.
    /// </summary>
    public void ShowGoldRewardsInfo() => ShowRows(ChestRow.Golden[..(ChestRow.Golden.Length / 2)]);

    public void ShowGoldRewardsInfoNew() => ShowRows(ChestRow.Golden[(ChestRow.Golden.Length / 2)..]);

    public void ShowGemRewardsInfo() => ShowRows(ChestRow.Mystic[..(ChestRow.Mystic.Length / 2)]);

    public void ShowGemRewardsInfoNew() => ShowRows(ChestRow.Mystic[(ChestRow.Mystic.Length / 2)..]);

    public void ShowGem1RewardsInfo() => ShowRows(ChestRow.Diamond);

    public void ShowEngineRewardsInfo()
    {
        Show([.. LuckyBoxEngineSheetSource.GetDictionary().Values.Where(row => EngineChests.CanGive((EngineRarity)row.rarity))
            .OrderBy(row => row.index).Select(SampleOf)]);
        receiveEngineChest.Active = true;
    }

    public void ShowEngineChestRarityInfo() => Show([.. UIEngineChest2024.Rarities.Select(rarity => Sample(1, rarity))]);

    /// <summary>
    /// Common matches GetRandomEByStar, which draws that rarity whatever the star.
    /// </summary>
    public void ShowEngineChestStarInfo() => Show([.. UIEngineChest2024.Stars.Select(star => Sample(star, EngineRarity.Common))]);

    public void OnClickClosePanel() => Object.Active = false;

    public static IReward SampleOf(LuckyBoxEngineSheet row) =>
        row.name == "EngineItem" ? Sample(row.star_level, (EngineRarity)row.rarity) : new RewardInfo(row.name, row.amount);

    private static BaseEngine Sample(int star, EngineRarity rarity) => new("", star, rarity, EngineTypeEnum.ActiveSkillDamage);

    private void ShowRows(ChestRow[] rows) => Show([.. rows.Select(row => new RewardInfo(row.Name, row.First, $"{row.First}-{row.Second}"))]);

    private void Show(IReward[] contents)
    {
        if (PopupStageManager.isWaiting) return;
        Object.Active = true;
        InitElements(contents.Length);
        foreach (var (place, entry) in items.Index())
            if (entry.Object.Active = place < contents.Length) entry.Show(contents[place], customAmount: contents[place] is RewardInfo { data.Length: > 0 });

        // A short list stands in the middle too.
        var (columns, rows) = (Math.Min(contents.Length, PerRow), (contents.Length + PerRow - 1) / PerRow);
        // The entries are laid out around the middle of four full rows. With the default offsets,
        // two entries stand at x -290 and -174 and y 165; the shift of (232, -165) brings them to
        // -58 and 58 at y 0.
        listElementsTrans.LocalPosition = new Vector2((PerRow - columns) * offsetX / 2, (rows / 2f - 2) * offsetY);
    }

    private void InitElements(int count)
    {
        // A place depends on the index alone, so entries from earlier lists are reused where they
        // stand.
        for (var i = items.Count; i < count; i++)
        {
            var entry = listElementsTrans.AddChildDisable(item.Object);
            entry.LocalScale = item.Object.LocalScale;
            entry.LocalPosition = new Vector2(offsetX * (i % PerRow - 2.5f), offsetY * (1.5f - i / PerRow));
            items.Add(entry.Need<UIItemReward>());
        }
    }
}
