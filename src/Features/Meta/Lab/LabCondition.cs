namespace Quorvel.Game.Meta;

/// <summary>One thing that an evolving asks for. The type is that of the condition's own kind.</summary>
public interface ILabCondition
{
    /// <summary>Reads the save and shows itself; true if it is met.</summary>
    bool Init(int target);

    /// <summary>Judges what was last read, and tells the player if it is not met.</summary>
    bool Validate(int target);

    /// <summary>Pays, without asking again.</summary>
    void Execute(int target);
}

/// <summary>One row of the evolve popup: it hands on to the condition of the item's kind and tier.</summary>
public sealed class LabCondition : Behaviour
{
    public ILabCondition aircraft_tier_1 = null!, aircraft_tier_2 = null!, drone_tier_1 = null!, drone_tier_2 = null!, wing_tier_1 = null!,
        wing_tier_2 = null!;

    public bool Init(HangarShelf shelf, int type) => Of(shelf, type).Init(type);

    public bool Validate(HangarShelf shelf, int type) => Of(shelf, type).Validate(type);

    public void Execute(HangarShelf shelf, int type) => Of(shelf, type).Execute(type);

    private ILabCondition Of(HangarShelf shelf, int type) =>
        shelf.TierOf(type) == 2 ? shelf.Pick(aircraft_tier_2, drone_tier_2, wing_tier_2) : shelf.Pick(aircraft_tier_1, drone_tier_1, wing_tier_1);
}

/// <summary>A requirement in words, with a check mark.</summary>
public sealed class LabConditionText : Behaviour
{
    public Label label = null!;
    public SceneObject check = null!;

    public static string Coloured(string text, bool isMet) => text.MakeColor(isMet ? Constant.GREEN : Constant.RED);

    public void Set(bool isMet) => check.Active = isMet;

    public void Set(string text) => label.Text = text;

    public bool SetStars(HangarShelf shelf, int type, int star) =>
        SetBoth(shelf, type, ScriptLocalization.msg_both_and_number_star, star, part => shelf.RankOf(part).ToStar());

    public bool SetLevels(HangarShelf shelf, int type, int level) => SetBoth(shelf, type, ScriptLocalization.msg_both_and_number_level, level, shelf.LevelOf);

    /// <summary>Names the two ingredients, each in the colour of how it stands; true if both are far enough.</summary>
    private bool SetBoth(HangarShelf shelf, int type, string text, int least, Func<int, int> valueOf)
    {
        var parts = TierLab.GetChild(shelf, type) ?? [];
        for (var i = 0; i < parts.Count; i++) text = text.Replace($"%{{aircraft_{i + 1}}}", Coloured(shelf.NameOf(parts[i]), valueOf(parts[i]) >= least));
        Set(text.Replace("%{number}", $"{least}"));
        Set(parts.All(part => valueOf(part) >= least));
        return check.Active;
    }
}

/// <summary>The cards of an evolving: what there is of each source, and how many each will give.</summary>
public sealed class Card_UI_LabCondition : Behaviour
{
    public UIItemReward[] reward = [];

    /// <summary>The first source, and all of them.</summary>
    public ProgressBar[] sValue = [];

    public Label[] lPreview = [];
    public SceneObject check = null!;
    public Label lText = null!;

    /// <summary>None hides the place.</summary>
    public void Set(int index, RewardInfo? cards)
    {
        reward[index].Object.Active = cards != null;
        if (cards != null) reward[index].Show(cards);
    }

    /// <summary>The sources in the order they are spent.</summary>
    public void Set(int value_1, int value_2, int value_3, int total)
    {
        var (sum, due) = (value_1 + value_2 + value_3, total);
        (check.Active, lText.Text) = (sum >= total, $"{GameContext.FormatNumber(sum)}/ {GameContext.FormatNumber(total)}");
        (sValue[0].Value, sValue[1].Value) = value_1 >= total ? (1, 0) : (value_1 / (float)total, sum / (float)total);
        foreach (var (label, held) in lPreview.Zip([value_1, value_2, value_3]))
        {
            var spent = Math.Min(held, due);
            label.Text = spent > 0 ? "-" + GameContext.FormatNumber(spent) : "";
            due -= spent;
        }
    }
}
