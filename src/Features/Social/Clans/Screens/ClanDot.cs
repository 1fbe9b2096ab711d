namespace Quorvel.Game.Social;

/// <summary>Shows a dot on the way to what waits in the clan.</summary>
public sealed class ClanDot : Behaviour
{
    public enum Matter { Applicants, Aid, War }

    /// <summary>For whoever shows such a dot beside others.</summary>
    internal const string Changed = "M_OnClanDots";

    public SceneObject noticeIcon = null!;
    public Matter About;

    internal static bool HasAny => ClanApplicants.HasNew || AidNews.HasNew || WarNews.HasNew;

    internal static void Refresh() => Messages.Send(Changed);

    protected override void OnEnable()
    {
        Listen(Changed, _ => Show());
        Listen(SecondTicker.NewDay, _ => Show());
        Show();
    }

    private void Show() => noticeIcon.Active = About switch { Matter.Aid => AidNews.HasNew, Matter.War => WarNews.HasNew, _ => ClanApplicants.HasNew };
}
