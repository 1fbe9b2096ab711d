namespace Quorvel.Game.Social;

/// <summary>One thing to do for the community, and its gift.</summary>
public sealed class SocialRow : Behaviour
{
    public int Gold, Gems;
    public Label Title = null!, Caption = null!, GoldAmount = null!, GemAmount = null!;
    public Button Action = null!;
    public SceneObject Gift = null!, Glow = null!;
    public SceneObject[] ClaimedMarks = [];

    protected override void OnEnable() => (GoldAmount.Number, GemAmount.Number) = (Gold, Gems);

    /// <summary>Without a gift below it the title stands in the middle.</summary>
    public void ShowGift(bool isGiven)
    {
        const float AboveGift = 22;
        Gift.Active = isGiven;
        Title.Object.LocalPosition = Title.Object.LocalPosition with { Y = isGiven ? AboveGift : 0 };
    }

    public void SetClaimedGift(bool isClaimed) => Array.ForEach(ClaimedMarks, mark => mark.Active = isClaimed);

    /// <summary>The mark that it was paid and the gift go into the save together.</summary>
    public void Pay(Action mark)
    {
        Prefs.Together(() =>
        {
            mark();
            Purse.Gold.Add(Gold, Why_SourceSink.SocialReward, Where_SourceSink.SocialReward);
            Purse.Gems.Add(Gems, Why_SourceSink.SocialReward, Where_SourceSink.SocialReward);
        });
        Notifier.Instance?.ResetShowing();
        Notifier.Tell(ScriptLocalization.Notifi_HaveReceived_ChangeKey.Replace("%{reward}",
            $"\n{ScriptLocalization.count_gold.WithNumber(Gold)}\n{ScriptLocalization.count_gems.WithNumber(Gems)}"), true);
        PvpUtil.SendUpdatePlayer("", "");
    }
}
