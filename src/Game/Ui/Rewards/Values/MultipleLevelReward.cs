namespace Quorvel.Game.Events;

/// <summary>A reward that comes in several grades, each with a picture and a name of its own.</summary>
public abstract class MultipleLevelReward : IReward
{
    private static readonly string[] GradeTerms = ["small", "normal", "hard", "hell", "insane", "nightmare"];

    public int indexLevel;
    public int amount;

    public abstract ItemTypeEnum Kind { get; }

    public abstract string prefix_sprite { get; }

    public abstract string main_name { get; }

    public virtual string[] list_prefix_name => [.. GradeTerms.Select(term => LocalizationManager.GetTranslation(term))];

    public UIHandle Handle(IUIHandleManage manage) => manage.Get<UIItemReward>().Show(this);

    public void OnClaimed(Type from, Where_SourceSink where, Why_SourceSink why, string detail) =>
        RewardKinds.Of(Kind).Give(new RewardGrant(amount, $"{indexLevel}", from, where, why, detail));
}
